/*
 * Shows a plain green Slide on the stage's screen, then changes the captions, an option, the
 * colours, the window size and the frame in turn, and checks that the picture stays filled with
 * green until the captions are shown again.
 */
#include "WholeProgram.h"

namespace {

class Slide : public Exhibit
{
public:
    void draw(QImage &picture) override { picture.fill(Qt::darkGreen); }
};

bool isFilled(const QImage &picture)
{
    QImage green = picture;
    green.fill(Qt::darkGreen);
    return picture == green;
}

} // namespace

class ScreenTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyTheExhibitIsShown()
    {
        Slide slide;
        WholeProgram program;
        Stage &stage = *orvo2e->stage;
        stage.screen.show(slide);
        const std::array<std::function<void()>, 5> changes{
            [] { WholeProgram::hear(Service::Display, "字幕"); },
            [] { orvo2e->CheckBox_qb_9->toggle(); }, // "縁取りする"
            [&] { stage.setColours(Qt::red, Qt::yellow); },
            [] { orvo2e->resize(orvo2e->size() + QSize(40, 30)); },
            [&] { stage.screen.setFrameless(true); },
        };
        for (const auto &change : changes) {
            change();
            // A caption still scrolling could spoil the picture later, so each change is judged
            // after the movement has ended and the pending repaints have been handled.
            QVERIFY(QTest::qWaitFor([&] { return !stage.captions.isMoving(); }));
            QTest::qWait(1);
            QCOMPARE(stage.screen.picture().size(), stage.screen.size());
            QVERIFY(isFilled(stage.screen.picture()));
        }
        stage.screen.show(stage.captions);
        QTest::qWait(1);
        QVERIFY(!isFilled(stage.screen.picture()));
    }
};

VARNEL_TEST(ScreenTest)
#include "ScreenTest.moc"
