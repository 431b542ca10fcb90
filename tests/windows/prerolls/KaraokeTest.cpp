/*
 * Tests the karaoke window, whose two sliders colour the current line of the captions, by lines or
 * by characters. A movement changes KaraokeLine on the stage, goes to the partner as a number or a
 * step command, and can be recorded in a roll with its times and played again. In the other
 * direction, the partner's numbers move the sliders here. Every test starts with thirty captions
 * on the stage and the coloured line near the top of the view.
 */
#include "WholeProgram.h"

#include "controls/Messages.h"
#include "input/Input.h"
#include "prerolls/Karaoke.h"

class KaraokeTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    // The request goes out first and the partner's answer is then fed in. The traffic of pairing
    // is dropped so that the tests see karaoke commands alone.
    void pairWithDisplay()
    {
        program->addMember(1, "10.0.0.5", "表示1");
        orvo2e->team->partner.RequestPartner(1);
        program->hear(Service::Partner, "10.0.0.5,10.0.0.1,表示1,Req-Partner,Ans");
        program->takeSent();
    }
    static void press(QSlider *slider, Qt::Key key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(slider, key, modifiers);
    }
    static ScrollingCaptions &captions() { return orvo2e->stage->captions; }
    static QString roll() { return Fkaraoke->RichEdit1->toPlainText(); }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        for (int line = 0; line < 30; ++line)
            orvo2e->stage->ShowOwnCaption("さくら");
        captions().showEnd();
        // The line starts two rows below the first visible one, so that steps back are possible as
        // well as steps forward.
        captions().KaraokeLine = captions().scroll.firstRow() + 2;
        Fkaraoke->show();
    }
    void cleanup() { program.reset(); }

    void theSongGoesOnInTheNextLine()
    {
        pairWithDisplay();
        Fkaraoke->CheckBox59->setChecked(true); // "ﾊﾟｰﾄﾅｰに送信"
        const int line = captions().KaraokeLine;
        // From 93 one key press goes to 97. The next would reach 101, so the line is finished with
        // 100 and the following one starts at 1. A step back from there gives 0 and then 99 in the
        // line before.
        Fkaraoke->TrackBar1->setValue(93);
        press(Fkaraoke->TrackBar1, Qt::Key_Right);
        press(Fkaraoke->TrackBar1, Qt::Key_Right);
        QCOMPARE(captions().KaraokeLine, line + 1);
        press(Fkaraoke->TrackBar1, Qt::Key_Left);
        QCOMPARE(captions().KaraokeLine, line);
        press(Fkaraoke->TrackBar1, Qt::Key_Down);
        press(Fkaraoke->TrackBar1, Qt::Key_Right, Qt::ShiftModifier);
        // Passing the end of a line by moving the slider sends numbers alone. The Down key sends 1
        // and then $next$, and Shift makes the step 10 instead of 4, from 1 to 11.
        QCOMPARE(program->takeSent(),
                 QStringList({"10.0.0.5:6728 93", "10.0.0.5:6728 97", "10.0.0.5:6728 100", "10.0.0.5:6728 1",
                              "10.0.0.5:6728 0", "10.0.0.5:6728 99", "10.0.0.5:6728 1",
                              "10.0.0.5:6728 $next$", "10.0.0.5:6728 11"}));
    }

    void theDisplayFollowsItsPartner_data()
    {
        QTest::addColumn<bool>("byCharacters");
        QTest::newRow("lines") << false;
        QTest::newRow("characters") << true;
    }
    void theDisplayFollowsItsPartner()
    {
        QFETCH(bool, byCharacters);
        const Service service = byCharacters ? Service::CharKaraoke : Service::Karaoke;
        QSlider *slider = byCharacters ? Fkaraoke->TrackBar2 : Fkaraoke->TrackBar1;
        // The first number comes while receiving is off and must not move the slider.
        program->hear(service, "37");
        QCOMPARE(slider->value(), 0);
        (byCharacters ? Fkaraoke->CheckBox4 : Fkaraoke->CheckBox60)->setChecked(true); // "受信する"
        const int line = captions().KaraokeLine;
        program->hear(service, "37");
        QCOMPARE(slider->value(), 37);
        QCOMPARE(Fkaraoke->Edit6->text(), byCharacters ? "7" : "0");
        // None of these is a command or a usable number: the word lacks its closing sign, and the
        // last value does not fit into an int.
        for (const char *noise : {"", "abc", "$next", "50%", "99999999999"})
            program->hear(service, noise);
        QCOMPARE(slider->value(), 37);
        // A value above the range means the line is over: the next line begins, with the slider at
        // 1.
        program->hear(service, "250");
        QCOMPARE(captions().KaraokeLine, line + 1);
        QCOMPARE(slider->value(), 1);
        program->hear(service, "$befor$");
        program->hear(service, "$befor$");
        // Two steps back from line + 1 lead to line - 1.
        QCOMPARE(captions().KaraokeLine, line - 1);
        // Following the partner must not send anything, or the two PCs would keep moving each
        // other.
        QCOMPARE(program->takeSent(), QStringList());
    }

    void theColourStaysWithTheLines()
    {
        for (int i = 0; i < 20; ++i)
            press(Fkaraoke->TrackBar1, Qt::Key_Down);
        // Twenty presses are more than the line may travel; it stops at a limit tied to the
        // visible lines, and likewise when going up.
        QCOMPARE(captions().KaraokeLine, captions().scroll.ShownLineCount() + 1);
        for (int i = 0; i < 20; ++i)
            press(Fkaraoke->TrackBar1, Qt::Key_Up);
        QCOMPARE(captions().KaraokeLine, captions().scroll.firstRow() - 1);
        Fkaraoke->Edit7->setText("0"); // "最大"
        press(Fkaraoke->TrackBar2, Qt::Key_Right);
        // With a maximum of 0 the character slider has nowhere to go and stays at 0.
        QCOMPARE(Fkaraoke->TrackBar2->value(), 0);
    }

    void theColourStaysWithItsLineWhenTheTextIsReplaced()
    {
        // Counts from the end, because replacing the beginning changes the row number of the line
        // but not the rows after it.
        const auto rowsToEnd = [] { return orvo2e->stage->text().rowCount() - captions().KaraokeLine; };
        const int before = rowsToEnd();
        orvo2e->stage->replaceBeginning(15, {"続き"});
        QCOMPARE(rowsToEnd(), before);
        orvo2e->stage->ReplaceText({});
        // When the text itself is gone there is no line to keep to, and the first row takes its
        // place.
        QCOMPARE(captions().KaraokeLine, captions().scroll.firstRow());
    }

    void oneWayOfColouringAtATime()
    {
        orvo2e->stage->setColours(Qt::white, Qt::black);
        Fkaraoke->CheckBox58->setChecked(true);
        QCOMPARE(orvo2e->RichEdit2->palette().color(QPalette::Base), QColor(Qt::white));
        QCOMPARE(orvo2e->RichEdit2->palette().color(QPalette::Text), QColor(Qt::black));
        QVERIFY(orvo2e->Button2->isHidden());
        // Choosing the second way must undo the first completely: its option goes off and the
        // hidden button returns.
        Fkaraoke->CheckBox2->setChecked(true);
        QVERIFY(!Fkaraoke->CheckBox58->isChecked() && orvo2e->CheckBox_qb_32->isChecked());
        QVERIFY(!orvo2e->Button2->isHidden());
        Fkaraoke->CheckBox59->setChecked(true);
        QVERIFY(!Fkaraoke->CheckBox59->isChecked()); // there is no partner
        QVERIFY(program->messages().contains("パートナーが指名されていません。"));
    }

    void theDisplayPcIsSwitchedFromHere()
    {
        pairWithDisplay();
        Fkaraoke->Button6->click();
        // One button switches on two options together, colouring here and sending to the partner.
        QVERIFY(Fkaraoke->CheckBox58->isChecked() && Fkaraoke->CheckBox59->isChecked());
        Fkaraoke->Button9->click();
        const QString sent = program->takeSent().join(u'\n');
        for (const char *line :
             {"6712 $set$174:on:", "6712 $set$176:on:", "6712 $set$450:255:", "$set$619:true:"})
            QVERIFY2(sent.contains(line), line);
    }

    void aRecordedSongPlaysAgain()
    {
        pairWithDisplay();
        const MessageAnswers answers;
        Fkaraoke->CheckBox59->setChecked(true);
        Fkaraoke->CheckBox1->setChecked(true); // "記録する"
        QCOMPARE(roll(), QString());
        orvo2e->input->SendCaption("さくら");
        // A caption from another PC belongs to the recording just as one's own does.
        program->hear(Service::Display, "やよいの空は", "10.0.0.7");
        Fkaraoke->TrackBar1->setValue(50);
        // This pause becomes part of the recording, and the playback is timed against it below.
        QTest::qWait(80);
        Fkaraoke->TrackBar1->setValue(100);
        press(Fkaraoke->TrackBar1, Qt::Key_Down);
        const QString song = roll();
        // Two captions, the positions 50 and 100 and the step to the next line make five lines.
        QCOMPARE(song.count(u'\n'), 5);
        program->takeSent();

        // Text that somebody has begun to type must survive the playback, which sends captions of
        // its own.
        orvo2e->RichEdit1->setText("打ちかけ");
        Fkaraoke->Button1->click();
        QElapsedTimer clock;
        clock.start();
        Fkaraoke->Button32->click();
        QTRY_VERIFY(program->messages().contains("前ロールが終わった"));
        // The limit is a little below the 80 ms of the recording, which leaves room for rounding
        // of the times.
        QVERIFY(clock.elapsed() >= 75);
        const QStringList sent = program->takeSent();
        QCOMPARE(sent.filter("6711"), QStringList({"10.0.0.5:6711 さくら", "10.0.0.5:6711 やよいの空は"}));
        QCOMPARE(sent.filter("6728"), QStringList({"10.0.0.5:6728 50", "10.0.0.5:6728 100", "10.0.0.5:6728 1",
                                                   "10.0.0.5:6728 $next$"}));
        // Recording was switched on earlier, yet the playback must not add its own captions and
        // movements to the roll.
        QCOMPARE(roll(), song);
        QCOMPARE(orvo2e->RichEdit1->text(), "打ちかけ");
    }

    void badRollsEndTheFlow_data()
    {
        // A line of a roll consists of time, caption and slider position, separated by commas.
        // Each row below breaks one part of this and names the notice expected for it.
        QTest::addColumn<QString>("song");
        QTest::addColumn<QString>("notice");
        QTest::newRow("no roll") << "さくら"
                                 << "カラオケ前ロールでは無い様に思います。";
        QTest::newRow("its first text") << ",●,カラオケ前ロールは"
                                        << "★次のページに時間指定がない。";
        // The fourth field of the first line is one too many.
        QTest::newRow("commas") << "0:0:0:0,歌,さくら,さくら\n0:0:0:1,,5"
                                << "カンマが多すぎる!";
        // The first line is good and the error is in the second: hours end at 23. The notice
        // quotes the wrong time.
        QTest::newRow("hour") << "0:0:0:0,,5\n24:0:0:0,,6\n"
                              << "時間指定がまちがっている。 :  24:0:0:0";
        QTest::newRow("place") << "0:0:0:0,,半分\n0:0:0:1,,6"
                               << "カラオケの位置が数字ではない。 :  半分";
    }
    void badRollsEndTheFlow()
    {
        QFETCH(QString, song);
        QFETCH(QString, notice);
        const QString before = program->shown();
        Fkaraoke->RichEdit1->setPlainText(song);
        Fkaraoke->Button32->click();
        QVERIFY2(program->messages().contains(notice), qPrintable(program->messages()));
        QVERIFY(!Fkaraoke->nextDue.isRunning());
        // Nothing of the faulty song may have reached the captions, and no timer may still be
        // waiting for a next line.
        QCOMPARE(program->shown(), before);
    }

    void byTheClockNothingInThePastIsPlayed()
    {
        Fkaraoke->CheckBox7->setChecked(true); // "時刻指定"
        // Read as times of day, both lines lie at midnight and are over by the time the test runs.
        Fkaraoke->RichEdit1->setPlainText("0:0:0:0,,5\n0:0:0:0,,6\n");
        Fkaraoke->Button32->click();
        QVERIFY(program->messages().contains("現在時刻より前の時刻が指定されています。今："));
        QVERIFY(!Fkaraoke->nextDue.isRunning());
    }

    void theDelayHasTwoControls()
    {
        Fkaraoke->Edit41->setText("1.55");
        // The slider stands at 900 for no delay and moves by 10 for each unit: 1.55 gives 915,
        // with the rest cut off, and 777 is 123 below, hence -12.3.
        QCOMPARE(Fkaraoke->TrackBar3->value(), 915);
        Fkaraoke->TrackBar3->setValue(777);
        QCOMPARE(Fkaraoke->Edit41->text(), "-12.3");
    }
};

VARNEL_TEST(KaraokeTest)
#include "KaraokeTest.moc"
