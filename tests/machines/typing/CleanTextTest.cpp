/*
 * Pasted text is reduced to characters that code page 932 can hold. Replacements that alter what a
 * reader sees are listed for the user, while blanks, line breaks and look-alikes are changed
 * silently. Each result is also sent through the code page and must come back the same.
 */
#include "TestMain.h"

#include "text/Cp932.h"
#include "typing/CleanText.h"

class CleanTextTest : public QObject
{
    Q_OBJECT

private slots:
    void everyPcShowsTheSame_data()
    {
        QTest::addColumn<QString>("pasted");
        QTest::addColumn<QString>("text");
        QTest::addColumn<QStringList>("changes");
        const auto row = [](const char *name, const QString &pasted, const QString &text,
                            const QStringList &changes = {}) {
            QTest::newRow(name) << pasted << text << changes;
        };
        row("japanese", "漢字とｶﾅ①髙〓", "漢字とｶﾅ①髙〓");
        row("tabs and blanks", "a\tb\u00A0c\u2003d　e", "a b c d　e");
        row("line breaks", "a\r\nb\nc\rd\u2028e", "a\nb\nc\nd\ne");
        row("twins", "5〜6−1", "5～6－1");
        row("marks of their own", "か\u3099ハ\u309A神", "がパ神");
        // Unicode's usual composition would turn this character into the plain 神, so composing か
        // with its mark must not touch it.
        row("compatibility kanji stay", "\uFA19", "\uFA19");
        row("unseen characters", "a\u200Bb\uFEFFc\u0007葛\U000E0100", "abc葛");
        // The family is several characters held together by joiners but counts as one sign. An
        // emoji that occurs twice is listed once.
        row("emoji", "😀と👨‍👩‍👧と😀", "〓と〓と〓", {"😀→〓", "👨‍👩‍👧→〓"});
        row("letters", "Café ﬁn", "Cafe fin", {"é→e", "ﬁ→fi"});
        row("rare kanji, hangul", "𠮷野 한", "〓野 〓", {"𠮷→〓", "한→〓"});
        // Half of a surrogate pair has no character of its own and is replaced like an emoji.
        row("broken surrogate", QString("a") + QChar(0xD83D) + "b", "a〓b", {QString(QChar(0xD83D)) + "→〓"});
    }

    void everyPcShowsTheSame()
    {
        QFETCH(QString, pasted);
        QFETCH(QStringList, changes);
        const CleanText clean = cleanText(pasted);
        QTEST(clean.text, "text");
        QCOMPARE(clean.changes, changes);
        QCOMPARE(asCp932(clean.text), clean.text);
    }
};

VARNEL_TEST(CleanTextTest)
#include "CleanTextTest.moc"
