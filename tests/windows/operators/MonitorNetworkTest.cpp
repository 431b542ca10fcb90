/*
 * Checks the monitor window from both ends of the network: member PCs' datagrams are fed into the
 * transport's sockets, clicks are made on the window's rows, and what the program sends in return
 * is read from a record. init builds fresh windows with two enabled members before each test and
 * starts the record after them; cleanup takes both down in reverse order. takeSent empties the
 * record as it reads, so a comparison covers just the traffic since the previous call. A forgotten
 * call would therefore let earlier datagrams spoil a later comparison.
 */
#include "TestMain.h"
#include "app/Windows.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "text/Cp932.h"

/// This PC is 10.0.0.1; PCs 2 and 3 are its members 1 and 2.
class MonitorNetworkTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<Windows> windows;
    std::unique_ptr<SentDatagrams> sent;

    // Emits the socket's received signal directly, so the program's own handlers run without a
    // real network. The pc number sets the sender's address and is independent of any address
    // written in the text, which lets a test make the two disagree.
    static void hear(Service service, int pc, const QString &text)
    {
        emit orvo2e->team->transport.socket(service).received(
            toCp932(text), QHostAddress(QStringLiteral("10.0.0.%1").arg(pc)));
    }
    /// What went out since the last call, as "PC text".
    QStringList takeSent()
    {
        QStringList texts;
        for (const SentDatagrams::Datagram &datagram : std::exchange(sent->datagrams, {}))
            texts += datagram.address.section(u'.', 3) + u' ' + fromCp932(datagram.bytes);
        return texts;
    }
    static QString mark(int slot) { return Fmoni8_qa->row(slot).attention->text(); }

private slots:
    void init()
    {
        windows = std::make_unique<Windows>();
        sent = std::make_unique<SentDatagrams>();
        Fmoni8_qa->show();
        orvo2e->Edit35->setText(QStringLiteral("10.0.0.1"));
        orvo2e->Edit30->setText(QStringLiteral("私"));
        orvo2e->StartupReady = true;
        for (int slot = 1; slot <= 2; ++slot) {
            memberSlot(slot).address->setText(QStringLiteral("10.0.0.%1").arg(slot + 1));
            memberSlot(slot).name->setText(QStringLiteral("人%1").arg(slot));
            memberSlot(slot).enabled->setChecked(true);
        }
    }
    void cleanup()
    {
        sent.reset();
        windows.reset();
    }

    void aMemberIsCalledAndReleased()
    {
        // The same click calls or releases, depending on the state of the row: the first sends 52,
        // and after the member has answered with 53 and its mark is shown, the next sends 54.
        QTest::mouseClick(Fmoni8_qa->row(1).attention, Qt::LeftButton);
        QCOMPARE(takeSent(), QStringList{"2 52,私,,10.0.0.1"});
        hear(Service::Inquiry, 2, QStringLiteral("53,人1,＃,10.0.0.2"));
        QCOMPARE(mark(1), QStringLiteral("＃"));
        QTest::mouseClick(Fmoni8_qa->row(1).attention, Qt::LeftButton);
        QCOMPARE(takeSent(), QStringList{"2 54,私,,10.0.0.1"});

        QTest::mouseClick(Fmoni8_qa->row(2).name, Qt::LeftButton, Qt::ShiftModifier);
        QCOMPARE(takeSent(), QStringList{"3 55,私,,10.0.0.1"});
        // With Control, row 2 is the one clicked, yet the release goes to PC 2, the other member,
        // and not to PC 3, whose row it is.
        QTest::mouseClick(Fmoni8_qa->row(2).name, Qt::LeftButton, Qt::ControlModifier);
        QCOMPARE(takeSent(), QStringList{"2 54,私,,10.0.0.1"});
    }

    void aCallColoursTheWindowUntilItIsAnswered()
    {
        // Title and colour are read before the call, as the answer has to bring back exactly
        // these.
        const QString title = Fmoni8_qa->windowTitle();
        const QColor colour = Fmoni8_qa->palette().color(QPalette::Window);
        // A 52 and a 55 from the same member are both open at once, and the title has to show both
        // of them.
        hear(Service::Inquiry, 3, QStringLiteral("52,人2,,10.0.0.3"));
        hear(Service::Inquiry, 3, QStringLiteral("55,人2,,10.0.0.3"));
        QCOMPARE(Fmoni8_qa->windowTitle(), QStringLiteral("★全員！★【人2】"));
        QCOMPARE(Fmoni8_qa->palette().color(QPalette::Window), QColor(Qt::yellow));
        QCOMPARE(mark(2), QStringLiteral("●"));
        QVERIFY(takeSent().contains(QStringLiteral("3 53,私,＃,10.0.0.1")));

        QTest::mouseClick(Fmoni8_qa->row(2).attention, Qt::LeftButton);
        QCOMPARE(Fmoni8_qa->windowTitle(), title);
        QCOMPARE(Fmoni8_qa->palette().color(QPalette::Window), colour);
        // Only PC 3 called, but the new mark ○ is told to both members.
        QCOMPARE(takeSent(), (QStringList{"2 53,私,○,10.0.0.1", "3 53,私,○,10.0.0.1"}));
    }

    void oddCommandsChangeNothing()
    {
        for (const char *text : {"", "53", "53,,●", "52x,a,,10.0.0.2", ",,,,,,,,,,,,,", "53,人1,●,10.0.0.9"})
            hear(Service::Inquiry, 2, QString::fromUtf8(text));
        QVERIFY(takeSent().isEmpty());
        // Goes through all rows and not just the two with members, so that a mark set in a wrong
        // row is noticed too.
        for (int slot = 1; slot <= monitorRowCount; ++slot)
            QCOMPARE(mark(slot), QStringLiteral("○"));
    }

    void rowsGoOverTheBridgeAndNeverBack()
    {
        Fip_list->CheckBox14->setChecked(true);
        // With member 2 switched off, PC 2 is the single receiver left, which keeps the expected
        // list short.
        memberSlot(2).enabled->setChecked(false);
        Fmoni8_qa->showTyping(2, QStringLiteral("本日"));
        // The first digit tells text (0) from name (1) and the second is the row: 02 carries the
        // text of row 2, 12 its name.
        QCOMPARE(takeSent(), (QStringList{"2 02本日", "2 12人2"}));

        hear(Service::BridgedMonitorRows, 2, QStringLiteral("08遠くの行"));
        hear(Service::BridgedMonitorRows, 2, QStringLiteral("18遠くの人"));
        QCOMPARE(Fmoni8_qa->row(8).text->toPlainText(), QStringLiteral("遠くの行"));
        QCOMPARE(Fmoni8_qa->row(8).name->text(), QStringLiteral("遠くの人"));
        // These are too short, name row 9 or row 0, or begin with a 2, which is neither text nor
        // name. Row 8 must come through them unchanged.
        for (const char *text : {"", "0", "09x", "00x", "28x"})
            hear(Service::BridgedMonitorRows, 2, QString::fromUtf8(text));
        hear(Service::BridgedMonitorRows, 9, QStringLiteral("08誰か"));
        QCOMPARE(Fmoni8_qa->row(8).text->toPlainText(), QStringLiteral("遠くの行"));
        // Rows that came over the bridge are not passed on; two PCs bridging to each other would
        // otherwise send the same row back and forth.
        QVERIFY(takeSent().isEmpty());
    }
};

VARNEL_TEST(MonitorNetworkTest)
#include "MonitorNetworkTest.moc"
