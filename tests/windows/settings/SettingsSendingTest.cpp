/*
 * Clicks through the windows that send settings to a partner, plays in what a partner would send,
 * and compares the messages and the resulting state. A batch is the header with number 999, lines
 * "$set$number:value:description" and a closing "$end$". receive() feeds such a batch to the
 * monitor service, and sent() takes what went out. pairUp() has to come before anything that
 * should be sent, since without a partner the program only shows a message.
 */
#include "settings/SettingsSending.h"

#include "WholeProgram.h"
#include "operators/Pad_input.h"
#include "operators/Renraku_qa.h"
#include "platform/ProgramFolder.h"
#include "settings/Settei_soushin.h"
#include "settings/Settings.h"
#include "settings/SettingsSender.h"

class SettingsSendingTest : public QObject
{
    Q_OBJECT

    /// What the partner got, without the port.
    QStringList sent()
    {
        // Taking the messages also empties the record, so each check sees only what was sent since
        // the last one, and a second call in a row gives an empty list.
        QStringList texts = program->takeSent();
        // Only this address and port are cut off. A message to anybody else keeps its prefix and
        // fails the comparison.
        texts.replaceInStrings("10.0.0.5:6712 ", "");
        return texts;
    }

    // Adds the member, asks it to be the partner and plays in its consent. The request itself is
    // taken off the record, so the first sent() of a test doesn't contain it.
    void pairUp()
    {
        WholeProgram::addMember(1, "10.0.0.5", "表示機");
        orvo2e->team->partner.RequestPartner(1);
        WholeProgram::hear(Service::Partner, "10.0.0.5,10.0.0.1,表示機,Req-Partner,Ans");
        program->takeSent();
    }

    /// A batch from the partner.
    void receive(const QStringList &lines)
    {
        for (const QString &line : QStringList("999:＜番号付き表示設定ファイル２＞") + lines)
            WholeProgram::hear(Service::Monitor, "$set$" + line);
        WholeProgram::hear(Service::Monitor, "$end$");
        // Work that the batch has put into the event queue is done before the caller checks
        // anything.
        QCoreApplication::processEvents();
    }

    const QString header = "$set$999:＜番号付き表示設定ファイル２＞";

private slots:
    void init() { program = std::make_unique<WholeProgram>(); }
    void cleanup() { program.reset(); }

    void aFramelessDisplayKeepsItsScreen()
    {
        Frenraku_qa->show();
        orvo2e->CheckBox14->setChecked(true); // the member monitor: "常に前面にする"
        orvo2e->Edit11->setText("7");
        // The first line is dropped because receive() puts a header of its own in front.
        const QStringList operators = orvo2e->settings->text.WriteDisplaySettings().mid(1);
        // init() alone would build the second program while the first still lives. The new one
        // also starts without the operator's open window and ticked box, so these could only come
        // from the batch.
        cleanup();
        init();
        pairUp();
        orvo2e->CheckBox67->setChecked(true); // "行数・行間を自動調整"
        receive({"612:true:表示部Ｆ１キー操作"});
        orvo2e->setGeometry(0, 0, 790, 590);
        const QString lines = orvo2e->Edit8->text();

        // A plain value such as the 7 in Edit11 is taken over. Row count, geometry and the windows
        // that are open at the operator's stay as this display has them.
        receive(operators);
        QCOMPARE(orvo2e->Edit8->text(), lines);
        QCOMPARE(orvo2e->Edit11->text(), "7");
        QCOMPARE(orvo2e->geometry(), QRect(0, 0, 790, 590));
        QVERIFY(!Frenraku_qa->isVisible() && !orvo2e->CheckBox14->isChecked());
        orvo2e->PageControl1->setCurrentWidget(orvo2e->partner); // hidden behind the captions
        // None of these lines gives a row count, so a changed Edit8 comes from the automatic
        // adjustment that CheckBox67 switched on.
        receive({"820:true:１行の桁数指定", "009:60:表示部のフォントサイズ", "600:true"});
        QVERIFY(orvo2e->Edit8->text() != lines && orvo2e->Edit_sub_20->text() == "16");
        receive({"001:700:メインウィンドの幅"}); // meant for this display
        QCOMPARE(orvo2e->width(), 700);
        // A width beyond the screen is cut to the screen's width, not refused: otherwise the 700
        // from before would still stand.
        receive({"001:9999:メインウィンドの幅"});
        QCOMPARE(orvo2e->width(), orvo2e->screen()->size().width());

        QTest::keyClick(orvo2e->focusWidget(), Qt::Key_F1); // there is a way back
        QVERIFY(!orvo2e->stage->frameless.isOn() && orvo2e->RadioButton4->isChecked());
        orvo2e->CheckBox_qb_38->setChecked(true); // "2ndモニターＷに表示する"
        // The frameless display is off by now, so this checks that the choice of the second
        // monitor keeps the operator's window closed too.
        receive(operators);
        QVERIFY(!Frenraku_qa->isVisible());
    }

    void buttonsSendWhatTheirBoxesSay()
    {
        pairUp();
        Fsettei_soushin->Edit13->setText("4");
        Fsettei_soushin->Button36->click();
        QCOMPARE(sent(), QStringList({header, "$set$004:4:表示行数", "$end$"}));
        Fsettei_soushin->TrackBar1->setValue(7);
        // The position isn't sent as it stands: 7 goes out as 182, which is 7 times 26. Index 1 is
        // the first line after the header.
        QCOMPARE(sent().value(1), "$set$402:182:フェードの量");
        Fsettei_soushin->CheckBox2->setChecked(true); // "連続送信"
        Fsettei_soushin->UpDown3->setPosition(800);
        QCOMPARE(sent().value(2), "$set$001:800:メインウィンドの幅");

        Fsettei_soushin->Edit22->setText("http://会場/画.html");
        Fsettei_soushin->Button58->click();
        QVERIFY(sent().value(1).startsWith("$set$618:*会場/画.html:"));
        Fsettei_soushin->Edit22->setText("https://会場/画.html"); // would arrive as "https"
        Fsettei_soushin->Button58->click();
        QCOMPARE(sent(), QStringList());
    }

