/*
 * Draws frames onto a small canvas and measures where pixels of an exact colour lie. The options
 * give fonts, colours and the distance between rows, and the frame gives the rows and how far they
 * have glided. A renderer may keep painted rows from one frame to the next, so some tests reuse
 * one and compare its picture with a fresh drawing. The same frames are also laid out in columns,
 * fed with extreme numbers and broken text, and the last test checks the order of lines when a
 * full page is written over from the top.
 */
#include "TestMain.h"

#include "display/DisplayRenderer.h"
#include "display/WrapAround.h"
#include "platform/Fonts.h"

#include <limits>

namespace {

DisplayOptions someOptions()
{
    DisplayOptions options;
    options.row.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 36);
    return options;
}

QImage drawn(const DisplayOptions &options, const DisplayFrame &frame, DisplayRenderer &&renderer = {})
{
    // The pixels of a new image are undefined, so whatever the tests find on it must have been
    // painted by draw.
    QImage canvas(400, 300, QImage::Format_RGB32);
    renderer.draw(options, frame, canvas);
    return canvas;
}

/// The smallest rectangle around all pixels of exactly this colour.
QRect inkOf(const QImage &canvas, const QColor &colour, const QRect &area = QRect(0, 0, 400, 300))
{
    // Uniting with a null rectangle gives the other one, so the result stays null if the colour
    // does not occur. Smoothed edges have other colours and do not count.
    QRect ink;
    for (int y = area.top(); y <= area.bottom(); ++y) {
        for (int x = area.left(); x <= area.right(); ++x) {
            if (canvas.pixel(x, y) == colour.rgb())
                ink |= QRect(x, y, 1, 1);
        }
    }
    return ink;
}

} // namespace

class DisplayRendererTest : public QObject
{
    Q_OBJECT

private slots:
    void rowsStandInTheirPlacesAndGlide()
    {
        DisplayFrame frame;
        frame.rows = {"", "国", "", "国国"};
        const QImage rest = drawn(someOptions(), frame);
        // Rows are 60 pixels apart and begin 10 from the left, so row 1 starts at 60 and row 3 at
        // 180, each character in a square of 48.
        QVERIFY(QRect(10, 60, 48, 48).contains(inkOf(rest, Qt::black, QRect(0, 0, 400, 120))));
        const QRect lower = inkOf(rest, Qt::black, QRect(0, 120, 400, 180));
        QVERIFY(QRect(10, 180, 96, 48).contains(lower) && lower.width() > 80);

        // Kept rows move exactly as far as they are told, and leave nothing behind.
        DisplayRenderer renderer;
        QImage canvas(400, 300, QImage::Format_RGB32);
        // One renderer draws all the steps. The canvas ends with the frame of offset 25, which
        // must equal the resting picture moved up by 25.
        for (frame.offset = 0; frame.offset <= 25; ++frame.offset)
            renderer.draw(someOptions(), frame, canvas);
        QCOMPARE(canvas.copy(0, 0, 400, 275), rest.copy(0, 25, 400, 275));
    }

    void aNewRowRisesOutOfTheEdgeOfItsPlace()
    {
        DisplayFrame frame;
        frame.rows = {"", "", "国"};
        frame.lastComesIn = true;
        frame.offset = 60;
        // At offset 60, a full row distance, the new row has arrived, and this is the ink to
        // compare with.
        const QRect place = inkOf(drawn(someOptions(), frame), Qt::black);
        for (frame.offset = 0; frame.offset < 60; ++frame.offset) {
            const QRect ink = inkOf(drawn(someOptions(), frame), Qt::black);
            // At offset 10 the row stands 50 pixels below its place and only its upper 10 pixels
            // may show, whatever the height of the character.
            const int expected = std::min(frame.offset, place.height());
            QVERIFY(ink.height() == expected || ink.height() == expected - 1); // the first line is grey
            QVERIFY(ink.isEmpty() || ink.top() == place.top() + 60 - frame.offset);
        }

        // Neither does anything else of it stand there at once, also where the rows are close.
        DisplayOptions close = someOptions();
        // Rows 48 pixels apart touch each other, and the outline and the tail of the g reach
        // beyond their row.
        close.linePitch = 48;
        close.row.outline = true;
        frame.rows = {"", "", "国g"};
        int height = 0;
        for (frame.offset = 0; frame.offset < close.linePitch; ++frame.offset) {
            // The ink may grow by two pixels a step at most and may not shrink. A part that
            // appeared too early would show as a jump.
            const int before = std::exchange(height, inkOf(drawn(close, frame), Qt::black).height());
            QVERIFY(height >= before && height <= before + 2);
        }
        // Without this the loop would also pass if nothing were drawn at all.
        QVERIFY(height > 40);

        // However far the rows are apart, the display is never without text.
        DisplayOptions wide = someOptions();
        wide.linePitch = 200;
        frame.rows = {"国", "国"};
        for (frame.offset = 0; frame.offset < 200; frame.offset += 10)
            QVERIFY(!inkOf(drawn(wide, frame), Qt::black).isEmpty());
    }

