/*
 * Replaces words and adds readings in plain strings, then does the same inside a CaptionWriter,
 * where the changed paragraphs must be broken into rows again. The correcting functions take a
 * counter by reference, which goes on from paragraph to paragraph, so one correction can pick a
 * single occurrence out of a longer text. The last tests turn corrections and readings into
 * comma-separated messages and back, and check which incomplete messages are refused.
 */
#include "TestMain.h"

#include "correction/CorrectionMessage.h"
#include "display/CaptionWriter.h"

#include <algorithm>

class WordChangeTest : public QObject
{
    Q_OBJECT

    /// Corrects a text whose paragraphs are parted by "/".
    static QString correctedText(const QString &text, const WordCorrection &correction)
    {
        // Paragraphs are visited from last to first with one shared counter, so occurrence 1 is
        // the one nearest the end. In "花と花/花" number 1 is the second paragraph, number 2 the later
        // 花 of the first one.
        QStringList paragraphs = text.split('/');
        int found = 0;
        for (auto paragraph = paragraphs.rbegin(); paragraph != paragraphs.rend(); ++paragraph)
            *paragraph = withCorrection(*paragraph, 0, correction, found);
        return paragraphs.join('/');
    }

private slots:
    void theChosenOccurrenceIsCorrected()
    {
        const QString text = "花と花/花";
        // Number 4 is one more than the text has, which must leave it unchanged.
        const std::pair<int, QString> cases[] = {{WordCorrection::everyOne, "鼻と鼻/鼻"},
                                                 {1, "花と花/鼻"},
                                                 {2, "花と鼻/花"},
                                                 {3, "鼻と花/花"},
                                                 {4, text}};
        for (const auto &[occurrence, result] : cases)
            QCOMPARE(correctedText(text, {"花", "鼻", occurrence, WordCorrection::noColour}), result);
        // A colour puts its code before the new word and `0 behind it.
        QCOMPARE(correctedText(text, {"花", "鼻", 2, 8}), "花と`8鼻`0/花");
        // What replaces a word is not corrected again, codes are no words, and nothing is nowhere.
        QCOMPARE(correctedText("`1花`0", {"1", "2", 0, 0}), "`1花`0");
        // The new word contains the old one, so a search that started again inside the replacement
        // would not end.
        QCOMPARE(correctedText("花花", {"花", "花花", 0, 0}), "花花花花");
        QCOMPARE(correctedText(text, {"", "鼻", 0, 0}), text);
    }

    void everyWordGetsItsReading()
    {
        const WordReading reading{"本文", "ほんぶん"};
        // The search begins at index 1, inside the first 本文, so that one gets no reading while the
        // next, at index 2, does.
        QString text = withRuby("本文本文と`1本文", 1, reading);
        QCOMPARE(text, "本文`rほんぶん`s本文と`1`rほんぶん`s本文");
        // From index 0 on, the readings already there are exchanged rather than doubled, and the
        // first word gets one too.
        QCOMPARE(withRuby(text, 0, {"本文", "もと"}), "`rもと`s本文`rもと`s本文と`1`rもと`s本文");
        QCOMPARE(withRuby(text, 0, {"ぶん", "ブン"}), text); // no reading for a reading
        QCOMPARE(withBrackets("本文本文", 0, reading, "（", "）"), "本文（ほんぶん）本文（ほんぶん）");
    }

    void linesOfFixedLengthAreFilledAnew()
    {
        CaptionWriter writer;
        writer.setRules({.fixedColumns = ColumnRules{.columns = 6}});
        // Six columns hold three characters, so the rows are 一二三, 四五六 and, after the empty
        // caption, 七.
        for (const QString caption : {"一二三四", "五六", "", "七"})
            writer.add({caption});
        int found = 0;
        const auto correct = [&](const QString &text, qsizetype from) {
            // 三四 stands across the break between two rows. It is found only because the function
            // gets the paragraph without the breaks that the column rule made.
            return withCorrection(text, from, {"三四", "三、四の", 1, WordCorrection::noColour}, found);
        };
        const DisplayBuffer &text = writer.buffer();
        writer.changeParagraphs(text.placeOfRow(text.rowCount() - 3), correct);
        QVERIFY2(text.text().endsWith("\r\n一二三\r\n、四の\r\n五六\r\n七◆\r\n"), qPrintable(text.text()));
        // A changed paragraph leaves no caption to take back.
        QVERIFY(!writer.undo());

        // Those above the display stay as they are, even if they were filled otherwise.
        writer.setRules({.fixedColumns = ColumnRules{.columns = 12}});
        // The counter still holds the hit of the first correction, and occurrence 1 would be
        // missed without the reset.
        found = 0;
        writer.changeParagraphs(
            text.placeOfRow(text.rowCount() - 2), [&](const QString &text, qsizetype from) {
                return withCorrection(text, from, {"六", "六七八九十", 1, WordCorrection::noColour}, found);
            });
        QVERIFY2(text.text().endsWith("\r\n一二三\r\n、四の\r\n五六七八九十\r\n七◆\r\n"),
                 qPrintable(text.text()));
    }

    void writersGoOnBehindACorrection()
    {
        for (const std::optional<ColumnRules> &columns :
             {std::optional<ColumnRules>(), {ColumnRules{.columns = 6}}}) {
            CaptionWriter writer;
            writer.setRules({.fixedColumns = columns, .parallel = true});
            for (const Caption &caption : {Caption{"一二", 1}, Caption{"三四", 2}})
                writer.add(caption);
            int found = 0;
            writer.changeParagraphs({}, [&found](const QString &text, qsizetype from) {
                return withCorrection(text, from, {"二", "二、二", 1, WordCorrection::noColour}, found);
            });
            for (const Caption &caption : {Caption{"五", 1}, Caption{"六", 2}})
                writer.add(caption);
            // With six columns the corrected line is broken after 一二、 and without columns it is
            // not. Removing the breaks lets one expectation serve both.
            const QString lines = writer.buffer().text().remove("\r\n");
            QVERIFY2(lines.endsWith("一二、二五◇三四六◇"), qPrintable(writer.buffer().text()));
        }
    }

    void messagesKeepTheirForm()
    {
        const CorrectionMessage message{{"入力部", "にゅうりょくぶ", 1, 1}, false};
        // Colour 1 is written as 0, and in the plain message below noColour is written as 8.
        QCOMPARE(correctionText(message), "入力部,にゅうりょくぶ,false,1,0");
        QCOMPARE(correctionFrom("入力部,にゅうりょくぶ"), message);
        // Fields that are missing or cannot be used fall back to false, occurrence 1 and colour 1,
        // and whatever follows the fifth field is ignored.
        QCOMPARE(correctionFrom("入力部,にゅうりょくぶ,x,9,-1,zu,viel"), message);
        const CorrectionMessage plain{{"a", "b", WordCorrection::everyOne, WordCorrection::noColour}, true};
        QCOMPARE(correctionText(plain), "a,b,true,0,8");
        QCOMPARE(correctionFrom("a,b,true,0,8"), plain);
        // Without a word to look for there is no correction.
        for (const char *nothing : {"", ",b,true,0,8"})
            QVERIFY(!correctionFrom(nothing));

        QCOMPARE(readingFrom(readingText({"本文", "ほんぶん"}) + ",mehr"), (WordReading{"本文", "ほんぶん"}));
        // A reading needs both its word and its text.
        for (const char *nothing : {"", ",", "本文", "本文,", ",よみ"})
            QVERIFY(!readingFrom(nothing));
    }
};

VARNEL_TEST(WordChangeTest)
#include "WordChangeTest.moc"
