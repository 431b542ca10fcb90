/*
 * Replaces parts of a DisplayBuffer and checks the rows into which its lines are wrapped. Places
 * are given as line and character, while rows follow from the font and the width. The main test
 * changes a buffer thousands of times and compares it with one that gets the whole text at once,
 * so that wrapping only what changed cannot drift from wrapping everything. The rest looks at
 * colour codes carried from row to row and at marks, which belong to a line but not to its text.
 */
#include "TestMain.h"

#include "display/DisplayBuffer.h"
#include "platform/Fonts.h"

#include <QRandomGenerator>

namespace {

const QFont font = fontOf("ＭＳ Ｐゴシック", 36);

QStringList rowsOf(const DisplayBuffer &buffer)
{
    QStringList rows;
    for (int i = 0; i < buffer.rowCount(); ++i)
        rows.append(buffer.row(i));
    return rows;
}

} // namespace

class DisplayBufferTest : public QObject
{
    Q_OBJECT

private slots:
    void longLinesWrapAtTheWidth()
    {
        DisplayBuffer buffer;
        // At 36 points a full-width character is 48 pixels wide, so five of them fill a row.
        buffer.setWrapping({font, 48 * 5});
        buffer.replace({0, 0}, buffer.end(), "一二三四五六七\n\n" + QString(40, 'a') + "\n八九");
        const QStringList rows = rowsOf(buffer);
        QCOMPARE(rows.mid(0, 3), QStringList({"一二三四五", "六七", ""}));
        QCOMPARE(rows.last(), "八九");
        QVERIFY(rows.size() > 6); // a text without a space is wrapped too
        QCOMPARE(buffer.row(-1), QString());
        QCOMPARE(buffer.row(buffer.rowCount()), QString());
        // A width of 0 turns wrapping off, which leaves one row for each of the four lines.
        buffer.setWrapping({font, 0});
        QCOMPARE(buffer.rowCount(), 4);
    }

    void changedLinesWrapAsIfTheyWereNew_data()
    {
        QTest::addColumn<bool>("vertical");
        QTest::addColumn<bool>("codes");
        QTest::newRow("plain") << false << false;
        QTest::newRow("coded") << false << true;
        QTest::newRow("vertical") << true << false;
    }

    void changedLinesWrapAsIfTheyWereNew()
    {
        QFETCH(bool, vertical);
        QFETCH(bool, codes);
        const RowMeasure measure{font, 400, vertical, codes, codes};
        const QString pieces[] = {"漢字かな", "、", "。", "（",     "word ", "long-word",
                                  " ",        "\n", "ｶﾅ", "`1赤`0", "「」",  "`rよみ`s字"};
        QRandomGenerator random(1);
        DisplayBuffer buffer;
        buffer.setWrapping(measure);
        for (int i = 0; i < 2000; ++i) {
            // Changes stay within the last three lines. In a quarter of the rounds everything from
            // the drawn place to the end is replaced, otherwise the piece is appended.
            const int line = buffer.lineCount() - 1 - random.bounded(std::min(3, buffer.lineCount()));
            const TextPlace from{line, random.bounded(buffer.line(line).size() + 1)};
            const bool cut = random.bounded(4) == 0;
            buffer.replace(cut ? from : buffer.end(), buffer.end(),
                           pieces[random.bounded(int(std::size(pieces)))]);
            if (random.bounded(3) == 0)
                buffer.setMark(buffer.lineCount() - 1, random.bounded(2) ? u'◆' : 0);
            // Two rounds in three go unchecked, so several changes can pile up before the
            // comparison.
            if (random.bounded(3) > 0)
                continue;
            DisplayBuffer fresh;
            fresh.setWrapping(measure);
            QString text = buffer.text();
            // text() ends with a line break, which would give the fresh buffer one line too many.
            text.chop(2);
            fresh.replace({0, 0}, fresh.end(), text);
            QCOMPARE(rowsOf(buffer), rowsOf(fresh));
            if (!text.contains(u'◆')) // a mark that is part of the text ends a code
                QCOMPARE(buffer.codesAt(buffer.rowCount()), fresh.codesAt(fresh.rowCount()));
        }
    }

    void codesRunOnFromRowToRow()
    {
        DisplayBuffer buffer;
        buffer.setWrapping({font, 48 * 4});
        // Four characters fill a row, so the rows are 一二三四, 五六, 七 and 八, with the codes in
        // between.
        buffer.replace({0, 0}, buffer.end(), "一`1二三四五六\n七`\n2八");
        QCOMPARE(buffer.codesAt(0), CodeState());
        QCOMPARE(buffer.codesAt(1).colour, '1');
        // The ` at the end of one line waits for its second half. The 2 that begins the next line
        // completes it, which is why the state behind the last row has colour 2.
        QCOMPARE(buffer.codesAt(buffer.rowCount() - 1).pending, true);
        QCOMPARE(buffer.codesAt(buffer.rowCount() + 5).colour, '2');
    }

    void marksAreNoText()
    {
        DisplayBuffer buffer;
        buffer.replace({0, 0}, buffer.end(), "一二\n三四五");
        buffer.setMark(0, u'◇');
        QCOMPARE(buffer.textBetween({0, 1}, {1, 2}), "二\n三四");
        buffer.replace({0, 1}, {1, 2}, "\r");
        QCOMPARE(buffer.text(), "一◇\r\n五\r\n");
    }
};

VARNEL_TEST(DisplayBufferTest)
#include "DisplayBufferTest.moc"
