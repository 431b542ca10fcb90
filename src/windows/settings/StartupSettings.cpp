#include "settings/StartupSettings.h"

#include "platform/ProgramFolder.h"
#include "text/TextFile.h"

#include <algorithm>

QString savedOwnName()
{
    const auto lines = loadLines(ProgramFolder() + QStringLiteral("自動読込表示設定.dp9"));
    if (!lines)
        return {};
    // number:value:comment
    const auto entry = std::find_if(lines->rbegin(), lines->rend(),
                                    [](const QString &line) { return line.startsWith(u"166:"); });
    return entry == lines->rend() ? QString() : entry->section(u':', 1, 1);
}
