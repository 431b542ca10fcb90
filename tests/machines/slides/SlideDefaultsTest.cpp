/*
 * Default formats are written as numbered lines, read back, and also taken from a finished page.
 * Reading hands lines it doesn't know to a callback and reports whether the file was whole. The
 * helper collects those lines and compares the report with what the caller expects.
 */
#include "TestMain.h"

#include "slides/SlideDefaults.h"

class SlideDefaultsTest : public QObject
{
    Q_OBJECT

    static QStringList read(const QStringList &lines, SlideDefaults &defaults, bool whole = true)
    {
        QStringList others;
        const bool isWhole = readDefaults(lines, defaults, [&others](const OtherLine &line) {
            others.append(line.mark + u',' + line.number + u',' + line.value);
        });
        // A report other than the expected one gives "?", so that the caller's comparison fails.
        return isWhole == whole ? others : QStringList("?");
    }

private slots:
    void aFileKeepsTheFormats()
    {
        const SlideDefaults defaults{.page = ",clWhite,同じ,1,2,3,4,film.avi,play,,,0,0,,,,",
                                     .firstLine = ",20,r1.5,36,clBlack,c,c,j,9,9,@ＭＳ Ｐゴシック",
                                     .numbersTitles = true,
                                     .pageMark = "－",
                                     .separator = "／"};
        const QStringList lines = defaultsLines(defaults);
        QCOMPARE(lines.size(), 48);
        // The last digit of the number is the field counted from 0: 1104 is field 4 of the first
        // line, where clBlack stands.
        QCOMPARE(lines[19], "$設定$,1104,clBlack,［1行目］フォント色(null:同じ/clRed/clYellow/clBlue/clWhite/"
                            "clBlack/整数：RGB数値）");
        SlideDefaults read;
        QCOMPARE(SlideDefaultsTest::read(lines, read), QStringList());
        QCOMPARE(read.page, ",clWhite,同じ,1,2,3,4,,,,,,,"); // films are for single pages
        // The 9,9 is not kept: width and height belong to a single picture.
        QCOMPARE(read.firstLine, ",20,r1.5,36,clBlack,c,c,j,,,@ＭＳ Ｐゴシック");
        QCOMPARE(read.rubyLine, defaults.rubyLine);
        QVERIFY(read.numbersTitles && read.pageMark == "－" && read.separator == "／");
    }

    void strangeLinesAreToldAndABadNumberEndsIt()
    {
        SlideDefaults defaults;
        QCOMPARE(read({"", "$設定$,1500,x,y", "$設定$,1103,48"}, defaults, false),
                 QStringList({",,", "$設定$,1500,x"}));
        QCOMPARE(defaults, SlideDefaults()); // nothing said that they hold
        // The 48 is followed by a 1999 line and is kept. Reading stops at "12a", so the 60 never
        // gets in, although another 1999 comes after it.
        const QStringList broken{"$設定$,1103,48,", "$設定$,1999,,", "$設定$,12a,,", "$設定$,1103,60,",
                                 "$設定$,1999,,"};
        QCOMPARE(read(broken, defaults, false), QStringList());
        QCOMPARE(defaults.firstLine, ",,,48,,,,,,,");
    }

    void aPageGivesItsFormats()
    {
        SlideDefaults defaults;
        // The first text line gives the first format and the second one the added format; "三"
        // comes too late. The picture between them is passed over, and "o" marks the reading.
        takeFormats(
            {"-題,clWhite", {"一,20,20", "絵.jpg,,r1,,,,,,9,9", "ルビ,o0,o-30", "二,,r1.5", "三,,r2"}},
            defaults);
        QCOMPARE(defaults.page, ",clWhite");
        QCOMPARE(defaults.firstLine, ",20,20");
        QCOMPARE(defaults.addedLine, ",,r1.5");
        QCOMPARE(defaults.rubyLine, ",o0,o-30");
        // An "o" in the first position is enough for a reading, even with "r" in the second.
        takeFormats({"-題", {"", "ルビ,o0,r1"}}, defaults);
        QCOMPARE(defaults.rubyLine, ",o0,r1");
    }
};

VARNEL_TEST(SlideDefaultsTest)
#include "SlideDefaultsTest.moc"
