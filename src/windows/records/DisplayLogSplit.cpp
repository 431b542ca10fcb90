/*
 * Shortens the display's text on a timer. check() decides whether the beginning may go; it then
 * either cuts at once or, if logs are saved at exit, first writes the whole log to a new file on a
 * thread, after which finish() cuts. savedLines carries the line count from check() to cut(), so
 * that captions arriving during the save are not taken for saved ones. When the save fails,
 * nothing is cut.
 */
#include "records/DisplayLogSplit.h"

#include "controls/NumberBoxes.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "platform/Installation.h"
#include "platform/ProgramFolder.h"
#include "records/LogDraft.h"
#include "records/LogFiles.h"
#include "records/RecordOptions.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QtConcurrent>

namespace {

/// A number of these options has to be at least so large; an emptied box gets its first number back.
void keepNumber(QLineEdit *box, int least, const QString &otherwise)
{
    QObject::connect(box, &QLineEdit::textChanged, box, [=](const QString &text) {
        // Text that is no number counts as the least and is left alone. setText() runs this
        // handler again, which ends there because the replacement is itself large enough.
        if (text.isEmpty() || numberIn(box).value_or(least) < least)
            box->setText(otherwise);
    });
}

bool isLong(const DisplayBuffer &text)
{
    // Either limit is enough. Without a number in the boxes they are 1000 lines and 30 * 1000
    // bytes.
    return text.lineCount() >= numberIn(orvo2e->Edit91).value_or(1000) ||
           text.byteCount() >= numberIn(orvo2e->Edit4).value_or(30) * 1000;
}

int firstShownLine()
{
    // Scrolling counts rows and cutting counts lines, so the row has to be translated.
    return orvo2e->stage->text().placeOfRow(orvo2e->stage->captions.scroll.firstRow()).line;
}

/// How many lines can go once so many are saved. The last ones stand in both files, and so do all that are on
/// the display.
int linesToCut(int savedLines)
{
    // The inner min spares the last repeatedLines and whatever is in view; the outer max then sees
    // to it that no more than mostRepeatedLines of the saved lines stay.
    const int end =
        std::max(std::min(savedLines - repeatedLines, firstShownLine()), savedLines - mostRepeatedLines);
    // A cut no longer than the head that replaces it would gain nothing. This also turns a
    // negative end, from a short text, into 0, which means no cut.
    return end > continuationHead().size() ? end : 0;
}

} // namespace

DisplayLogSplit::DisplayLogSplit(LogDraft &draft) : draft(draft)
{
    keepNumber(orvo2e->Edit92, 0, QStringLiteral("10"));
    keepNumber(orvo2e->Edit91, 1, QStringLiteral("1000"));
    keepNumber(orvo2e->Edit4, 1, QStringLiteral("30"));
    connect(orvo2e->Edit92, &QLineEdit::textChanged, this, [this] {
        const int longest = 24 * 60; // minutes
        // Reads the box, not the signal's text, as keepNumber() may just have refilled it. 10
        // minutes become 600000 ms; the limit of a day, 86400000 ms, still fits an int.
        if (const std::optional<int> minutes = numberIn(orvo2e->Edit92))
            nextCheck.setInterval(std::clamp(*minutes, 0, longest) * 60000);
    });
    connect(orvo2e->Edit4, &QLineEdit::textChanged, this, [] {
        explainOption(
            QStringLiteral("ログが多量になると表示が乱れたり、ハングする事があります。\n"
                           "Windows95,98,Meでは最大でも６４Ｋバイト程度にしておく事をお勧めします。\n"
                           "XPやVistaでは、たぶん問題はないと思います。"));
    });
    connect(orvo2e->CheckBox34, &QCheckBox::toggled, this, [](bool enciphers) { // "暗号化する。"
        if (enciphers)
            warnOfKnownPassword(orvo2e->Edit2->text(), displayLogPassword());
    });
    connect(orvo2e->CheckBox37, &QCheckBox::toggled, this, &DisplayLogSplit::showAmount);
    connect(orvo2e->stage.get(), &Stage::textChanged, this, [this] {
        if (orvo2e->CheckBox37->isChecked())
            showAmount();
    });
    connect(&nextCheck, &Timer::timeout, this, &DisplayLogSplit::check);
    connect(&saving, &QFutureWatcherBase::finished, this, &DisplayLogSplit::finish);
}

/// "「表示・入力」ｔａｂに記録量を表示する。"
void DisplayLogSplit::showAmount()
{
    orvo2e->PageControl1->setTabText(orvo2e->PageControl1->indexOf(orvo2e->TabSheet1),
                                     orvo2e->CheckBox37->isChecked()
                                         ? QStringLiteral("%1Byte").arg(orvo2e->stage->text().byteCount())
                                         : QStringLiteral("表示・入力"));
}

void DisplayLogSplit::check()
{
    const DisplayBuffer &text = orvo2e->stage->text();
    // Nothing goes that someone corrects or is still to see, nor what notes refer to.
    const bool isRead = takesNotes() || orvo2e->stage->wordProcessor.WordProcessorScreenOn() ||
                        firstShownLine() < text.lineCount() - mostRepeatedLines;
    // A refused check loses nothing, as the next tick tries again. While a save runs, savedLines
    // belongs to it and must not change.
    if (!orvo2e->CheckBox79->isChecked() || saving.isRunning() || isRead || !isLong(text) ||
        linesToCut(text.lineCount()) == 0)
        return;
    savedLines = text.lineCount();
    if (!savesLogAtExit()) {
        cut();
        return;
    }
    const QString path = ProgramFolder() + fileStamp(QDateTime::currentDateTime()) + QStringLiteral(".txt");
    // displayLog() is evaluated here, before the thread starts, so the thread works on a copy and
    // touches no widget.
    saving.setFuture(
        QtConcurrent::run([path, log = displayLog()] { return saveNewFile(path, log.fileLines()); }));
}

void DisplayLogSplit::finish()
{
    if (saving.result().isEmpty())
        return AddMessageLog(
            QStringLiteral("【警告】表示文の分割保存に失敗しました。表示文は消去していません。"));
    // Only now does the draft's text stand in another file, so the draft may not go earlier.
    draft.drop();
    cut();
}

void DisplayLogSplit::cut()
{
    Stage &stage = *orvo2e->stage;
    // Worked out again, as the view may have moved during the save.
    const int end = linesToCut(savedLines);
    if (end == 0)
        return;
    const auto characters = [&stage] { // counting those of a whole day takes a while
        return showsCaptionPace() ? stage.text().byteCount() / 2 : 0;
    };
    const int before = characters();
    stage.replaceBeginning(end, continuationHead());
    // Two bytes count as one character: 40000 bytes before and 10000 after make 20000 - 5000 =
    // 15000 characters to forget.
    orvo2e->input->pace.forget(before - characters());
}
