#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "slides/Slide_mae_qb.h"
#include "text/TextFile.h"

class SlideFlowTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;

    static void takeRoll(const QStringList &lines)
    {
        F_slide_mae_qb->roll = SlideRoll(lines);
        F_slide_mae_qb->BuildContentsList();
    }

    static QString page(const QString &title, const QString &time)
    {
        return u'-' + title + QString(13, u',') + time;
    }

    static QList<QStringList> linesOfPages()
    {
        QList<QStringList> lines;
        for (const SlidePage &page : F_slide_mae_qb->roll.pages())
            lines.append(page.lines);
        return lines;
    }

private slots:
    void pagesComeAtTheirTimes()
    {
        const WholeProgram program;
        const TF_slide_mae_qb &window = *F_slide_mae_qb;
        takeRoll({page("一", "01:00:00:000"), page("二", "1:0:0:200"), page("三", "00:59:00:000"),
                  page("四", "")});
        window.Button32->click(); // "始/次"
        QCOMPARE(window.Label2->text(), "1");
        QTest::qWait(100);
        QCOMPARE(window.Label2->text(), "1");
        // The third one is late: it follows at once. The fourth has no time and keeps its own.
        QTRY_COMPARE(window.Label2->text(), "3");
        QTRY_VERIFY(program.messages().contains("次のページに時間指定がない。"));
        QCOMPARE(window.roll.pages()[2].spec, page("三", "00:59:00:000"));
        QVERIFY(!window.nextDue.isRunning());

        takeRoll({page("一", "1:30"), page("二", "00:00:00:100")});
        window.Button32->click();
        QVERIFY(program.messages().contains("時間指定がまちがっている。 :  1:30"));
        QVERIFY(!window.nextDue.isRunning());
    }

    void aLatePageIsCorrectedWhileItFlows()
    {
        const WholeProgram program;
        const TF_slide_mae_qb &window = *F_slide_mae_qb;
        takeRoll({page("一", "00:01:00:000"), page("二", "00:09:00:000"), page("三", "00:10:00:000")});
        window.Button39->click(); // "時間修正", and nothing flows yet
        QCOMPARE(window.Label2->text(), "1");
        window.Button32->click();
        QTest::qWait(300);
        window.Button39->click();
        QCOMPARE(window.Label2->text(), "2");
        const QString time = window.roll.page().spec.section(',', 13, 13);
        QVERIFY2(time >= "00:01:00:300" && time < "00:01:05", qPrintable(time));
        QVERIFY(window.RichEdit2->toPlainText().contains(time) && window.RichEdit3->lineOfCaret() == 2);
        QVERIFY(window.nextDue.isRunning());

        const QTabBar &tabs = *window.PageControl1->tabBar();
        QTest::mouseClick(window.PageControl1->tabBar(), Qt::LeftButton, {},
                          tabs.tabRect(tabs.currentIndex()).center());
        QVERIFY(window.nextDue.isRunning());
        window.PageControl1->setCurrentWidget(window.TabSheet1); // "作成・修正"
        QVERIFY(!window.nextDue.isRunning());

        window.Button32->click();
        QVERIFY(window.nextDue.isRunning());
        F_slide_mae_qb->close();
        QVERIFY(!window.nextDue.isRunning());
    }

    void textsBecomeSlidesAndGoBack()
    {
        const WholeProgram program;
        const TF_slide_mae_qb &window = *F_slide_mae_qb;
        DialogAnswers answers;
        answers.fileName = folder.filePath("原稿.txt");
        saveLines(answers.fileName, {"", "-3度,$", "二行目", "", "", "次", ""});
        window.Button34->click(); // "変換読込"
        QCOMPARE(window.roll.pages().size(), 2);
        QCOMPARE(window.roll.page().lines,
                 QStringList({"＊-3度，$,,20,,,c,c,,,,,,,", "二行目,,r1,,,c,c,,,,,,,"}));

        const QList<QStringList> texts = linesOfPages();
        answers.fileName = folder.filePath("変換.txt");
        window.Button35->click(); // "変換保存"
        takeRoll({"-他"});
        window.Button34->click();
        QCOMPARE(linesOfPages(), texts);

        answers.fileName = folder.filePath("記録.txt");
        saveLines(answers.fileName, {"7:5:3:21,[自分],今日は"});
        window.Button36->click();
        QCOMPARE(window.roll.page().spec.section(',', 13, 13), "07:05:03:021");

        const QStringList before = window.roll.lines();
        window.Button34->click();
        QVERIFY(program.messages().contains("一行目がページ区切り記号ではない。"));
        QCOMPARE(window.roll.lines(), before);

        saveLines(answers.fileName, {});
        window.Button36->click();
        window.Edit5->insert("書く"); // as an input method does
        QCOMPARE(window.roll.lines(), QStringList({"-", "書く,,,,,,,,,,"}));
    }
};

VARNEL_TEST(SlideFlowTest)
#include "SlideFlowTest.moc"
