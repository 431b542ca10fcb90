/*
 * Puts together the log of the display and keeps a draft of it on the disk. displayLog() takes the
 * lines and the password, finalLog() adds the closing lines, and save() hands the result to the
 * DraftFile at a tick of the timer. isOld links these: it is set when the draft no longer matches
 * and spares the disk when nothing has changed.
 */
#include "records/LogDraft.h"

#include "main/Unit1.h"
#include "records/RecordOptions.h"
#include "stage/Stage.h"
#include "text/Times.h"

namespace {

/// The display starts with so many lines of its own.
constexpr int linesAtStart = 21;

/// The counts of characters stand in the titles of four pages while "一分間の文字数表示" is on.
QStringList characterCounts()
{
    const auto title = [](QWidget *page) {
        return orvo2e->PageControl1->tabText(orvo2e->PageControl1->indexOf(page));
    };
    return {QStringLiteral("--１分間の文字数の自動保存-------"),
            QStringLiteral("直前の入力文字数    :") + title(orvo2e->TabSheet12),
            QStringLiteral("1分最大値           :") + title(orvo2e->partner),
            QStringLiteral("10分の平均値の表示  :") + title(orvo2e->TabSheet2),
            QStringLiteral("10分の平均値の最大値:") + title(orvo2e->TabSheet3),
            QStringLiteral("---------------------------------")};
}

} // namespace

DisplayLog displayLog()
{
    const bool enciphers = orvo2e->CheckBox34->isChecked(); // "暗号化する。"
    // The tick alone decides: an empty password box still gives a password, and only nullopt means
    // plain text.
    return {orvo2e->stage->text().allLines(),
            enciphers ? std::optional(orvo2e->Edit2->text()) : std::nullopt};
}

DisplayLog finalLog()
{
    DisplayLog log = displayLog();
    if (showsCaptionPace())
        log.lines += characterCounts();
    if (log.lines.size() <= linesAtStart)
        return {};
    if (!log.password)
        log.lines += logEnd.toString();
    return log;
}

LogDraft::LogDraft()
{
    const auto age = [this] { isOld = true; };
    connect(orvo2e->stage.get(), &Stage::textChanged, this, age);
    // The text stays the same, but the file would look different.
    connect(orvo2e->CheckBox34, &QCheckBox::toggled, this, age); // "暗号化する。"
    // A failed save is tried again at the next tick.
    connect(&file, &DraftFile::failed, this, age);
    connect(&nextSave, &Timer::timeout, this, &LogDraft::save);
}

void LogDraft::save()
{
    // isOld stays set when a tick is passed over, so a later one makes up for it.
    if (!isOld || file.isBusy() || !savesLogAtExit())
        return;
    // Cleared at the start of the save, not at its end, so that changes made during the writing
    // count for the next one.
    isOld = false;
    if (const DisplayLog log = finalLog(); !log.lines.isEmpty())
        file.save(fileStamp(QDateTime::currentDateTime()) + QStringLiteral(".txt"),
                  [log] { return log.fileLines(); });
}

void LogDraft::drop()
{
    file.drop();
    isOld = true; // it may have held more than the other file
}
