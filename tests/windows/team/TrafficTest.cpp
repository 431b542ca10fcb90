#include "WholeProgram.h"

#include "controls/Messages.h"
#include "input/Input.h"
#include "internet/Ip_list.h"
#include "operators/Moni8_qa.h"
#include "team/Wa_stop_moni.h"

class TrafficTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> team;

    static QString shown() { return orvo2e->stage->text().text(); }
    static QString log() { return F_msg_box->RichEdit1->toPlainText(); }

private slots:
    void init() { team = std::make_unique<WholeProgram>(); }
    void cleanup() { team.reset(); }

    void linesGoToTickedMembersAsOftenAsTheOptionsSay()
    {
        team->addMember(2, "10.0.0.5", "PC5");
        team->addMember(4, "10.0.0.6", "PC6");
        team->addMember(5, "10.0.0.7", "PC7");
        memberSlot(5).enabled->setChecked(false);
        orvo2e->team->SendDisplayLine("字幕");
        QCOMPARE(team->takeSent(), QStringList({"10.0.0.5:6711 字幕", "10.0.0.6:6711 字幕"}));

        orvo2e->CheckBox99->setChecked(true);   // "表示落ち防止(全員)"
        orvo2e->CheckBox20->setChecked(true);   // "入力開始時刻を説明ページに記録"
        Fip_list->CheckBox72->setChecked(true); // "⑩追加・表示"
        Fip_list->CheckBox81->setChecked(true); // "ハーフ"
        orvo2e->team->displayLines.InputStartTime = QTime(9, 5, 3, 7);
        orvo2e->team->SendDisplayLine("字幕");
        QCOMPARE(team->takeSent(),
                 QStringList({"10.0.0.5:6711 109:05:03:007,字幕", "10.0.0.6:6711 109:05:03:007,字幕"}));
        QTRY_VERIFY(orvo2e->team->transport.outbox.isEmpty());
        QCOMPARE(team->takeSent().size(), 4);
    }

    void allGroupsGetOneBroadcast()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox73->setChecked(true);
        orvo2e->team->SendDisplayLine("字幕");
        orvo2e->CheckBox86->setChecked(true); // "クラス標準のサブネットマスクではない時"
        team->hear(Service::Display, "二字");
        orvo2e->team->editCommands.give(EditWord::Del);
        QVERIFY(shown().contains("二字")); // until it comes back
        QCOMPARE(team->takeSent(), QStringList({"10.255.255.255:6711 字幕", "255.255.255.255:6723 del"}));
        orvo2e->StartupReady = false; // later the box mends itself
        orvo2e->Edit35->setText("読込み失敗");
        orvo2e->team->SendDisplayLine("字幕");
        QCOMPARE(team->takeSent(), QStringList());
        QVERIFY(log().contains("自分のＩＰアドレスが間違っています。"));
    }

    void copiesShowOnceAndGapsAreReported()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox99->setChecked(true);
        for (const char *line : {"1一行目", "1一行目", "2二行目", "1一行目", "4四行目", "番号なし"})
            team->hear(Service::Display, QString(line));
        QCOMPARE(shown().count("一行目"), 1);
        QTRY_COMPARE(shown().count("四行目"), 1); // it waits a moment for the third
        QVERIFY(!shown().contains("番号なし"));
        QCOMPARE(log().count("PC5からの表示番号が飛んだ。"), 1);
        QVERIFY(log().contains("【-警告-⑪】"));
    }

    void aFlowInFourCopiesIsShownWhoeverSendsIt()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox99->setChecked(true);
        // A member, this PC, and a PC of another group.
        const QList<std::pair<QString, QChar>> senders{
            {"10.0.0.5", u'班'}, {"10.0.0.1", u'私'}, {"10.0.0.66", u'他'}};
        for (int datagram = 0; datagram < 4 * 100; ++datagram) {
            for (const auto &[sender, letter] : senders)
                team->hear(Service::Display, QString::number((datagram / 4 + 1) % 10) + letter, sender);
        }
        for (const auto &[sender, letter] : senders)
            QCOMPARE(shown().count(letter), 100);
    }

    void textsTravelEnciphered()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox42->setChecked(true);
        QVERIFY(orvo2e->windowTitle().endsWith("【暗号化通信中】"));
        orvo2e->team->SendDisplayLine("こんにちは。");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6711 08P6S43TOmyC1Tcj"));
        team->hear(Service::Display, "08P6S43TOmyC1Tcj");
        QVERIFY(shown().contains("こんにちは。"));
        orvo2e->Edit1->setText("波の音");
        team->hear(Service::Display, DatagramCipher(toCp932("波の音")).encrypt(toCp932("秘密です。")));
        QVERIFY(shown().contains("秘密です。"));
        const QString before = shown();
        team->hear(Service::Display, "暗号のない班の字幕", "10.0.0.77");
        QCOMPARE(shown(), before);
        team->hear(Service::Display, "暗号のない字幕"); // a member's
        team->hear(Service::Undo, "undo");
        QCOMPARE(shown(), before);
        orvo2e->Edit1->clear();
        QVERIFY(!orvo2e->Edit1->text().isEmpty());
    }

    void editWordsActOnTheDisplay()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        team->hear(Service::Display, "一行目");
        team->hear(Service::Display, "二行目");
        team->hear(Service::Undo, "undo");
        QVERIFY(shown().contains("一行目") && !shown().contains("二行目"));

        // Over a remote connection they are display lines, with and without drop prevention.
        Fip_list->CheckBox48->setChecked(true);
        orvo2e->team->editCommands.SendEditCommand(EditWord::Undo);
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6711 $undx$"));
        team->hear(Service::Display, "$undx$");
        QVERIFY(!shown().contains("一行目") && !shown().contains("und"));

        // Whoever has no such connection understands them too.
        Fip_list->CheckBox48->setChecked(false);
        team->hear(Service::Display, "三行目");
        team->hear(Service::Display, "$undx$");
        QVERIFY(!shown().contains("三行目") && !shown().contains("und"));

        orvo2e->CheckBox85->setChecked(true); // corrections are being made
        team->hear(Service::Undo, "del");
        team->hear(Service::Display, "待つ");
        QCOMPARE(Fwa_stop_moni->Memo2->toPlainText(), "$del$\n待つ");
    }

    void correctedLinesStandAtOnce()
    {
        team->hear(Service::Display, "古い");
        for (const char *line : {"捨てる", "`*", "一", "$null$", "三", "＜エラー＞行数違い！"})
            team->hear(Service::DisplayCorrection, QString(line));
        QVERIFY2(shown().contains("一\r\n\r\n三"), qPrintable(shown()));
        QVERIFY(!shown().contains("捨てる"));
    }

    void typedTextShowsAtPartnerAndMembers()
    {
        team->addMember(3, "10.0.0.5", "PC5");
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->hear(Service::Monitor, "打ってい");
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "打ってい");
        team->hear(Service::Monitor, QString(200, u'長') + "終わり");
        const QRect cursor = orvo2e->RichEdit27->cursorRect(); // at the end, which the partner reads
        QVERIFY(orvo2e->RichEdit27->viewport()->rect().contains(cursor.center()));
        team->hear(Service::Monitor, "$clear$");
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), orvo2e->Edit66->text());
        QTRY_VERIFY(orvo2e->RichEdit27->toPlainText().isEmpty());
        orvo2e->Edit68->setText("20");
        team->hear(Service::Monitor, "$clear$");
        team->hear(Service::Monitor, "次の");
        QTest::qWait(50);
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "次の");
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Can-Partner,Ans"); // never to be finished
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "");

        team->hear(Service::EightMonitor, "10.0.0.5,a,b", "10.0.0.99");
        QCOMPARE(Fmoni8_qa->RichEdit3->toPlainText(), "a,b");
        team->hear(Service::EightMonitor, "", "10.0.0.99");
        QCOMPARE(Fmoni8_qa->RichEdit3->toPlainText(), "a,b");
        orvo2e->team->monitorLines.SendMonitorLine("こん");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6721 10.0.0.1,こん"));
    }

    void displaysSeeFinishedTextOnly()
    {
        team->addMember(1, "10.0.0.5", "表示1");
        team->addMember(2, "10.0.0.6", "PC6");
        const MessageAnswers messages;
        orvo2e->CheckBox114->setChecked(true); // "確定時のみ8人送信"
        orvo2e->team->monitorLines.SendMonitorLineExceptDisplays("こん");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.6:6721 10.0.0.1,こん"));
        orvo2e->team->monitorLines.SendMonitorLine("今");
        QCOMPARE(team->takeSent().size(), 2);
        Fip_list->CheckBox48->setChecked(true); // "リモート接続で通信する。" has its own rule for displays
        orvo2e->CheckBox114->setChecked(false);
        orvo2e->CheckBox114->setChecked(true);
        QVERIFY(!orvo2e->CheckBox114->isChecked());
    }

    void settingsComeFromMembersOnly()
    {
        QSignalSpy batches(&orvo2e->team->monitorLines, &MonitorLines::settingsReceived);
        team->addMember(1, "10.0.0.5", "PC5");
        for (const char *sender : {"10.0.0.5", "10.0.0.66"}) {
            for (const char *line :
                 {"$set$999:＜番号付き表示設定ファイル２＞", "$set$807:秘密:パスワード", "$end$"})
                team->hear(Service::Monitor, QString(line), sender);
        }
        QCOMPARE(batches.size(), 1);
        QCOMPARE(batches[0][0].toStringList(),
                 QStringList({"999:＜番号付き表示設定ファイル２＞", "807:秘密:パスワード"}));
        QVERIFY(!log().contains("秘密") && !orvo2e->RichEdit3->toPlainText().contains("秘密"));
        QCOMPARE(log().count("10.0.0.66"), 1);
    }

    void punchesAreAnsweredToThePortsOfChannelOne()
    {
        team->hear(Service::Monitor, "$UPP1$");
        team->hear(Service::BridgeMonitor, "$UPP1$");
        team->hear(Service::Monitor, "$UPP2$");
        QCOMPARE(team->takeSent(), QStringList({"10.0.0.5:6712 $UPP2$", "10.0.0.5:6712 $UPP2$"}));
    }

    void aChannelIsATeamOfItsOwn()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->ComboBox2->setCurrentIndex(2);
        QCOMPARE(team->takeSent(), QStringList({"10.0.0.5:6724 10.0.0.1,表示,離脱",
                                                "10.255.255.255:6922 10.0.0.1,表示,Req,1"}));
        QCOMPARE(members().freeSlot(), 1);
        QVERIFY(orvo2e->windowTitle().startsWith("3：") && Fip_list->windowTitle().startsWith("3 :"));
        // Nothing can be opened on another PC's address, which is told once.
        QCOMPARE(log().count("【Bindings3】"), 1);
    }

    void aBridgePassesCaptionsAndEditWordsOn()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        team->addMember(2, "203.0.113.7", "自宅");
        memberSlot(2).bridged->setChecked(true);
        orvo2e->ListBox2->clear();
        orvo2e->ListBox2->addItems({"10.0.0.1", "203.0.113.1", "203.0.113.2"});
        Fip_list->CheckBox40->setChecked(true); // "ブリッジする(イーモバイル使用)"
        QCOMPARE(Fip_list->Edit72->text(), "203.0.113.1");
        team->hear(Service::Display, "字幕");
        team->hear(Service::Undo, "undo");
        QCOMPARE(team->takeSent(), QStringList({"203.0.113.7:6711 字幕", "203.0.113.7:6723 undo"}));
        team->hear(Service::BridgeDisplay, "自宅の字幕", "203.0.113.7");
        team->hear(Service::BridgeUndo, "undo", "203.0.113.7");
        QCOMPARE(team->takeSent(), QStringList({"10.0.0.5:6711 自宅の字幕", "10.0.0.5:6723 undo"}));
        orvo2e->CheckBox66->setChecked(true); // "表示・送受信する。"
        orvo2e->CheckBox46->setChecked(true); // "ルビを送受信する。"
        for (const Service service : {Service::DisplayCorrection, Service::Correction, Service::Ruby}) {
            team->hear(service, "花,はな");
            QCOMPARE(team->takeSent(), QStringList(QString("203.0.113.7:%1 花,はな").arg(int(service))));
        }
        QVERIFY(!shown().contains("自宅の字幕"));
        orvo2e->CheckBox99->setChecked(true); // "表示落ち防止(全員)"
        team->hear(Service::Display, "1字幕");
        QCOMPARE(team->takeSent(), QStringList("203.0.113.7:6711 1字幕"));
        QTRY_VERIFY(orvo2e->team->transport.outbox.isEmpty());
        orvo2e->CheckBox99->setChecked(false);
        team->takeSent();

        orvo2e->CheckBox85->setChecked(true); // Only this display waits for a correction.
        team->hear(Service::Display, "続き");
        team->hear(Service::BridgeUndo, "undo", "203.0.113.7");
        const QStringList passedOn = {"203.0.113.7:6711 続き", "10.0.0.5:6723 undo"};
        QCOMPARE(team->takeSent(), passedOn);
        orvo2e->CheckBox85->setChecked(false);
        QCOMPARE(team->takeSent(), QStringList());

        orvo2e->Button47->click(); // "メンバーを探す" opens the firewalls of the members in the LAN first
        QCOMPARE(team->takeSent().mid(0, 2), QStringList({"10.0.0.5:6718 $UPP1$", "10.0.0.5:6722 $UPP1$"}));
        team->addMember(1, "10.0.0.5", "PC5");

        // Whoever sends a line relays it too: nobody behind the bridge may see it twice.
        orvo2e->input->SendCaption("自分の字幕");
        QCOMPARE(team->takeSent().filter(":6711 "),
                 QStringList({"10.0.0.5:6711 自分の字幕", "203.0.113.7:6711 自分の字幕"}));

        // At home the words come with the captions. The venue's PCs get them as ever.
        Fip_list->CheckBox48->setChecked(true); // "リモート接続で通信する。"
        team->hear(Service::BridgeDisplay, "$undx$", "203.0.113.7");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6723 undo"));
        team->hear(Service::Undo, "undo");
        QCOMPARE(team->takeSent(), QStringList("203.0.113.7:6711 $undx$"));
        Fip_list->CheckBox48->setChecked(false);

        Fip_list->CheckBox43->setChecked(true); // "ブリッジ固定(下のIPのみ通信)"
        team->hear(Service::BridgeDisplay, "知らない人の字幕", "203.0.113.8");
        QVERIFY(!shown().contains("知らない人の字幕"));

        Fip_list->Edit1->setText("203.0.113.1"); // "グローバルＩＰアドレス"
        Fip_list->CheckBox43->setChecked(false);
        team->hear(Service::BridgePartner, "203.0.113.7,203.0.113.1,自宅,Req-Partner,Ans", "203.0.113.7");
        Fip_list->CheckBox40->setChecked(false);
        QCOMPARE(team->takeSent().mid(0, 2),
                 QStringList({"203.0.113.7:6719 203.0.113.1,203.0.113.7,表示,Can-Partner,Ans",
                              "203.0.113.7:6724 203.0.113.1,表示,離脱"}));
        QCOMPARE(members().slotOf("203.0.113.7"), 0);
        QVERIFY(!memberSlot(2).bridged->isChecked());
    }

    void leaversFreeTheirSlot()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        team->hear(Service::Leave, "10.0.0.5,PC5,離脱");
        QVERIFY(!memberSlot(1).enabled->isChecked() && memberSlot(1).address->text().isEmpty());
        team->addMember(1, "10.0.0.6", "PC6");
        orvo2e->team->finish();
        QCOMPARE(team->takeSent(), QStringList("10.0.0.6:6724 10.0.0.1,表示,離脱"));
    }
};

VARNEL_TEST(TrafficTest)
#include "TrafficTest.moc"
