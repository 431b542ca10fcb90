/*
 * Runs an exam on top of the ordinary input: it registers the examinee, follows the marker lines,
 * keeps the record on RichEdit3 and writes the results into files. Enter comes in through
 * finishLine, an automatic line through sendLine, and both lead to send, which renews the drafts
 * while a registered exam runs. resultsWait is set before the results are saved and falls only
 * when both files are written, so another end marker can repeat a failed saving.
 */
#include "input/ExamDesk.h"

#include "controls/Appearance.h"
#include "controls/Messages.h"
#include "input/BoxSender.h"
#include "input/CaptionSender.h"
#include "input/InputOptions.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "records/RecordOptions.h"
#include "stage/Stage.h"
#include "team/TeamOptions.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QFileInfo>

namespace {

QStringList recordedLines()
{
    return orvo2e->RichEdit3->toPlainText().split(u'\n');
}

void addToRecord(const QStringList &lines)
{
    // Appending an empty text would still add an empty line to the page.
    if (!lines.isEmpty())
        orvo2e->RichEdit3->appendPlainText(lines.join(u'\n'));
}

/// The state of the exam, in the line above the input box.
void announce(const QString &text, const QColor &colour)
{
    setColour(orvo2e->RichEdit27, QPalette::Base, colour);
    orvo2e->RichEdit27->setPlainText(text);
}

/// The whole display turns red: an exam room has to notice.
void alarm(const QString &message)
{
    // The colours are read before the change, since they are put back once showMessage returns.
    const QPalette colours = orvo2e->RichEdit2->palette();
    const QColor text = colours.color(QPalette::Text);
    orvo2e->stage->setColours(text, Qt::red);
    showMessage(message);
    orvo2e->stage->setColours(text, colours.color(QPalette::Base));
}

} // namespace

ExamDesk::ExamDesk(BoxSender &boxes) : boxes(boxes)
{
    connect(orvo2e->Button65, &QPushButton::clicked, this, &ExamDesk::registerNumber);
}

void ExamDesk::askForNumber(InputBox *box)
{
    box->selectAll();
    box->textCursor().removeSelectedText();
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet5);
    orvo2e->Edit47->setFocus();
    showMessage(QStringLiteral("受験番号を入力してください。"));
}

void ExamDesk::registerNumber()
{
    // Cleared at once and set again only at the very end, so a refused entry leaves no number
    // behind.
    ExamineeNumber.clear();
    const QString number = orvo2e->Edit47->text();
    // Windows doesn't allow these characters in file names, and the number goes into ExamResult,
    // which names the result files.
    const QString forbidden = QStringLiteral("\\/:*?\"<>|");
    if (number.isEmpty()) {
        showMessage(QStringLiteral("受験番号を入力してください。"));
        return;
    }
    if (std::any_of(number.cbegin(), number.cend(), [&](QChar c) { return forbidden.contains(c); })) {
        showMessage(QStringLiteral("受験番号には「%1」は使用できません。").arg(forbidden));
        orvo2e->Edit47->setFocus();
        return;
    }
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    InputBox *box = orvo2e->RichEdit1;
    box->setFocus();
    // What was being typed leaves first, because setText below replaces the content of the box.
    boxes.SendInputLine(box);
    const QString rule(18, u'-');
    for (const QString &line : {rule, QStringLiteral("受験番号:") + number, rule}) {
        box->setText(line);
        // Two calls for each line: once the first has emptied the box, the second begins a new
        // line.
        boxes.SendInputLine(box);
        boxes.SendInputLine(box);
    }
    ExamineeNumber = number;
}

void ExamDesk::finishLine(InputBox *box)
{
    // record fails only when the results couldn't be saved. The end marker then stays in the box
    // unsent, and another Enter tries again.
    if (!isMainBox(box) || record(box))
        send(box);
}

bool ExamDesk::sendLine(InputBox *box)
{
    // Asked before the line enters the record; otherwise a refused line would be recorded again at
    // each new attempt.
    if (!CaptionSender::accepts(BoxSender::firstCaption(box)))
        return false;
    // The line is only added to the record here; markers are acted upon in record, on the way
    // through finishLine.
    if (isMainBox(box))
        addToRecord(exam.addLine(box->text(), QDateTime::currentDateTime()));
    return send(box);
}

bool ExamDesk::send(InputBox *box)
{
    // The answer is kept for the caller; the drafts are renewed even when a caption was refused.
    const bool isSent = boxes.SendInputAutoBreak(box);
    if (exam.isRunning() && isRegistered()) {
        // Nobody changes the examiner's password: the results couldn't be read. One that was forgotten can
        // still be typed.
        orvo2e->Edit46->setEnabled(orvo2e->Edit46->text().isEmpty());
        keepDrafts();
    }
    return isSent;
}

