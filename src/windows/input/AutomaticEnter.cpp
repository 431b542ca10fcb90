/*
 * Decides, whenever an input box changes, whether its line leaves without the Enter key. follow
 * asks isDue and passes a due line to send, while sendOverdue serves a time limit and may have to
 * wait for the end of a conversion. What lineEnded and endDeletion store or reset decides which
 * later changes count.
 */
#include "input/AutomaticEnter.h"

#include "input/BoxSender.h"
#include "input/CaptionSender.h"
#include "input/ExamDesk.h"
#include "input/InputOptions.h"
#include "input/InputWarnings.h"
#include "input/TypingLine.h"
#include "main/Unit1.h"
#include "typing/InputCounts.h"

#include <QClipboard>

namespace {

bool containsAny(const QString &text, QStringView characters)
{
    return std::any_of(text.cbegin(), text.cend(),
                       [characters](QChar character) { return characters.contains(character); });
}

} // namespace

void AutomaticEnter::follow(InputBox *box)
{
    // Sending takes text out of the box and so changes it again; isSending keeps that from
    // starting another line. Text equal to keptText is what the last line left behind.
    if (captions.isSending() || BoxSender::firstCaption(box).isEmpty() || box->text() == keptText)
        return;
    // An overdue line goes as soon as the conversion is over, without asking isDue or needsEnter.
    if (waitsForCommit && !box->isConverting())
        sendOverdue(box);
    else if (!captions.needsEnter && isDue(box))
        send(box);
}

bool AutomaticEnter::isDue(const InputBox *box) const
{
    const QString text = box->text();
    if (text == speakerPrefix())
        return false; // the line begins behind it
    // "自動的にEnterし、表示" of "入力部の文字数で流す"
    if (orvo2e->CheckBox54->isChecked() && InputWarnings::isLong(box))
        return true;
    if (sendsAtWidePunctuation() && containsAny(text, u"。、？"))
        return true;
    if (sendsAtNarrowPunctuation() && containsAny(text, u".,?"))
        return true;
    // Correcting holds back this rule alone; length and punctuation have been decided above.
    return sendsCommits(box) && !box->isConverting() && !corrects;
}

void AutomaticEnter::send(InputBox *box)
{
    if (countsInput(box)) {
        // Counted before the sending, which takes away the text that countedBytes reads.
        ++counts.automaticEnters;
        counts.automaticEnterBytes += countedBytes(box->text());
    }
    // What is too long is for the operator to shorten: asking again at every key would not help.
    if (!exams.sendLine(box))
        captions.needsEnter = true;
    // No key follows that would tell the team.
    sendTypingLine(box, 0, TypingReach::NotDisplays);
}

void AutomaticEnter::sendOverdue(InputBox *box)
{
    waitsForCommit = false;
    // "自動的にEnterし、表示" of "時間で流す"
    if (!entersByItself() || !box->hasFocus())
        return;
    if (box->isConverting()) {
        // follow sees this flag at a later change and calls back once nothing is being converted.
        waitsForCommit = true;
        return;
    }
    QGuiApplication::clipboard()->setText(box->text());
    // Where only the text before the caret is sent, the caret has to stand at the end for the
    // whole line to leave.
    box->moveCursor(QTextCursor::End);
    send(box);
}

void AutomaticEnter::lineEnded(const QString &kept)
{
    corrects = waitsForCommit = false;
    keptText = kept;
}

void AutomaticEnter::endDeletion(const InputBox *box)
{
    if (box->textWithConversion().isEmpty())
        corrects = false;
}
