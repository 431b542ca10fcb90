/*
 * Checks the comma-separated texts of the member search and of the partner exchange by building
 * them, reading them back and comparing the fields. Search requests and answers each have a
 * builder and a reader, while a partner message must give back the very text it was read from. The
 * later tests feed long names and malformed texts, where the fields after the odd one must keep
 * their places.
 */
#include "TestMain.h"

#include "network/PartnerMessage.h"
#include "network/SearchMessage.h"
#include "text/Cp932.h"

using Command = PartnerMessage::Command;

/// The texts as PCs of a team exchange them, both ways.
class MemberMessagesTest : public QObject
{
    Q_OBJECT

private slots:
    void searchTexts()
    {
        QCOMPARE(searchRequestText("10.0.0.5", "表示1", 7), QString("10.0.0.5,表示1,Req,7"));
        const SearchMessage request = searchRequestFrom("10.0.0.5,表示1,Req,7");
        QCOMPARE(request.address, QString("10.0.0.5"));
        QCOMPARE(request.name, QString("表示1"));
        QCOMPARE(request.command, QString("Req"));
        QVERIFY(request.concernsGroup(7) && !request.concernsGroup(1));

        QCOMPARE(searchAnswerText("10.0.0.5", "10.0.0.6", "入力2", "Ans"),
                 QString("10.0.0.5,10.0.0.6,入力2,Ans"));
        const SearchMessage answer = searchAnswerFrom("10.0.0.5,10.0.0.6,入力2,Ful");
        QCOMPARE(answer.address, QString("10.0.0.5"));
        QCOMPARE(answer.addressee, QString("10.0.0.6"));
        QCOMPARE(answer.name, QString("入力2"));
        QCOMPARE(answer.command, QString("Ful"));
        QVERIFY(answer.concernsGroup(26));
        // The fifth field "07" doesn't count as group 7, so it isn't compared by its numeric
        // value.
        QVERIFY(!searchAnswerFrom("10.0.0.5,10.0.0.6,入力2,Ans,07").concernsGroup(7));
    }

    void partnerTexts_data()
    {
        // The tag of each row is the message itself, which partnerTexts() reads with
        // currentDataTag(). A new row needs the whole text as its tag.
        QTest::addColumn<Command>("command");
        QTest::addColumn<bool>("wantsAnswer");
        QTest::newRow("10.0.0.5,10.0.0.6,PC5,Req-Partner,Req") << Command::Request << true;
        QTest::newRow("10.0.0.5,10.0.0.6,PC5,Req-Partner,Ans") << Command::Request << false;
        QTest::newRow("10.0.0.5,10.0.0.6,PC5,Can-Partner,Ans") << Command::Cancel << false;
        QTest::newRow("10.0.0.5,10.0.0.6,PC5,nen_oshi,Req") << Command::Confirm << true;
    }
    void partnerTexts()
    {
        const QString text = QTest::currentDataTag();
        const PartnerMessage message = partnerMessageFrom(text);
        QTEST(message.command, "command");
        QTEST(message.wantsAnswer, "wantsAnswer");
        QCOMPARE(message.address, QString("10.0.0.5"));
        QCOMPARE(partnerText(message), text);
    }

    void namesStayOneFieldAndFit()
    {
        // The 200 characters alone take 400 bytes in CP932, so the name has to be cut for the text
        // to stay below 256. Its comma comes back as a full-width one and therefore can't split
        // the field.
        const QString name = "班,長" + QString(200, u'漢');
        const QString text = searchRequestText("192.168.100.100", name, 26);
        QVERIFY(byteLength(text) < 256);
        QVERIFY(searchRequestFrom(text).name.startsWith("班，長漢"));
        QCOMPARE(searchRequestFrom(text).command, QString("Req"));
    }

    void oddTextsStayInTheirFields()
    {
        // The command is compared with its case: "Req-Partner" would be known, "req-partner"
        // isn't.
        QCOMPARE(partnerMessageFrom("a,b,c,req-partner,Req").command, Command::Unknown);
        QCOMPARE(partnerMessageFrom("").command, Command::Unknown);
        QCOMPARE(partnerMessageFrom(QString(300, u',')).address, QString());
        // Half a character at the end of a name doesn't swallow the comma.
        QCOMPARE(searchRequestFrom(fromCp932("10.0.0.5,PC\x82,Req,1")).command, QString("Req"));
    }
};

VARNEL_TEST(MemberMessagesTest)
#include "MemberMessagesTest.moc"
