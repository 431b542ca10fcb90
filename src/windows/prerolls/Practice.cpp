/*
 * Runs a typing practice with manuscript roll A as its model. open() first secures the displayed
 * text, then empties and sets up the main window and loads a problem. start() sets two timers:
 * nextDue calls showNextLine(), which shows the line in the box, sets the time until the next and
 * moves the roll on, while countdown shows the remaining seconds. Both share SecondsLeft and
 * EmptyModelLine, which showNextLine() sets for each line. At the end of the roll, or at a button,
 * finish() stops the timers and lays the texts side by side.
 */
#include "prerolls/Practice.h"

#include "controls/InputBox.h"
#include "controls/Messages.h"
#include "controls/WindowFile.h"
#include "guides/BuiltInTexts.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/ManuscriptRoll.h"
#include "prerolls/ReadingAloud.h"
#include "prerolls/Renshu.h"
#include "records/RecordOptions.h"
#include "records/Records.h"
#include "stage/Stage.h"
#include "text/Cp932.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QClipboard>

#include <algorithm>

namespace {

// Problems are counted from 0 in the list but from 1 in the names of the texts: row 0 is
// "practice-1".
QStringList builtInProblem(int number)
{
    return builtInText(QStringLiteral("practice-%1").arg(number + 1));
}

void listProblems()
{
    const QString names[] = {QStringLiteral("例題1"), QStringLiteral("例題2"), QStringLiteral("講演1"),
                             QStringLiteral("講演2"), QStringLiteral("講演3"), QStringLiteral("講演4"),
                             QStringLiteral("講演5")};
    for (const QString &name : names) {
        // The number of entries so far is the index of the problem about to be added, so the text
        // has to be measured before addItem(). Line breaks are not counted.
        const qsizetype characters = builtInProblem(F_renshu->ListBox1->count()).join(QString()).size();
        F_renshu->ListBox1->addItem(QStringLiteral("%1　(%2文字)").arg(name).arg(characters));
    }
}

/// Full-width characters a minute.
int speed()
{
    return F_renshu->speedArrows->position();
}

/// False when the text of the display is to be kept and can't be written.
bool keepDisplayText()
{
    // Without the option to save at exit there are no lines, so no file is written and the draft
    // is dropped all the same.
    const QStringList lines = savesLogAtExit() ? finalLog().fileLines() : QStringList();
    const QString name = fileStamp(QDateTime::currentDateTime()) + QStringLiteral(".txt");
    if (!lines.isEmpty() && saveNewFile(ProgramFolder() + name, lines).isEmpty())
        return false;
    // The draft goes only after the text has been written or was not wanted. When writing fails,
    // the function has returned before this and the draft remains.
    orvo2e->records->draft.drop();
    return true;
}

} // namespace

// The reference is bound to the first manuscript, so the manuscripts must exist before this object
// and outlive it.
Practice::Practice() : roll(*Fgenkou_mae->manuscripts[0])
{
    connect(orvo2e->Button48, &QPushButton::clicked, this, &Practice::open);
    connect(F_renshu->Button3, &QPushButton::clicked, this, &Practice::start);
    connect(F_renshu->Button2, &QPushButton::clicked, this, &Practice::finish);
    connect(F_renshu->Button7, &QPushButton::clicked, this, &Practice::loadFile);
    connect(&F_renshu->nextDue, &Timer::timeout, this, &Practice::showNextLine);
    connect(&F_renshu->countdown, &Timer::timeout, this, &Practice::countDown);
    connect(F_renshu->ListBox1, &QListWidget::itemDoubleClicked, this, [this] {
        // The rows were added in the order of the problems, so the current row is the number of
        // the problem.
        load(builtInProblem(F_renshu->ListBox1->currentRow()));
        AddMessageLog(QStringLiteral("練習問題を読み込みました"));
    });
    Fgenkou_mae->speech->offer(F_renshu->CheckBox3, QStringLiteral("softalkで練習文を読み上げます"));
    listProblems();
}

// Saving comes first, because the captions are emptied right after it. If it fails, nothing has
// been changed yet.
void Practice::open()
{
    if (!keepDisplayText())
        return showMessage(QStringLiteral("表示文を保存できないので、練習リモコンを開きません。\n保存先：") +
                           ProgramFolder());
    orvo2e->RichEdit1->setText({});
    orvo2e->stage->ReplaceText({});
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    // close() turns back the first two of these; the others stay as they are set here.
    const std::pair<QCheckBox *, bool> options[] = {
        {orvo2e->CheckBox22, false}, // "入力をＬＡＮに流す。"
        {orvo2e->CheckBox74, true},  // "入力技能判定パレット"
        {orvo2e->CheckBox75, false}, // "結果出力に解説を付ける"
        {orvo2e->CheckBox76, true},  // "1人入力"
        {orvo2e->CheckBox15, true},  // "赤表示する"
    };
    for (const auto &[option, on] : options)
        option->setChecked(on);
    orvo2e->Edit16->setText(QStringLiteral("5"));
    orvo2e->Panel4->hide(); // it would cover the captions until the practice begins
    load(builtInProblem(0));
    F_renshu->showNormal();
    F_renshu->raise();
    orvo2e->activateWindow();
}

