/*
 * Checks the window that collects the program's notices: AddMessageLog adds a text, and the window
 * counts cautions, merges repeated notices, chooses its place on the screen and scrolls to the
 * end. The options that change this are ticked directly on the window.
 */
#include "TestMain.h"

#include "app/Windows.h"
#include "controls/WindowPlace.h"
#include "correction/Kakunin.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/Msg_box.h"

#include <QRegularExpression>
#include <QScrollBar>

// There is no init here: every test builds its own Windows, which lives until the test returns, so
// counts and notices do not carry over.
class MessageLogTest : public QObject
{
    Q_OBJECT

private slots:
    void cautionsAreCountedAndColoured()
    {
        const Windows windows;
        F_msg_box->prepare();
        F_msg_box->CheckBox3->setChecked(true);
        // 255 is the colour number for red, and the background takes it once a caution of the
        // first kind arrives.
        orvo2e->Label_qb_c1->setText("255");
        // The text names kinds ② and ①, in this order. It counts once, for ①, and the plain text
        // that follows changes neither count nor colour.
        AddMessageLog("【-注意-②】 and 【-注意-①】");
        AddMessageLog("nothing");
        QCOMPARE(F_msg_box->AttentionCounters, (std::array{1, 0, 0, 0}));
        QCOMPARE(F_msg_box->RichEdit1->palette().color(QPalette::Base), QColor(Qt::red));
        QVERIFY(F_msg_box->isVisible());

        F_msg_box->Button1->click();
        QVERIFY(!F_msg_box->isVisible());
        QVERIFY(F_msg_box->RichEdit1->toPlainText().endsWith("nothing"));
        F_msg_box->CheckBox1->setChecked(false); // "表示する", one choice with the main window's option
        AddMessageLog("unseen");
        QVERIFY(!F_msg_box->isVisible());

        F_msg_box->Button3->click();
        QCOMPARE(F_msg_box->AttentionCounters, (std::array{0, 0, 0, 0}));
        QVERIFY(F_msg_box->RichEdit1->toPlainText().isEmpty());
    }

    void aNoticeThatIsRepeatedIsCounted()
    {
        const Windows windows;
        for (const char *text : {"first", "two\nlines", "first", "two\nlines", "two\nlines"})
            AddMessageLog(text);
        QStringList lines = F_msg_box->RichEdit1->toPlainText().split('\n');
        for (QString &line : lines)
            line.remove(QRegularExpression("^\\d+:\\d+:\\d+"));
        // Five notices leave two entries. Each has its count above the text, and a text of several
        // lines is compared as a whole. The clock time is cut off beforehand, since it differs
        // from run to run.
        QCOMPARE(lines, QStringList({QString(19, '-'), "（2回目）", "first", QString(19, '-'), "（3回目）",
                                     "two", "lines"}));
        F_msg_box->Button3->click();
        // Clearing the log also forgets the counts, so a text known from before is new again.
        AddMessageLog("first");
        QVERIFY(!F_msg_box->RichEdit1->toPlainText().contains("回目"));
    }

    void theLogKeepsOffTheControlsAtWork()
    {
        const Windows windows;
        F_msg_box->prepare();
        setWindowPlace(*Fkakunin, {0, 0, 410, 360});
        Fkakunin->show();
        QVERIFY(QTest::qWaitForWindowActive(Fkakunin));
        AddMessageLog("beside");
        const QRect corner = windowPlace(*F_msg_box);
        QCOMPARE(corner.topRight(), deskScreen().topRight());

        const auto isClear = [] { return !windowPlace(*F_msg_box).intersects(windowPlace(*Fkakunin)); };
        // The window at work is pushed under the log, which is already open and stays put. The
        // place is chosen anew after the log has been hidden, so the next notice makes it appear
        // elsewhere.
        moveWindow(*Fkakunin, corner.topRight() - QPoint(410, 0));
        AddMessageLog("it stands where it was put");
        QTest::qWait(300);
        QCOMPARE(windowPlace(*F_msg_box), corner);
        F_msg_box->hide();
        AddMessageLog("in the way");
        QVERIFY(isClear());
    }

    void whoeverScrollsBackMayReadOn()
    {
        const Windows windows;
        F_msg_box->prepare();
        const QScrollBar *bar = F_msg_box->RichEdit1->verticalScrollBar();
        // Scrolls to the top, adds a text and tells whether the view stayed there.
        const auto scrolledBackWhenTold = [&](const QString &text) {
            F_msg_box->RichEdit1->verticalScrollBar()->setValue(0);
            AddMessageLog(text);
            return bar->value() == 0;
        };
        // Fifty line breaks make the log longer than its view. Without them the top and the end
        // would be the same position and the checks would prove nothing.
        AddMessageLog(QString(50, u'\n'));
        QVERIFY(!scrolledBackWhenTold("new"));
        QCOMPARE(bar->value(), bar->maximum());

        F_msg_box->CheckBox4->setChecked(true); // "遡及時ｽｸﾛｰﾙ停止"
        QVERIFY(scrolledBackWhenTold("newer"));
        F_msg_box->CheckBox4->setChecked(false);
        // Switching the option off jumps to the end at once, without waiting for another notice.
        QCOMPARE(bar->value(), bar->maximum());
    }
};

VARNEL_TEST(MessageLogTest)
#include "MessageLogTest.moc"
