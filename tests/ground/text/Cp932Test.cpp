/*
 * Pins down how text becomes code page 932 bytes and comes back, what stands in for characters or
 * bytes without a counterpart, and how lengths and cuts count bytes. The first slot fills the
 * table that the second reads row by row; the others need no table.
 */
#include "TestMain.h"

#include "text/Cp932.h"

class Cp932Test : public QObject
{
    Q_OBJECT

private slots:
    void everyPcReadsWhatWasWritten_data()
    {
        QTest::addColumn<QString>("written");
        QTest::addColumn<QString>("read");
        QTest::addColumn<QByteArray>("bytes");
        const auto row = [](const char *name, const QString &written, const QString &read, const char *hex) {
            QTest::newRow(name) << written << read << QByteArray::fromHex(hex);
        };
        row("ascii keeps its backslash", "a\\~", "a\\~", "615c7e");
        row("kana and kanji", "あ漢", "あ漢", "82a08abf");
        row("half-width kana", "ｱ｡", "ｱ｡", "b1a1");
        row("trail byte is a backslash", "表", "表", "955c");
        row("vendor characters", "①㈱髙～", "①㈱髙～", "8740878afbfc8160");
        // Look-alikes share the bytes of the page's own character and come back as that one: ¥ is
        // written as 818f and read as ￥.
        row("twins of other systems", "〜−‖—¥", "～－∥―￥", "8160817c8161815c818f");
        // The emoji takes two QChars but becomes a single 〓, so three characters give three marks
        // and six bytes.
        row("what 932 lacks", "é😀한", "〓〓〓", "81ac81ac81ac");
    }

    void everyPcReadsWhatWasWritten()
    {
        QFETCH(QString, written);
        QFETCH(QString, read);
        QFETCH(QByteArray, bytes);
        QCOMPARE(toCp932(written).toHex(), bytes.toHex());
        QCOMPARE(fromCp932(bytes), read);
        QCOMPARE(byteLength(written), int(bytes.size()));
    }

    void anyBytesBecomeSomeText()
    {
        QByteArray all;
        for (int lead = 0; lead < 256; ++lead) {
            for (int trail = 0; trail < 256; ++trail)
                all.append(char(lead)).append(char(trail));
        }
        const QString text = fromCp932(all);
        QVERIFY(text.size() > 65536);
        QVERIFY(!text.contains(QChar::ReplacementCharacter));
        // A lead byte at the end has no trail byte and is read as one missing character.
        QCOMPARE(fromCp932(QByteArray("\x82")), QString(missingCharacter));
        QCOMPARE(asCp932(text), text);
        // byteLength counts a bare line feed as two bytes, as if it were CR LF. One that already
        // follows a CR is subtracted again, so "a\nb" and "a\r\nb" both count 4.
        QCOMPARE(byteLength(text), int(toCp932(text).size() + text.count('\n') - text.count("\r\n")));
    }

    void textIsCutBetweenCharacters()
    {
        // One byte for a and two for あ make 3; い would make 5, so the cut leaves a byte unused.
        QCOMPARE(leftBytes("aあい", 4), QString("aあ"));
        QCOMPARE(leftBytes("😀😀", 3), QString("😀"));
        QCOMPARE(leftBytes("abc", 100), QString("abc"));
        QCOMPARE(byteLength(u"a\nb"), 4);
        QCOMPARE(byteLength(u"a\r\nb"), 4);
    }
};

VARNEL_TEST(Cp932Test)
#include "Cp932Test.moc"
