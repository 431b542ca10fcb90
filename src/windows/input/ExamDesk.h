#pragma once

#include "records/DraftFile.h"
#include "typing/Exam.h"
#include "typing/ExamResult.h"

#include <array>

class BoxSender;
class InputBox;

/// Holds the typing exam on this PC: registers the candidate, keeps the record on the record page, and
/// saves the results when the exam ends, or the program.
class ExamDesk : public QObject
{
    Q_OBJECT

public:
    explicit ExamDesk(BoxSender &boxes);

    bool isRegistered() const { return !ExamineeNumber.isEmpty(); }
    /// Empties the box and takes the candidate to the page where the number is registered.
    void askForNumber(InputBox *box);

    /// Enter: the line joins the record of a running exam and is sent; its stars begin or end an exam. When
    /// the results can't be saved it stays: nothing is lost, and Enter tries again.
    void finishLine(InputBox *box);
    /// The same by another key or by itself: then stars are text. False when it is too long.
    bool sendLine(InputBox *box);

    struct File
    {
        QString name;
        QStringList lines;
    };
    /// What an exam would leave if it ended now.
    std::vector<File> unsavedFiles() const;
    /// It stands in other files now.
    void dropDrafts();

    QString ExamineeNumber;

private:
    void registerNumber();
    bool record(InputBox *box);
    bool send(InputBox *box);
    void clearRecord(bool wasExam);
    std::array<File, 2> files() const;
    bool saveResults();
    bool save(const File &file);
    void keepDrafts();
    void protect();
    void endProtection();

    BoxSender &boxes;
    Exam exam;
    /// The exam is over, but its results could not be saved yet.
    bool resultsWait = false;
    /// What the option "ﾒﾝﾊﾞｰ固定" was before the exam, which changes it.
    std::optional<bool> listWasFixed;
    DraftFile recordDraft{QStringLiteral("試験の記録")};
    DraftFile displayDraft{QStringLiteral("試験の記録")};
};
