/*
 * Holds back dictated text until it stays the same from one timer tick to the next.
 */
#include "input/VoiceMemo.h"

#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"

static constexpr int timeToRest = 20; // ms

VoiceMemo::VoiceMemo(Input &input) : TypingBox(input, Fsub_input_qa->Memo1)
{
    connect(&Fsub_input_qa->voiceRests, &Timer::timeout, this, &VoiceMemo::checkRest);
}

void VoiceMemo::followText()
{
    if (takesDictation())
        Fsub_input_qa->voiceRests.setInterval(timeToRest);
    else
        TypingBox::followText();
}

void VoiceMemo::checkRest()
{
    const QString text = Fsub_input_qa->Memo1->text();
    // The exchange stores the new text and yields the previous one; a difference means waiting
    // another tick.
    if (std::exchange(textAtTick, text) != text)
        return;
    Fsub_input_qa->voiceRests.stop();
    // Named explicitly, since the override would only wait again.
    TypingBox::followText();
}