    void withoutAPartnerNothingGoesOut()
    {
        // Both ways are tried, the direct call and the button, and neither may leave a message on
        // the record.
        sendSettings({"605:true"});
        Fsettei_soushin->Button6->click();
        QCOMPARE(sent(), QStringList());
        QVERIFY(WholeProgram::messages().contains("パートナーを指名してください。"));
    }

    void allSettingsGoOutWholeWhateverIsSentMeanwhile()
    {
        pairUp();
        orvo2e->Edit1->setText("波の音");
        Fsettei_soushin->UpDown6->setPosition(0);
        Fsettei_soushin->Button6->click();
        // This batch comes while the big one is still going out. It has to wait for that one's
        // "$end$", or its line would land in the middle of the other batch.
        sendSettings({"605:true"});
        QTRY_VERIFY_WITH_TIMEOUT(Fsettei_soushin->Label6->text().startsWith("送信終了"), 30000);
        const QStringList lines = sent();
        const qsizetype settings = orvo2e->settings->text.WriteDisplaySettings().size() - 1; // no password
        QCOMPARE(lines.size(), settings + 1 + 3); // an end, and the batch that waited
        QCOMPARE(lines.first(), header);
        QCOMPARE(lines.indexOf("$end$"), settings);
        QVERIFY(!lines.join(u' ').contains("波の音"));
        QCOMPARE(lines.value(settings + 2), "$set$605:true");
    }

    void thePartnerGetsTheSettingsItAsksFor()
    {
        WholeProgram::addMember(2, "10.0.0.6", "PC6");
        pairUp();
        // This sender is a member but not the partner, so its request must start nothing. It comes
        // first, because a sending already under way would hide a wrong start.
        WholeProgram::hear(Service::Monitor, "$send$", "10.0.0.6");
        QVERIFY(!Fsettei_soushin->sendingPause.isRunning());
        WholeProgram::hear(Service::Monitor, "$send$");
        QVERIFY(Fsettei_soushin->sendingPause.isRunning());
    }

    void theDisplayTakesThePartnersSize()
    {
        orvo2e->Button18->click();
        QVERIFY(WholeProgram::messages().contains("パートナーが指名されていません。"));
        pairUp();
        // Ticked beforehand, so that the end of the test can show that the partner's batch
        // switches the adjustment off.
        orvo2e->CheckBox67->setChecked(true);
        orvo2e->Button18->click();
        // The click only asks for the sizes. The partner's answer is played in below, with the
        // values to be taken over.
        QCOMPARE(sent(), QStringList({header, "$set$607:true:ウィンドの大きさなど送れの指示", "$end$"}));
        receive({"001:800:幅", "004:4:行数", "009:40:大きさ", "822:20:桁数", "608:true"});
        QCOMPARE(orvo2e->frameGeometry().width(), 800);
        QCOMPARE(orvo2e->Edit8->text(), "4");
        QVERIFY(!orvo2e->CheckBox67->isChecked());
    }

    void commandsAnswerAndSteer()
    {
        pairUp();
        receive({"607:true:ウィンドの大きさなど送れの指示"});
        const QStringList answer = sent();
        // The header, five settings and "$end$". The 608 at index 5 is thus the last setting,
        // after the sizes it works on.
        QCOMPARE(answer.size(), 7);
        QCOMPARE(answer.value(2), "$set$004:6:マニュアル調整の表示行数");
        QCOMPARE(answer.value(5), "$set$608:true:行数から行間を調整するのボタン");

        receive({"602:無い.bmp"});
        QCOMPARE(sent().value(1), "$set$603:指定されたファイルが無い:ビットマップ背景読み込み時のエラー");
        Fpad_input->CheckBox3->setChecked(true); // "パートナーに送信する。"
        QVERIFY(QImage(4, 4, QImage::Format_RGB32).save(ProgramFolder() + "背景.bmp"));
        // The copy has the same bytes, so the file called .jpeg holds a BMP picture.
        QVERIFY(QFile::copy(ProgramFolder() + "背景.bmp", ProgramFolder() + "背景.jpeg"));
        receive({"602:背景.bmp", "602:背景.jpeg"}); // a name that settings can't load
        QVERIFY(!orvo2e->Image5->image().isNull() && orvo2e->Label232->text() == "背景.jpeg");
        // CheckBox3 is still ticked, so a pen changed by hand would be sent to the partner. These
        // changes must not go back, or two displays could keep answering each other.
        receive({"620:0", "618:*会場/画.html", "622:8", "623:4", "611:48"});
        QCOMPARE(sent(), QStringList()); // a pen that came from the partner doesn't go back
        QCOMPARE(orvo2e->Edit_qb_16->text(), "http://会場/画.html");
        QVERIFY(orvo2e->stage->captions.scroll.ScrollStep() >= 1 && Fpad_input->RadioButton9->isChecked());
        QCOMPARE(Fsettei_soushin->Edit14->text(), "48");
    }

private:
    std::unique_ptr<WholeProgram> program;
};

VARNEL_TEST(SettingsSendingTest)
#include "SettingsSendingTest.moc"
