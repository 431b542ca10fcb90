/*
 * Checks what becomes of a marked part of the display: quotation gives its plain text row by row,
 * and markedLines gives the whole lines it touches, with the part in a new colour or in none.
 * Places are given in rows and columns of the display, results in lines of the text.
 */
#include "TestMain.h"

#include "records/MarkedText.h"

namespace {

DisplayBuffer display(const QString &lines)
{
    DisplayBuffer text;
    text.replace({}, text.end(), lines);
    return text;
}

QString marked(const QString &lines, const MarkedText &place, const QString &code)
{
    // First line, last line and text in one string, so that one comparison covers all three.
    const MarkedLines result = markedLines(display(lines), place, code);
    return QString("%1-%2 %3").arg(result.first).arg(result.last).arg(result.text);
}

} // namespace

class MarkedTextTest : public QObject
{
    Q_OBJECT

private slots:
    void oneRow()
    {
        const QString line = "今日は`1良い`0天気です。";
        // Codes take up columns too: 3 for 今日は, then 2 each for `1, 良い and `0, which ends the part
        // in front of column 9.
        const MarkedText place{1, 3, 1, 9}; // "`1良い`0"
        QCOMPARE(quotation(display("a\n" + line), place), QStringList("良い"));
        QCOMPARE(marked("a\n" + line, place, "`2"), "1-1 今日は`2良い`0天気です。");
        QCOMPARE(marked("a\n" + line, place, {}), "1-1 今日は良い天気です。");
        // A colour that began in front of the marked text goes on behind it, but no further than its line.
        QCOMPARE(marked("`1今日は`0良い天気", {0, 3, 0, 9}, {}), "0-0 `1今日は良い天気`0");
    }

    void severalRows()
    {
        const QString lines = "`rきょう`s今日は\n`1良い`0\n天気です。";
        // Column 7 lies behind the reading, which takes 2 + 3 + 2 columns with its codes.
        const MarkedText place{0, 7, 2, 2};
        QCOMPARE(quotation(display(lines), place), QStringList({"今日は", "良い", "天気"}));
        // The reading in front of the marked part turns into bracketed text, and the new colour
        // spans all three lines with one code at each end.
        QCOMPARE(marked(lines, place, "`3"), "0-2 （きょう）`3今日は\n良い\n天気`0です。");
    }

    void rowsOfALongLine()
    {
        DisplayBuffer text = display("先頭\n" + QString(30, u'あ') + "\n末尾");
        QFont font;
        font.setPixelSize(20);
        text.setWrapping({.font = font, .length = 200});
        // Without the first and the last line, these are the rows of the long line alone.
        const int rows = text.rowCount() - 2;
        QVERIFY(rows > 1);
        const MarkedLines result = markedLines(text, {1, 1, rows, 1}, "`1");
        QCOMPARE(result.first, 1);
        QCOMPARE(result.last, 1);
        // No character is lost or doubled where the line wraps.
        QCOMPARE(result.text.count(u'あ'), 30);
        QVERIFY(result.text.startsWith("あ`1あ"));
        QCOMPARE(text.placeOfRow(rows + 1), (TextPlace{2, 0}));
        QCOMPARE(text.placeOfRow(99), text.end());
    }
};

VARNEL_TEST(MarkedTextTest)
#include "MarkedTextTest.moc"