void Practice::close()
{
    stop();
    orvo2e->CheckBox22->setChecked(true);  // "入力をＬＡＮに流す。"
    orvo2e->CheckBox74->setChecked(false); // "入力技能判定パレット"
}

void Practice::load(const QStringList &problem)
{
    roll.setLines(problem);
}

void Practice::loadFile()
{
    if (const std::optional<QStringList> lines = loadRollLines(fileToOpen(F_renshu, {})))
        load(*lines);
}

// A run that is still going is stopped first, so pressing the button again starts afresh. The
// checks come before anything is cleared: after a wrong line number the boxes and captions are
// still there.
void Practice::start()
{
    stop();
    if (roll.lineCount() == 0)
        return AddMessageLog(QStringLiteral("練習問題がありません。「問題読込」で読み込んでください。"));
    const int line = Fgenkou_mae->Edit48->text().toInt();
    if (line < 1 || line > roll.lineCount())
        return AddMessageLog(
            QStringLiteral("練習は、「原稿・前ロール」の「行ジャンプ」の枠にある行から始まります。\n"
                           "この問題は%1行です。枠に1から%1までの数字を入れてください。")
                .arg(roll.lineCount()));
    roll.goTo(line);
    for (QPlainTextEdit *box : {F_renshu->RichEdit1, F_renshu->RichEdit2, F_renshu->RichEdit3})
        box->clear();
    orvo2e->stage->wordProcessor.CloseWordProcessorScreen();
    orvo2e->stage->ReplaceText({});
    orvo2e->activateWindow();
    orvo2e->input->skill.StartMeasurement();
    // The first line is due after a tenth of a second. From then on showNextLine() sets this
    // interval itself, to suit each line.
    F_renshu->nextDue.setInterval(100);
    F_renshu->countdown.setInterval(1000);
}

void Practice::stop()
{
    F_renshu->nextDue.stop();
    F_renshu->countdown.stop();
}

/// The result joins the model; both texts can then be compared.
void Practice::finish()
{
    stop();
    orvo2e->input->skill.ShowPracticeResult();
    orvo2e->stage->wordProcessor.CloseWordProcessorScreen();
    F_renshu->RichEdit2->setPlainText(F_renshu->RichEdit1->toPlainText());
    F_renshu->RichEdit3->setPlainText(orvo2e->stage->text().allLines().join(u'\n'));
}

void Practice::showNextLine()
{
    const QString line = roll.controls.box->text();
    // Half the bytes gives the length in full-width characters, since CP932 stores these in two
    // bytes and half-width ones in one. Two half-width letters count as one character.
    const int characters = byteLength(line) / 2;
    EmptyModelLine = characters == 0;
    // Twenty characters at a speed of 100 a minute get 20 * 60000 / 100 = 12000 ms, so SecondsLeft
    // starts at 12. An empty line gets half a second, which makes 0 whole seconds.
    const int time = EmptyModelLine ? 500 : characters * 60000 / speed();
    F_renshu->nextDue.setInterval(time);
    SecondsLeft = time / 1000;
    if (EmptyModelLine)
        F_renshu->Label10->setText(QStringLiteral("空行"));

    const bool isLast = roll.isAtEnd();
    if (isLast)
        finish();
    if (F_renshu->CheckBox2->isChecked()) // "リモコンへ"
        F_renshu->RichEdit1->appendPlainText(line);
    // An empty line leaves the clipboard as it was, so the line before it can still be pasted.
    if (F_renshu->CheckBox5->isChecked() && !line.isEmpty()) // "ｸﾘｯﾌﾟﾎﾞｰﾄﾞへ"
        QGuiApplication::clipboard()->setText(line);
    if (F_renshu->CheckBox3->isChecked()) // "SofTalkで読み上げる"
        Fgenkou_mae->speech->read(line);
    if (!isLast)
        roll.goTo(roll.line() + 1);
}

void Practice::countDown()
{
    F_renshu->ProgressBar1->setValue(SecondsLeft * 10); // as far as its scale says
    // An empty field reads as 0 and means no warning. With 3, it beeps at each tick from 3 seconds
    // down, and also at 0 while the next line is awaited.
    const int warning = F_renshu->Edit1->text().toInt();
    if (!EmptyModelLine && warning > 0 && SecondsLeft <= warning)
        QApplication::beep();
    F_renshu->Label10->setText(QString::number(SecondsLeft));
    // It stays at 0 when this timer ticks once more before the next line is due.
    SecondsLeft = std::max(0, SecondsLeft - 1);
}
