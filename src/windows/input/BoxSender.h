#pragma once

#include <QtGlobal>

class CaptionSender;
class InputBox;
struct InputCounts;

/// Makes captions of what stands in an input box. All return false when a caption was too long: it and
/// what follows it then stay in the box.
class BoxSender
{
public:
    BoxSender(CaptionSender &captions, InputCounts &counts) : captions(captions), counts(counts) {}

    /// What Enter does: one caption, or one a sentence, as the options say. An empty box begins a new line.
    bool SendInputAutoBreak(InputBox *box);
    /// One caption.
    bool SendInputLine(InputBox *box);

    /// What SendInputAutoBreak would send first.
    static QString firstCaption(const InputBox *box);

private:
    bool sendSentences(InputBox *box, qsizetype length);

    CaptionSender &captions;
    InputCounts &counts;
};
