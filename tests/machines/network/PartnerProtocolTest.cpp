/*
 * Plays the partner protocol among three simulated PCs without a network. Button presses and
 * received texts become steps of the PC's protocol; carryOut() stores their captions and notices
 * and puts their mails on a shared wire as text. Delivering takes a datagram off the wire and lets
 * its receiver read it, which may put answers on the wire in turn. The tests choose the order of
 * delivery or lose datagrams, then check that both ends agree about who is whose partner.
 */
#include "TestMain.h"

#include "network/PartnerProtocol.h"

#include <random>

namespace {

/// Three PCs that know one another, and the wire between them. PC n has the address 10.0.0.n; each
/// lists the other two in an order of its own.
class Team
{
public:
    struct Pc
    {
        MemberTable members;
        PartnerProtocol protocol;
        // Holds the last caption a step gave. A step without a caption leaves it alone, whereas an
        // empty one clears it.
        QString captionName;
        QStringList notices;
    };
    struct Datagram
    {
        int from;
        int to;
        QString text;
    };

    Team()
    {
        for (int pc = 1; pc <= 3; ++pc) {
            // PC n fills its slots n and n + 1, so PC 2 stands in slot 1 on PC 1 but in slot 4 on
            // PC 3. Slot numbers therefore mean something on their own PC only, and a mix-up
            // between PCs shows.
            int slot = pc;
            for (int other = 1; other <= 3; ++other) {
                if (other != pc)
                    pcs[pc - 1].members[slot++] = {true, addressOf(other), "PC" + QString::number(other)};
            }
        }
    }

    static QString addressOf(int pc) { return "10.0.0." + QString::number(pc); }
    Pc &operator[](int pc) { return pcs.at(pc - 1); }
    int slotOf(int pc, int other) { return (*this)[pc].members.slotOf(addressOf(other)); }
    bool arePartners(int a, int b) { return hasPartner(a, b) && hasPartner(b, a); }
    // Looks at one side only: its slot, its paired mark and its caption must all point to the
    // other PC. After a lost message one side may hold this while the other doesn't, hence the two
    // calls in arePartners().
    bool hasPartner(int pc, int other)
    {
        const int slot = slotOf(pc, other);
        return (*this)[pc].protocol.PartnerSlot() == slot && (*this)[pc].protocol.showsPaired(slot) &&
               (*this)[pc].captionName == "PC" + QString::number(other);
    }

    /// The operator presses "なってよ！", which stands there once "パートナー" has been pressed.
    void ask(int pc, int other)
    {
        if ((*this)[pc].protocol.showsPaired(slotOf(pc, other)))
            leave(pc, other);
        // Carried out before the request, so that a farewell to a former partner gets onto the
        // wire ahead of the new request.
        carryOut(pc, (*this)[pc].protocol.cancelCurrent((*this)[pc].members));
        carryOut(pc, (*this)[pc].protocol.request((*this)[pc].members, slotOf(pc, other)));
    }
    /// The operator presses "パートナー".
    void leave(int pc, int other)
    {
        carryOut(pc, (*this)[pc].protocol.cancel((*this)[pc].members, slotOf(pc, other)));
    }
    void hear(int pc, const QString &text)
    {
        carryOut(pc, (*this)[pc].protocol.receive((*this)[pc].members, partnerMessageFrom(text)));
    }

    void deliver(std::size_t index)
    {
        // Copied and erased before it is heard, because hear() may append answers to the wire,
        // which would invalidate a reference into the vector.
        const Datagram datagram = wire.at(index);
        wire.erase(wire.begin() + std::ptrdiff_t(index));
        hear(datagram.to, datagram.text);
    }
    void deliverAll()
    {
        // Goes on with the answers that deliveries add, so it ends only when the PCs have nothing
        // more to say.
        while (!wire.empty())
            deliver(0);
    }

    std::vector<Datagram> wire;

private:
    void carryOut(int pc, const PartnerStep &step)
    {
        (*this)[pc].captionName = step.captionName.value_or((*this)[pc].captionName);
        (*this)[pc].notices += step.notices;
        for (const PartnerMail &mail : step.mails) {
            // The address is looked up when the step is carried out, so the slot must still be
            // filled at that time.
            const QString to = (*this)[pc].members[mail.slot].address;
            wire.push_back(
                {pc, to.back().digitValue(), partnerText(messageOf(mail.kind, addressOf(pc), to, "PC"))});
        }
    }

    std::array<Pc, 3> pcs;
};

} // namespace

