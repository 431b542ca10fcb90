#pragma once

#include "input/AutomaticEnter.h"
#include "input/BoxSender.h"
#include "input/CaptionSender.h"
#include "input/ExamDesk.h"
#include "input/FunctionKeys.h"
#include "input/InputRules.h"
#include "input/InputWarnings.h"
#include "input/TypingLine.h"
#include "typing/InputCounts.h"

/// Everything between the operator's keys and a finished caption. The rest of the program sends captions
/// through the functions; the parts behind them follow the main input box.
class Input : public QObject
{
    Q_OBJECT

public:
    /// Follows the input box and the options from now on. All windows exist.
    void start();

    // These return false when the text is too long for a caption. It then stays where it was.

    /// A caption that did not come from an input box.
    bool SendCaption(const QString &caption) { return captions.SendCaption(caption); }
    /// What stands in the main input box: as Enter does, as one caption, or sentence by sentence.
    bool SendInputAutoBreak();
    bool SendInputLine();
    bool SendSentences();

    /// The key that emptied the box decides what the others see.
    void UpdateMonitorLine(int key);

    CaptionSender captions;
    /// What the skill measurement counts.
    InputCounts counts;
    BoxSender boxes{captions, counts};
    ExamDesk exams{boxes};

private:
    void pressKey(int key, Qt::KeyboardModifiers modifiers);
    void releaseKey(int key);
    void finishLine();
    void followText();
    void countReleasedKey(int key);

    FunctionKeys functionKeys{captions, boxes, exams, counts};
    AutomaticEnter automaticEnter{captions, boxes, counts};
    InputWarnings warnings;
    InputRules rules;
    TypingLine typingLine;
};
