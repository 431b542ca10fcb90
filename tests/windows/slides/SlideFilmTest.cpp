#include "WholeProgram.h"

#include "platform/ProgramFolder.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"

#include <QProcess>

class SlideFilmTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;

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

private slots:
    void initTestCase()
    {
        setProgramFolder(folder.path());
        QFile(folder.filePath("text.avi")).open(QIODevice::WriteOnly);
    }

    void filmsPlayAtTheirPlace()
    {
        const QString colour = "color=red:size=64x48:rate=25:duration=";
        for (const auto &[name, seconds] : {std::pair("red.avi", "30"), std::pair("short.avi", "0.2")})
            if (QProcess::execute("ffmpeg", {"-loglevel", "error", "-f", "lavfi", "-i", colour + seconds,
                                             "-c:v", "mpeg4", folder.filePath(name)}) != 0)
                QSKIP("ffmpeg makes the films");
        const WholeProgram program;
        show("red.avi", "play");
        QTRY_VERIFY(isRed(at(130, 70)));
        QCOMPARE(at(98, 70), Qt::white);
        QCOMPARE(at(130, 92), Qt::white);
        show("", ""); // the next page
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
        F_slide_mae_qb->Button2->click(); // "消去"
        QCOMPARE(at(100, 50), Qt::white);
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
