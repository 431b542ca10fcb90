#pragma once

#include <Qt>

class CaptionSender;
class ExamDesk;
class InputBox;
class QString;
struct InputCounts;

/// What Esc, the arrow keys and the function keys do with the line in an input box and with the display.
class FunctionKeys
{
public:
    FunctionKeys(CaptionSender &captions, ExamDesk &exams, InputCounts &counts)
        : captions(captions), exams(exams), counts(counts)
    {
    }

    void press(InputBox *box, int key, Qt::KeyboardModifiers modifiers);
    /// Takes the last character off the display of everybody, or everything.
    static void deleteOrClear(bool clear);
    /// Tells the audience in the box's next line what was wrong, for the operator to complete.
    static void writeCorrection(InputBox *box, const QString &wrongWords);

private:
    void cut(InputBox *box);
    void restore(InputBox *box);
    void insertText(InputBox *box, int key);
    static void insertReading(InputBox *box);
    void bracket(InputBox *box, bool otherBrackets);
    void undo(InputBox *box, bool appendAtEnd);
    void deleteOrClear(const InputBox *box, bool clear);
    void sendAfterBlankLine(InputBox *box);

    CaptionSender &captions;
    ExamDesk &exams;
    InputCounts &counts;
};
