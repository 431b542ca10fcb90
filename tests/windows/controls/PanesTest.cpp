/*
 * Checks that setPaneSize() and paneSize() agree in vertical splitters, whether the window is
 * still hidden or already shown, and whether splitters are nested or not.
 */
#include "controls/Panes.h"
#include "TestMain.h"

#include <QSplitter>

class PanesTest : public QObject
{
    Q_OBJECT

private slots:
    /// Settings arrive while most windows are hidden.
    void sizeIsKeptUntilTheWindowIsShown()
    {
        QSplitter window(Qt::Vertical);
        window.resize(100, 300);
        auto *input = new QWidget(&window);
        auto *below = new QSplitter(Qt::Vertical, &window);
        auto *history = new QWidget(below);
        auto *options = new QWidget(below);
        // Both sizes are set before any layout has taken place, the inner splitter first.
        setPaneSize(options, 40);
        setPaneSize(input, 36);
        QCOMPARE(paneSize(input), 36);

        window.show();
        QCOMPARE(paneSize(input), 36);
        QCOMPARE(paneSize(options), 40);
        setPaneSize(history, 100);
        // The window has 300 pixels; options gets what the 36 of input, the 100 of history and one
        // handle in each splitter leave.
        QCOMPARE(paneSize(options), 300 - 36 - 100 - 2 * window.handleWidth());
    }

    void thePaneThatFillsTheWindowMakesRoom()
    {
        QSplitter window(Qt::Vertical);
        window.resize(100, 300);
        auto *history = new QWidget(&window);
        auto *schedule = new QWidget(&window);
        auto *options = new QWidget(&window);
        // Only history stretches, so it gives up the room for the other two.
        window.setStretchFactor(0, 1);
        window.show();
        setPaneSize(schedule, 30);
        setPaneSize(options, 80);
        QCOMPARE(paneSize(schedule), 30);
        QCOMPARE(paneSize(options), 80);
        // 300 - 30 - 80 leaves 190, less the two handles.
        QCOMPARE(paneSize(history), 300 - 30 - 80 - 2 * window.handleWidth());
    }
};

VARNEL_TEST(PanesTest)
#include "PanesTest.moc"
