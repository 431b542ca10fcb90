/*
 * Plays the other PCs of a group by handing their messages straight to the UDP services and reads
 * the replies from a record of what was sent. The messages are fields separated by commas, with
 * addresses, a name and a word such as Req, Ans or Ful. Searching, admission, pairing with a
 * partner and changing the group are followed through the member slots, the buttons and the
 * outgoing texts. takeSent empties the record, so tests call it once to drop the traffic of their
 * preparations and again to see only what the next step sends.
 */
#include "TestMain.h"

#include "app/Unit1.h"
#include "app/Windows.h"
#include "operators/Moni8_qa.h"
#include "team/InputGroup.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "text/Cp932.h"

#include <QRandomGenerator>

/// This PC is 10.0.0.1; the others exist only as datagrams.
class MembersTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<Windows> windows;
    // Made after the windows and destroyed before them.
    std::unique_ptr<SentDatagrams> sent;

    // Raises the signal of an arrival without any network. The sender is the same for every text,
    // so when another PC is played, only the address inside the text tells who it is.
    static void hear(UdpService &service, const QString &text)
    {
        emit service.received(toCp932(text), QHostAddress("10.0.0.5"));
    }
    // Makes a PC a member by letting it answer. The number fills both places: meet(5) speaks for
    // the address ending in .5 under the name PC5.
    static void meet(int pc) { hear(orvo2e->IdUDPServer6, QString("10.0.0.%1,10.0.0.1,PC%1,Ans").arg(pc)); }
    /// What went out since the last call, as "address:port text".
    QStringList takeSent()
    {
        QStringList texts;
        // The exchange takes the datagrams out and leaves an empty list, so each one is reported
        // only once.
        for (const SentDatagrams::Datagram &datagram : std::exchange(sent->datagrams, {}))
            texts.append(
                QString("%1:%2 %3").arg(datagram.address).arg(datagram.port).arg(fromCp932(datagram.bytes)));
        return texts;
    }

