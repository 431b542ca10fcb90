/*
 * Pages are painted on a sheet of known colour, and the pixels are then searched for what differs
 * from it. The painter carries position, size and colour from line to line and also from page to
 * page, so the order of the drawings matters. One painter serves most of the slots, and a slot
 * that needs a known beginning states position and size in its first line. Pictures come from a
 * function given to the painter, which here knows a single name and gives an empty image for
 * others.
 */
#include "TestMain.h"

#include "slides/SlidePainter.h"

/// What is drawn is found again as the rectangle of its colour.
class SlidePainterTest : public QObject
{
    Q_OBJECT

    static constexpr QRgb white = qRgb(255, 255, 255);

    QImage sheet{900, 500, QImage::Format_RGB32};
    SlidePainter painter{[](const QString &name) {
        QImage picture(10, 10, QImage::Format_RGB32);
        picture.fill(Qt::red);
        return name == "絵.jpg" ? picture : QImage();
    }};

    QRect drawn(const QStringList &lines)
    {
        // Only the sheet starts afresh; the painter still remembers where the last drawing ended.
        sheet.fill(white);
        const std::optional<QString> unreadable = painter.draw({"-", lines}, sheet);
        // An unreadable line gives an empty rectangle, which no comparison here expects.
        return unreadable ? QRect() : inked();
    }

    QRect inked() const
    {
        QRect inked;
        for (int y = 0; y < sheet.height(); ++y) {
            for (int x = 0; x < sheet.width(); ++x) {
                if (sheet.pixel(x, y) != white)
                    inked |= QRect(x, y, 1, 1);
            }
        }
        return inked;
    }

private slots:
    void eachLineGoesOnFromTheOneBefore()
    {
        const QRect first = drawn({"口,100,200,36,clBlack,,,,,,"});
        // The bounds are loose because a glyph fills its square differently from font to font.
        QVERIFY(first.left() >= 100 && first.left() < 115 && first.top() >= 195 && first.bottom() < 250);

        // A reading stands above its line, and the next line below that line, not below the reading.
        const QRect reading = drawn({"口,100,200,36,,,,,,,", ",o0,o-20,18,,c,c,,,,", "口,,r1,,,,,,,,"});
        QVERIFY2(reading.top() == first.top() && reading.bottom() > first.bottom() + 40, "a line further");
        // The next page goes on where this one ended, in the same size.
        const QRect next = drawn({"口,,,,,,,,,,"});
        // The size is that of 36 again and not the reading's 18, so a reading's size does not go
        // on.
        QCOMPARE(next.size(), first.size());
        QCOMPARE(next.bottom(), reading.bottom());

        // The first picture covers 10 to 40 across and 20 to 60 down. "c" goes on at its right
        // edge and "r1" one height lower, so together they are 60 wide and 80 high. The missing
        // picture must leave no trace at 0,0.
        const QRect pictures =
            drawn({"絵.jpg,10,20,,,,,,30,40,", "絵.jpg,c,r1,,,,,,30,40,", "ない.jpg,0,0,,,,,,9,9,"});
        QCOMPARE(pictures, QRect(10, 20, 60, 80));

        // Text goes on with its outline behind a picture.
        const QStringList outlined{"口,100,200,36,clBlack,255,3,,,,", "口,300,,,,c,c,,,,"};
        const QRect once = drawn(outlined);
        // The small picture lies within the first character and so can't widen the rectangle. The
        // next text names its height again but takes the outline from before the picture.
        QCOMPARE(drawn({outlined[0], "絵.jpg,110,210,,,,,,5,5,", "口,300,200,,,c,c,,,,"}), once);
    }

    void columnsStandUpright()
    {
        const QRect column = drawn({"口口口,600,20,36,clBlack,,,j,,,@ＭＳ Ｐゴシック"});
        // In a column the first position is its right edge.
        QVERIFY(column.right() <= 600 && column.left() > 550);
        QVERIFY(column.height() > 2 * column.width());
        // With or without "@" before the font's name the column is the same.
        QCOMPARE(drawn({"口口口,600,20,,,,,j,,,ＭＳ Ｐゴシック"}), column);

        // What goes on below begins where the column ends, also behind narrow characters.
        const QRect whole = drawn({"ょっと口,600,20,,,,,j,,,"});
        QCOMPARE(drawn({"ょっと,600,20,,,,,j,,,", "口,,c,,,,,j,,,"}), whole);
    }

