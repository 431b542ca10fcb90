#pragma once

#include <QObject>

class CaptionSender;
class ExamDesk;
class InputBox;
struct InputCounts;

/// Sends a line without the Enter key: when it is long, at punctuation, when the input method commits, or
/// when it has waited long enough. Text that the operator is correcting is left alone until it is sent.
class AutomaticEnter : public QObject
{
    Q_OBJECT

public:
    AutomaticEnter(CaptionSender &captions, ExamDesk &exams, InputCounts &counts)
        : captions(captions), exams(exams), counts(counts)
    {
    }

    /// The text of the box has changed.
    void follow(InputBox *box);
    /// The line has waited for the whole time. It is sent from the box in which the operator types.
    void sendOverdue(InputBox *box);
    /// Whoever deletes is correcting, until the box is empty.
    void beginDeletion() { corrects = true; }
    void endDeletion(const InputBox *box);
    /// A line is out. What its box keeps is no finished line, however it looks.
    void lineEnded(const QString &kept);

private:
    bool isDue(const InputBox *box) const;
    void send(InputBox *box);

    CaptionSender &captions;
    ExamDesk &exams;
    InputCounts &counts;
    bool corrects = false;
    QString keptText;
    /// The time was up in the middle of a conversion.
    bool waitsForCommit = false;
};
