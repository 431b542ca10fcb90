/*
 * Compares what the windows show with the picture that the stage holds, for the main window
 * without its frame and for a second window. The tests switch modes through the keys, boxes and
 * buttons that an operator would use, and put captions in through ShowCaptionLine(). Scrolling and
 * painting go on after those calls return, so the tests wait or try again before they compare. The
 * order of steps matters, since modes, window sizes and options stay in the global forms until the
 * test's WholeProgram is gone.
 */
#include "WholeProgram.h"

#include "main/InputPanel.h"

#include "options/MessageLog.h"
#include "slides/Tabletennis1.h"
#include "stage/Sub_disp.h"

#include <QScreen>
#include <QScrollBar>

namespace {

// Sends the key to Edit77 whichever control has the focus, so the tests needn't set the focus
// first.
void press(Qt::Key key)
{
    QTest::keyClick(orvo2e->Edit77, key);
}

/// What stands on the screen; grab() would draw it anew.
QImage seen(const QWidget *window)
{
    // QImage also compares formats, so the grabbed picture is brought to a fixed one before it is
    // compared with the stage's.
    return window->screen()->grabWindow(window->winId()).toImage().convertToFormat(QImage::Format_RGB32);
}

} // namespace

/// What the audience sees on a display PC and on a second monitor.
class AudienceTest : public QObject
{
    Q_OBJECT

private slots:
    void framelessDisplayIsNothingButCaptions()
    {
        const WholeProgram program;
        const Screen &screen = orvo2e->stage->screen;
        const SmoothScroll &scroll = orvo2e->stage->captions.scroll;
        orvo2e->CheckBox67->setChecked(true); // "行数・行間を自動調整"
        orvo2e->RadioButton13->setChecked(true);
        orvo2e->stage->ShowCaptionLine({"見える", 1, CaptionSource::lan});
        // The line count is read once scrolling has stopped; it is the value that must return when
        // the frame does.
        QVERIFY(QTest::qWaitFor([&] { return !scroll.isRunning(); }));
        const int framedLines = scroll.DisplayLineCount();

        // F1 removes the frame, and both F1 and Escape must bring it back. The second pass starts
        // from what the first one restored, so anything left over from the first would show there.
        for (const Qt::Key back : {Qt::Key_F1, Qt::Key_Escape}) {
            press(Qt::Key_F1);
            QVERIFY(orvo2e->windowFlags().testFlag(Qt::FramelessWindowHint));
            orvo2e->stage->ShowCaptionLine({"も", 1, CaptionSource::lan});
            QTest::qWait(0);
            QCOMPARE(screen.picture().size(), orvo2e->size());
            // Equality of the whole window leaves no room for a button, a border or a notice. It
            // is tried repeatedly because the desktop may show the window later.
            QTRY_COMPARE(seen(orvo2e), screen.picture());
            QVERIFY(!orvo2e->stage->text().text().contains(u'◆'));
            // The desktop is slow, or the projector another one.
            for (const int height : {700, orvo2e->height()}) {
                // The list of heights was made before the first resize, so the second pass returns
                // the window to its earlier height.
                orvo2e->resize(orvo2e->width(), height);
                // Less than one line may stay empty at the bottom. With a height of 700 and a
                // pitch of 90, seven lines leave 70 and pass, while six would leave 160 and fail.
                QTRY_VERIFY(height - scroll.DisplayLineCount() * scroll.LinePitch() < scroll.LinePitch());
            }
            // Hidden first, so that a visible box could only come from the notice that follows.
            F_msg_box->hide();
            AddMessageLog("注意"); // not for the audience
            QVERIFY(!F_msg_box->isVisible());

            press(back);
            QVERIFY(!orvo2e->windowFlags().testFlag(Qt::FramelessWindowHint));
            QVERIFY(orvo2e->PageControl1->isVisible() && !orvo2e->Image2->isVisible());
            QVERIFY(orvo2e->CheckBox67->isChecked());
            // Without the frame the stage was as large as the window; now it must be back to the
            // size of its panel.
            QCOMPARE(screen.size(), orvo2e->Panel6->size());
            QCOMPARE(scroll.DisplayLineCount(), framedLines);
        }

        QTest::keyClick(orvo2e->Edit8, Qt::Key_F1); // a box of a settings page still has the keys
        QVERIFY(orvo2e->stage->frameless.isOn());
        // Another PC may make this one an input PC: its pages come back.
        orvo2e->RadioButton5->setChecked(true);
        QVERIFY(orvo2e->PageControl1->isVisible() && orvo2e->RichEdit1->isVisible());
    }