bool ExamDesk::record(InputBox *box)
{
    // Read before finishLine changes the state of the exam; the comparison further down finds the
    // line with which the exam began.
    const bool wasRunning = exam.isRunning();
    const std::optional<QString> candidate =
        enciphersExamResults() ? std::optional(ExamineeNumber) : std::nullopt;
    const Exam::Step step = exam.finishLine(box->text(), QDateTime::currentDateTime(), candidate);
    if (step.marker == Exam::Marker::End && resultsWait && !wasRunning)
        return saveResults(); // its last lines stand in the record already
    // The old page is cleared before the lines of this step are added, or they would be saved with
    // the old record and then erased.
    if (step.marker == Exam::Marker::First)
        clearRecord(wasRunning || resultsWait);
    if (exam.isRunning() && !wasRunning)
        protect();
    addToRecord(step.record);
    if (!step.shown.isEmpty())
        orvo2e->stage->AddLines(step.shown);

    switch (step.marker) {
    case Exam::Marker::First:
        announce(QStringLiteral("試験１開始"), Qt::cyan);
        // finishLine still calls send after this. It finds the box without the marker, which is
        // therefore not sent as a caption.
        box->setText({});
        break;
    case Exam::Marker::Second:
        announce(QStringLiteral("試験２開始"), Qt::yellow);
        box->setText({});
        break;
    case Exam::Marker::End:
        announce(QStringLiteral("試験終了"), QPalette().color(QPalette::Base));
        // saveResults reads the record page and the stage, so the last lines had to be added to
        // both above.
        return saveResults();
    case Exam::Marker::None:
        break;
    }
    return true;
}

/// No neighbour may join a candidate.
void ExamDesk::protect()
{
    if (enciphersExamResults() && orvo2e->Edit46->text().isEmpty())
        AddMessageLog(QStringLiteral("試験結果のパスワードが空です。誰でも結果を解読できます。"));
    // listWasFixed holds the state of the option from before the exam. If it has a value, a new
    // start must not replace it with the tick that was forced here.
    if (!isRegistered() || listWasFixed)
        return;
    listWasFixed = isMemberListFixed();
    orvo2e->CheckBox6->setChecked(true); // "ﾒﾝﾊﾞｰ固定"
}

void ExamDesk::endProtection()
{
    orvo2e->Edit46->setEnabled(true);
    // There is no value when nobody was registered at the start; the option was not touched then.
    if (listWasFixed)
        orvo2e->CheckBox6->setChecked(*listWasFixed);
    listWasFixed.reset();
}

/// What the record page held before the exam began has no other place.
void ExamDesk::clearRecord(bool wasExam)
{
    const QString plainName = fileStamp(QDateTime::currentDateTime()) + QStringLiteral("入力記録.txt");
    // The page of an exam that was not finished is saved under the name of its record file, the
    // first of files(); other text gets a name with the time.
    const File file = wasExam ? files().front() : File{plainName, recordedLines()};
    const bool isEmpty = orvo2e->RichEdit3->toPlainText().trimmed().isEmpty();
    // A blank page is cleared without writing a file. When the writing fails, both the page and
    // the drafts stay.
    if (isEmpty || saveLines(ProgramFolder() + file.name, file.lines)) {
        orvo2e->RichEdit3->clear();
        dropDrafts();
    } else {
        AddMessageLog(QStringLiteral("前の入力記録を保存できないので、試験の記録の前に残しました。"));
    }
}

std::array<ExamDesk::File, 2> ExamDesk::files() const
{
    // One result names and fills both files, so they carry the same number and time. A password is
    // handed over only when the results are enciphered.
    const ExamResult result{ExamineeNumber, QDateTime::currentDateTime(),
                            enciphersExamResults() ? std::optional(orvo2e->Edit46->text()) : std::nullopt};
    return {{{result.recordFileName(), result.fileLines(recordedLines())},
             {result.displayFileName(), result.fileLines(orvo2e->stage->text().allLines())}}};
}

std::vector<ExamDesk::File> ExamDesk::unsavedFiles() const
{
    // Results also count as unsaved after the end of the exam, as long as saveResults hasn't
    // succeeded.
    if (!exam.isRunning() && !resultsWait)
        return {};
    const auto [record, display] = files();
    return {record, display};
}

bool ExamDesk::saveResults()
{
    resultsWait = true;
    const auto [record, display] = files();
    // If the record can't be written the display isn't tried; the next attempt writes both again.
    if (!save(record) || !save(display))
        return false;
    // The display and the record page are emptied only now, because files() takes its lines from
    // them.
    if (!enciphersExamResults())
        orvo2e->stage->ReplaceText(QStringList(20, QString()));
    orvo2e->RichEdit3->clear();
    resultsWait = false;
    dropDrafts();
    endProtection();
    return true;
}

bool ExamDesk::save(const File &file)
{
    if (saveLines(ProgramFolder() + file.name, file.lines))
        return true;
    // Only enciphered exams turn the display red. In both cases the false result leaves
    // resultsWait set.
    if (!enciphersExamResults()) {
        showMessage(QStringLiteral("書き込みに失敗しました。保存できません。"));
        return false;
    }
    const QString content =
        file.name.startsWith(u'★') ? QStringLiteral("表出結果") : QStringLiteral("表示文");
    alarm(content + QStringLiteral("【暗号化】の書き込みに失敗しました。保存できません。\n\n"
                                   "パソコンを操作しないで、このウィンドウを閉じずに、\n"
                                   "係員を呼び、指示に従ってください。"));
    return false;
}

void ExamDesk::keepDrafts()
{
    // Only the last suffix is replaced: "a.b.txt" becomes "a.b途中保存.txt". The callback holds its
    // own copy of the lines, so it doesn't depend on the local files of this call.
    const auto keep = [](DraftFile &draft, const File &file) {
        draft.save(QFileInfo(file.name).completeBaseName() + QStringLiteral("途中保存.txt"),
                   [lines = file.lines] { return lines; });
    };
    const auto [record, display] = files();
    keep(recordDraft, record);
    keep(displayDraft, display);
}

void ExamDesk::dropDrafts()
{
    recordDraft.drop();
    displayDraft.drop();
}
