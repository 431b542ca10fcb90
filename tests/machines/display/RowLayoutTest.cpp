/*
 * Checks how a caption row is laid out, painted and broken, both as a line and as a column. The
 * helpers turn a layout or a list of pieces into one string, so a data row can hold the whole
 * expected result; tests about edges and pictures compare the boxes instead. The pixel values rest
 * on 36 points being 48 pixels, with readings at half that size.
 */
#include "TestMain.h"

#include "display/ColumnLayout.h"
#include "display/RowBreaks.h"
#include "display/RowLayout.h"
#include "display/RowPainter.h"
#include "platform/Fonts.h"

#include <QBitmap>
#include <QFontMetricsF>

namespace {

// Codes are obeyed and readings go above the text. With ruby on, a row keeps 20 pixels free at the
// top even if it has no reading.
RowOptions codedOptions()
{
    RowOptions options;
    options.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 36);
    options.codes = options.ruby = true;
    return options;
}

/// "text colour size top", one text after the other.
QString described(const RowLayout &layout)
{
    QStringList texts;
    // Pictures and left edges don't appear in the string, so tests about those look into the
    // layout itself.
    for (const PlacedText &text : layout.texts)
        texts += QStringLiteral("%1 %2 %3 %4")
                     .arg(text.text, text.colour.name())
                     .arg(text.pixelSize)
                     .arg(text.box.top());
    return texts.join(u" | ");
}

} // namespace

