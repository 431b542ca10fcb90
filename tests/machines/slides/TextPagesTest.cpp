/*
 * Manuscripts, slides and records are turned into one another and compared as flat lists of lines.
 * A table covers the way from text to slides; each result must also survive being read as a roll,
 * because slides are kept as lines in which "-" begins a page. The other slots go back from slides
 * to text and turn each line of a record into a page.
 */
#include "TestMain.h"

#include "slides/SlideRoll.h"
#include "slides/TextPages.h"

class TextPagesTest : public QObject
{
    Q_OBJECT

    static QStringList linesOf(const QList<SlidePage> &pages)
    {
        QStringList lines;
        for (const SlidePage &page : pages)
            lines << page.spec << page.lines;
        return lines;
    }

private slots:
    void textsBecomeSlides_data()
    {
        QTest::addColumn<QString>("separator");
        QTest::addColumn<QStringList>("text");
        QTest::addColumn<QStringList>("slides");

        const QString page = ",,,,,,,,,,,0,0,";
        const QString first = ",,20,,,c,c,,,,,,,";
        const QString added = ",,r1,,,c,c,,,,,,,";
        // With no separator, empty lines part the pages; several in a row, or some at either end,
        // add no empty page.
        QTest::newRow("empty lines part the pages of a manuscript")
            << "" << QStringList{"", "一", "二", "", "", "三", ""}
            << QStringList{"-一" + page, "一" + first, "二" + added, "-三" + page, "三" + first};
        // The first and the last separator have no lines after them, so their times vanish with
        // their pages. An empty line within a page becomes a full-width space, as it no longer
        // parts anything.
        QTest::newRow("times, readings and colours")
            << "／" << QStringList{"／,00:00:09:000", "／,00:00:01:000", "今日,,clRed", "きょう,ルビ,", "",
                                   "明日,,255",       "／,00:00:02:000"}
            << QStringList{"-今日" + page + "00:00:01:000", "今日,,20,,clRed,c,c,,,,,,,",
                           "きょう,o0,o-20,18,,c,c,,,,,,,", "　" + added, "明日,,r1,,255,c,c,,,,,,,"};
        // "＊" and "＄" are set before or in place of signs that would be misread at the start of a
        // line. The title keeps "-3度" as typed, since a "-" already stands before it.
        QTest::newRow("no text begins or ends a page")
            << "" << QStringList{"", "-3度", "$set$"}
            << QStringList{"--3度" + page, "＊-3度" + first, "＄set$" + added};
        // "赤,,青" names no colour and stays text, while "赤,,c" is text with the colour "c".
        QTest::newRow("texts keep their commas")
            << "" << QStringList{"", "1,000円", "赤,,青", "o,of", "赤,,c"}
            << QStringList{"-1，000円" + page, "1，000円" + first, "赤，，青" + added, "o，of" + added,
                           "赤,,r1,,c,c,c,,,,,,,"};
    }
    void textsBecomeSlides()
    {
        QFETCH(QString, separator);
        QFETCH(QStringList, text);
        SlideDefaults defaults;
        defaults.separator = separator;
        const auto slides = slidesFromText(text, defaults, true);
        QVERIFY(slides);
        QTEST(linesOf(*slides), "slides");
        // Would fail if a text line could be taken for the beginning of a page.
        QCOMPARE(SlideRoll(linesOf(*slides)).pages(), *slides);
    }

    void slidesBecomeTextAndComeBack()
    {
        const QStringList text{"/,00:00:01:000", "今日,,clRed", "きょう,ルビ,", "/,", "明日,,", "/"};
        SlideDefaults defaults;
        defaults.separator = "/";
        QList<SlidePage> slides = slidesFromText(text, defaults, true).value();
        // A picture has no counterpart in a manuscript, so it must be missing from the text.
        slides.last().lines.append("絵.jpg,0,0,,,,,,30,40,");
        QCOMPARE(textFromSlides(slides, "/"), text);
        QCOMPARE(textFromSlides({{"-", {",,20"}}}, {}),
                 QStringList({",", "　,,", ""})); // no line parts pages
        // Text before the first separator is refused, while no text at all is a valid, empty
        // result.
        QVERIFY(!slidesFromText(text.sliced(1), defaults, true));
        QVERIFY(slidesFromText({}, defaults, true)->isEmpty());
        // With false as the last argument the clRed of the text is dropped.
        QCOMPARE(slidesFromText(text, defaults, false)->first().lines.first(), "今日,,20,,,c,c,,,,,,,");
    }

    void eachLineOfARecordIsAPage()
    {
        SlideDefaults defaults;
        defaults.numbersTitles = true;
        const QList<SlidePage> slides =
            slidesFromRecord({"7:5:3:21,[自分],雨です", "", "x,y,雪,雨"}, defaults);
        // Pages of a record are numbered from 0, and the time's parts are padded, 21 to 021.
        QCOMPARE(slides[0].spec, "-----0ページ:雨です,,,,,,,,,,,0,0,07:05:03:021");
        QCOMPARE(slides[1].lines, QStringList("　,,20,,,c,c,,,,,,,"));
        // The empty line before counted as page 1. "x" is no time and gives zeros; commas from the
        // third on belong to the text.
        QCOMPARE(slides[2].spec, "-----2ページ:雪，雨,,,,,,,,,,,0,0,00:00:00:000");
    }
};

VARNEL_TEST(TextPagesTest)
#include "TextPagesTest.moc"
