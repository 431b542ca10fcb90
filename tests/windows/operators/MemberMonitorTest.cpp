/*
 * Tests the monitor that shows in one row per member what each is typing. Every test builds the
 * windows anew and gives the monitor a fixed size, then feeds it through showTyping, where "$改行$"
 * ends a line, or clicks on rows. The results are read from the rows' positions, visibility and
 * colours. The member list and the options of other windows act on the same rows.
 */
#include "TestMain.h"
#include "app/Windows.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "team/MemberSlots.h"
#include "team/Team.h"

class MemberMonitorTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<Windows> windows;

    static int top(int slot) { return Fmoni8_qa->row(slot).text->y(); }
    static void click(int slot, Qt::MouseButton button = Qt::LeftButton)
    {
        // A text edit gets its mouse events through its viewport, so the click has to go there.
        QTest::mouseClick(Fmoni8_qa->row(slot).text->viewport(), button);
    }

private slots:
    void init()
    {
        windows = std::make_unique<Windows>();
        Fmoni8_qa->resize(705, 400);
        Fmoni8_qa->show();
    }
    void cleanup() { windows.reset(); }

    void twoClicksExchangeRows()
    {
        const int second = top(2);
        const int fifth = top(5);
        click(2);
        // The first click picks the row up and hides it; the second names the row to change places
        // with. The name and the mark beside the text move along.
        QVERIFY(Fmoni8_qa->row(2).name->isHidden());
        click(5);
        QCOMPARE(top(2), fifth);
        QCOMPARE(top(5), second);
        QCOMPARE(Fmoni8_qa->row(5).attention->y(), second);
        QVERIFY(!Fmoni8_qa->row(2).name->isHidden());

        click(1);
        // A click outside the rows puts the picked-up row back where it was.
        QTest::mouseClick(Fmoni8_qa->Label1, Qt::LeftButton);
        QVERIFY(Fmoni8_qa->row(1).text->isVisible());
        QCOMPARE(top(1), 0);
    }

    void rowsOfTypingMembersRise()
    {
        Fmoni8_qa->CheckBox2->setChecked(true);
        Fmoni8_qa->showTyping(6, QStringLiteral("本日は"));
        QCOMPARE(top(6), 0);
        // While rows sort themselves a click must not pick one up, or it would vanish from its
        // place.
        click(6); // no moving by hand now
        QVERIFY(Fmoni8_qa->row(6).text->isVisible());
        Fmoni8_qa->showTyping(2, QStringLiteral("お忙しい"));
        // Row 6 has finished its line and row 2 is still typing, so row 2 takes the top.
        Fmoni8_qa->showTyping(6, QStringLiteral("$改行$"));
        QCOMPARE(top(2), 0);
        QVERIFY(top(6) > 0);

        Fmoni8_qa->CheckBox2->setChecked(false);
        click(3);
        // With row 3 picked up, sorting cannot start: the option switches itself off again and the
        // row comes back.
        Fmoni8_qa->CheckBox2->setChecked(true);
        QVERIFY(!Fmoni8_qa->CheckBox2->isChecked());
        QVERIFY(Fmoni8_qa->row(3).text->isVisible());
    }

    void namesAndButtonsFollowTheMemberList()
    {
        Fmoni8_qa->showTyping(4, QStringLiteral("前の人の行"));
        // A new name means another person, so the line of the former one is cleared.
        memberSlot(4).name->setText(QStringLiteral("勅使河原美代子"));
        const MonitorRow &row = Fmoni8_qa->row(4);
        QCOMPARE(row.name->text(), QStringLiteral("勅使河原美代子"));
        QVERIFY(row.text->toPlainText().isEmpty());
        // The width follows when the layout has run, so it is awaited.
        QTRY_VERIFY(row.name->width() > row.name->fontMetrics().horizontalAdvance(row.name->text()));

        memberSlot(4).request->hide();
        memberSlot(4).partner->show();
        // Shows the rows again, but a button stays hidden if the member list hides it.
        Fmoni8_qa->ShowAllMonitorRows();
        QVERIFY(row.request->isHidden());
        QVERIFY(!row.partner->isHidden());
    }

    void theEndOfALongLineIsInView()
    {
        for (const char *lines : {"1", "3"}) {
            orvo2e->Edit20->setText(QLatin1StringView(lines));
            QPlainTextEdit &text = *Fmoni8_qa->row(1).text;
            // 401 characters do not fit into one or three lines, so the box must scroll until the
            // cursor at the end is visible.
            Fmoni8_qa->showTyping(1, QString(400, u'長') + u'。');
            QVERIFY(text.viewport()->rect().contains(text.cursorRect().center()));
        }
        // The loop ended with three lines per row. The distance from one row to the next is the
        // height for these plus a gap of 4.
        QCOMPARE(top(2) - top(1), monitorRowHeight(3, 9) + 4);
    }

    void aGroupLineStaysUntilItWasRead()
    {
        for (QAbstractButton *option : std::initializer_list<QAbstractButton *>{
                 orvo2e->CheckBox112, orvo2e->RadioButton4, Frenraku_qa->CheckBox9})
            option->setChecked(true);
        Fmoni8_qa->showTyping(3, QStringLiteral("▼次お願い"));
        // The line is still being typed, so this first call must not hide it. After "$改行$" the
        // same call does.
        Fmoni8_qa->hideFinishedGroupLine();
        Fmoni8_qa->showTyping(3, QStringLiteral("$改行$"));
        QVERIFY(!orvo2e->RichEdit11->isHidden());
        QCOMPARE(orvo2e->RichEdit11->toPlainText(), QStringLiteral("▼次お願い"));
        Fmoni8_qa->hideFinishedGroupLine();
        QVERIFY(orvo2e->RichEdit11->isHidden());
    }

    void oneColourForOneBoxAndOneForAll()
    {
        DialogAnswers answers;
        answers.color = Qt::blue;
        // The right button colours a single text box and leaves the name beside it white. On the
        // dark blue the writing turns white to stay readable.
        click(3, Qt::RightButton);
        const auto background = [](const QWidget *box) { return box->palette().color(QPalette::Base); };
        const MonitorRow &row = Fmoni8_qa->row(3);
        QCOMPARE(background(row.text), QColor(Qt::blue));
        QCOMPARE(row.text->palette().color(QPalette::Text), QColor(Qt::white));
        QCOMPARE(background(row.name), QColor(Qt::white));
        answers.color = Qt::yellow;
        // The button colours the whole monitor, names included, and replaces the single colour
        // given before.
        QTest::mouseClick(Fmoni8_qa->Button2, Qt::LeftButton);
        QCOMPARE(background(row.text), QColor(Qt::yellow));
        QCOMPARE(background(row.name), QColor(Qt::yellow));
    }

    void theFrameGoesWithoutHidingTheWindow()
    {
        // A check box reacts on its mark and label only. Near the left edge the click hits even if
        // the widget is wider than both.
        QTest::mouseClick(Fmoni8_qa->CheckBox3, Qt::LeftButton, {}, {8, Fmoni8_qa->CheckBox3->height() / 2});
        QVERIFY(Fmoni8_qa->windowFlags().testFlag(Qt::FramelessWindowHint));
        // Qt hides a window when its flags change, so it has to be shown again afterwards.
        QVERIFY(Fmoni8_qa->isVisible());
    }
};

VARNEL_TEST(MemberMonitorTest)
#include "MemberMonitorTest.moc"
