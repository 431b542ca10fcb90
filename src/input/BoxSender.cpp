/*
 * Sends the text of an input box as one caption or sentence by sentence, up to the caret or to the
 * end. A successful sending ends with startWithSpeaker, which is told whether the next caption
 * opens a line; a refused caption stops it with false.
 */
#include "input/BoxSender.h"

#include "app/Unit1.h"
#include "input/CaptionSender.h"
#include "input/InputOptions.h"
#include "typing/InputCounts.h"
#include "typing/Sentences.h"

bool BoxSender::SendInputAutoBreak(InputBox *box)
{
    if (!sendsSentences())
        return SendInputLine(box);
    if (!sendsOnlyBeforeCaret())
        return SendSentences(box);
    if (!sendSentences(box, box->textCursor().position()))
        return false;
    // With the caret at the end of a line, the rest begins with that line's break, which would
    // leave an empty line on top.
    if (box->text().startsWith(u'\n'))
        box->removeFirst(1);
    box->setCaret(0);
    return true;
}

bool BoxSender::SendInputLine(InputBox *box)
{
    // The splitter cuts at the caret itself.
    const bool wholeText = !sendsOnlyBeforeCaret() || orvo2e->CheckBox64->isChecked();
    const qsizetype length = wholeText ? box->text().size() : box->textCursor().position();
    const QString caption = box->text().left(length);
    if (!captions.sendFrom(box, length, caption))
        return false;
    startWithSpeaker(box, caption.isEmpty());
    return true;
}

bool BoxSender::SendSentences(InputBox *box)
{
    return sendSentences(box, box->text().size());
}

bool BoxSender::sendSentences(InputBox *box, qsizetype length)
{
    const bool questionMarksToo = orvo2e->CheckBox110->isChecked(); // "全角「？」も"
    bool sentAny = false;
    bool beganLine = false;
    // Counts on sendFrom to take the sent characters out of the box: of 10 characters with a first
    // sentence of 6, the second round looks at the 4 left.
    while (const auto sentence = firstSentence(box->text().left(length), questionMarksToo)) {
        if (!captions.sendFrom(box, sentence->length, box->text().left(sentence->length)))
            return false;
        length -= sentence->length;
        beganLine = sentence->endsLine;
        if (beganLine)
            captions.sendFrom(box, 0, {});
        sentAny = true;
        if (countsInput()) {
            ++counts.automaticEnters;
            counts.automaticEnterBytes += 2;
        }
    }
    // An empty box still sends one empty caption, so that a line begins; after whole sentences
    // nothing is left to send.
    if (length > 0 || !sentAny) {
        if (!captions.sendFrom(box, length, box->text().left(length)))
            return false;
        beganLine = length == 0;
    }
    startWithSpeaker(box, beganLine);
    return true;
}
