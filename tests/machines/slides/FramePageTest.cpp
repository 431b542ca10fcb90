/*
 * Checks how a page of thirty frames is stored as a slide, one line for each frame, and read back,
 * how a file is cut into such pages, and how the first character of a caption chooses its frame.
 * Texts lose whatever would break the stored form, so the first trip may change them and a second
 * one must not.
 */
#include "TestMain.h"

#include "slides/FramePage.h"

class FramePageTest : public QObject
{
    Q_OBJECT

private slots:
    void textsStayWholeAndNeverBeginAPage()
    {
        FramePage page;
        page.title = "決勝,男子";
        page.background = "a.jpg";
        page.colour = "255";
        page.fontName = "明朝";
        page.frames[0] = {"-3", "288", "-40", "9"};
        page.frames[1] = {"$set$", "1", "2", "3"};
        page.frames[2].text = "３,１\n-2";
        const SlidePage slide = slideFrom(page);
        QCOMPARE(slide.spec, "-決勝，男子,,a.jpg,,,,,,,,,,,,,,");
        QCOMPARE(slide.lines.size(), 30);
        // The text loses its leading "-", with which the line of a page begins, while the numbers
        // keep theirs.
        QCOMPARE(slide.lines.first(), "－3,288,-40,9,255,,,,,,明朝");

        const FramePage back = framesFrom(slide);
        // A line break in a text becomes a space and a comma a wide one, since both would split
        // the stored line.
        QCOMPARE(back.frames[1].text + back.frames[2].text, "＄set$３，１ -2");
        QVERIFY(back.title == "決勝，男子" && back.colour == "255" && back.fontName == "明朝");
        QCOMPARE(slideFrom(back), slide);
        QCOMPARE(framesFrom({}), FramePage());
    }

    void filesAreCutByTheLengthOfAPage()
    {
        QStringList lines;
        for (int line = 0; line < 70; ++line)
            lines.append(QString::number(line));
        const FrameFile file(lines);
        QCOMPARE(file.pages.size(), 2);
        QVERIFY(file.pages[1].spec == "31" && file.pages[1].lines.last() == "61");
        QCOMPARE(file.rest, lines.last(8));
    }

    void theKeyChoosesTheFrame()
    {
        const struct
        {
            QString caption;
            int frame;
            // The keys 1 to 9 stand for frames 0 to 8 and a to u for 9 to 29, while 0 gives -1.
            // Without a key at its start the caption goes whole to the last frame; a wide digit at
            // its end is no key.
            QString text;
        } cases[] = {{"1山田", 0, "山田"}, {"9", 8, ""},     {"a3", 9, "3"},           {"u山", 29, "山"},
                     {"0何", -1, "何"},    {"v1", 29, "v1"}, {"山田１", 29, "山田１"}, {"", 29, ""}};
        for (const auto &[caption, frame, text] : cases) {
            const FramedText framed = framedTextFrom(caption);
            QCOMPARE(framed.frame, frame);
            QCOMPARE(framed.text, text);
        }
        for (int frame = 0; frame < frameCount; ++frame)
            QCOMPARE(framedTextFrom(frameKey(frame)).frame, frame);
    }
};

VARNEL_TEST(FramePageTest)
#include "FramePageTest.moc"