class PartnerProtocolTest : public QObject
{
    Q_OBJECT

private slots:
    void requestPairsBothAndFreesTheFormerPartner()
    {
        Team team;
        team.ask(1, 2);
        // Asking alone makes no partner; that takes the exchange over the wire.
        QVERIFY(!team[1].protocol.PartnerDesignated());
        team.deliverAll();
        QVERIFY(team.arePartners(1, 2));
        team.ask(3, 1);
        team.deliverAll();
        QVERIFY(team.arePartners(1, 3));
        // Slot 0 means that there is no partner. PC 2 pressed nothing and learns of the change by
        // mail.
        QCOMPARE(team[2].protocol.PartnerSlot(), 0);
        QCOMPARE(team[2].captionName, QString());
        team.leave(1, 3);
        team.deliverAll();
        QVERIFY(!team[1].protocol.PartnerDesignated() && !team[3].protocol.PartnerDesignated());
        // The address of the last partner outlives the pairing, so it doesn't tell whether there
        // is a partner now.
        QCOMPARE(team[1].protocol.PartnerAddress(), Team::addressOf(3));
    }

    /// Whatever the order in which the wire brings the messages.
    void crossingRequestsPairBoth()
    {
        // Each seed gives one order of delivery that can be repeated, and a failure prints the
        // seed.
        for (unsigned seed = 0; seed < 200; ++seed) {
            std::mt19937 chance(seed);
            Team team;
            team.ask(1, 2);
            team.ask(2, 1);
            while (!team.wire.empty())
                team.deliver(chance() % team.wire.size());
            QVERIFY2(team.arePartners(1, 2), qPrintable(QString::number(seed)));
        }
    }

    /// However many messages were lost before: one more request that arrives sets things right.
    void oneGoodRequestMendsWhatALossyWireLeft()
    {
        for (unsigned seed = 0; seed < 500; ++seed) {
            std::mt19937 chance(seed);
            Team team;
            for (int click = 0; click < 10; ++click) {
                const int pc = 1 + int(chance() % 3);
                // Picks one of the other two and never the PC itself: PC 3 gives 3 % 3 + 1 = 1 or
                // 4 % 3 + 1 = 2.
                const int other = 1 + int(pc + chance() % 2) % 3;
                if (chance() % 3 != 0)
                    team.ask(pc, other);
                else
                    team.leave(pc, other);
                // May stop while datagrams are still under way, so that they mix with those of
                // later clicks. About one in three of those handled is lost.
                while (!team.wire.empty() && chance() % 4 != 0) {
                    if (chance() % 3 == 0)
                        team.wire.pop_back();
                    else
                        team.deliver(chance() % team.wire.size());
                }
            }
            // What is still under way is lost too, so that the last request has to mend things
            // with its own messages alone.
            team.wire.clear();
            team.ask(1, 2);
            team.deliverAll();
            QVERIFY2(team.arePartners(1, 2), qPrintable(QString::number(seed)));
            QVERIFY(!team[1].protocol.showsPaired(team.slotOf(1, 3)));
        }
    }

    void strangeMessagesChangeNothing_data()
    {
        QTest::addColumn<QString>("text");
        QTest::newRow("stranger") << "10.0.0.9,10.0.0.1,PC9,Req-Partner,Req";
        QTest::newRow("stranger leaves") << "10.0.0.9,10.0.0.1,PC9,Can-Partner,Ans";
        // PC 3 is a member known to PC 1 but not its partner, so its farewell must not end the
        // pairing with PC 2.
        QTest::newRow("former partner leaves late") << "10.0.0.3,10.0.0.1,PC3,Can-Partner,Ans";
        QTest::newRow("unknown command") << "10.0.0.2,10.0.0.1,PC2,req-partner,Req";
        QTest::newRow("empty slots have no address") << ",,,Req-Partner,Req";
        QTest::newRow("nothing") << "";
    }
    void strangeMessagesChangeNothing()
    {
        Team team;
        team.ask(1, 2);
        team.deliverAll();
        QFETCH(QString, text);
        team.hear(1, text);
        QVERIFY(team.wire.empty());
        QVERIFY(team.arePartners(1, 2));
    }

    void confirmationReplacesThePartnerWithoutAWord()
    {
        Team team;
        team.ask(1, 2);
        team.deliverAll();
        // PC 3 takes the place of PC 2 at once. The empty wire shows that PC 1 neither answers the
        // sender nor says farewell to PC 2, although the message ends in "Req".
        team.hear(1, "10.0.0.3,10.0.0.1,PC3,nen_oshi,Req");
        QVERIFY(team.wire.empty());
        QVERIFY(team.hasPartner(1, 3));
        QVERIFY(!team[1].protocol.showsPaired(team.slotOf(1, 2)));
        QCOMPARE(team[1].notices.size(), 2);
    }

    void anAddressThatWasEditedAwayGetsNoFarewell()
    {
        Team team;
        team.ask(1, 2);
        team.deliverAll();
        // With the slot emptied there is no address for a farewell. The one datagram that ask()
        // leaves on the wire is the request to PC 3, which hasn't been answered yet.
        team[1].members[team.slotOf(1, 2)] = {};
        team.ask(1, 3);
        QCOMPARE(team.wire.size(), 1u);
        QVERIFY(!team[1].protocol.PartnerDesignated());
    }
};

VARNEL_TEST(PartnerProtocolTest)
#include "PartnerProtocolTest.moc"
