/*
 * Makes captions of the text in an input box and gives them to CaptionSender::sendFrom, which also
 * takes the sent characters out of the box. Enter leads either to sendSentences, which cuts at
 * sentence ends, or to SendInputLine, which sends one piece. Both correct the typed text first and
 * finish with startWithSpeaker.
 */
#include "input/BoxSender.h"

#include "controls/InputBox.h"
#include "input/CaptionSender.h"
#include "input/InputOptions.h"
#include "prerolls/AutoCorrection.h"
#include "typing/InputCounts.h"
#include "typing/Sentences.h"

namespace {

/// The sentences are those of the corrected text. Returns its length.
qsizetype correctInBox(InputBox *box, qsizetype length)
{
    const QString typed = box->text().left(length);
    const QString text = corrected(AutoCorrection::Target::TypedText, typed);
    const QSignalBlocker quiet(box); // the text is on its way already
    if (text != typed)
        box->replace(0, length, text);
    // The correction may change the length: if 5 characters become 7, the caller goes on with 7,
    // and what stands behind them is untouched.
    return text.size();
}

/// How much of the box Enter sends.
qsizetype lengthToSend(const InputBox *box)
{
    // With the caret at 4 in a text of 10 characters, the last 6 stay in the box.
    return sendsOnlyBeforeCaret() ? box->textCursor().position() : box->text().size();
}

} // namespace

bool BoxSender::SendInputAutoBreak(InputBox *box)
{
    return sendsSentences() ? sendSentences(box, lengthToSend(box)) : SendInputLine(box);
}

QString BoxSender::firstCaption(const InputBox *box)
{
    const QString text = box->text().left(lengthToSend(box));
    const auto sentence = sendsSentences() ? firstSentence(text, questionMarksEndSentences()) : std::nullopt;
    return sentence ? text.left(sentence->length) : text;
}

bool BoxSender::SendInputLine(InputBox *box)
{
    const qsizetype length = lengthToSend(box);
    // length counts the characters as typed, since those are what sendFrom removes; the corrected
    // caption may be longer or shorter.
    const QString caption = corrected(AutoCorrection::Target::TypedText, box->text().left(length));
    if (!captions.sendFrom(box, length, caption))
        return false;
    startWithSpeaker(box, caption.isEmpty());
    return true;
}

bool BoxSender::sendSentences(InputBox *box, qsizetype length)
{
    length = correctInBox(box, length);
    bool sentAny = false;
    bool beganLine = false;
    // With a length of 12 and sentences of 5 and 4 characters, the loop sends both and leaves 3,
    // which go out below as one more caption.
    while (const auto sentence = firstSentence(box->text().left(length), questionMarksEndSentences())) {
        // Sentences sent before a refused one are out already; the refused one now stands first in
        // the box.
        if (!captions.sendFrom(box, sentence->length, box->text().left(sentence->length)))
            return false;
        length -= sentence->length;
        beganLine = sentence->endsLine;
        // Takes nothing from the box; the empty caption begins the new line.
        if (beganLine)
            captions.sendFrom(box, 0, {});
        sentAny = true;
        if (countsInput(box)) {
            ++counts.automaticEnters;
            counts.automaticEnterBytes += 2;
        }
    }
    // Nothing left and nothing sent means an empty box: the empty caption sent here begins a new
    // line.
    if (length > 0 || !sentAny) {
        if (!captions.sendFrom(box, length, box->text().left(length)))
            return false;
        beganLine = length == 0;
    }
    if (box->text().startsWith(u'\n')) // the caret stood at the end of a line
        box->removeFirst(1);
    startWithSpeaker(box, beganLine);
    return true;
}