    void noticesReachWhoeverWorksBesideAFramelessDisplay()
    {
        const WholeProgram program;
        Ftabletennis1->show();
        // The frame goes away as in the test before, but another window of the program is active.
        // That alone decides that the notice pops up here.
        Ftabletennis1->Button16->click(); // "枠なし画面"
        Ftabletennis1->activateWindow();
        QVERIFY(QTest::qWaitForWindowActive(Ftabletennis1));
        F_msg_box->hide();
        AddMessageLog("注意");
        QVERIFY(F_msg_box->isVisible());

        orvo2e->activateWindow();
        // The desktop activates windows at its own pace, so this is tried for up to 20 seconds.
        QTRY_VERIFY_WITH_TIMEOUT(!F_msg_box->isVisible(), 20000);
        press(Qt::Key_F1);
        QVERIFY(orvo2e->RichEdit1->isVisible()); // the boxes come back with the frame
    }

    void linesAreFittedOnlyWhereTheOptionSaysSo()
    {
        const WholeProgram program;
        orvo2e->RadioButton13->setChecked(true);
        press(Qt::Key_F1);
        // CheckBox67 is not ticked here, unlike in the first test, so F3 only leads to the notice
        // and Edit8 must read 6.
        press(Qt::Key_F3);
        QCOMPARE(orvo2e->Edit8->text(), "6");
        QVERIFY(program.messages().contains("「行間を自動調整する」のチェックが入ってません。"));
    }

    void secondMonitorShowsWhatTheMainWindowWould()
    {
        const WholeProgram program;
        orvo2e->RadioButton13->setChecked(true);
        orvo2e->CheckBox_qb_38->setChecked(true); // "2ndモニターＷに表示する"
        // On a display PC the option doesn't stay ticked and no second window opens. After
        // RadioButton5 the same tick is accepted.
        QVERIFY(!orvo2e->CheckBox_qb_38->isChecked() && !Fsub_disp->isVisible());
        QCOMPARE(orvo2e->inputPanel->InputPersonsMode, InputPanel::DisplayOnly);

        orvo2e->RadioButton5->setChecked(true);
        orvo2e->CheckBox_qb_38->setChecked(true);
        orvo2e->Edit_qb_45->setText("700");
        orvo2e->Edit_qb_46->setText("500");
        // The numbers in the boxes take effect with this click, not while they are being entered.
        orvo2e->Button64->click(); // "大きさ位置を変更"
        QTest::qWait(0);
        QCOMPARE(Fsub_disp->size(), QSize(700, 500));
        orvo2e->stage->ShowCaptionLine({"見える", 1, CaptionSource::lan});
        QTest::qWait(0);
        const QImage &picture = orvo2e->stage->screen.picture();
        // The window may be larger than the picture, so only the part at its top left that the
        // picture covers is compared.
        QTRY_COMPARE(seen(Fsub_disp).copy(picture.rect()), picture);
        QCOMPARE(seen(Fsub_disp).pixelColor(699, 499),
                 QColor(Qt::white)); // the margin belongs to the display

        const auto placeAt = [](const QString &left) {
            orvo2e->Edit_qb_47->setText(left);
            orvo2e->Edit_qb_48->setText("0");
            orvo2e->Button64->click();
        };
        for (const QString number : {"0", "-999999", "99999999999", "x"}) {
            for (QLineEdit *box :
                 {orvo2e->Edit_qb_45, orvo2e->Edit_qb_46, orvo2e->Edit_qb_47, orvo2e->Edit_qb_48})
                box->setText(number);
            orvo2e->Button64->click();
            // Of the four values only -999999 makes the window disappear. 99999999999 doesn't fit
            // into an int and leaves the window up just as "x" does.
            QCOMPARE(Fsub_disp->isVisible(), number != "-999999"); // what is no number changes nothing
            // Brings the window back, because the next value has to meet a visible one.
            if (!Fsub_disp->isVisible())
                placeAt("0");
        }

        // The projector isn't connected yet.
        orvo2e->Edit_qb_45->setText("1920");
        // The first column to the right of the main screen: if that is 1920 wide, its columns run
        // from 0 to 1919 and 1920 lies just outside.
        placeAt(QString::number(orvo2e->screen()->size().width()));
        QVERIFY(!Fsub_disp->isVisible() && program.messages().contains("２ｎｄモニターが見つかりません"));
        placeAt("0");
        QVERIFY(Fsub_disp->isVisible() && Fsub_disp->width() == 1920);

        orvo2e->CheckBox_qb_11->setChecked(true); // "フェードアウト／イン"
        // Closing the window by hand must have the same effect as unticking its option, and it
        // must also give the stage back the size of its panel.
        Fsub_disp->close();
        QVERIFY(!orvo2e->CheckBox_qb_11->isChecked()); // or the operator's own window would fade
        QVERIFY(!orvo2e->CheckBox_qb_38->isChecked());
        QCOMPARE(orvo2e->stage->screen.size(), orvo2e->Panel6->size());
    }

