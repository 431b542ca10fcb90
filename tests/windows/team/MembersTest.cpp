/*
 * Plays the other PCs of a group: hear() hands the program a datagram for one service, and
 * takeSent() returns what went out since it was last asked, each entry as address, port and text.
 * The tests compare these answers with the member slots, the partner and the window title. Many of
 * them call takeSent() once just to drop the traffic of their preparation, so that the next
 * comparison sees the answers to one step alone.
 */
#include "WholeProgram.h"

#include "operators/Moni8_qa.h"
#include "team/InputGroup.h"

#include <QRandomGenerator>

/// This PC is 10.0.0.1; the others exist only as datagrams.
class MembersTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> team;

    void meet(int pc) { team->hear(Service::MemberSearch, QString("10.0.0.%1,10.0.0.1,PC%1,Ans").arg(pc)); }

private slots:
    void init() { team = std::make_unique<WholeProgram>(); }
    void cleanup() { team.reset(); }

    void searchersAreAdmittedAndAnswered()
    {
        // Address, name, command and group number. The sender is entered under the name it gives
        // and gets an Ans, so that it can enter this PC in turn.
        team->hear(Service::BroadcastSearch, "10.0.0.5,入力5,Req,1");
        QVERIFY(memberSlot(1).enabled->isChecked());
        QCOMPARE(memberSlot(1).address->text(), QString("10.0.0.5"));
        QCOMPARE(Fmoni8_qa->Edit36->text(), QString("入力5"));
        QCOMPARE(team->takeSent(), QStringList{"10.0.0.5:6718 10.0.0.1,10.0.0.5,表示,Ans"});

        // The own broadcast, another group, no address, no command, and the list locked.
        team->hear(Service::BroadcastSearch, "10.0.0.1,表示,Req,1");
        team->hear(Service::BroadcastSearch, "10.0.0.6,PC6,Req,1", "127.0.0.1"); // by another name
        team->hear(Service::BroadcastSearch, "10.0.0.6,PC6,Req,2");
        team->hear(Service::BroadcastSearch, "PC6,10.0.0.6,Req,1");
        team->hear(Service::BroadcastSearch, "10.0.0.6");
        team->hear(Service::MemberSearch, "10.0.0.6,10.0.0.1,PC6");
        orvo2e->CheckBox6->setChecked(true);
        team->hear(Service::BroadcastSearch, "10.0.0.6,PC6,Req,1");
        QVERIFY(team->takeSent().isEmpty());
        // None of the seven datagrams took a slot, so the second is still the next one free.
        QCOMPARE(members().freeSlot(), 2);
    }

    void everyPcIsOneMember()
    {
        meet(5);
        team->hear(Service::BroadcastSearch, "10.000.0.005,PC5,Req,1");
        QCOMPARE(members().freeSlot(), 2);
        // The parts are read as decimal numbers. Taken as octal, 010 would be 8 and the member
        // would not be found.
        memberSlot(1).address->setText("010.0.0.5");
        QCOMPARE(members().slotOf("10.0.0.5"), 1);
        team->takeSent();

        // These are whole networks, this PC included.
        for (const QString address : {"10.255.255.255", "255.255.255.255", "224.0.0.1", "192.168.77.255"}) {
            // Each address is tried in three ways: as a searcher, as an answer, and typed into a
            // row that is then ticked. None may take slot 2, since whatever is sent to a member
            // would reach many PCs.
            team->hear(Service::BroadcastSearch, address + ",PC,Req,1");
            team->hear(Service::MemberSearch, address + ",10.0.0.1,PC,Ans");
            memberSlot(2).address->setText(address);
            memberSlot(2).enabled->click();
            QCOMPARE(members().freeSlot(), 2);
        }
        QVERIFY(team->takeSent().isEmpty());
    }

    void aFoundMemberLearnsThatItSharesNothing()
    {
        orvo2e->CheckBox22->setChecked(false);
        for (const char *request : {"10.0.0.2,PC2,Req,1", "10.0.0.3,PC3,Req,1"})
            team->hear(Service::BroadcastSearch, request);
        // Two PCs are found while the option is off, but the user is told once.
        QCOMPARE(F_msg_box->RichEdit1->toPlainText().count("「入力をＬＡＮに流す。」"), 1);
    }

    void aFullGroupSaysSo()
    {
        // PCs 2 to 9 are eight members, which fills the list. The next searcher gets Ful in place
        // of Ans.
        for (int pc = 2; pc <= 9; ++pc)
            meet(pc);
        team->takeSent();
        team->hear(Service::BroadcastSearch, "10.0.0.10,PC10,Req,1");
        QCOMPARE(team->takeSent(), QStringList{"10.0.0.10:6718 10.0.0.1,10.0.0.10,表示,Ful"});
        // The other direction: a member tells this PC that its group is full, and that is
        // remembered.
        team->hear(Service::MemberSearch, "10.0.0.5,10.0.0.1,PC5,Ful");
        QVERIFY(orvo2e->team->memberAdmission.GroupFull());
    }

    void partnersPairAndPartByClicks()
    {
        meet(5);
        team->takeSent();
        Fmoni8_qa->Button3->click();
        // The click sends no more than a request. The pair is made when the Ans arrives, and the
        // buttons for pairing then give way to those for parting.
        QCOMPARE(team->takeSent(), QStringList{"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Req-Partner,Req"});
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        QVERIFY(orvo2e->Button26->isHidden() && Fmoni8_qa->Button3->isHidden());
        QVERIFY(!orvo2e->Button22->isHidden() && !Fmoni8_qa->Button4->isHidden());
        QVERIFY(orvo2e->windowTitle().endsWith("＜PC5＞"));
        QCOMPARE(orvo2e->team->partner.PartnerAddress(), QString("10.0.0.5"));

        orvo2e->CheckBox7->setChecked(true); // "ﾊﾟｰﾄﾅｰ固定"
        // While the partner is fixed the button must not part the pair, so no farewell goes out.
        orvo2e->Button22->click();
        QVERIFY(team->takeSent().isEmpty());
        orvo2e->CheckBox7->setChecked(false);
        team->hear(Service::Monitor, "打ちかけ");
        orvo2e->Button22->click();
        // The partner's unfinished text goes away with the pair, or it would stand there as if he
        // were still typing.
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "");
        QCOMPARE(team->takeSent(), QStringList{"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Can-Partner,Ans"});
        QVERIFY(orvo2e->Button22->isHidden());
    }

    void nobodyStaysHalfPaired()
    {
        const PartnerLink &partner = orvo2e->team->partner;
        meet(5);
        meet(6);
        orvo2e->Button26->click(); // "なってよ！"
        team->takeSent();
        team->hear(Service::Monitor, "あ"); // it has overtaken the answer
        // No farewell may be sent here, because the pairing has been asked for and the answer is
        // still on its way. It would end the pair as it begins.
        QCOMPARE(team->takeSent(), QStringList());
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->hear(Service::Monitor, "あした");

        // A former partner has missed its farewell, and a stranger borrows names.
        team->hear(Service::Monitor, "きのう", "10.0.0.6");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.6:6719 10.0.0.1,10.0.0.6,表示,Can-Partner,Ans"));
        // The texts below name members 5 and 6, but the datagrams come from 10.0.0.66. The pair
        // has to stay as it is.
        team->hear(Service::Monitor, "いたずら", "10.0.0.66");
        team->hear(Service::Partner, "10.0.0.6,10.0.0.1,PC6,Req-Partner,Ans", "10.0.0.66");
        team->hear(Service::BroadcastSearch, "10.0.0.5,PC5,Req,1", "10.0.0.66");
        orvo2e->CheckBox7->setChecked(true); // "ﾊﾟｰﾄﾅｰ固定"
        // With the partner fixed, even a search by the partner itself does not end the pair, and
        // requests from member 6 do not replace it.
        team->hear(Service::BroadcastSearch, "10.0.0.5,PC5,Req,1");
        team->hear(Service::Partner, "10.0.0.6,10.0.0.1,PC6,Req-Partner,Req", "10.0.0.6");
        team->hear(Service::Inquiry, "15,PC6,10.0.0.6,10.0.0.6", "10.0.0.6");
        orvo2e->CheckBox7->setChecked(false);
        // Member 5 was met first and so has slot 1. Its text is still あした, without what others
        // have sent.
        QCOMPARE(partner.PartnerSlot(), 1);
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "あした");

        team->hear(Service::BroadcastSearch, "10.0.0.5,PC5,Req,1"); // it was started again
        QVERIFY(!partner.PartnerDesignated() && !orvo2e->windowTitle().contains("PC5"));
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "");

        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->hear(Service::Leave, "10.0.0.5,PC5,離脱", "10.0.0.7"); // its cable was pulled
        QVERIFY(!partner.PartnerDesignated());
    }

    void aFixedListAnswersItsOwnMembersOnly()
    {
        meet(5);
        team->takeSent();
        orvo2e->CheckBox6->setChecked(true);
        team->hear(Service::BroadcastSearch, "10.0.0.6,PC6,Req,1", "10.0.0.6");
        // A known member is answered even under a new name, but the list keeps PC5.
        team->hear(Service::BroadcastSearch, "10.0.0.5,別の名前,Req,1");
        // While the list is fixed these inquiries bring no answer and no new member.
        for (const char *command : {"search,PC5,,10.0.0.5", "channel,PC5,5,10.0.0.5"})
            team->hear(Service::Inquiry, command);
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6718 10.0.0.1,10.0.0.5,表示,Ans"));
        QCOMPARE(members()[1].name, "PC5");
        QCOMPARE(members().freeSlot(), 2);
    }

    void aNewSearchBeginsWithNothing()
    {
        meet(5);
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->takeSent();
        orvo2e->Button47->click();
        // The partner is told before the search goes out, so that he does not stay paired with a
        // PC that has dropped its list.
        QCOMPARE(team->takeSent(), QStringList({"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Can-Partner,Ans",
                                                "10.255.255.255:6722 10.0.0.1,表示,Req,1"}));
        QVERIFY(!orvo2e->windowTitle().contains("PC5"));
        QCOMPARE(members().slotOf("10.0.0.5"), 0);
        QVERIFY(orvo2e->CheckBox22->isChecked());
    }

    void anotherGroupMeansOtherMembers()
    {
        meet(5);
        team->takeSent();
        orvo2e->RadioButton8->click();
        QCOMPARE(team->takeSent().last(), QString("10.255.255.255:6722 10.0.0.1,表示,Req,3"));
        QCOMPARE(members().slotOf("10.0.0.5"), 0);
        // A click on the group already chosen is no change: no new search starts and the members
        // stay.
        orvo2e->RadioButton8->click();
        QVERIFY(team->takeSent().isEmpty());
        orvo2e->RadioButton12->click();
        QCOMPARE(GroupNumber(), 7);
        // The list begins at group 7, so index 6 is group 13. Text that is no group number falls
        // back to 7 further down.
        orvo2e->ComboBox1->setCurrentIndex(6);
        QVERIFY(team->takeSent().last().endsWith(",Req,13"));
        orvo2e->ComboBox1->lineEdit()->selectAll();
        QTest::keyClicks(orvo2e->ComboBox1->lineEdit(), "no group\r");
        QVERIFY(team->takeSent().last().endsWith(",Req,7"));
    }

    void scansGoOnWhileTheProgramLives()
    {
        orvo2e->CheckBox117->setChecked(true);
        orvo2e->Button47->click();
        QVERIFY(team->takeSent().isEmpty());
        QTRY_VERIFY(orvo2e->Button47->text().startsWith("探索中→"));
        QCOMPARE(team->takeSent().first(), QString("10.0.0.2:6722 10.0.0.1,表示,Req,1"));
        orvo2e->CheckBox117->setChecked(false);
        orvo2e->team->RestartMemberSearch();
        // Without the scan option the restarted search leaves the button with its usual label.
        QCOMPARE(orvo2e->Button47->text(), QString("メンバーを探す"));
    }

    void whoMissesASearchIsAskedAgain()
    {
        const QStringList search("10.255.255.255:6722 10.0.0.1,表示,Req,1");
        orvo2e->team->RestartMemberSearch();
        QStringList sent = team->takeSent();
        QCOMPARE(sent, search);
        // The expression is evaluated again and again until it matches, so += gathers what each
        // call returns. A search that nobody has answered is sent a second time.
        QTRY_COMPARE(sent += team->takeSent(), search + search);
        meet(5);
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->takeSent();
        // Long enough for another repeat to show. A search from a PC ends its pair on the other
        // side, so none may follow once there is a partner.
        QTest::qWait(700);
        QCOMPARE(team->takeSent(), QStringList()); // the pair would end
    }

    void membersForgetTheAddressThatThisPcLeaves()
    {
        meet(5);
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->takeSent();
        orvo2e->ListBox2->addItems({"10.0.0.1", "10.0.0.2"});
        emit orvo2e->ListBox2->itemClicked(orvo2e->ListBox2->item(orvo2e->ListBox2->count() - 1));
        QCOMPARE(team->takeSent(), QStringList({"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Can-Partner,Ans",
                                                "10.0.0.5:6724 10.0.0.1,表示,離脱",
                                                "10.255.255.255:6722 10.0.0.2,表示,Req,1"}));
    }

    void anEditedAddressUnticksItsMember()
    {
        meet(5);
        // An unfinished address unticks the row at once. Completing it does not tick it again, so
        // nothing goes to the new address until the user says so.
        memberSlot(1).address->setText("10.0.0.");
        QVERIFY(!memberSlot(1).enabled->isChecked());
        memberSlot(1).address->setText("10.0.0.6");
        QVERIFY(!memberSlot(1).enabled->isChecked());
        memberSlot(2).enabled->click(); // an empty row
        QVERIFY(!memberSlot(2).enabled->isChecked());
    }

    void noiseChangesNothing()
    {
        meet(5);
        team->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        team->takeSent();
        // The fixed seed gives the same noise in each run, so a failure can be repeated.
        QRandomGenerator chance(1);
        // Real addresses and parts of commands let some noise come close to a proper datagram.
        // Three of the twelve pieces are commas, so about a quarter of the picks part the fields.
        const QByteArray pieces[] = {
            "10.0.0.5",           "10.0.0.1",          ",",    ",",           ",",        "Req", "\x82",
            QByteArray(120, '9'), QByteArray(1, '\0'), "Ans ", "Req-partner", "256.1.1.1"};
        for (int i = 0; i < 3000; ++i) {
            QByteArray noise;
            // Each noise is made of 0 to 11 pieces, so empty datagrams occur too.
            for (int piece = int(chance.bounded(12)); piece > 0; --piece)
                noise += pieces[chance.bounded(int(std::size(pieces)))];
            // Emitted straight from the socket, so the raw bytes take the usual way in. With 3000
            // rounds and three services that makes 9000 datagrams, and neither the list nor the
            // partner may change.
            for (const Service service : {Service::Partner, Service::MemberSearch, Service::BroadcastSearch})
                emit orvo2e->team->transport.socket(service).received(noise, QHostAddress("10.0.0.66"));
        }
        QCOMPARE(members().freeSlot(), 2);
        QCOMPARE(orvo2e->team->partner.PartnerSlot(), 1);
    }
};

VARNEL_TEST(MembersTest)
#include "MembersTest.moc"
