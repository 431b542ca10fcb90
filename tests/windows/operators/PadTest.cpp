/*
 * Exercises the drawing pad together with its partner PC: strokes made with the mouse are drawn
 * here and sent as numbers, the partner's numbers are drawn here, and the moving captions are held
 * while somebody draws. Every test starts with the partner designated and a red pen, so a red
 * pixel proves a stroke. The later tests shorten or lengthen the hold's timers, since they check
 * when a hold ends and what keeps it alive.
 */
#include "WholeProgram.h"

#include "operators/DrawingHold.h"
#include "operators/Pad_input.h"

/// This PC is 10.0.0.1; its partner is 10.0.0.5.
class PadTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    static QColor stageAt(int x, int y) { return Fpad_input->Image1->image().pixelColor(x, y); }
    // The move event is built by hand so that it reports the left button as held down, which makes
    // it a drag and not a mere passing of the mouse.
    static void drag(QWidget *paper, QPoint from, QPoint to)
    {
        QTest::mousePress(paper, Qt::LeftButton, {}, from);
        QMouseEvent move(QEvent::MouseMove, to, paper->mapToGlobal(to), Qt::NoButton, Qt::LeftButton, {});
        QApplication::sendEvent(paper, &move);
        QTest::mouseRelease(paper, Qt::LeftButton, {}, to);
    }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        program->addMember(1, "10.0.0.5", "表示");
        program->hear(Service::Partner, "10.0.0.5,10.0.0.1,表示,Req-Partner,Ans");
        // Pairing is checked at once, because the tests that send or draw would otherwise fail
        // later for a reason hard to see. The traffic it caused is dropped at the end of init.
        QVERIFY(orvo2e->team->partner.PartnerDesignated());
        Fpad_input->RadioButton3->setChecked(true); // "赤"
        program->takeSent();
    }
    void cleanup() { program.reset(); }

    void strokesAppearHereAndAtThePartner()
    {
        Fpad_input->CheckBox3->setChecked(true); // "パートナーに送信する。"
        drag(Fpad_input->Image1, QPoint(120, 45), QPoint(160, 45));
        // A point travels as x * 10000 + y, so (120, 45) is 1200045 and (160, 45) is 1600045. The
        // negative number sets the pen down; the positive ones draw on from there.
        QCOMPARE(program->takeSent(),
                 (QStringList{"10.0.0.5:6737 -1200045", "10.0.0.5:6737 1200045", "10.0.0.5:6737 1600045"}));
        // x = 140 lies halfway between the two ends, so the line between them must have been drawn
        // and not just its end points.
        QCOMPARE(stageAt(140, 45), QColor(Qt::red));

        Fpad_input->RadioButton10->click(); // "16"
        QCOMPARE(program->takeSent().at(1), "10.0.0.5:6712 $set$622:16:ペンの太さの変更");
        Fpad_input->Button1->click(); // "ｽﾃｰｼﾞ･ｸﾘｱ"
        QCOMPARE(program->takeSent().size(), 3);
        QVERIFY(stageAt(140, 45) != QColor(Qt::red));
    }

    void onlyThePartnerDrawsHere()
    {
        Fpad_input->CheckBox1->setChecked(true); // "パートナーから受信する。"
        // Plays a stroke from x = 100 to x = 200 at height y: for y = 20 the numbers are -1000020
        // and 2000020. The pixel at x = 150 is then on the line.
        const auto stroke = [&](int y, const QString &sender) {
            program->hear(Service::Pad, QString::number(-(1000000 + y)), sender);
            program->hear(Service::Pad, QString::number(2000000 + y), sender);
        };
        stroke(20, "10.0.0.5");
        // The same kind of stroke from a PC that is not the partner must leave no trace. Each
        // stroke has its own height, so an earlier one cannot be mistaken for it.
        stroke(60, "10.0.0.9");
        QCOMPARE(stageAt(150, 20), QColor(Qt::red));
        QVERIFY(stageAt(150, 60) != QColor(Qt::red));
        // This option of the main window overrides the pad's own: with it off, not even the
        // partner's strokes are drawn.
        orvo2e->CheckBox22->setChecked(false); // "入力をＬＡＮに流す。"
        stroke(90, "10.0.0.5");
        QVERIFY(stageAt(150, 90) != QColor(Qt::red));

        drag(Fpad_input->Image1, QPoint(100, 120), QPoint(200, 120)); // the own pen rests
        QVERIFY(stageAt(150, 120) != QColor(Qt::red));
    }

    void aPartOfTheDisplayIsDrawnOn()
    {
        orvo2e->CheckBox8->setChecked(false); // "空行のみ改行"
        Fpad_input->CheckBox4->setChecked(true);
        orvo2e->resize(640, 480);
        orvo2e->PageControl1->hide();
        orvo2e->Image2->show();
        orvo2e->stage->screen.setFrameless(true);

        // Pressing the button on the display already holds the captions. The caption that comes
        // next gives them something to move for, and the wait leaves them time to start if the
        // hold failed.
        QTest::mousePress(orvo2e->Image2, Qt::LeftButton, {}, QPoint(300, 200));
        program->hear(Service::Display, "待つ");
        QTest::qWait(100);
        QVERIFY(!orvo2e->stage->captions.isMoving());
        QTest::mouseMove(orvo2e->Image2, QPoint(400, 260));
        QTest::mouseRelease(orvo2e->Image2, Qt::LeftButton, {}, QPoint(400, 260));
        QVERIFY(orvo2e->stage->captions.isMoving());
        QTRY_VERIFY(!orvo2e->stage->captions.isMoving());
        // Both corners of the selection count: from 300 to 400 are 101 pixels, from 200 to 260 are
        // 61.
        QTRY_COMPARE(Fpad_input->Image2->size(), QSize(101, 61));
    }

    void oneLostDatagramLeavesNoDisplayStanding()
    {
        // Counting the releases also empties the record, so the result covers the time since the
        // last call.
        const auto releases = [this] { return program->takeSent().filter("$set$625:true").size(); };
        Fpad_input->CheckBox3->setChecked(true);
        Fpad_input->StopScrollForDrawing();
        Fpad_input->ResumeScrollAfterDrawing();
        QCOMPARE(releases(), 1);
        // The release is sent at once and a second time within the wait, so the loss of one
        // datagram does not leave the partner's captions standing.
        QTest::qWait(600);
        QCOMPARE(releases(), 1);
        Fpad_input->ResumeScrollAfterDrawing();
        Fpad_input->StopScrollForDrawing(); // the next drawing has begun
        // Called for its side effect: it discards the release just sent, so that the final count
        // would show nothing but a late repeat. That repeat would end the hold of the drawing
        // begun meanwhile.
        releases();
        QTest::qWait(600);
        QCOMPARE(releases(), 0);
    }

    void heldCaptionsGoOnWithoutThePartner()
    {
        // Captions that have nothing to show do not move either, so new ones are sent first;
        // standing still after that means that they are held.
        const auto isHeld = [this] {
            for (const char *caption : {"$改行$", "待つ"})
                program->hear(Service::Display, caption);
            return !orvo2e->stage->captions.isMoving();
        };
        const auto hold = [this] {
            for (const char *line : {"$set$999:＜番号付き表示設定ファイル２＞", "$set$624:true:", "$end$"})
                program->hear(Service::Monitor, line);
        };
        Fpad_input->CheckBox1->setChecked(true); // "パートナーから受信する。"
        QTimer &penRests = Fpad_input->hold->penRests;
        hold();
        QVERIFY(isHeld());
        // Setting the interval of a running timer restarts it with the new value, so the hold runs
        // out after about 10 ms instead of its usual time.
        penRests.setInterval(10);
        QTRY_VERIFY(!isHeld());

        penRests.setInterval(60000);
        hold();
        QTest::qWait(50);
        // After 50 ms less than 60000 ms remain. A number from the partner restarts the timer,
        // which shows as more time remaining than before.
        const int rest = penRests.remainingTime();
        program->hear(Service::Pad, "1000020");
        QVERIFY(penRests.remainingTime() > rest);
        // When the partner cancels, the hold ends at once and does not wait for the 60 seconds to
        // pass.
        program->hear(Service::Partner, "10.0.0.5,10.0.0.1,表示,Can-Partner,Ans");
        QVERIFY(!isHeld());
    }

    void aDrawingCanBeExplainedForLong()
    {
        Fpad_input->CheckBox3->setChecked(true);
        Fpad_input->show();
        QTimer &penRests = Fpad_input->hold->penRests;
        penRests.setInterval(200);
        // The 20 ms timer fires several times within the 200 ms of the other and keeps renewing
        // it. The hold therefore outlasts the wait of 400 ms, although nothing is drawn.
        Fpad_input->hold->penStays.setInterval(20);
        Fpad_input->StopScrollForDrawing();
        QTest::qWait(400);
        QVERIFY(penRests.isActive());
        QVERIFY(program->takeSent().contains("10.0.0.5:6737 -10001")); // the partner goes on waiting too
        // Hiding the pad stops the renewal, so the hold can run out by itself.
        Fpad_input->hide();
        QTRY_VERIFY(!penRests.isActive());
    }

    void withoutPartnerNothingIsSent()
    {
        orvo2e->team->partner.CancelCurrentPartner();
        // The option is switched on but takes itself back, with a notice, since there is nobody to
        // send to.
        Fpad_input->CheckBox3->setChecked(true);
        QVERIFY(!Fpad_input->CheckBox3->isChecked());
        QVERIFY(program->messages().contains("パートナーが指名されていません。"));
    }
};

VARNEL_TEST(PadTest)
#include "PadTest.moc"
