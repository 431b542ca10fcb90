/*
 * Plays the other PCs of a team against the whole program: team->hear hands in a message as if it
 * had come over the network, and team->takeSent returns what the program sent and forgets it. Sent
 * entries read address, colon, port, a space and then the text. Between the two, the tests set the
 * widgets of the windows directly and read the result from them. As takeSent also empties the
 * list, a bare call to it drops what earlier steps sent, and moving such a call changes what the
 * next comparison sees.
 */
#include "WholeProgram.h"

#include "internet/EchoBack.h"
#include "internet/Ip_list.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "prerolls/Temp_moni_qa.h"

/// This PC is 10.0.0.1, and has the members 10.0.0.5 and 10.0.0.6.
class InternetWindowTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> team;

    // Base is the background of an input field, so this is the colour behind the name and not that
    // of its letters.
    static QColor nameColour(int slot) { return Fmoni8_qa->row(slot).name->palette().color(QPalette::Base); }
    // findText gives -1 for a name that the box doesn't list, and setCurrentIndex(-1) then selects
    // nothing. A misspelt name therefore shows up in a later comparison and not here.
    static void choose(QComboBox *box, const QString &name) { box->setCurrentIndex(box->findText(name)); }

private slots:
    void init()
    {
        team = std::make_unique<WholeProgram>();
        team->addMember(1, "10.0.0.5", "佐藤");
        team->addMember(2, "10.0.0.6", "鈴木");
    }
    // Without this, init would build the next program before the assignment destroys the old one,
    // and two would share global windows such as orvo2e for a while.
    void cleanup() { team.reset(); }

    void onlyTheTeamOperatesThisPc()
    {
        const QCheckBox *option = Frenraku_qa->CheckBox9; // "入力班内のみ連絡"
        team->hear(Service::Inquiry, "group,佐藤,on,10.0.0.5");
        QVERIFY(option->isChecked());
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6715 Ans,group,表示,10.0.0.1"));

        for (const char *command :
             {"group,佐藤,off,10.0.0.5", "15,佐藤,10.0.0.6,10.0.0.5", "search,佐藤,,10.0.0.5"})
            team->hear(Service::Inquiry, command, "10.0.0.66");
        // Nothing at all, missing fields, a word other than on and off, a channel 13, a partner
        // who is no member, an unknown number, and an answer. The answer must not be answered
        // again, or two PCs could go on replying to each other.
        for (const char *nonsense : {"", "group", "group,佐藤,はい,10.0.0.5", "channel,佐藤,13,10.0.0.5",
                                     "15,佐藤,10.0.0.99,", "99,佐藤,1,10.0.0.5", "Ans,group,佐藤,10.0.0.5"})
            team->hear(Service::Inquiry, nonsense);
        QVERIFY(option->isChecked() && !orvo2e->team->partner.PartnerDesignated());
        // Three commands came from the stranger, but the address stands in the messages once.
        QCOMPARE(WholeProgram::messages().count("10.0.0.66"), 1);
        QCOMPARE(team->takeSent().filter("Ans").size(), 0);

        team->hear(Service::Inquiry, "channel,佐藤,3,10.0.0.5");
        // The box can change after hear has returned, so this polls. Channel 3 is index 2, as the
        // box counts from 0.
        QTRY_COMPARE(orvo2e->ComboBox2->currentIndex(), 2);
        orvo2e->ComboBox2->setCurrentIndex(0);
        QTest::qWait(600); // the command is carried out once
        QCOMPARE(orvo2e->ComboBox2->currentIndex(), 0);
    }

    void pairsTakeTurns()
    {
        choose(Fip_list->pairFirst1, "佐藤");
        choose(Fip_list->pairSecond1, "鈴木");
        choose(Fip_list->pairFirst2, "鈴木");
        choose(Fip_list->pairSecond2, "表示"); // this PC
        QCOMPARE(Frenraku_qa->Label8->text() + Frenraku_qa->Label9->text(), "佐藤鈴木");
        Frenraku_qa->Button17->click(); // "念押"
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6715 15,表示,10.0.0.6,10.0.0.1"));
        Frenraku_qa->Button18->click();
        QVERIFY(team->takeSent().contains("10.0.0.6:6719 10.0.0.1,10.0.0.6,表示,Req-Partner,Req"));
        Frenraku_qa->Button19->click(); // nobody was chosen
        QCOMPARE(team->takeSent(), QStringList());
    }

    void twoWhoDoNotKnowEachOtherAreNoPair()
    {
        // Slot 2 is now on the other side of the bridge and slot 1 isn't, so 佐藤 and 鈴木 can't reach
        // each other.
        memberSlot(2).bridged->setChecked(true);
        Fip_list->CheckBox40->setChecked(true); // "ブリッジする(イーモバイル使用)"
        choose(Fip_list->pairFirst1, "佐藤");
        choose(Fip_list->pairSecond1, "鈴木");
        QVERIFY(WholeProgram::messages().contains("①の「佐藤」と「鈴木」はブリッジの両側にいて"));
        // The first choice stays and the second falls back to 指定なし.
        QCOMPARE(Frenraku_qa->Label8->text() + Frenraku_qa->Label9->text(), "佐藤指定なし");
        // This PC is accepted beside 佐藤 with bridging still on, so the refusal depends on the two
        // who are chosen.
        choose(Fip_list->pairSecond1, "表示"); // this PC
        QCOMPARE(Frenraku_qa->Label9->text(), "表示");
    }

    void punchesShowWhoCanBeReached()
    {
        // Has to be read before the punches start, because they change the colour.
        const QColor usual = nameColour(1);
        Fip_list->CheckBox41->setChecked(true); // "定期的なパンチ"
        QVERIFY(team->takeSent().contains("10.0.0.5:6711 $UPP1$"));
        team->hear(Service::Display, "$UPP2$", "10.0.0.6");
        // A reply from somebody who is no member; it must not count for a slot.
        team->hear(Service::Display, "$UPP2$", "10.0.0.66");
        // Raised by hand, so that the check for replies runs now. Slot 1 hasn't replied and turns
        // red; slot 2 has and gets a colour that is neither red nor the usual one.
        emit Fip_list->nextWatch.timeout();
        QCOMPARE(nameColour(1), QColor(Qt::red));
        QVERIFY(nameColour(2) != QColor(Qt::red) && nameColour(2) != usual);
        Fip_list->CheckBox41->setChecked(false);
        QCOMPARE(nameColour(1), usual);
    }

    void operatorsReadWhatADisplayShows()
    {
        const auto page = [] { return Ftemp_moni_qa->RichEdit3->toPlainText(); };
        orvo2e->CheckBox99->setChecked(true); // "表示落ち防止(全員)"
        // The digit in front numbers the pages and isn't shown.
        team->hear(Service::EchoBack, "1一枚目");
        // If the 9 of a stranger counted, the page would change and the number of lost pages below
        // would no longer be 1.
        team->hear(Service::EchoBack, "9嘘", "10.0.0.66");
        QCOMPARE(page(), "一枚目");
        // 3 follows 1, so page 2 is lost and lostPages becomes 1. The same 3 once more is a
        // repetition and must not add to it.
        team->hear(Service::EchoBack, "3三枚目");
        team->hear(Service::EchoBack, "3三枚目");
        QCOMPARE(page(), "三枚目");
        QCOMPARE(Fip_list->echoBack->lostPages, 1);
        team->hear(Service::EchoBack, "4$改行$");
        QCOMPARE(page(), "");

        Fip_list->CheckBox16->setChecked(true); // "ﾃﾝﾌﾟﾚｰﾄ前ﾛｰﾙﾓﾆﾀに表示をエコーバックする"
        // Drops what went out before, so that the check below can't be met by an older message.
        team->takeSent();
        team->hear(Service::Display, "1字幕");
        QVERIFY(team->takeSent().contains("10.0.0.6:6752 1\n\n\n\n\n字幕◆\n\n"));
    }

    void whoeverWorksAtHomeHasAnotherAddress()
    {
        Fip_list->Edit1->setText("203.0.113.4");
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,佐藤,Req-Partner,Ans");
        team->takeSent();
        Fip_list->CheckBox6->setChecked(true); // "インターネットのみで通信する。"
        QCOMPARE(team->takeSent(),
                 QStringList({"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Can-Partner,Ans",
                              "10.0.0.5:6724 10.0.0.1,表示,離脱", "10.0.0.6:6724 10.0.0.1,表示,離脱"}));
        QCOMPARE(members().freeSlot(), 1);

        Fip_list->searchAddress1->setText("203.0.113.3");
        Fip_list->searchAddress2->setText("192.168.1.9"); // a private address is not elsewhere
        Fip_list->CheckBox1->setChecked(true);
        Fip_list->CheckBox2->setChecked(true);
        Fip_list->searchListed->click();
        const QStringList sent = team->takeSent();
        // From here on this PC gives the address from Edit1 as its own.
        QVERIFY(sent.contains("203.0.113.3:6722 203.0.113.4,表示,Req,1"));
        QVERIFY(sent.filter("192.168.1.9").isEmpty());

        team->addMember(1, "203.0.113.3", "橋");
        Fip_list->leaveHome->click();
        // The same in the other direction: the goodbye carries the address that was used on the
        // internet, although the PC then returns to its local one.
        QCOMPARE(team->takeSent(), QStringList("203.0.113.3:6724 203.0.113.4,表示,離脱"));
        QVERIFY(!Fip_list->CheckBox6->isChecked());
    }

    /// Neither PC knows the address that its router has; the other one sees it.
    void routersHideAddresses()
    {
        orvo2e->team->memberList.ClearMemberSlots();
        Fip_list->searchAddress1->setText("203.0.113.3");
        Fip_list->CheckBox1->setChecked(true);
        team->takeSent();
        // The second field tells this PC how it is seen from outside. It comes from an address
        // that wasn't searched for, so Edit1 must stay empty.
        team->hear(Service::MemberSearch, "192.168.0.9,203.0.113.4,橋,Ans", "203.0.113.66"); // not asked
        QCOMPARE(Fip_list->Edit1->text(), "");
        // Emptied again, so that the PC which is heard next is found in slot 1.
        orvo2e->team->memberList.ClearMemberSlots();
        team->hear(Service::BroadcastSearch, "192.168.0.9,橋,Req,1", "203.0.113.3");
        QCOMPARE(memberSlot(1).address->text(), "203.0.113.3");
        // The same answer as before, now from the PC that was searched for, so its second field
        // goes into Edit1.
        team->hear(Service::MemberSearch, "192.168.0.9,203.0.113.4,橋,Ans", "203.0.113.3");
        QCOMPARE(Fip_list->Edit1->text(), "203.0.113.4");
    }
};

VARNEL_TEST(InternetWindowTest)
#include "InternetWindowTest.moc"
