/*
 * Exercises the practice window F_renshu, which shows model lines from roll 0 of the manuscript
 * window at a typing pace and collects what is typed. Opening it with Button48 also switches
 * CheckBox22 of the main window off, and closing it switches that on again, so tests about opening
 * close it first. The long waits are skipped by emitting the timers' signals by hand.
 */
#include "WholeProgram.h"

#include "platform/ProgramFolder.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/ManuscriptRoll.h"
#include "prerolls/Renshu.h"
#include "text/TextFile.h"

#include <QClipboard>

class PracticeTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    static ManuscriptRoll &roll() { return *Fgenkou_mae->manuscripts[0]; }
    static QString model() { return F_renshu->RichEdit1->toPlainText(); }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        orvo2e->Button48->click(); // "練習リモコン"
    }
    void cleanup() { program.reset(); }

    void whoPractisesTypesForNobodyElse()
    {
        QVERIFY(F_renshu->isVisible() && !orvo2e->CheckBox22->isChecked());
        QVERIFY(roll().lineCount() > 20);
        for (int problem = 0; problem < 7; ++problem) {
            F_renshu->ListBox1->setCurrentRow(problem);
            // Selecting a row doesn't load a problem; the double click does, so its signal is
            // emitted here.
            emit F_renshu->ListBox1->itemDoubleClicked(F_renshu->ListBox1->currentItem());
            // Joined without line breaks, because the length announced in the list counts
            // characters alone.
            const QString length = QString("(%1文字)").arg(roll().lines().join(QString()).size());
            QVERIFY(F_renshu->ListBox1->currentItem()->text().endsWith(length));
        }
        F_renshu->close();
        QVERIFY(orvo2e->CheckBox22->isChecked() && !orvo2e->CheckBox74->isChecked());
    }

    void eachModelLineStaysAsLongAsItTakesToTypeIt()
    {
        roll().setLines({QString(30, u'あ'), "", "終わり"});
        F_renshu->CheckBox5->setChecked(true); // "ｸﾘｯﾌﾟﾎﾞｰﾄﾞへ"
        F_renshu->Button3->click();
        QTRY_COMPARE(model(), QString(30, u'あ'));
        // 30 characters in 15000 ms is 500 ms each, or 120 characters a minute.
        QCOMPARE(F_renshu->nextDue.interval(), 15000);
        emit F_renshu->countdown.timeout();
        QCOMPARE(F_renshu->Label10->text(), QString("15"));
        emit F_renshu->nextDue.timeout();
        QCOMPARE(F_renshu->nextDue.interval(), 500);
        QCOMPARE(F_renshu->Label10->text(), QString("空行"));
        // The empty line is already the current one, and it hasn't overwritten the clipboard.
        QCOMPARE(QGuiApplication::clipboard()->text().size(), 30);

        orvo2e->stage->ShowOwnCaption("打った文");
        emit F_renshu->nextDue.timeout();
        QVERIFY(!F_renshu->nextDue.isRunning() && !F_renshu->countdown.isRunning());
        QVERIFY(model().endsWith("終わり"));
        QVERIFY(F_renshu->RichEdit2->toPlainText().startsWith(QString(30, u'あ')));
        QVERIFY(F_renshu->RichEdit3->toPlainText().contains("打った文"));
    }

    void badNumbersAreToldOrReplaced()
    {
        roll().setLines({"あいうえお", "次"});
        // Too small a number is raised to 10 and an empty box becomes 100, but other text stays as
        // typed. The pace is then that of 100 a minute: 5 characters give 5 * 60000 / 100 = 3000
        // ms.
        const std::pair<const char *, const char *> speeds[] = {{"5", "10"}, {"", "100"}, {"速く", "速く"}};
        for (const auto &[typed, becomes] : speeds) {
            F_renshu->Edit2->setText(typed);
            QCOMPARE(F_renshu->Edit2->text(), QString(becomes));
        }
        F_renshu->Edit1->setText("三");
        F_renshu->Button3->click();
        QTRY_COMPARE(model(), QString("あいうえお"));
        QCOMPARE(F_renshu->nextDue.interval(), 3000);
        // Starting is refused here, while the jump button of the manuscript window takes too large
        // a number as the last line.
        Fgenkou_mae->Edit48->setText("9"); // there is no such line
        F_renshu->Button3->click();
        QVERIFY(!F_renshu->nextDue.isRunning() && program->messages().contains("行ジャンプ"));
    }

    void automaticEnterGivesWayToTheMeasurement()
    {
        F_renshu->close();
        orvo2e->CheckBox23->setChecked(true); // "自動的にEnterし、表示"
        orvo2e->Button48->click();
        QVERIFY(orvo2e->CheckBox74->isChecked()); // "入力技能判定パレット"
    }

    void nobodyPractisesOverATextThatCannotBeSaved()
    {
        F_renshu->close();
        orvo2e->CheckBox39->setChecked(true); // "Varnel終了時に自動保存する。"
        orvo2e->stage->ReplaceText(QStringList(30, "字幕"));
        const QString folder = ProgramFolder();
        setProgramFolder(folder + "gone");
        orvo2e->Button48->click();
        // Set back before the check, since a failing QVERIFY leaves the function at once and later
        // tests would keep the folder that doesn't exist.
        setProgramFolder(folder);
        QVERIFY(!F_renshu->isVisible() && WholeProgram::shown().contains("字幕"));
    }

    void whatWasTypedCanBeSaved()
    {
        const QTemporaryDir folder;
        DialogAnswers answers;
        answers.fileName = folder.filePath("a.txt");
        orvo2e->stage->ShowOwnCaption("打った文");
        F_renshu->Button21->click();
        QCOMPARE(F_renshu->Label29->text(), QString("a.txt"));
        QVERIFY(loadLines(answers.fileName)->join(QString()).contains("打った文"));
    }
};

VARNEL_TEST(PracticeTest)
#include "PracticeTest.moc"
