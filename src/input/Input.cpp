/*
 * Connects the signals of the main input box to the parts that count, warn and send, and fixes the
 * order in which they hear of a key. A press is timed and counted before the function keys act on
 * it; a release is counted before the monitor line is updated. Enter passes several gates: a line
 * for the team is dropped, a caption that is not accepted stays in the box, and the exam desk has
 * the last word on sending.
 */
#include "input/Input.h"

#include "app/MessageLog.h"
#include "app/Unit1.h"
#include "input/InputOptions.h"
#include "operators/Moni8_qa.h"
#include "team/Team.h"
#include "text/Cp932.h"

namespace {

/// Lines that begin with a certain mark are for the team alone: everybody has read them in the member
/// monitor while they were typed.
bool isForTeamOnly(const QString &line)
{
    // An empty mark has to be ruled out: every line starts with the empty string, so a ticked
    // option would hold back all of them.
    const auto begins = [&line](const QCheckBox *option, const QLineEdit *mark) {
        return option->isChecked() && !mark->text().isEmpty() && line.startsWith(mark->text());
    };
    // "行頭が下の文の時は表示に流さない。", "モニター部の上に表示"
    return begins(orvo2e->CheckBox107, orvo2e->Edit42) || begins(orvo2e->CheckBox112, orvo2e->Edit45);
}

// The keys whose press and release mark the beginning and end of a deletion for the automatic
// Enter.
bool deletes(int key)
{
    return key == Qt::Key_Backspace || key == Qt::Key_Delete || key == Qt::Key_Escape;
}

} // namespace

// To be called once: a second call would connect the signals again, and each key would count
// twice.
void Input::start()
{
    const InputBox *box = orvo2e->RichEdit1;
    connect(box, &InputBox::keyPressed, this, &Input::pressKey);
    connect(box, &InputBox::keyReleased, this, &Input::releaseKey);
    connect(box, &InputBox::entered, this, &Input::finishLine);
    connect(box, &InputBox::edited, this, &Input::followText);
    // The input method keeps its keys to itself, and the others watch the conversion too.
    connect(box, &InputBox::conversionChanged, this, [this] { UpdateMonitorLine(0); });
    connect(box, &InputBox::charactersReplaced, this, [](const QStringList &changes) {
        AddMessageLog(QStringLiteral("他のパソコンで表示できない文字を置き換えました。\n") +
                      changes.join(QStringLiteral("、")));
    });

    // A click on the partner's line goes to the own box.
    orvo2e->RichEdit27->setFocusProxy(orvo2e->RichEdit1);

    connect(&captions, &CaptionSender::lineEnded, this, [this] {
        warnings.reset();
        automaticEnter.lineEnded(orvo2e->RichEdit1->text());
    });
    // The warnings find out that the text is overdue, but the automatic Enter does the sending.
    connect(&warnings, &InputWarnings::overdue, this, [this] { automaticEnter.sendOverdue(); });
    warnings.start();
    exams.start();
    rules.start();
}

bool Input::SendInputAutoBreak()
{
    return boxes.SendInputAutoBreak(orvo2e->RichEdit1);
}

bool Input::SendInputLine()
{
    return boxes.SendInputLine(orvo2e->RichEdit1);
}

bool Input::SendSentences()
{
    return boxes.SendSentences(orvo2e->RichEdit1);
}

void Input::UpdateMonitorLine(int key)
{
    typingLine.UpdateMonitorLine(orvo2e->RichEdit1, key, TypingLine::Reach::NotDisplays);
}

void Input::pressKey(int key, Qt::KeyboardModifiers modifiers)
{
    QTime &start = orvo2e->team->displayLines.InputStartTime;
    // Only the first key sets the time, as later ones find it valid. A line that finishLine drops
    // makes it invalid again.
    if (orvo2e->CheckBox20->isChecked() && !start.isValid()) // "入力開始時刻を説明ページに記録"
        start = QTime::currentTime();
    if (countsInput()) {
        ++counts.keystrokes;
        counts.backspaces += key == Qt::Key_Backspace;
    }
    // Announced before the function keys can touch the box; releaseKey ends it.
    if (deletes(key))
        automaticEnter.beginDeletion();
    functionKeys.press(orvo2e->RichEdit1, key, modifiers);
}

void Input::releaseKey(int key)
{
    const InputBox *box = orvo2e->RichEdit1;
    if (countsInput())
        countReleasedKey(key);
    if (deletes(key))
        automaticEnter.endDeletion(box);
    UpdateMonitorLine(key);
}

void Input::countReleasedKey(int key)
{
    using Key = InputCounts::ReleasedKey;
    const InputBox *box = orvo2e->RichEdit1;
    // A period of typing begins with a key released while the box holds text, and followText ends
    // it once the box is empty.
    if (!box->text().isEmpty())
        counts.startPeriod(QDateTime::currentDateTime());
    const QString before = box->text().left(box->textCursor().position());
    if (key == Qt::Key_Henkan)
        counts.keyReleased(Key::Convert);
    else if (key == Qt::Key_Space)
        counts.keyReleased(before.endsWith(u' ') || before.endsWith(u'　') ? Key::TypedSpace
                                                                           : Key::ConvertingSpace);
    else
        counts.keyReleased(box->isConverting() ? Key::TakenByInputMethod : Key::Other);
}

void Input::finishLine()
{
    InputBox *box = orvo2e->RichEdit1;
    if (isForTeamOnly(box->text())) {
        // The start time goes with the text, or the next line would inherit it.
        box->setText({});
        orvo2e->team->displayLines.InputStartTime = {};
        return;
    }
    // Until the operator has shortened it, no line is finished: neither the exam nor the counts take it.
    if (!CaptionSender::accepts(BoxSender::firstCaption(box)))
        return;
    orvo2e->CheckBox85->setChecked(false); // "修正モードの入り切り": whoever types no longer corrects
    // Counted before the sending takes the text out of the box.
    if (countsInput()) {
        const int bytes = byteLength(box->text());
        ++counts.enters;
        // Where captions run on, only an empty Enter makes a line break. A text of 10 bytes counts
        // as 10 there and as 12 otherwise; an empty one counts as 2 either way.
        counts.enterBytes += captionsRunOn() ? (bytes == 0 ? 2 : bytes) : bytes + 2;
    }
    if (exams.finishLine(box))
        SendInputAutoBreak();
}

void Input::followText()
{
    InputBox *box = orvo2e->RichEdit1;
    if (orvo2e->CheckBox114->isChecked()) // "確定時のみ8人送信": now the displays hear of it too
        typingLine.UpdateMonitorLine(box, 0, TypingLine::Reach::Everybody);
    Fmoni8_qa->hideFinishedGroupLine();
    if (box->text().isEmpty())
        counts.endPeriod(QDateTime::currentDateTime());
    warnings.follow(box);
    automaticEnter.follow(box);
}
