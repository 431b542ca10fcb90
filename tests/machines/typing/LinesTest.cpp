/*
 * The small helpers behind typing are covered here: cutting text into captions, editing the line
 * with function keys, and counting keys and seconds. The counters keep state between calls, so
 * their expected values follow from the whole sequence of keys or periods and not from a single
 * call.
 */
#include "TestMain.h"

#include "typing/InputCounts.h"
#include "typing/LineEdits.h"
#include "typing/Sentences.h"

#include <QRegularExpression>

class LinesTest : public QObject
{
    Q_OBJECT

private slots:
    void textGoesOutSentenceBySentence_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<bool>("questions");
        QTest::addColumn<QStringList>("captions"); // "|" is a display line's end
        const auto row = [](const QString &text, bool questions, const QStringList &captions) {
            QTest::addRow("%s", qPrintable(text)) << text << questions << captions;
        };
        row("あいう。えお？かき", true, {"あいう。", "|", "えお？", "|", "かき"});
        row("あいう。えお？かき", false, {"あいう。", "|", "えお？かき"});
        // A full stop within quotation marks cuts the caption but doesn't end the display line.
        row("「はい。」と言う。", false, {"「はい。", "」と言う。", "|"});
        // The text's own line break takes the place of the end and goes out with the next caption.
        row("一。\n二。", false, {"一。", "\n二。", "|"});
        row("。。", false, {"。", "|", "。", "|"});
        row("abc", true, {"abc"});
        // Even an empty text ends the display line.
        row("", true, {"|"});
    }

    void textGoesOutSentenceBySentence()
    {
        QFETCH(QString, text);
        QFETCH(bool, questions);
        // An end is an empty string in the result; "|" only makes it visible.
        QTEST(sentencesOf(text, questions).replaceInStrings(QRegularExpression("^$"), "|"), "captions");
    }

    void functionKeysEditTheLine()
    {
        QCOMPARE(bracketed("abc", "", "「", "」"), "「abc」");
        // The speaker's name stays outside the brackets if the line begins with it. Otherwise, as
        // in the next case, they enclose the whole text.
        QCOMPARE(bracketed("`1司会：abc", "`1司会：", "♪", "♪"), "`1司会：♪abc♪");
        QCOMPARE(bracketed("一\n二", "司会：", "「", "」"), "「一\n二」");
        QCOMPARE(correctionLine("東\r\n京", "訂正：↑の「", "」は「」です。"),
                 "訂正：↑の「東京」は「」です。");
        // The finished line is held to 128 characters: 126 of the text and the two ends.
        QCOMPARE(correctionLine(QString(200, u'漢'), "<", ">"), "<" + QString(126, u'漢') + ">");
    }

    void conversionsAreCountedOncePerRow()
    {
        using Key = InputCounts::ReleasedKey;
        InputCounts counts;
        for (const Key key : {Key::Other, Key::ConvertingSpace, Key::ConvertingSpace, Key::Convert,
                              Key::Convert, Key::TypedSpace, Key::ConvertingSpace})
            counts.keyReleased(key);
        // Both converting spaces, both convert keys and the last space make 5. They form two rows,
        // since the typed space parts the last one from the first four.
        QCOMPARE(counts.conversionKeys, 5);
        QCOMPARE(counts.conversions, 2);
    }

    void typingTimeRunsOverMidnight()
    {
        InputCounts counts;
        counts.startPeriod(QDateTime(QDate(2024, 3, 9), QTime(23, 59, 55)));
        // A second start or end is ignored, so the period runs from 23:59:55 to 00:00:05, which is
        // 10 seconds.
        counts.startPeriod(QDateTime(QDate(2024, 3, 9), QTime(23, 59, 59)));
        counts.endPeriod(QDateTime(QDate(2024, 3, 10), QTime(0, 0, 5)));
        counts.endPeriod(QDateTime(QDate(2024, 3, 10), QTime(0, 0, 9)));
        QCOMPARE(counts.inputSeconds, 10.0);
    }
};

VARNEL_TEST(LinesTest)
#include "LinesTest.moc"
