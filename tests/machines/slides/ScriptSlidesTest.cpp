/*
 * Scripts go in as lists of lines, and what comes out is compared as slides or as subtitles. The
 * table rows share one small set of formats whose values are easy to tell apart, so an expected
 * line shows which format it was given. Pages are flattened to plain lines before they are
 * compared, a page's spec first and its lines after it. The last two slots change the formats or
 * build subtitles from the same notation.
 */
#include "TestMain.h"

#include "slides/ScriptSlides.h"

class ScriptSlidesTest : public QObject
{
    Q_OBJECT

    static ScriptFormats formats()
    {
        ScriptFormats formats;
        // An expected line that goes on with ",1,1" took the first line's format, one with ",2,2"
        // the added line's, and one with ",o0,o-20" the reading's.
        formats.defaults = {.page = ",clWhite",
                            .firstLine = ",1,1",
                            .addedLine = ",2,2",
                            .rubyLine = ",o0,o-20",
                            .separator = "/"};
        // A 2 behind a text picks index 1: "あ,2" becomes "あ,1,1,48,255", the second value before
        // the first. A reading takes only the 255.
        formats.symbols[1] = {"255", "48"};
        return formats;
    }

    /// The lines without the empty fields at their ends.
    static QStringList slides(const QStringList &script,
                              const ScriptFormats &formats = ScriptSlidesTest::formats())
    {
        const auto pages = slidesFromScript(ScriptText(script), formats);
        // Keeps a refused script apart from an empty one, which gives no lines at all.
        if (!pages)
            return {"no slides"};
        QStringList lines;
        for (const SlidePage &page : *pages) {
            for (QString line : QStringList(page.spec) + page.lines) {
                // Empty fields inside a line stay, so positions still count; only those at the end
                // go unchecked.
                while (line.endsWith(u','))
                    line.chop(1);
                lines.append(line);
            }
        }
        return lines;
    }

private slots:
    void scriptsBecomeSlides_data()
    {
        QTest::addColumn<QStringList>("script");
        QTest::addColumn<QStringList>("expected");

        // A page without time and text gives no slide, but a time alone does, with a full-width
        // space as its line. "<-★" may stand before the first page.
        QTest::newRow("pages and times")
            << QStringList{"<-★", "/", "今日は", "/", "/,00:01:00:000", "明日は", "", "/,00:01:02:000", "/"}
            << QStringList{"-今日は,clWhite", "今日は,1,1", "-明日は,clWhite,,,,,,,,,,,,00:01:00:000",
                           "明日は,1,1",      "　,2,2",     "-,clWhite,,,,,,,,,,,,00:01:02:000",
                           "　,1,1"}; // ends the subtitle
        // Half-width commas part the fields of a slide, so those of the text become full-width.
        // "5,3" loses its 3, for which there is no symbol here, while "1,2,3" stays text as a
        // whole. The colour behind 今日 is dropped.
        QTest::newRow("commas of the text")
            << QStringList{"/",   "1,000円です,2", "Yes, I do.", "No,",
                           "5,3", "1,2,3",         "よみ,ルビ,", "今日,,clRed"}
            << QStringList{"-1，000円ですYes， I do.No，51，2，3よみ今日,clWhite",
                           "1，000円です,1,1,48,255",
                           "Yes， I do.,2,2",
                           "No，,2,2",
                           "5,2,2",
                           "1，2，3,2,2",
                           "よみ,o0,o-20",
                           "今日,2,2"};
        // A remark behind the second comma vanishes, yet "500円,2,000円" of the same shape stays
        // text.
        QTest::newRow("remarks") << QStringList{"/", "あ,2,メモ", "い,,メモ", "500円,2,000円"}
                                 << QStringList{"-あい500円，2，000円,clWhite", "あ,1,1,48,255", "い,2,2",
                                                "500円，2，000円,2,2"};
        // A reading cuts its line into pieces: the first takes the line's position, the next ones
        // go on at "c", and the symbol's values are repeated on each piece. A line that ends in a
        // reading is closed with a full-width space.
        QTest::newRow("readings and a symbol") << QStringList{"/", "0", "明日は^晴[は]れ,2", "^今日[きょう]"}
                                               << QStringList{"-0明日は^晴[は]れ^今日[きょう],clWhite",
                                                              "0,1,1",
                                                              "明日は,2,2,48,255",
                                                              "晴,c,,48,255",
                                                              "は,o0,o-20,,255",
                                                              "れ,c,,48,255",
                                                              "今日,2,2",
                                                              "きょう,o0,o-20",
                                                              "　,c"};
        // Marks without a partner still cut the text. They vanish from the lines but stay in the
        // title.
        QTest::newRow("marks that don't match")
            << QStringList{"/", "0", "^今日", "^今[こん", "a]^^b"}
            << QStringList{
                   "-0^今日^今[こんa]^^b,clWhite", "0,1,1", "今日,c", "今,2,2", "こん,c", "a,o0,o-20", "b,c"};
        // A piece that begins with "-" gets "＊" before it, since "-" begins a page among slide
        // lines. "$1000,x" is left out altogether, whereas "<-★" shows up in the title only.
        QTest::newRow("texts that look like something else")
            << QStringList{"/",           "0",  "^時速[じそく]/", "気温^0[れい]-5度",
                           "よみ,ルビ,2", "甲", "$1000,x",        "<-★"}
            << QStringList{"-0^時速[じそく]/気温^0[れい]-5度よみ甲<-★,clWhite",
                           "0,1,1",
                           "時速,2,2",
                           "じそく,o0,o-20",
                           "/,c",
                           "気温,2,2",
                           "0,c",
                           "れい,o0,o-20",
                           "＊-5度,c",
                           "よみ,o0,o-20,,255",
                           "甲,2,2"};
        QTest::newRow("text before the first page") << QStringList{"a", "/", "b"} << QStringList("no slides");
        QTest::newRow("nothing") << QStringList() << QStringList();
    }
    void scriptsBecomeSlides()
    {
        QFETCH(QStringList, script);
        QTEST(slides(script), "expected");
    }

