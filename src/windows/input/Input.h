#pragma once

#include "input/BoxSender.h"
#include "input/CaptionPace.h"
#include "input/CaptionSender.h"
#include "input/ExamDesk.h"
#include "input/FunctionKeys.h"
#include "input/InputRules.h"
#include "input/InputWarnings.h"
#include "input/SkillMeasurement.h"
#include "input/TypingBox.h"

#include <memory>
#include <vector>

/// Everything between the operator's keys and a finished caption. The rest of the program sends captions
/// through the functions; the parts behind them follow the main input box.
class Input : public QObject
{
    Q_OBJECT

public:
    Input();

    // These return false when the text is too long for a caption. It then stays where it was.

    /// A caption that did not come from an input box.
    bool SendCaption(const QString &caption) { return captions.SendCaption(caption); }
    /// What stands in the main input box, as Enter does.
    bool SendInputAutoBreak();

    /// A text from elsewhere takes the place of what stands in the main input box, and goes out as if it had
    /// been typed there. Gives back what is too long for a caption, and all that follows it.
    QString SendAsTyped(const QString &text);

    /// A text from elsewhere joins what stands in the main input box, for the operator to send.
    static void InsertAtInputCaret(const QString &text);

    /// The key that emptied the box decides what the others see.
    void UpdateMonitorLine(int key);

    CaptionSender captions;
    /// What the skill measurement counts.
    InputCounts counts;
    SkillMeasurement skill{counts};
    BoxSender boxes{captions, counts};
    ExamDesk exams{boxes};

    FunctionKeys functionKeys{captions, exams, counts};
    InputWarnings warnings;
    CaptionPace pace;

private:
    InputRules rules;
    std::vector<std::unique_ptr<TypingBox>> typingBoxes;
};
