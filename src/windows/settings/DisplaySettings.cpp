#include "settings/DisplaySettings.h"

#include "controls/Messages.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "settings/SettingsCommands.h"
#include "settings/SettingsText.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/Team.h"

#include <QPointer>

namespace {

constexpr int mostLinesOfCommand = 30;
constexpr int reducedNumbers[] = {0, 1, 2, 3, 7, 8, 9, 10, 274, 275, 276};

bool isReduced(int number)
{
    return std::find(std::begin(reducedNumbers), std::end(reducedNumbers), number) !=
           std::end(reducedNumbers);
}

/// Nothing when the setting has no line now.
std::optional<QString> lineOf(const SettingsEntry &entry)
{
    const std::optional<Setting::Value> value = entry.setting.write ? entry.setting.write() : std::nullopt;
    if (!value)
        return {};
    const char16_t *comment = entry.comments.at(value->comment);
    return settingsLineText({entry.number, value->text},
                            QString::fromUtf16(comment ? comment : entry.comments[0]));
}

/// Nobody may be there to answer: what would be asked counts as refused, what would be shown is logged.
class NobodyAsked
{
public:
    ~NobodyAsked()
    {
        for (const QString &text : std::as_const(messages.texts))
            AddMessageLog(text);
    }

private:
    MessageAnswers messages{false};
    DialogAnswers dialogs{false};
};

} // namespace

DisplaySettings::DisplaySettings() : entries(settingsTable())
{
    for (SettingsEntry &command : settingsCommands())
        entries.push_back(std::move(command));
    for (const SettingsEntry &entry : entries)
        byNumber[entry.number] = &entry.setting;
    // Later, when nothing is being received: a channel among the settings opens all services anew.
    connect(&orvo2e->team->monitorLines, &MonitorLines::settingsReceived, this,
            &DisplaySettings::applyReceived, Qt::QueuedConnection);
}

QStringList DisplaySettings::WriteDisplaySettings() const
{
    QStringList lines(settingsHeader.toString());
    for (const SettingsEntry &entry : entries) {
        if (const std::optional<QString> line = lineOf(entry))
            lines.append(*line);
    }
    return lines;
}

QStringList DisplaySettings::WriteReducedDisplaySettings() const
{
    QStringList lines(settingsHeader.toString());
    for (const SettingsEntry &entry : entries) {
        if (isReduced(entry.number))
            lines.append(lineOf(entry).value_or(QString()));
    }
    return lines;
}

bool DisplaySettings::ApplyDisplaySettings(const QStringList &lines)
{
    return apply(lines, [](int) { return true; });
}

/// All settings of another PC bring its windows along, which are nothing for an audience, and the lines that
/// fit into them: those that filled this display fill it again. A few lines that move a window are meant for
/// this PC.
void DisplaySettings::applyReceived(const QStringList &lines)
{
    const bool hasAudience = orvo2e->stage->frameless.isOn() || usesSecondMonitor();
    LineFit &lineFit = orvo2e->stage->lineFit;
    const bool filledWindow = lineFit.fillsWindow();
    const bool keepsLayout = hasAudience && lines.size() > mostLinesOfCommand;
    apply(lines, [&](int number) { return !keepsLayout || !byNumber.at(number)->isLayout; });
    if (!keepsLayout)
        return;
    lineFit.AutoFitDisplay();
    if (filledWindow)
        lineFit.FitDisplayToWindow();
}

bool DisplaySettings::apply(const QStringList &lines, const std::function<bool(int)> &isWanted)
{
    if (lines.value(0) != settingsHeader) {
        const QString notice = QStringLiteral("表示設定ファイルのバージョンが違います");
        orvo2e->RichEdit3->appendPlainText(notice);
        AddMessageLog(notice);
        return false;
    }
    const NobodyAsked unattended;
    const QPointer<QWidget> typing = QApplication::activeWindow();
    qsizetype read = 1;
    for (; read < lines.size(); ++read) {
        const std::optional<SettingsLine> line = settingsLineFrom(lines[read]);
        if (!line)
            break;
        const auto entry = byNumber.find(line->number);
        if (entry != byNumber.end() && entry->second->read && isWanted(line->number) &&
            !entry->second->read(line->value))
            break;
    }
    orvo2e->inputPanel->LayoutInputPanel();
    orvo2e->stage->RedrawDisplay();
    if (typing) // some desktops give a new window the keys all the same
        typing->activateWindow();
    if (read < lines.size())
        AddMessageLog(QStringLiteral("表示設定の%1行目が読めないので、そこで止めました。\n%2")
                          .arg(read + 1)
                          .arg(withoutPassword(lines[read])));
    return read >= lines.size();
}
