/*
 * Exercises the platform layer against the real system: timers, fonts, a mark that copies of the
 * program share, a raised signal, files on disk and UDP over the loopback address. Ticks and
 * datagrams arrive through the event loop, so the slots wait with calls that keep it running. The
 * slots also share the program folder that main has set: files made by one are still there for the
 * next, and the slot that adds a second folder takes it away again at its end.
 */
#include "TestMain.h"

#include "platform/EndRequest.h"
#include "platform/Fonts.h"
#include "platform/InstanceGuard.h"
#include "platform/ProgramFolder.h"
#include "platform/Timer.h"
#include "platform/UdpService.h"

#include <QFontMetrics>

#include <csignal>

class PlatformTest : public QObject
{
    Q_OBJECT

private slots:
    void timerStandsStillAtZero()
    {
        Timer timer;
        QSignalSpy ticks(&timer, &Timer::timeout);
        timer.setInterval(0);
        // A plain QTimer at interval 0 fires on every turn of the event loop, so even this short
        // wait would catch it.
        QTest::qWait(20);
        QCOMPARE(ticks.size(), 0);
        timer.setInterval(5);
        QTRY_VERIFY(ticks.size() >= 2);
        timer.setInterval(0);
        QCOMPARE(timer.interval(), 0);
    }

    void settingTheSameIntervalDoesNotPutTheTickOff()
    {
        Timer timer(nullptr, 60);
        QSignalSpy ticks(&timer, &Timer::timeout);
        // Each pass waits 10 ms and sets the same 60 ms again. If that restarted the countdown, it
        // would never run out; left running, it ticks after about six of the 30 passes.
        for (int i = 0; i < 30 && ticks.isEmpty(); ++i) {
            QTest::qWait(10);
            timer.setInterval(60);
        }
        QVERIFY(!ticks.isEmpty());
    }

    void captionsAreDrawnInAProportionalFont()
    {
        const QFontMetrics metrics(fontOf("ＭＳ Ｐゴシック", 36));
        QVERIFY(metrics.horizontalAdvance("iiii") < metrics.horizontalAdvance("mmmm"));
        // At 96 dots per inch 36 points are 36 * 96 / 72 = 48 pixels, the width of one full-width
        // character.
        QCOMPARE(metrics.horizontalAdvance("国"), 48);
        const QFontMetrics fixed(fontOf("ＭＳ ゴシック", 36));
        QCOMPARE(fixed.horizontalAdvance("iiii"), fixed.horizontalAdvance("mmmm"));
    }

    void secondCopyIsNoticedUntilTheFirstHasEnded()
    {
        // The process id keeps test runs that go on at the same time from seeing each other's
        // guards.
        const QString name = QStringLiteral("VarnelTest%1").arg(QCoreApplication::applicationPid());
        auto first = std::make_unique<InstanceGuard>(name);
        QVERIFY(!first->otherCopyRuns());
        auto second = std::make_unique<InstanceGuard>(name);
        QVERIFY(second->otherCopyRuns());
        first.reset();
        QVERIFY(InstanceGuard(name).otherCopyRuns()); // the second still runs
        second.reset();
        // This also needs the temporary guard of the check above to have let go of the name when
        // it was destroyed.
        QVERIFY(!InstanceGuard(name).otherCopyRuns());
    }

#ifdef Q_OS_UNIX
    void theSystemAsksTheProgramToEnd()
    {
        // Has to exist before the signal is raised: with its default action SIGTERM would end the
        // test program itself.
        const EndRequest request;
        QSignalSpy came(&request, &EndRequest::came);
        std::raise(SIGTERM);
        QVERIFY(came.wait());
    }
#endif

    void fileNamesStayInTheProgramFolder()
    {
        // By its name the link lies inside the folder, yet it leads to the root, so a check of the
        // text alone would let "way out/etc/passwd" through.
        QVERIFY(QFile::link(QStringLiteral("/"), ProgramFolder() + QStringLiteral("way out")));
        QVERIFY(placeInProgramFolder("設定.dp9").endsWith("/設定.dp9"));
        QVERIFY(QDir(ProgramFolder()).mkdir("画像"));
        QVERIFY(placeInProgramFolder("画像\\a.jpg").endsWith("/画像/a.jpg"));
        // Both functions answer a refused name with an empty string. "画像/../../a" enters an
        // existing folder but climbs two levels, which ends above the program folder.
        for (const char *name :
             {"", "../a", "画像/../../a", "..\\a", "way out/etc/passwd", "no such folder/a"})
            QVERIFY2(placeInProgramFolder(name).isEmpty() && fileInProgramFolder(name).isEmpty(), name);

        const auto make = [](const QString &name) {
            return QFile(ProgramFolder() + name).open(QIODevice::WriteOnly);
        };
        QVERIFY(QDir(ProgramFolder()).mkdir("Logos") && make("Logos/Stadt.JPG"));
        // Only the other spelling exists so far, so the search ignores case; once the exact name
        // exists too, it wins.
        QVERIFY(fileInProgramFolder("logos\\stadt.jpg").endsWith("/Logos/Stadt.JPG"));
        QVERIFY(make("Logos/stadt.jpg"));
        QVERIFY(fileInProgramFolder("Logos\\stadt.jpg").endsWith("/Logos/stadt.jpg"));
        // The file is made with か plus a combining mark and with the wave dash, but asked for with
        // the single character が and the full-width tilde. Both differences must be bridged.
        QVERIFY(make("か\u3099く1〜2.mp4") && QFile::exists(fileInProgramFolder("がく1～2.mp4")));
    }

