/*
 * Plays several operators who write on one display, each in a line of their own. The members'
 * captions, unfinished typing and undo requests come in through WholeProgram::hear(), while the
 * operator of this PC types into RichEdit1. For each test, init() fills every member slot before
 * it turns the parallel display on, and cleanup() destroys the program. In the expected texts "/"
 * separates lines, ◆ stands at the end of this PC's line and ◇ at the end of a member's.
 */
#include "WholeProgram.h"

#include "network/CaptionMessages.h"

/// Several operators caption at the same time, each in a line of their own.
class ParallelDisplayTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    static QString lines()
    {
        // Skips the text before the twentieth line break and cuts two characters from the end, so
        // the text has to end with a line break. What remains, such as "甲◇\r\nい◇\r\n", becomes
        // "甲◇/い◇".
        return WholeProgram::shown().section("\r\n", 20).chopped(2).replace("\r\n", "/");
    }
    static QString address(int slot) { return QString("10.0.0.%1").arg(slot + 1); }
    static void sends(int slot, const QString &caption)
    {
        WholeProgram::hear(Service::Display, caption, address(slot));
    }
    static void types(int slot, const QString &text)
    {
        // Carries the whole unfinished text each time, so a later call replaces an earlier one:
        // "こう" and then "甲" shows only "甲".
        WholeProgram::hear(Service::EightMonitor, typedTextText({address(slot), text}), address(slot));
    }
    static void type(const QString &text) { orvo2e->RichEdit1->insertPlainText(text); }
    static void press(Qt::Key key) { QTest::keyClick(orvo2e->RichEdit1, key); }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        for (int slot = 1; slot <= MemberTable::size; ++slot)
            program->addMember(slot, address(slot), QString("入力%1").arg(slot));
        orvo2e->CheckBox9->setChecked(true); // "平行表示方式（通訳入力）"
    }
    void cleanup() { program.reset(); }

    void everybodyWritesUndoesAndDeletesInTheirLine()
    {
        QCOMPARE(orvo2e->Button12->text(), "■");
        type("一");
        press(Qt::Key_Return);
        QCOMPARE(orvo2e->Button12->text(), "ワ");
        sends(1, "甲");
        sends(2, "い");
        sends(1, "乙");
        type("二");
        press(Qt::Key_Return);
        // Lines stand in the order in which their writers began, and later captions join the
        // writer's own line even when others wrote in between.
        QCOMPARE(lines(), "一二◆/甲乙◇/い◇");
        // Undo takes back slot 1's last caption only. "del" empties slot 2's line but leaves its
        // place, and F9 also returns the text to the input box.
        WholeProgram::hear(Service::Undo, "undo", address(1));
        WholeProgram::hear(Service::Undo, "del", address(2));
        press(Qt::Key_F9);
        QCOMPARE(lines(), "一◆/甲◇/◇");
        QCOMPARE(orvo2e->RichEdit1->text(), "二");
        // Ends the member's line, which loses its mark. The next caption opens a new line at the
        // bottom, below those of the others.
        sends(1, "$改行$");
        sends(1, "丙");
        QCOMPARE(lines(), "一◆/甲/◇/丙◇");
    }

    void whatEverybodyTypesStandsThereAtOnce()
    {
        orvo2e->CheckBox83->setChecked(true); // "入力過程表示"
        types(1, "こう");
        type("いち");
        types(1, "甲");
        QCOMPARE(lines(), "甲◇/いち◆");
        sends(1, "甲");
        types(1, "$改行$");
        types(1, "おつ\r\nへい");
        // A line break inside unfinished text shows as ■ and doesn't split the line.
        QCOMPARE(lines(), "甲おつ■へい◇/いち◆");
        sends(1, "乙");
        types(1, "おつ"); // overtaken by its caption
        types(1, "$改行$");
        QCOMPARE(lines(), "甲乙◇/いち◆");
        WholeProgram::hear(Service::Undo, "undo", address(1));
        types(1, "おつ");
        types(1, "●消去●");
        press(Qt::Key_Return);
        QCOMPARE(lines(), "甲◇/いち◆");
        type("に");
        // A click into the input box takes the unfinished "に" off the display.
        QTest::mouseClick(orvo2e->RichEdit1->viewport(), Qt::LeftButton);
        QCOMPARE(lines(), "甲◇/いち◆");
        // Text of 200 letters isn't shown at all, not even its beginning.
        types(3, QString(200, u'長'));
        QCOMPARE(lines(), "甲◇/いち◆");
        types(2, "とちゅう");
        // This message and the one on leaving both remove what slot 2 was typing. It has no
        // finished caption, so its whole line goes.
        WholeProgram::hear(Service::BroadcastSearch, address(2) + ",入力2,Req,1", address(2));
        QCOMPARE(lines(), "甲◇/いち◆");
        types(2, "とちゅう");
        WholeProgram::hear(Service::Leave, leaveText(address(2), "入力2"), address(2));
        QCOMPARE(lines(), "甲◇/いち◆");
        types(1, "おつ");
        // Shortens the wait to a millisecond, so the test sees the unfinished text vanish without
        // sitting through the real silence.
        orvo2e->stage->progress.silences[1].setInterval(1); // her PC may be dead
        QTRY_COMPARE(lines(), "甲◇/いち◆");
        types(1, "おつ");
        orvo2e->CheckBox83->setChecked(false);
        QCOMPARE(lines(), "甲◇/いち◆");
    }

    void aLineThatGrowsInTheMiddlePushesNothingBelowTheDisplay()
    {
        const SmoothScroll &scroll = orvo2e->stage->captions.scroll;
        sends(1, "甲");
        sends(2, "乙");
        // Scrolling must be at rest first, or the check below couldn't tell whether the longer
        // line started it.
        QVERIFY(QTest::qWaitFor([&] { return !scroll.isRunning(); }));
        const int rows = orvo2e->stage->text().rowCount();
        sends(1, QString(60, u'甲'));
        QVERIFY(orvo2e->stage->text().rowCount() > rows);
        QVERIFY(!scroll.isRunning());
        // All rows count as shown at once. Slot 1's line wraps above slot 2's, whose row would
        // otherwise lie below the edge until a scroll brought it up.
        QCOMPARE(scroll.ShownLineCount(), orvo2e->stage->text().rowCount());
        orvo2e->stage->ClearDisplay();
        sends(1, "丙");
        QTest::qWait(1);
        // After clearing, the first visible row has to refer to the new text and not to a position
        // in the old one.
        QCOMPARE(orvo2e->stage->text().row(scroll.firstRow()), "丙◇");
    }
};

VARNEL_TEST(ParallelDisplayTest)
#include "ParallelDisplayTest.moc"
