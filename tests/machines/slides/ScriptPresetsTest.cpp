/*
 * Checks the functions that change the look of a script by rewriting its format lines. Each row
 * holds a function that makes one or more such changes, and the four lines expected for the page,
 * the first line, added lines and readings. A format is a list of fields parted by commas, and a
 * change has to touch its own fields and leave the others as they were.
 */
#include "TestMain.h"

#include "slides/ScriptPresets.h"

class ScriptPresetsTest : public QObject
{
    Q_OBJECT

private slots:
    void looksRewriteTheFormats_data()
    {
        using Looks = std::function<void(ScriptFormats &)>;
        QTest::addColumn<Looks>("looks");
        QTest::addColumn<QString>("page");
        QTest::addColumn<QString>("firstLine");
        QTest::addColumn<QString>("addedLine");
        QTest::addColumn<QString>("rubyLine");

        const QSize large(1024, 768);
        const QString white = ",clWhite,,0,0,640,480,,,,,,,";
        // The background belongs to the page alone, the text colour to the first and the added
        // lines; the readings get no colour of their own.
        QTest::newRow("colours") << Looks([](ScriptFormats &formats) {
            setBackground(formats, "clBlack");
            setTextColour(formats, "16711680");
        }) << ",clBlack,,0,0,640,480,,,,,,,"
                                 << ",20,20,36,16711680,,,,,,ＭＳ Ｐゴシック,,,"
                                 << ",20,r1.5,36,16711680,c,c,,,,,,,"
                                 << ",o0,o-20,18,,c,c,,,,";
        // Readings are half as large as the text, here 30. They stand 36 above their line, so the
        // first row moves down from 20 to 36 to make room for them.
        QTest::newRow("large rows") << Looks([](ScriptFormats &formats) { setTextSize(formats, 60); })
                                    << ",clWhite,,0,0,640,480,,,"
                                    << ",20,36,60,clBlack,,,,,,ＭＳ Ｐゴシック,,,"
                                    << ",20,r1.5,60,clBlack,c,c,,,,,,,"
                                    << ",o0,o-36,30,,c,c,,,,,,,";
        // The place is given in twelfths of the screen: 1024 * 10 / 12 is 853 and 1024 * 2 / 12 is
        // 170, both rounded down. For columns the step to the next line moves into the first field
        // of the place, and the font gets the "@" that Windows uses for upright signs in vertical
        // text.
        QTest::newRow("columns in a part of the screen") << Looks([large](ScriptFormats &formats) {
            setResolution(formats, large);
            setCaptionKind(formats, CaptionKind::ColumnsWithReadings);
            setPlace(formats, large, {10, 0, 2, 12});
        }) << ",clWhite,,853,0,170,768,,,,,,,"
                                                         << ",148,20,36,clBlack,,,j,,,@ＭＳ Ｐゴシック,,,"
                                                         << ",r1.5,20,36,clBlack,,,j,,,@ＭＳ Ｐゴシック,,,"
                                                         << ",o20,o0,18,,c,c,j,,,@ＭＳ Ｐゴシック,,,";
        // Without readings the columns stand closer, r1 instead of r1.5, and the readings are put
        // at -100, off the screen. The later change of size makes them 24 but must not bring them
        // back into view.
        QTest::newRow("hidden readings stay hidden") << Looks([](ScriptFormats &formats) {
            setCaptionKind(formats, CaptionKind::Columns);
            setTextSize(formats, 48);
        }) << ",clWhite,,0,0,640,480,,,"
                                                     << ",639,20,48,clBlack,,,j,,,@ＭＳ Ｐゴシック,,,"
                                                     << ",r1,20,48,clBlack,,,j,,,@ＭＳ Ｐゴシック,,,"
                                                     << ",-100,o0,24,,c,c,j,,,@ＭＳ Ｐゴシック,,,";
        // The size 40 lasts through both changes of direction, while the place 7,8 gives way to
        // the usual 20,20 and the font loses its "@" again. The width of the page is no number
        // here, and the page is left as it is.
        QTest::newRow("a size of its own keeps its place") << Looks([](ScriptFormats &formats) {
            formats.defaults.firstLine = ",7,8,40";
            formats.defaults.page = ",,,,,wide";
            setCaptionKind(formats, CaptionKind::ColumnsWithReadings);
            setCaptionKind(formats, CaptionKind::RowsWithReadings);
        }) << ",,,,,wide"
                                                           << ",20,20,40,,,,,,,ＭＳ Ｐゴシック,,,"
                                                           << ",20,r1.5,40,,,,,,,ＭＳ Ｐゴシック,,,"
                                                           << ",o0,o-20,18,,c,c,,,,ＭＳ Ｐゴシック,,,";
    }
    void looksRewriteTheFormats()
    {
        QFETCH(std::function<void(ScriptFormats &)>, looks);
        // Each row begins with fresh formats, so no change reaches the next row.
        ScriptFormats formats = initialFormats();
        looks(formats);
        QTEST(formats.defaults.page, "page");
        QTEST(formats.defaults.firstLine, "firstLine");
        QTEST(formats.defaults.addedLine, "addedLine");
        QTEST(formats.defaults.rubyLine, "rubyLine");
    }
};

VARNEL_TEST(ScriptPresetsTest)
#include "ScriptPresetsTest.moc"
