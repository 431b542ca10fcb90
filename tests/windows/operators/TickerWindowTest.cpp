/*
 * Tests the ticker, a strip of text that runs across the display, on each way it can be started:
 * by its own window, by a batch of lines from another PC, and by a line of the pre-roll. Settings
 * travel as numbered lines of the form number:value:label, and number 900 starts the strip. A
 * batch is framed by a 999 line and $end$, and the tests break that frame, the sender or the
 * values to see what is ignored. The strip's visibility stands for "it is running" throughout.
 */
#include "WholeProgram.h"

#include "controls/WindowPlace.h"
#include "operators/Oshirase_qa.h"
#include "operators/TickerLink.h"
#include "prerolls/RollKeys.h"
#include "prerolls/Temp_mae_qa.h"

/// This PC is 10.0.0.1 with the member 10.0.0.5.
class TickerWindowTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    // Puts the opening and closing line round the given ones and delivers each as a datagram of
    // its own. Tests that need a broken batch call the program directly instead.
    void hearBatch(const QStringList &lines, const QString &sender = "10.0.0.5")
    {
        for (const QString &line :
             QStringList("999:＜番号付き表示設定ファイル２＞") + lines + QStringList("$end$"))
            program->hear(Service::Telop, line, sender);
    }
    static bool runs() { return Foshirase_qa->Image2->isVisible(); }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        program->addMember(1, "10.0.0.5", "佐藤");
        orvo2e->setGeometry(100, 60, 640, 480);
        Foshirase_qa->Edit1->setText("休憩です");
        // The option refuses tickers, so it has to be off for the batches below to have an effect.
        Foshirase_qa->CheckBox12->setChecked(false); // "テロップを受信しない"
        program->takeSent();
    }
    void cleanup() { program.reset(); }

    void theTextRunsOverTheDisplayAndIsGone()
    {
        Foshirase_qa->show();
        Foshirase_qa->Edit3->setText("100");
        Foshirase_qa->Button1->click();
        QVERIFY(runs() && !Foshirase_qa->isVisible());
        const QRect display = windowPlace(*orvo2e);
        // The strip is as wide as the display and lies at its top. Its height of 54 belongs to
        // font size 36; the batch with size 24 further down gives 38.
        QCOMPARE(Foshirase_qa->Image2->geometry(), QRect(display.topLeft(), QSize(display.width(), 54)));
        // Without stopping or looping, the strip disappears by itself when the text has run
        // through, and the settings window does not come back.
        QTRY_VERIFY(!runs());
        QVERIFY(!Foshirase_qa->isVisible());

        Foshirase_qa->CheckBox14->setChecked(true); // "表示下部に同じ幅で重ねて表示する"
        Foshirase_qa->CheckBox11->setChecked(true); // "スクロールを左端で止める"
        Foshirase_qa->StartTelop();
        QTest::qWait(700);
        QCOMPARE(Foshirase_qa->Image2->geometry().bottomLeft(), display.bottomLeft());
        // F1 on the strip is the operator's way out: it ends the ticker and brings the settings
        // window back.
        QTest::keyClick(Foshirase_qa->Image2, Qt::Key_F1);
        QVERIFY(!runs() && Foshirase_qa->isVisible());
        Foshirase_qa->Button2->click(); // no empty strip comes over the captions
        QVERIFY(!runs() && Foshirase_qa->isVisible());
    }

    void aTickerTravelsWithItsSettings()
    {
        Foshirase_qa->Edit1->setText("10:30まで休憩");
        Foshirase_qa->Button5->click();
        const QStringList sent = program->takeSent();
        QCOMPARE(sent.size(), 28);
        // The colon separates the fields of a line, so one inside the text is sent as the
        // full-width ：.
        QVERIFY(sent.contains("10.0.0.5:6731 504:10：30まで休憩:表示文字列"));
        QVERIFY(sent.contains("10.0.0.5:6731 513:36:表示のフォントサイズ"));
        // The start is the last but one of the 28 lines, so the receiver has text and settings
        // before the strip begins to run.
        QCOMPARE(sent.at(26), "10.0.0.5:6731 900:true:表示");

        Foshirase_qa->CheckBox7->setChecked(false); // "この枠内の基本設定も送信する"
        Foshirase_qa->Button6->click();
        // Without the basic settings 12 lines fewer are sent. This button also empties the text
        // here.
        QCOMPARE(program->takeSent().size(), 16);
        QCOMPARE(Foshirase_qa->Edit1->text(), "");
    }

    void anotherPcsTickerRunsHere()
    {
        program->hear(Service::Telop, "900:true:表示"); // the end of a batch that got lost
        program->hear(Service::Telop, "$end$");
        QVERIFY(!runs());
        hearBatch({"504:嘘:表示文字列", "900:true:表示"}, "10.0.0.66"); // it is no member
        QVERIFY(!runs());
        memberSlot(1).enabled->setChecked(false); // "仲間": it gets nothing from here, and still may announce
        program->addMember(2, "10.0.0.9", "鈴木");
        // This batch stays open. The lines of the other sender that follow must not be mixed with
        // it, or 古い could turn up in the text.
        program->hear(Service::Telop, "504:古い:表示文字列", "10.0.0.9"); // a batch without end
        // Good settings stand among unusable ones: a huge value, a letter for a number, a line
        // number too large for an int, and too many fields. The bad 513:x comes after 513:24, so a
        // height of 38 shows that the good value was kept.
        hearBatch({"504:昼食:表示文字列", "513:24:", "514:255:背景色", "506:true:loopする",
                   "500:999999999:", "513:x:", "999999999999:1", "a:b:c:d:e:f:g:h:i:j:k:l", "900:true:表示"});
        QVERIFY(runs());
        QCOMPARE(Foshirase_qa->Edit1->text(), "昼食");
        QCOMPARE(Foshirase_qa->Image2->height(), 38);
        // The colour number holds red in its lowest byte, so 255 is pure red.
        QCOMPARE(Foshirase_qa->Image2->palette().color(QPalette::Base), QColor(Qt::red));
        const TickerStrip *strip = Foshirase_qa->Image2;
        // Waits until the text has come in more than 50 pixels from the right edge. The next batch
        // must put it back to the start, which the following check can then tell apart.
        QTRY_VERIFY(strip->textLeft() < strip->width() - 50);
        hearBatch({"504:会議:表示文字列", "900:true:表示"});
        QVERIFY(strip->textLeft() > strip->width() - 50);
        hearBatch({"504::表示文字列", "505:false:終了時消さない", "901:true:停止"});
        QVERIFY(!runs());

        Foshirase_qa->CheckBox13->setChecked(true); // "設定を受信しない"
        // The text is taken but size 12 is not, so the strip keeps its height of 38.
        hearBatch({"504:開始:表示文字列", "513:12:", "900:true:表示"});
        QVERIFY(runs());
        QCOMPARE(Foshirase_qa->Image2->height(), 38);
        // The strip is stopped first, as it would otherwise still be running and hide whether the
        // next batch was refused.
        Foshirase_qa->StopTelop();
        orvo2e->CheckBox16->setChecked(true); // "お知らせ（テロップ)を受信しない。"
        hearBatch({"900:true:表示"});
        QVERIFY(!runs());
    }

    void aPreRollLineBringsTextAndSettingsBack()
    {
        Foshirase_qa->Edit2->setText("20");
        Foshirase_qa->Button7->click();
        // The button appends to the roll, so the new line is its last. It holds the text first and
        // then number:value pairs separated by commas.
        const QString line = Ftemp_mae_qa->RichEdit1->toPlainText().section(u'\n', -1);
        QVERIFY(line.startsWith("休憩です,500:100,501:640,502:0,503:0,505:true,518:true"));
        // Both fields are overwritten so that the old values can come from nowhere but the line.
        Foshirase_qa->Edit1->setText("別の文");
        Foshirase_qa->Edit2->setText("99");
        Foshirase_qa->link->PlayTelopLine(line);
        QCOMPARE(Foshirase_qa->Edit1->text(), "休憩です");
        QCOMPARE(Foshirase_qa->Edit2->text(), "20");
        QVERIFY(!program->messages().contains("前ロールから"));
        // A colon also separates number and value in a pre-roll line; a text that contains one
        // brings up the notice that did not appear before.
        Foshirase_qa->Edit1->setText("10:30");
        Foshirase_qa->Button7->click();
        QVERIFY(program->messages().contains("前ロールから"));

        Ftemp_mae_qa->CheckBox13->setChecked(true); // "表示を左端で止める。"
        // The line is played twice so that a change left behind by the first time would show after
        // the second.
        for (int time = 0; time < 2; ++time)
            Foshirase_qa->link->PlayTelopLine("休憩,521:true,505:true");
        QVERIFY(!Foshirase_qa->CheckBox5->isChecked()); // "テロップウィンドを消す(*2)"
    }

    void noAudienceReadsTheSettingsOfAPreRollLine()
    {
        Foshirase_qa->Button7->click();
        QVERIFY(program->messages().contains("「送信する前ロール」の「１」"));
        // The caret goes to the end because the line just added is the last one, and
        // sendLineAtCaret takes the line the caret is in.
        Ftemp_mae_qa->RichEdit1->moveCursor(QTextCursor::End);
        QVERIFY(!sendLineAtCaret(1));
        // With no audience chosen the line is refused. It must not go out as an ordinary caption
        // either, or viewers would read the settings.
        QVERIFY(!program->shown().contains("休憩"));
        for (QCheckBox *option : {Ftemp_mae_qa->CheckBox6, Ftemp_mae_qa->CheckBox23})
            option->setChecked(true);
        QVERIFY(sendLineAtCaret(1) && runs());
    }

    void thePartnersTickerFollowsWhatIsTyped()
    {
        Foshirase_qa->CheckBox6->setChecked(true); // "ﾊﾟｰﾄﾅに連続送信"
        QVERIFY(!Foshirase_qa->CheckBox6->isChecked());
        program->hear(Service::Partner, "10.0.0.5,10.0.0.1,佐藤,Req-Partner,Ans");
        Foshirase_qa->CheckBox6->setChecked(true);
        // Switching the option on may send something by itself; dropping it leaves just what the
        // change of one field causes.
        program->takeSent();
        Foshirase_qa->Edit7->setText("50");
        const QStringList sent = program->takeSent();
        QCOMPARE(sent.size(), 10);
        QVERIFY(sent.contains("10.0.0.5:6731 502:50:ウィンドの縦位置"));
    }
};

VARNEL_TEST(TickerWindowTest)
#include "TickerWindowTest.moc"