    void whatIsNotInTheProgramFolderMayLieBesideTheProgram()
    {
        const QString folder = ProgramFolder();
        const QTemporaryDir installed;
        setProgramFolder(folder, {installed.path() + u'/'});
        const auto make = [](const QString &path) { return QFile(path).open(QIODevice::WriteOnly); };
        QVERIFY(make(installed.filePath("Film.AVI")) && make(installed.filePath("both.ini")));
        QVERIFY(make(folder + "both.ini"));
        // A file in both places is taken from the program folder, and a name found in neither
        // yields the path there.
        QCOMPARE(programFile("both.ini"), folder + "both.ini");
        QCOMPARE(programFile("Film.AVI"), installed.filePath("Film.AVI"));
        QCOMPARE(programFile("none"), folder + "none");
        QCOMPARE(fileInProgramFolder("film.avi"), installed.filePath("Film.AVI"));
        QCOMPARE(placeInProgramFolder("Film.AVI"), folder + "Film.AVI"); // there it can be written
        // This path climbs out of the program folder, but it is accepted because it ends in the
        // added folder.
        const QString fromPage = QDir(folder).relativeFilePath(installed.filePath("Film.AVI"));
        QCOMPARE(fileInProgramFolder(fromPage), installed.filePath("Film.AVI"));
        setProgramFolder(folder);
        QVERIFY(fileInProgramFolder("film.avi").isEmpty());
    }

    void whatWaitsAtSeveralPortsKeepsItsOrder()
    {
        UdpService captions(0), commands(0);
        QByteArray order;
        for (UdpService *service : {&captions, &commands}) {
            // Port 0 lets the system choose a free one, which port() then tells.
            QVERIFY(service->open(QHostAddress::LocalHost, 0));
            connect(service, &UdpService::received, this, [&order](const QByteArray &datagram) {
                order += datagram;
                QThread::msleep(2); // longer than one turn
            });
        }
        UdpService::keepInOrder({&captions, &commands});
        QTest::qWait(200); // the system begins to note times
        for (const QByteArray sent : {"aBcdEFg", "HiJ"}) {
            // Capitals sort before 'a', so B, E and F go to the commands port and a, c, d and g to
            // the captions port. While a handler sleeps, letters queue at both, and only their
            // order of arrival can restore "aBcdEFg".
            for (const char letter : sent)
                captions.send(QHostAddress::LocalHost, (letter < 'a' ? commands : captions).port(),
                              {1, letter});
            QTRY_COMPARE(order, sent);
            order.clear();
        }
    }

    void datagramsComeFromTheServicesOwnPort()
    {
        UdpService one(0), other(0);
        QVERIFY(one.open(QHostAddress::LocalHost, 0));
        QVERIFY(other.open(0));
        QSignalSpy received(&other, &UdpService::received);
        QVERIFY(one.send(QHostAddress::LocalHost, other.port(), "あ"));
        QVERIFY(received.wait());
        QCOMPARE(received[0][0].toByteArray(), QByteArray("あ"));
        QCOMPARE(received[0][1].value<QHostAddress>(), QHostAddress(QHostAddress::LocalHost));
        QCOMPARE(received[0][2].value<QHostAddress>(), QHostAddress(QHostAddress::LocalHost));

        // An empty datagram must be reported as well, and 60000 bytes come near the 65507 that one
        // IPv4 datagram can carry.
        for (const qsizetype length : {0, 1, 9000, 60000}) {
            QVERIFY(one.send(QHostAddress::LocalHost, other.port(), QByteArray(length, 'a')));
            QVERIFY(received.wait());
            QCOMPARE(received.last()[0].toByteArray().size(), length);
        }
        {
            // While this object lives, a send succeeds but ends up in its list; the block ends its
            // life before real sockets are needed again.
            const SentDatagrams sent;
            QVERIFY(one.send(QHostAddress::LocalHost, 6711, "kept"));
            QCOMPARE(sent.datagrams.at(0).bytes, QByteArray("kept"));
        }

        const quint16 taken = one.port();
        // The failed attempt also leaves the service closed, although it was open on another port
        // before.
        QVERIFY(!other.open(QHostAddress::LocalHost, taken));
        QVERIFY(!other.isOpen());
        one.close();
        QVERIFY(other.open(QHostAddress::LocalHost, taken));
    }
};

VARNEL_TEST(PlatformTest)
#include "PlatformTest.moc"