    void colourComesFromTheRowsBefore()
    {
        DisplayOptions options = someOptions();
        options.row.codes = true;
        DisplayFrame frame;
        frame.rows = {"国", "`2国", "国"};
        DisplayRenderer renderer;
        QImage canvas(400, 300, QImage::Format_RGB32);
        renderer.draw(options, frame, canvas);
        QVERIFY(inkOf(canvas, Qt::black).bottom() < 60);
        // The code in row 1 also colours row 2, which has none of its own, so the blue ink reaches
        // below 120.
        QVERIFY(inkOf(canvas, Qt::blue).top() > 60 && inkOf(canvas, Qt::blue).bottom() > 120);
        // The start state stands for the rows above the frame. Row 0 takes its red from it, until
        // the `2 in row 1 takes over.
        frame.start.colour = '1';
        renderer.draw(options, frame, canvas);
        QVERIFY(inkOf(canvas, Qt::black).isEmpty());
        QVERIFY(inkOf(canvas, Qt::red).bottom() < 60);

        // A row that was painted ahead looks as the options say when it comes.
        renderer.paintAhead("語");
        options.row.outline = true;
        frame.rows.append("語");
        QCOMPARE(drawn(options, frame, std::move(renderer)), drawn(options, frame));
    }

    void outlineSurroundsTheText()
    {
        DisplayOptions options = someOptions();
        options.row.outline = true;
        options.row.outlineWidth = 3;
        options.row.outlineColour = Qt::red;
        DisplayFrame frame;
        frame.rows = {"", "■"};
        const QImage canvas = drawn(options, frame);
        const QRect text = inkOf(canvas, Qt::black);
        // The outline reaches three pixels beyond the text on each side, so the red rectangle is
        // the black one grown by that width.
        QCOMPARE(inkOf(canvas, Qt::red), text.adjusted(-3, -3, 3, 3));
    }

    void backgroundPictureStandsStill()
    {
        DisplayOptions options = someOptions();
        options.backgroundPicture = QImage(2, 1, QImage::Format_RGB32);
        options.backgroundPicture.fill(Qt::yellow);
        DisplayFrame frame;
        frame.rows = {"国"};
        // Stretched, two pixels cover the canvas to its last corner. Otherwise they stay at their
        // own size in the upper left.
        QCOMPARE(drawn(options, frame).pixel(399, 299), QColor(Qt::yellow).rgb());
        QVERIFY(!inkOf(drawn(options, frame), Qt::black).isEmpty());
        options.stretchBackground = false;
        QCOMPARE(inkOf(drawn(options, frame), Qt::yellow), QRect(0, 0, 2, 1));
    }

    void karaokeTintsWhatHasBeenSung()
    {
        DisplayFrame frame;
        frame.rows = {"", "", "", ""};
        frame.offset = 10;
        // A red bar over the blue background shows as magenta, which is what the measurements look
        // for.
        frame.karaoke = {.row = 1, .bar = true, .barColour = Qt::red, .barPercent = 50};
        DisplayOptions options = someOptions();
        options.backgroundColour = Qt::blue;
        const QImage rows = drawn(options, frame);
        // Row 1 begins at 60 - 10 = 50 and ends at 110. Half of it is sung, so the tint reaches
        // down to 110 on the left half, but only to 50 on the right.
        QCOMPARE(inkOf(rows, Qt::magenta, QRect(200, 0, 200, 300)), QRect(200, 0, 200, 50));
        QCOMPARE(inkOf(rows, Qt::magenta, QRect(0, 0, 200, 300)), QRect(0, 0, 200, 110));
        options.row.vertical = true;
        const QImage columns = drawn(options, frame);
        // In columns the sung part lies to the right. Column 1 spans 70 to 130, and its upper half
        // of 150 pixels is tinted, so the lower half of the canvas starts at 130 and the upper at
        // 70.
        QCOMPARE(inkOf(columns, Qt::magenta, QRect(0, 150, 400, 150)), QRect(130, 150, 270, 150));
        QCOMPARE(inkOf(columns, Qt::magenta, QRect(0, 0, 400, 150)), QRect(70, 0, 330, 150));
    }