    void formatsDecide()
    {
        ScriptFormats columns = formats();
        columns.joinsBelow = true;
        columns.plainTitles = true;
        columns.defaults.numbersTitles = true;
        columns.defaults.pageMark = "--";
        // The title is the page's "-", the mark "--", the number counted from 1 and the text
        // without its reading. With joinsBelow the "c" moves from the second field to the third.
        QCOMPARE(slides({"/", "^今日[きょう]は"}, columns),
                 QStringList({"---1ページ:今日は,clWhite", "今日,1,1", "きょう,o0,o-20", "は,,c"}));
        QCOMPARE(slideFromPage({"/", {}}, columns), SlidePage());
    }

    void scriptsBecomeSubtitles()
    {
        const Subtitles subtitles =
            subtitlesFromScript(ScriptText({"題", "/", "^今日[きょう]は晴れ,3", "よみ,ルビ", "", "<-★",
                                            "/,00:00:00:500", "開[いた", "A<B,C", "/,25:00:00:000"}));
        // The first page has no time, and hour 25 is not taken as one, which makes two.
        QCOMPARE(subtitles.untimedPages, 2);
        QCOMPARE(subtitles.lines[2], "   <STYLE TYPE=\"text/css\">");
        QCOMPARE(subtitles.lines[11], "        font-family: ＭＳ Ｐゴシック; ");
        // A page without time starts a second after the one before: 0 + 1000 = 1000, later 500 +
        // 1000 = 1500. The written 500 stays although it is earlier than 1000. Reading lines and
        // "<-★" are left out, an unclosed "[" cuts off the rest, and "<" is escaped.
        QCOMPARE(subtitles.lines.sliced(25),
                 QStringList({"<Body>", "題<br>", "<SYNC Start=1000><P Class=JPCC >", "今日は晴れ<br>",
                              "<br>", "<SYNC Start=500><P Class=JPCC >", "開<br>", "A&lt;B,C<br>",
                              "<SYNC Start=1500><P Class=JPCC >", "", "</Body>", "</SAMI>"}));
    }
};

VARNEL_TEST(ScriptSlidesTest)
#include "ScriptSlidesTest.moc"
