#include "WholeProgram.h"

#include "platform/ProgramFolder.h"
#include "platform/SideProcess.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"

#include <QProcess>

#include <csignal>
#include <sys/syscall.h>
#include <unistd.h>

class SlideFilmTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;

    bool makeFilm(const QStringList &how, const QString &name) const
    {
        return QProcess::execute("ffmpeg", QStringList{"-loglevel", "error"} + how +
                                               QStringList{folder.filePath(name)}) == 0;
    }
    static void show(const QString &film, const QString &action)
    {
        F_slide_mae_qb->display->show({"-,clWhite,,,,,," + film + "," + action + ",100,50,40,60", {}});
    }
    static QColor at(int x, int y)
    {
        QTest::qWait(0);
        return orvo2e->stage->screen.picture().pixelColor(x, y);
    }
    static bool isRed(const QColor &colour) { return colour.red() > 200 && colour.blue() < 60; }
    static QList<int> sideProcesses()
    {
        QList<int> found;
        for (const QString &process : QDir("/proc").entryList({"[1-9]*"})) {
            QFile status("/proc/" + process + "/status");
            if (status.open(QIODevice::ReadOnly) &&
                status.readAll().contains("PPid:\t" + QByteArray::number(getpid()) + '\n'))
                found.append(process.toInt());
        }
        return found;
    }
    /// As a decoder might that a film has led astray.
    static bool liesAboutItsPicture(int process)
    {
        [[maybe_unused]] const int refused = truncate(qPrintable(QString("/proc/%1/fd/4").arg(process)), 0);
        const long handle = syscall(SYS_pidfd_open, process, 0);
        const int socket = int(syscall(SYS_pidfd_getfd, handle, 3, 0));
        const SideMessage lie{int(FilmReport::Picture), 20000, 20000};
        const bool isTold = write(socket, &lie, sizeof lie) > 0;
        close(socket);
        close(int(handle));
        return isTold;
    }

private slots:
    void initTestCase()
    {
        setProgramFolder(folder.path());
        QFile(folder.filePath("text.avi")).open(QIODevice::WriteOnly);
        const QString colour = "color=red:size=64x48:rate=25:duration=";
        for (const auto &[name, seconds, pixels] :
             {std::tuple("赤.avi", "30", "yuv420p"), std::tuple("short.avi", "0.2", "yuv420p10le")})
            if (!makeFilm({"-f", "lavfi", "-i", colour + seconds, "-c:v", "ffv1", "-pix_fmt", pixels}, name))
                QSKIP("ffmpeg makes the films");
    }

    void filmsPlayAtTheirPlace()
    {
        const WholeProgram program;
        show("赤.avi", "play");
        QTRY_VERIFY(isRed(at(130, 70)));
        QCOMPARE(at(98, 70), Qt::white);
        QCOMPARE(at(130, 92), Qt::white);
        F_slide_mae_qb->display->show({"-,clWhite,,,,,,,,0,0,0,0", {}}); // the next page
        QTest::qWait(3500); // longer than its process may be silent
        QVERIFY(isRed(at(130, 70)));
        F_slide_mae_qb->display->show({"-", QStringList(frameCount, "3,0,0,10")});
        QCOMPARE(at(130, 70), Qt::white); // a table of results can be read
        show("", "play");
        QVERIFY(isRed(at(130, 70)));
        WholeProgram::hear(Service::Display, "字幕");
        show("", "");
        QCOMPARE(at(130, 70), Qt::white); // after captions it doesn't come back by itself
        F_slide_mae_qb->FilmPlay->click();
        show("", ""); // a subtitle
        WholeProgram::hear(Service::Display, "（笑い）");
        show("", "");
        QVERIFY(isRed(at(130, 70)));
        show("", "stop");
        QCOMPARE(at(130, 70), Qt::white);
        QTest::qWait(100);
        QCOMPARE(at(130, 70), Qt::white);

        show("short.avi", "play");
        QTRY_VERIFY(isRed(at(130, 70)));
        QTRY_VERIFY((show("", ""), at(130, 70) == Qt::white)); // the first page after its end

        F_slide_mae_qb->CheckBox6->setChecked(true); // "動画の再生指示の時、枠のみ表示"
        show("", "play");
        QCOMPARE(at(100, 50), Qt::red);
        QCOMPARE(at(102, 52), Qt::white);
        show("", ""); // where nobody tries a film, nothing is to be seen of it
        QCOMPARE(at(100, 50), Qt::white);
    }

    void aFilmStandsAsThePhoneWasHeld_data()
    {
        QTest::addColumn<QString>("pixels");
        QTest::newRow("usual pictures") << "yuv420p";
        QTest::newRow("pictures that Qt mixes") << "bgra"; // some versions of it turn them too
    }
    void aFilmStandsAsThePhoneWasHeld()
    {
        QFETCH(QString, pixels);
        const QString name = pixels + ".mov";
        const QString picture = "color=red:size=64x48:duration=30,pad=128:48:0:0:white";
        QVERIFY(makeFilm({"-f", "lavfi", "-i", "sine=duration=30", "-f", "lavfi", "-i", picture, "-map", "0",
                          "-map", "1", "-c:v", "ffv1", "-pix_fmt", pixels},
                         name)); // its sound comes first
        QFile film(folder.filePath(name));
        QVERIFY(film.open(QIODevice::ReadWrite));
        film.seek(film.readAll().lastIndexOf("tkhd") + 44);
        film.write(QByteArray::fromHex("00000000 00010000 00000000 ffff0000 00000000")); // a quarter turn
        film.close();
        const WholeProgram program;
        show(name, "play");
        QTRY_VERIFY(isRed(at(105, 55)) && isRed(at(155, 55)));
        QVERIFY(!isRed(at(105, 85)) && !isRed(at(155, 85)));
    }

    void aFilmThatFailsGoesAlone_data()
    {
        QTest::addColumn<int>("signal");
        QTest::newRow("killed") << SIGKILL;
        QTest::newRow("stopped") << SIGSTOP;
        QTest::newRow("lying") << 0;
    }
    void aFilmThatFailsGoesAlone()
    {
        QFETCH(int, signal);
        {
            const WholeProgram program;
            QTRY_VERIFY(sideProcesses().isEmpty());
            show("赤.avi", "play");
            QTRY_VERIFY(isRed(at(130, 70)));
            for (const int process : sideProcesses()) {
                if (signal != 0)
                    kill(process, signal);
                else if (!liesAboutItsPicture(process))
                    QSKIP("this system doesn't let a test speak for another process");
            }
            QTRY_COMPARE_WITH_TIMEOUT(at(130, 70), Qt::white, 20000);
            QCOMPARE(program.messages().count("動画"), 1);
            show("赤.avi", "play");
            QTRY_VERIFY(isRed(at(130, 70)));
        }
        QTRY_VERIFY(sideProcesses().isEmpty());
    }

    void aPageStandsWithoutAFilmThatCannotBeShown()
    {
        const WholeProgram program;
        orvo2e->stage->setColours(Qt::white, Qt::darkBlue);
        show("ない.avi", "play");
        QCOMPARE(at(130, 70), Qt::white);
        QVERIFY(!program.messages().contains("動画"));
        show("text.avi", "play");
        QTRY_VERIFY(program.messages().contains("動画ではないファイル"));
        QCOMPARE(at(130, 70), Qt::white);
    }
};

VARNEL_TEST(SlideFilmTest)
#include "SlideFilmTest.moc"
