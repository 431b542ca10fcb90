#pragma once

#include "typing/Exam.h"
#include "typing/ExamResult.h"

#include <QObject>

class BoxSender;
class InputBox;

/// Holds the typing exam on this PC: registers the candidate, keeps the record on the record page, and
/// saves the results when the exam ends.
class ExamDesk : public QObject
{
    Q_OBJECT

public:
    explicit ExamDesk(BoxSender &boxes);

    bool isRegistered() const { return !ExamineeNumber.isEmpty(); }
    /// Empties the box and takes the candidate to the page where the number is registered.
    void askForNumber(InputBox *box);

    /// Enter was pressed. False when the results could not be saved: then the line stays and nothing is
    /// lost, so that Enter tries again.
    bool finishLine(InputBox *box);

    QString ExamineeNumber;

private:
    void registerNumber();
    bool saveResults();
    bool save(const QString &name, const QStringList &lines);
    void clearRecord(bool wasExam);
    ExamResult resultAt(const QDateTime &time) const;

    BoxSender &boxes;
    Exam exam;
    /// The exam is over, but its results could not be saved yet.
    bool resultsWait = false;
};