    void theOperatorBesideASecondMonitorReadsTheNewestLine()
    {
        const WholeProgram program;
        orvo2e->CheckBox_qb_38->setChecked(true); // "2ndモニターＷに表示する"
        for (int line = 0; line < 20; ++line)
            orvo2e->stage->ShowCaptionLine({"字幕です。\n", 1, CaptionSource::lan});
        const QScrollBar *bar = orvo2e->RichEdit2->verticalScrollBar();
        const int longest = bar->maximum();
        orvo2e->resize(orvo2e->size() - QSize(0, 100));
        // A lower window makes the scroll range longer. If the bar kept its old value, the newest
        // line would slip out of sight, so it has to move to the new end.
        QTRY_VERIFY(bar->maximum() > longest && bar->value() == bar->maximum());
        QFont letters = orvo2e->RichEdit2->font();
        // Smaller and then larger letters change the height of the whole text, and with it the end
        // that the bar has to follow.
        for (const int size : {20, 60}) {
            letters.setPointSize(size);
            orvo2e->stage->setFont(letters);
            QTest::qWait(0);
        }
        QCOMPARE(bar->value(), bar->maximum());

        orvo2e->RichEdit2->moveCursor(QTextCursor::Start); // to correct something there
        orvo2e->stage->ShowCaptionLine({"字幕です。\n", 1, CaptionSource::lan});
        // The view follows new lines only while the cursor isn't elsewhere: with the cursor at the
        // start, another caption must not pull the text away.
        QCOMPARE(bar->value(), 0);
    }

    void clicksHideThePointer()
    {
        const WholeProgram program;
        orvo2e->CheckBox68->setChecked(true); // "クリックすると消える"
        for (QWidget *display : {orvo2e->Image1, Fsub_disp->Image2}) {
            // Clicks step through hand, hidden and arrow. The fourth and fifth click check that
            // the cycle begins again, and they leave the pointer hidden for the step below.
            for (const Qt::CursorShape next : {Qt::PointingHandCursor, Qt::BlankCursor, Qt::ArrowCursor,
                                               Qt::PointingHandCursor, Qt::BlankCursor}) {
                QTest::mouseClick(display, Qt::LeftButton);
                QCOMPARE(display->cursor().shape(), next);
            }
        }
        // One click on the main display with Shift and the right button ends the option for both
        // displays, so the second one gets its arrow back without being clicked.
        QTest::mouseClick(orvo2e->Image1, Qt::RightButton, Qt::ShiftModifier);
        QVERIFY(!orvo2e->CheckBox68->isChecked());
        for (QWidget *display : {orvo2e->Image1, Fsub_disp->Image2})
            QCOMPARE(display->cursor().shape(), Qt::ArrowCursor);
    }
};

VARNEL_TEST(AudienceTest)
#include "AudienceTest.moc"
