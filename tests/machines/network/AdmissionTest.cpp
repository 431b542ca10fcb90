/*
 * Checks what is decided when a search message arrives. admitRequest() and admitAnswer() look the
 * sender up in the member table and return which slot is new, which takes the name, which is
 * answered and by which way. Slots run from 1 to MemberTable::size, so 0 means none.
 */
#include "TestMain.h"

#include "network/Admission.h"

using Answer = Admission::Answer;

class AdmissionTest : public QObject
{
    Q_OBJECT

    static Member member(const char *address, bool enabled = true, bool bridged = false)
    {
        return {.enabled = enabled, .address = address, .name = "old", .bridged = bridged};
    }
    static SearchMessage from(const char *address, const char *command)
    {
        return {.address = address, .addressee = {}, .name = "new", .command = command, .group = {}};
    }

private slots:
    void newMembersTakeTheFirstFreeSlot()
    {
        MemberTable members;
        members[1] = member("10.0.0.1");
        members[2] = member("10.0.0.2", false);
        const Admission admission = admitAnswer(members, from("10.0.0.9", "Ans"));
        // Slot 2 has an address but is not enabled, so it counts as free. A newcomer is answered
        // even if it sent an answer itself; once known it gets none for that, which ends the
        // exchange.
        QCOMPARE(admission.newSlot, 2);
        QCOMPARE(admission.nameSlot, 2);
        QCOMPARE(admission.answeredSlot, 2);
        QCOMPARE(admission.answer, Answer::Plain);
    }

    void knownMembersAreAnsweredOnlyWhenTheyAsk()
    {
        MemberTable members;
        members[2] = member("10.0.0.5", false);
        members[4] = member("10.0.0.5");
        const Admission asked = admitRequest(members, from("10.0.0.5", "Req"));
        QCOMPARE(asked.newSlot, 0);
        // The name goes to the first slot with this address, enabled or not, and the answer to the
        // enabled one.
        QCOMPARE(asked.nameSlot, 2);
        QCOMPARE(asked.answeredSlot, 4);
        QCOMPARE(asked.answer, Answer::Plain);
        QCOMPARE(admitAnswer(members, from("10.0.0.5", "Ans")).answer, Answer::None);
    }

    void onlySearchersHearThatThereIsNoRoom()
    {
        MemberTable members;
        for (int slot = 1; slot <= MemberTable::size; ++slot)
            members[slot] = member("10.0.0.1");
        const Admission searcher = admitRequest(members, from("10.0.0.9", "Req"));
        QVERIFY(searcher.full);
        QCOMPARE(searcher.nameSlot, 0);
        QCOMPARE(searcher.answer, Answer::Plain);
        // Once the bridge is on, the refusal goes over it, even if the request came directly.
        QCOMPARE(admitRequest(members, from("10.0.0.9", "Req"), {.on = true}).answer, Answer::Bridged);
        QCOMPARE(admitAnswer(members, from("10.0.0.9", "Ans")).answer, Answer::None);
    }

    void bridgedMembersAreAnsweredOverTheBridge()
    {
        MemberTable members;
        const BridgeUse bridge{.on = true, .broughtMessage = true};
        QVERIFY(admitRequest(members, from("10.0.0.9", "Req"), bridge).bridged);
        // Both are needed for a newcomer to be bridged: the message came over the bridge, and the
        // bridge is on.
        QVERIFY(!admitRequest(members, from("10.0.0.9", "Req"), {.broughtMessage = true}).bridged);

        members[1] = member("10.0.0.9", true, true);
        QCOMPARE(admitRequest(members, from("10.0.0.9", "Req"), bridge).answer, Answer::Bridged);
        // A member known over the bridge that is heard directly gets no answer.
        QCOMPARE(admitRequest(members, from("10.0.0.9", "Req"), {.on = true}).answer, Answer::None);
    }
};

VARNEL_TEST(AdmissionTest)
#include "AdmissionTest.moc"
