/*
 * Gives the path of the settings file read at the start, and finds this PC's saved name in it.
 */
#include "settings/StartupSettings.h"

#include "platform/ProgramFolder.h"
#include "settings/SettingsText.h"
#include "text/TextFile.h"

static const QString fileName = QStringLiteral("自動読込表示設定.dp9");

QString startupSettingsPath()
{
    return ProgramFolder() + fileName;
}

QString savedOwnName()
{
    constexpr int ownName = 166;
    const QStringList lines = loadLines(programFile(fileName)).value_or(QStringList());
    for (qsizetype i = lines.size() - 1; i > 0; --i) {
        const std::optional<SettingsLine> line = settingsLineFrom(lines[i]);
        if (line && line->number == ownName)
            return line->value;
    }
    return {};
}