private slots:
    void init()
    {
        windows = std::make_unique<Windows>();
        sent = std::make_unique<SentDatagrams>();
        orvo2e->team->start();
        orvo2e->Edit35->setText("10.0.0.1");
        orvo2e->Edit30->setText("表示");
    }
    void cleanup()
    {
        sent.reset();
        windows.reset();
    }

    void searchersAreAdmittedAndAnswered()
    {
        // The fields are address, name, request and group. The searcher gets the first slot, and
        // the answer goes to the address it gave.
        hear(orvo2e->IdUDPServer8, "10.0.0.5,入力5,Req,1");
        QVERIFY(memberSlot(1).enabled->isChecked());
        QCOMPARE(memberSlot(1).address->text(), QString("10.0.0.5"));
        QCOMPARE(Fmoni8_qa->Edit36->text(), QString("入力5"));
        QCOMPARE(takeSent(), QStringList{"10.0.0.5:6718 10.0.0.1,10.0.0.5,表示,Ans"});

        // The own broadcast, another group, no address, and the list locked.
        hear(orvo2e->IdUDPServer8, "10.0.0.1,表示,Req,1");
        // Group 2 is not this one. The next message has name and address swapped, and the last
        // would be accepted if the list were not locked.
        hear(orvo2e->IdUDPServer8, "10.0.0.6,PC6,Req,2");
        hear(orvo2e->IdUDPServer8, "PC6,10.0.0.6,Req,1");
        orvo2e->CheckBox6->setChecked(true);
        hear(orvo2e->IdUDPServer8, "10.0.0.6,PC6,Req,1");
        QVERIFY(takeSent().isEmpty());
        // None of the four took a slot: the first is still held by the member from above, and the
        // second is free.
        QCOMPARE(members().freeSlot(), 2);
    }

    void aFullGroupSaysSo()
    {
        // The PCs 2 to 9 are eight members and fill the group, so the tenth PC is told Ful.
        for (int pc = 2; pc <= 9; ++pc)
            meet(pc);
        takeSent();
        hear(orvo2e->IdUDPServer8, "10.0.0.10,PC10,Req,1");
        QCOMPARE(takeSent(), QStringList{"10.0.0.10:6718 10.0.0.1,10.0.0.10,表示,Ful"});
        // The other way round, a Ful sent to this PC marks the group it asked as full.
        hear(orvo2e->IdUDPServer6, "10.0.0.5,10.0.0.1,PC5,Ful");
        QVERIFY(orvo2e->team->memberAdmission.GroupFull());
    }

    void partnersPairAndPartByClicks()
    {
        meet(5);
        takeSent();
        // The click only asks. The pair exists once the partner's answer arrives, and then the
        // buttons for pairing give way to those for parting.
        Fmoni8_qa->Button3->click();
        QCOMPARE(takeSent(), QStringList{"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Req-Partner,Req"});
        hear(orvo2e->IdUDPServer4, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        QVERIFY(orvo2e->Button26->isHidden() && Fmoni8_qa->Button3->isHidden());
        QVERIFY(!orvo2e->Button22->isHidden() && !Fmoni8_qa->Button4->isHidden());
        QVERIFY(orvo2e->windowTitle().endsWith("＜PC5＞"));
        QCOMPARE(orvo2e->team->partner.PartnerAddress(), QString("10.0.0.5"));

        // While the partner is fixed, the button for parting sends nothing.
        orvo2e->CheckBox7->setChecked(true); // "ﾊﾟｰﾄﾅｰ固定"
        orvo2e->Button22->click();
        QVERIFY(takeSent().isEmpty());
        orvo2e->CheckBox7->setChecked(false);
        orvo2e->Button22->click();
        QCOMPARE(takeSent(), QStringList{"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Can-Partner,Ans"});
        QVERIFY(orvo2e->Button22->isHidden());
    }

    void aNewSearchBeginsWithNothing()
    {
        meet(5);
        hear(orvo2e->IdUDPServer4, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        takeSent();
        orvo2e->Button47->click();
        // The order matters: the partner is released first, and then the search goes out to
        // everyone. The slots are empty afterwards, and slotOf returns 0 for an address that has
        // none.
        QCOMPARE(takeSent(), QStringList({"10.0.0.5:6719 10.0.0.1,10.0.0.5,表示,Can-Partner,Ans",
                                          "10.255.255.255:6722 10.0.0.1,表示,Req,1"}));
        QVERIFY(!orvo2e->windowTitle().contains("PC5"));
        QCOMPARE(members().slotOf("10.0.0.5"), 0);
        QVERIFY(orvo2e->CheckBox22->isChecked());
    }

    void anotherGroupMeansOtherMembers()
    {
        meet(5);
        takeSent();
        orvo2e->RadioButton8->click();
        QCOMPARE(takeSent().last(), QString("10.255.255.255:6722 10.0.0.1,表示,Req,3"));
        QCOMPARE(members().slotOf("10.0.0.5"), 0);
        // A click on the group already chosen starts no new search.
        orvo2e->RadioButton8->click();
        QVERIFY(takeSent().isEmpty());
        orvo2e->RadioButton12->click();
        QCOMPARE(GroupNumber(), 7);
    }

    void scansGoOnWhileTheProgramLives()
    {
        // With this tick, addresses are asked one after the other instead of by one broadcast, so
        // nothing has been sent right after the click.
        orvo2e->CheckBox117->setChecked(true);
        orvo2e->Button47->click();
        QVERIFY(takeSent().isEmpty());
        QTRY_COMPARE(orvo2e->Button47->text(), QString("探索中→4"));
        QCOMPARE(takeSent().last(), QString("10.0.0.4:6722 10.0.0.1,表示,Req,1"));
        // Restarting without the tick ends the scan, which shows in the button's text.
        orvo2e->CheckBox117->setChecked(false);
        orvo2e->team->RestartMemberSearch();
        QCOMPARE(orvo2e->Button47->text(), QString("メンバーを探す"));
    }

    void anEditedAddressUnticksItsMember()
    {
        meet(5);
        // An unfinished address cannot belong to a member, so the tick goes. Completing another
        // address does not bring it back.
        memberSlot(1).address->setText("10.0.0.");
        QVERIFY(!memberSlot(1).enabled->isChecked());
        memberSlot(1).address->setText("10.0.0.6");
        QVERIFY(!memberSlot(1).enabled->isChecked());
    }

    void noiseChangesNothing()
    {
        meet(5);
        hear(orvo2e->IdUDPServer4, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        takeSent();
        // A fixed seed gives the same noise on every run, so a failure can be repeated.
        QRandomGenerator chance(1);
        // Parts of real messages are mixed with near misses: a word in the wrong case or with a
        // blank, an impossible address, a lone first byte of a pair, a zero byte and a very long
        // number.
        const QByteArray pieces[] = {
            "10.0.0.5",           "10.0.0.1",          ",",    ",",           ",",        "Req", "\x82",
            QByteArray(120, '9'), QByteArray(1, '\0'), "Ans ", "Req-partner", "256.1.1.1"};
        for (int i = 0; i < 3000; ++i) {
            QByteArray noise;
            // bounded excludes its limit, so a datagram has 0 to 11 pieces and may be empty.
            for (int piece = int(chance.bounded(12)); piece > 0; --piece)
                noise += pieces[chance.bounded(int(std::size(pieces)))];
            for (UdpService *const service :
                 {&orvo2e->IdUDPServer4, &orvo2e->IdUDPServer6, &orvo2e->IdUDPServer8})
                emit service->received(noise, QHostAddress("10.0.0.66"));
        }
        // After 9000 datagrams, 3000 for each of the three services, the one member and the
        // partner are still in place and nobody has joined.
        QCOMPARE(members().freeSlot(), 2);
        QCOMPARE(orvo2e->team->partner.PartnerSlot(), 1);
    }
};

VARNEL_TEST(MembersTest)
#include "MembersTest.moc"
