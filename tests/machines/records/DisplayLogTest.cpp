/*
 * Checks how saved display logs are read and joined. The function readLogPart turns the bytes of a
 * file into lines and tells from the head what kind of part it is. Then placeOfContinuation finds
 * where a following file repeats the end of the record, and sentencePerLine puts the joined text
 * into sentences.
 */
#include "TestMain.h"

#include "records/DisplayLog.h"
#include "text/Cp932.h"

namespace {

QByteArray file(const QStringList &lines)
{
    return toCp932(lines.join("\r\n") + "\r\n");
}

QStringList numbered(int from, int to)
{
    QStringList lines;
    for (int i = from; i <= to; ++i)
        lines << QString("%1行目").arg(i);
    return lines;
}

// The head of a first file takes twenty lines: its title and nineteen empty ones.
const QStringList head = QStringList("文先頭　") + QStringList(19, "");

} // namespace

class DisplayLogTest : public QObject
{
    Q_OBJECT

private slots:
    void headsAreNoPartOfTheText()
    {
        const LogPart first = readLogPart(file(head + numbered(1, 3) + QStringList(logEnd.toString())));
        QCOMPARE(first.kind, LogPart::First);
        // The end line stays with a first part, but is dropped from a continuation below.
        QCOMPARE(first.lines, numbered(1, 3) + QStringList(logEnd.toString()));

        const LogPart next =
            readLogPart(file(continuationHead() + QStringList{"", "a"} + QStringList(logEnd.toString())));
        QCOMPARE(next.kind, LogPart::Continuation);
        // The empty line behind the head is kept here, whereas withoutHead drops it too.
        QCOMPARE(next.lines, QStringList({"", "a"}));
        QCOMPARE(withoutHead(continuationHead() + QStringList{"", "a", ""}), QStringList({"a", ""}));

        QCOMPARE(readLogPart(file({"a"})).kind, LogPart::Edited);
        for (const QByteArray odd : {"", "\r\n", "\x95\xB6"})
            QVERIFY(readLogPart(odd).lines.size() <= 1);
    }

    void whatNoDisplayShowsIsReplaced()
    {
        const LogPart part = readLogPart("a\tb\x07\x80\xFF\r\n\x83\x80\x81\r\nc");
        // The byte 80 is replaced where it stands alone, but kept as the second half of ム. A first
        // half at the end of a line becomes 〓 and does not swallow the line break.
        QCOMPARE(part.lines, QStringList({"a b@@@", "ム〓", "c"}));
        QVERIFY(part.hadTabs && part.hadStrangeBytes);
    }

    void filesJoinWhereOneRepeatsTheOther_data()
    {
        QTest::addColumn<QStringList>("record");
        QTest::addColumn<QStringList>("next");
        QTest::addColumn<int>("place"); // -1: they don't belong together
        const auto row = [](const char *name, const QStringList &record, const QStringList &next, int place) {
            QTest::newRow(name) << record << next << place;
        };
        row("as saved", numbered(1, 30), numbered(21, 40), 20);
        QStringList grown = numbered(21, 40);
        grown[9] += "と続き";
        row("the last line has grown", numbered(1, 30), grown, 20);
        grown[0] = grown[3] = grown[7] = "訂正";
        // Three of the ten common lines differ and the last one is longer, which is still near
        // enough.
        row("corrected meanwhile", numbered(1, 30), grown, 20);
        grown[5] = "訂正";
        // Only five of the ten common lines agree.
        row("too much is different", numbered(1, 30), numbered(21, 25) + numbered(50, 70), -1);
        // Equal lines would fit at many places; the one that leaves ten in common is taken.
        row("the same again and again", QStringList(30, "はい"), QStringList(12, "はい"), 20);
        // Seven empty lines fill the three of the record up to ten, so the next file repeats the
        // record from its start.
        row("a short log", numbered(1, 3), QStringList(7, "") + numbered(1, 8), 0);
        // The empty lines alone prove nothing; the one line with text has to agree.
        row("other text behind empty lines", {"a"}, QStringList(9, "") + QStringList{"b"}, -1);
        row("nothing", {}, {}, -1);
    }

    void filesJoinWhereOneRepeatsTheOther()
    {
        QFETCH(QStringList, record);
        QFETCH(QStringList, next);
        QTEST(int(placeOfContinuation(record, next).value_or(-1)), "place");
    }

    void linesEndWithTheirSentences()
    {
        QCOMPARE(sentencePerLine({"今日は", "良い天気です。", "", "明日？"}),
                 QStringList({"今日は良い天気です。", "明日？", ""}));
        QCOMPARE(sentencePerLine({"メB"}), QStringList({"メB"})); // its last two bytes are those of "。"
        // Text without the end of a sentence is cut by its length, so 5000 characters do not end
        // up in one line.
        QCOMPARE(sentencePerLine(QStringList(1000, "句点がない")).size(), 3);
    }
};

VARNEL_TEST(DisplayLogTest)
#include "DisplayLogTest.moc"