    void columnsRunFromRightToLeft()
    {
        DisplayOptions options = someOptions();
        options.row.vertical = true;
        DisplayFrame frame;
        frame.rows = {"国、", "ー", "（", ""};
        frame.rules = {3};
        frame.offset = 7;
        const QImage canvas = drawn(options, frame);
        const auto square = [&](int column, int row) {
            // The last of the four columns has its right edge at the offset, here 7, and each
            // earlier one stands 60 further right.
            return inkOf(canvas, Qt::black, QRect((3 - column) * 60 + 7 - 48, 10 + row * 48, 48, 48));
        };
        QVERIFY(square(0, 0).width() > 30);
        // The comma has its place in the upper right corner.
        const QPoint corner(187, 58);
        QVERIFY(QRect(corner - QPoint(24, 0), QSize(24, 24)).contains(square(0, 1)));
        // The long dash must stand upright and the bracket must lie on its side, so their
        // proportions are the reverse of those in a row.
        QVERIFY(square(1, 0).height() > 4 * square(1, 0).width());
        QVERIFY(square(2, 0).width() > 2 * square(2, 0).height());
        // The rule belongs to the last column and ends 10 pixels above the lower edge, which
        // leaves 90 of the 100 pixels searched.
        QCOMPARE(inkOf(canvas, Qt::black, QRect(0, 200, 20, 100)).height(), 90);
    }

    void anyNumberAndAnyTextDrawSomething_data()
    {
        QTest::addColumn<int>("number");
        for (const int number : {std::numeric_limits<int>::min(), -999, -48, -1, 0, 1, 999, 2'000'000'000})
            QTest::addRow("%d", number) << number;
    }

    void anyNumberAndAnyTextDrawSomething()
    {
        QFETCH(int, number);
        DisplayOptions options = someOptions();
        options.row.codes = options.row.ruby = options.row.outline = true;
        options.row.pictures[0] = drawn(options, {});
        options.row.outlineColour = Qt::white;
        options.row.outlineWidth = options.row.pictureWidth = number;
        options.row.rubyPoints = options.row.rubyShift = options.row.rubyRaise = number;
        DisplayFrame frame;
        // The rows hold a reading, a very long line, half a surrogate pair, control characters and
        // codes that break off.
        frame.rows = {"`rきょう`s今日は`a", QString(512, u'漢'),
                      QString::fromUtf16(u"\xD800`\x0001\x202E\xFFFF`r"), "`"};
        for (const bool vertical : {false, true}) {
            options.row.vertical = vertical;
            QVERIFY(!inkOf(drawn(options, frame), Qt::black).isEmpty());
            DisplayOptions dense = options;
            dense.linePitch = number;
            // With such a distance between rows there may be nothing to see, so it is enough that
            // the drawing returns.
            drawn(dense, frame);
        }
        frame.karaoke = {number, true, Qt::blue, number, true, Qt::blue, number};
        frame.offset = number;
        frame.rules = {number};
        drawn(options, frame);
    }

    void wrapAroundWritesOverTheOldestLines()
    {
        // The rule stands above the row after the newest line; below it is the former pass.
        QCOMPARE(wrapAroundPage(5, 6), (WrapAroundPage{{-1, 0, 1, 2, 3, 4, 5}, 6}));
        QCOMPARE(wrapAroundPage(6, 6), (WrapAroundPage{{5, 6, 1, 2, 3, 4}, 1}));
        QCOMPARE(wrapAroundPage(0, 0), (WrapAroundPage{{-1, 0}, 1}));
        for (int lines = 20; lines < 26; ++lines) {
            // After so many more lines the page opens a new pass and shows no old line. For 20
            // lines a pass opened by 24 would still show 19, while one opened by 30 shows 25 to
            // 30.
            const int cleared = lines + linesToClearPage(lines, 6);
            const QList<int> page = wrapAroundPage(cleared, 6).lines;
            QCOMPARE(page.first(), cleared - 1);
            QVERIFY(*std::min_element(page.begin(), page.end()) >= lines);
        }
    }
};

VARNEL_TEST(DisplayRendererTest)
#include "DisplayRendererTest.moc"