    /// Whatever colour goes on from another page, or was written for another ground.
    void lettersDifferFromWhatTheyStandOn()
    {
        const QRgb black = qRgb(0, 0, 0), blue = qRgb(0, 0, 255);
        // The cases share one painter, so their order counts: "■" alone stands where the first
        // case put it and brings the colour of the case before. Black from the second case must
        // turn white on the black ground of the third. Blue on black is left as it is, but yellow
        // on white becomes black. White on white stays only if its outline differs from the
        // ground.
        const struct
        {
            QRgb ground;
            const char *line;
            QRgb colour;
        } cases[] = {{black, "■,100,100", white},
                     {white, "■,,,,clBlack", black},
                     {black, "■", white},
                     {white, "■", black},
                     {black, "■,,,,clBlue", blue},
                     {white, "■,,,,clYellow", black},
                     {qRgb(0, 0, 140), "■,,,,-2147483640", white}, // a table that lacks its picture
                     {white, "■,,,,clWhite,0,2", white},
                     {white, "■,,,,clWhite,16777215,2", black}};
        // A painter of its own, so that no position or colour comes in from the other slots.
        SlidePainter painter(nullptr);
        for (const auto &each : cases) {
            sheet.fill(each.ground);
            // Only the first case names a position, 100,100; the pixel looked at lies inside that
            // square.
            painter.draw({"-", {each.line}}, sheet);
            QVERIFY2(sheet.pixel(120, 125) == each.colour, each.line);
        }
    }

    /// The answer of a quiz waits there for the next page.
    void whatIsMeantToBeUnseenIsNotSeen()
    {
        const QStringList unseen{"口,100,100,36,clWhite", "口,,r1"};
        const auto isSeen = [&](const QString &spec, const QStringList &lines) {
            sheet.fill(white);
            painter.draw({spec, lines}, sheet);
            return !inked().isEmpty();
        };
        // Letters stay unseen when the page names its ground as a colour and writes the same
        // colour itself. Without a named ground, with a colour that only goes on from an earlier
        // page, or with a picture missing, they are painted so that they can be read.
        QVERIFY(!isSeen("-,clWhite", unseen));
        QVERIFY(isSeen("-,", unseen));
        // Relies on the white that the drawings before have left in the painter.
        QVERIFY(isSeen("-,clWhite", {"口,,"}));
        QVERIFY(isSeen("-,clWhite,missing.jpg", unseen));
        QVERIFY(isSeen("-,clWhite", QStringList("missing.jpg,0,0,,,,,,9,9") + unseen));
    }

    void textsWaitForLargePhotos()
    {
        SlidePainter slow([](const QString &) {
            QTest::qSleep(1100);
            return QImage(1, 1, QImage::Format_RGB32);
        });
        // The picture takes 1.1 seconds to arrive; the page must still be painted without a line
        // being reported.
        QVERIFY(!slow.draw({"-", {"絵.jpg,0,0,,,,,,9,9", "口"}}, sheet));
    }

    void whatIsNoNumberEndsThePage()
    {
        sheet.fill(white);
        // The bad line is returned, what stood before it remains painted and the line at 400 is
        // never reached.
        QCOMPARE(
            painter.draw({"-", {"口,10,10,36,clBlack,,,,,,", "口,x,,,,,,,,,", "口,400,,,,,,,,,"}}, sheet),
            "口,x,,,,,,,,,");
        QVERIFY(inked().right() < 100);
        // Besides plain letters this covers an "o" without a number, "nan", which number parsers
        // often accept, an outline colour without its width and a width without a height.
        for (const char *line : {"口,rx", "口,,o", "口,,,x", "口,,,,x", "口,,,,,x", "口,,,,,5,", "口,,,,,,,x",
                                 "口,nan", "絵.jpg,,,,,,,,9,"})
            QVERIFY2(painter.draw({"-", {line}}, sheet), line);
    }
};

VARNEL_TEST(SlidePainterTest)
#include "SlidePainterTest.moc"