class RowLayoutTest : public QObject
{
    Q_OBJECT

private slots:
    void textsHaveTheirColourSizeAndPlace_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<CodeState>("start");
        QTest::addColumn<QString>("layout");
        const auto row = [](const char *name, const char *text, const CodeState &start, const char *layout) {
            QTest::newRow(name) << QString(text) << start << QString(layout);
        };
        row("colours", "黒`1赤`0黒", {}, "黒 #000000 48 20 | 赤 #ff0000 48 20 | 黒 #000000 48 20");
        // The third argument is the state left by the rows above. Here colour 2 is still in force,
        // so 青い is blue before any code comes.
        row("colour of an earlier row", "青い`5緑", {'2'}, "青い #0000ff 48 20 | 緑 #008000 48 20");
        row("reading above its text", "`rきょう`s今日", {}, "きょう #000000 24 0 | 今日 #000000 48 20");
        // The second member says that a reading is still open: う is set small at the top until `s
        // ends it.
        row("reading of an earlier row", "う`s今日", {'0', true}, "う #000000 24 0 | 今日 #000000 48 20");
        // The third member says that the row above ended in the code sign, so the 1 completes a
        // colour code and is not shown.
        row("code begun in an earlier row", "1赤", {'0', false, true}, "赤 #ff0000 48 20");
        row("control characters", "a\tb", {}, "a b #000000 48 20");
    }

    void textsHaveTheirColourSizeAndPlace()
    {
        QFETCH(QString, text);
        QFETCH(CodeState, start);
        QTEST(described(layOutRow({text, start, 0, {}}, codedOptions())), "layout");
    }

    void aRowIsAsHighAsItsInk()
    {
        for (const char *family : {"ＭＳ Ｐゴシック", "ＭＳ 明朝", "DejaVu Sans"}) {
            for (const int points : {12, 36, 60, 100}) {
                RowOptions options = codedOptions();
                // The outline adds ink around the letters, and g, j, p, q and y reach below the
                // line, so a height taken too small shows here.
                options.font = fontOf(family, points);
                options.outline = true;
                const RowPicture row = paintRow({"国（gjpqy", {}, 0, {}}, options, {4000, 2000});
                // Looks from the lowest line of pixels upwards for the first one with ink.
                // --bottom runs before each look, so it ends as the index of that line, and < asks
                // for it to lie inside the row. Only ink ends the loop, so the text has to leave
                // some.
                int bottom = row.image.height();
                while (QRegion(QBitmap::fromImage(
                                   row.image.createAlphaMask().copy(0, --bottom, row.image.width(), 1)))
                           .isEmpty())
                    ;
                QVERIFY(row.at.y() + bottom < rowHeight(options));
            }
        }
    }

    void readingStartsWithItsText()
    {
        const RowLayout layout = layOutRow({"今日は`rはれ`s晴`aれ", {}, 0, {}}, codedOptions());
        QCOMPARE(layout.texts.size(), size_t(4));
        const qreal start = layout.texts[0].box.right();
        QCOMPARE(layout.texts[0].box.left(), rowMargin);
        // The reading stands 5 pixels in from the left edge of 晴, which itself follows 今日は
        // directly: a reading takes no room in the row.
        QCOMPARE(layout.texts[1].box.left(), start + 5);
        QCOMPARE(layout.texts[2].box.left(), start);
        // A picture is two characters wide and takes no room in the row.
        QCOMPARE(layout.pictures.size(), size_t(1));
        QCOMPARE(layout.pictures[0].box.left(), layout.texts[2].box.right());
        QCOMPARE(layout.pictures[0].box.width(), 96);
        QCOMPARE(layout.texts[3].box.left(), layout.texts[2].box.right());
    }

    void longReadingsStayOnTheDisplay()
    {
        // The reading would run past 200, so it is moved left until its right edge is there. 東
        // keeps its place behind 一二 all the same.
        const RowLayout layout = layOutRow({"一二`rとうきょう`s東", {}, 0, {}}, codedOptions(), 200);
        QCOMPARE(layout.texts[1].box.right(), 200);
        QCOMPARE(layout.texts[2].box.left(), layout.texts[0].box.right());
        const RowLayout longer = layOutRow({"`rとうきょうとっきょ`s東", {}, 0, {}}, codedOptions(), 100);
        QCOMPARE(longer.texts[0].box.left(), rowMargin); // what can't be seen is its end
    }

    void optionsDecideWhatCodesDo()
    {
        RowOptions options = codedOptions();
        options.ruby = false;
        // With ruby off the signs still vanish, but the reading becomes ordinary text of full size
        // and the 20 pixels above the text are given up.
        QCOMPARE(described(layOutRow({"`rきょう`s今日", {}, 0, {}}, options)),
                 "きょう #000000 48 0 | 今日 #000000 48 0");
        options.codes = false;
        // With codes off the signs are shown as typed, and colour 2 from the earlier row is not
        // applied either.
        QCOMPARE(described(layOutRow({"`1赤", {'2'}, 0, {}}, options)), "`1赤 #000000 48 0");
    }

    void sungCharactersHaveTheirOwnColour()
    {
        // Four characters are sung, and codes don't count: the first さくら and one さ. The run after
        // `0 is therefore split in two, and green wins over the red of `1.
        QCOMPARE(described(layOutRow({"`1さくら`0さくら", {}, 4, Qt::green}, codedOptions())),
                 "さくら #00ff00 48 20 | さ #00ff00 48 20 | くら #000000 48 20");
    }

    void columnsAreSetAsInABook_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("column");
        const auto row = [](const char *text, const char *column) {
            QTest::newRow(text) << QString(text) << QString(column);
        };
        // Each piece with its top in hundredths of a square; "=" stands side by side, "~" lies.
        row("5月31日", "=5 0, 月 100, =31 200, 日 300");
        row("Ａ案とB案!?", "Ａ 0, 案 100, と 200, =B 300, 案 400, =!? 500");
        row("ｶﾞｽ｡", "ガ 0, ス 100, 。 200");
        // Where marks meet, they take half a square: 、 goes from 100 to 150 and 「 from 150 to 200.
        // 『 stands before a letter and keeps its whole square, up to 300.
        row("は、「『え』」", "は 0, 、 100, 「 150, 『 200, え 300, 』 400, 」 450");
        // A space lies and takes half a square, so the 3 begins at 150.
        row("第 3 回", "第 0, ~  100, =3 150, ~  250, 回 300");
        row("“え”", "〝 0, え 100, 〟 200");
        row("ab 123", "~ab 123 0");
    }

    void columnsAreSetAsInABook()
    {
        QFETCH(QString, text);
        QStringList pieces;
        for (const ColumnPiece &piece : layOutColumn(text, fontOf(QStringLiteral("ＭＳ ゴシック"), 75))) {
            const QString stand = piece.stand == Stand::Beside   ? "="
                                  : piece.stand == Stand::Turned ? "~"
                                                                 : "";
            pieces += stand + piece.text + u' ' + QString::number(piece.top);
        }
        QTEST(pieces.join(u", "), "column");
    }

    void longLinesBreakWhereTheirRowsEnd_data()
    {
        QTest::addColumn<QString>("line");
        QTest::addColumn<QString>("rows");
        QTest::addColumn<bool>("vertical");
        const auto row = [](const char *line, const char *rows, bool vertical = false) {
            QTest::newRow(line) << QString(line) << QString(rows) << vertical;
        };
        // Four characters a row.
        row("`1赤`0い`rはな`s花が咲く", "`1赤`0い`rはな`s花が|咲く");
        // The break goes before `r, so that a reading stays in the row of its text.
        row("一二三四`rご`s五`a　　", "一二三四|`rご`s五`a　　");
        row("一二三四五", "一二三四|五", true);
        // 。 doesn't begin a row, so 四 goes down with it although it would fit.
        row("一二三四。五", "一二三|四。五", true);
        // 31 shares one square, which makes 一二31日 four squares and not five.
        row("一二31日が", "一二31日|が", true);
        // Lying letters are half a square wide: Good and its space take 2.5 squares and morning
        // 3.5, so nothing more fits behind either. The space stays at the end of its row.
        row("Good morningです", "Good |morning|です", true);
        row("「「「「「「一二", "「「「「「「|一二", true);
    }

    void longLinesBreakWhereTheirRowsEnd()
    {
        QFETCH(QString, line);
        QFETCH(bool, vertical);
        // Four squares of 48 pixels make 192. Codes and readings use up none of it, so 赤い花が fills
        // the first row of the first case.
        const RowMeasure measure{fontOf(QStringLiteral("ＭＳ ゴシック"), 36), 4 * 48, vertical, true, true};
        const std::vector<qsizetype> breaks = rowBreaks(line, measure);
        // Goes from the last break to the first, because each bar that is inserted shifts the
        // places behind it.
        for (auto place = breaks.rbegin(); place != breaks.rend(); ++place)
            line.insert(*place, u'|');
        QTEST(line, "rows");
    }
};

// The class is declared in a source file, so its moc output has to be included after it.
VARNEL_TEST(RowLayoutTest)
#include "RowLayoutTest.moc"
