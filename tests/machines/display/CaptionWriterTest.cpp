/*
 * Feeds captions into a CaptionWriter and compares the resulting display text, in which line
 * breaks are written as "/" and the end may carry a mark. The rules set before a caption decide
 * whether it goes on in the last line, where rows break and whether the mark is shown. Later tests
 * take captions back, delete characters and correct lines, and check how these changes limit each
 * other: an undo is possible only while the places where captions began are still known. A random
 * test compares displays of different widths, which must hold the same text once the breaks are
 * ignored.
 */
#include "TestMain.h"

#include "display/CaptionWriter.h"
#include "platform/Fonts.h"

#include <QRandomGenerator>

namespace {

/// What stands behind the opening lines, marks included, lines parted by "/".
QString written(const CaptionWriter &writer)
{
    QStringList lines = writer.buffer().text().split("\r\n");
    // The text ends with a line break, so the split leaves an empty last entry.
    lines.removeLast();
    // The size check keeps the search from running off the list when the opening lines have been
    // deleted.
    while (lines.size() > 1 && lines.first() != "文先頭　")
        lines.removeFirst();
    lines.removeFirst();
    // Empty lines at the start are dropped, so this function cannot show whether a text began with
    // some.
    while (lines.size() > 1 && lines.first().isEmpty())
        lines.removeFirst();
    return lines.join('/');
}

const WritingRules plain{.runOn = false, .marks = false, .fixedColumns = {}};
const WritingRules runOn{.runOn = true, .marks = false, .fixedColumns = {}};
// The defaults let captions run on and show the mark, as the rows named "marked" below prove.
const WritingRules marked{};

WritingRules fixed(bool runOn, bool marks, int columns, bool kinsoku)
{
    // Running on is told twice, once to the writing rules and once to the column rules.
    return {.runOn = runOn, .marks = marks, .fixedColumns = ColumnRules{columns, kinsoku, runOn}};
}

} // namespace

class CaptionWriterTest : public QObject
{
    Q_OBJECT

private slots:
    void captionsStandAsTheRulesSay_data()
    {
        QTest::addColumn<WritingRules>("rules");
        QTest::addColumn<QStringList>("captions");
        QTest::addColumn<QString>("result");
        const auto row = [](const char *name, const WritingRules &rules, const QStringList &captions,
                            const QString &result) { QTest::newRow(name) << rules << captions << result; };
        // Without running on, an empty caption is an empty line of its own. When captions run on,
        // as in the next row, it only ends the line.
        row("plain", plain, {"一", "", "二"}, "一//二");
        row("run on", runOn, {"一", "二", "", "三"}, "一二/三");
        row("marked", marked, {"一", "二"}, "一二◆");
        // The second empty caption finds the line already empty and adds another. An empty last
        // line carries ■ instead of ◆.
        row("marked new line", marked, {"一", "", ""}, "一//■");
        // Each of the three kinds of line break counts once, and the control character becomes a
        // space.
        row("line breaks inside", marked, {"一\r\n二\n三\r四", "\a五"}, "一/二/三/四 五◆");
        row("columns", fixed(false, false, 4, false), {"あいうえお", "か"}, "あい/うえ/お/か");
        row("columns run on", fixed(true, true, 4, false), {"あ", "いうえ", "お", "", "か"},
            "あい/うえ/お/か◆");
        // A row takes characters as long as its columns are not yet reached. Here a and あ make 3
        // of 4, so い still goes in and makes 5, and only う moves on.
        row("half and full width", fixed(true, false, 4, false), {"aあいう"}, "aあい/う");
        row("codes take no columns", fixed(false, false, 4, false), {"`1あ`0い`rよみ`sう"},
            "`1あ`0い/`rよみ`sう");
        // The row is full with あい, but a closing character may not begin the next row, so it stays
        // on the full one.
        row("a full line takes the stop", fixed(true, true, 4, true), {"あい", "。です"}, "あい。/です◆");
        row("all closing characters stay", fixed(true, false, 4, true), {"あい", "。、）"}, "あい。、）");
        // An opening bracket may not end a row. After あ it would fill the four columns, so it
        // moves down with what follows.
        row("a line goes on", fixed(true, false, 4, true), {"あ", "（いう"}, "あ/（い/う");
        // The question mark may begin the line because the caption itself begins with it. Only
        // breaks made by the column rule avoid such places.
        row("a caption begins as it was meant", fixed(false, false, 4, true), {"？あい。う（え"},
            "？あ/い。/う/（え");
        // Both rules would move the bracket on for ever in a row of one column, so a row takes at
        // least one character.
        row("one bracket a place", fixed(true, false, 1, true), {"（（"}, "（/（");
        row("no columns", fixed(true, true, 0, true), {"あい"}, "あ/い◆");
    }

    void captionsStandAsTheRulesSay()
    {
        QFETCH(WritingRules, rules);
        QFETCH(QStringList, captions);
        QFETCH(QString, result);
        CaptionWriter writer;
        writer.setRules(rules);
        for (const QString &caption : captions)
            writer.add({caption});
        QCOMPARE(written(writer), result);
    }

    void undoTakesBackWhatTheCaptionAdded_data()
    {
        QTest::addColumn<WritingRules>("rules");
        QTest::newRow("plain") << plain;
        QTest::newRow("run on") << runOn;
        QTest::newRow("marked") << marked;
        QTest::newRow("columns") << fixed(false, false, 4, true);
        QTest::newRow("columns run on") << fixed(true, true, 4, true);
    }

    void undoTakesBackWhatTheCaptionAdded()
    {
        QFETCH(WritingRules, rules);
        CaptionWriter writer;
        writer.setRules(rules);
        const QStringList captions = {"零", "一二三", "", "「四」。", "`1五", "六\n七"};
        QStringList before;
        for (const QString &caption : captions) {
            // The text is kept before the caption is added, so before[i] is what undoing caption i
            // must bring back.
            before.append(writer.buffer().text());
            writer.add({caption});
        }
        // The rules of the moment do not matter.
        writer.setRules(plain);
        writer.setRules(rules);
        // Captions 5 to 1 are taken back in turn, each restoring text, breaks and mark exactly.
        for (int i = 5; i > 0; --i) {
            QCOMPARE(writer.undo()->caption, captions[i]);
            QCOMPARE(writer.buffer().text(), before[i]);
        }
        // However often undo is called after these five, the first caption stays.
        while (writer.undo())
            ;
        QVERIFY(written(writer).startsWith("零"));
    }

    void undoneBytesAreThoseThatLeft()
    {
        CaptionWriter writer;
        writer.setRules(plain);
        writer.add({"あa"});
        // A full-width character counts two bytes, a half-width one and a line break two: 2 + 1 +
        // 2 = 5.
        QCOMPARE(writer.undo()->bytes, 5);
        writer.setRules(marked);
        writer.add({"あa"});
        writer.add({""});
        // When captions run on, the empty one stands for the line break alone, and the text before
        // it has no break of its own to count.
        QCOMPARE(writer.undo()->bytes, 2);
        QCOMPARE(writer.undo()->bytes, 3);
    }

    void noUndoReachesBehindAnotherChange()
    {
        CaptionWriter writer;
        writer.add({"一二三"});
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "一二◆");
        // Once a character has been deleted, the text no longer ends as the caption left it, so
        // there is nothing to take back.
        QVERIFY(!writer.undo());
        writer.add({"四"});
        writer.addLines({"訂正", "文"});
        QVERIFY(!writer.undo());
        QCOMPARE(written(writer), "一二四/訂正/文◆");
        writer.add({"五"});
        writer.undo();
        QCOMPARE(written(writer), "一二四/訂正/文◆");
    }

    void correctedCaptionsCanStillBeTakenBack()
    {
        CaptionWriter writer;
        for (const char *caption : {"一行め", "", "二行め", "です。"})
            writer.add({caption});
        // The empty caption parted the text into two lines, and this is the first of them.
        const int line = writer.buffer().lineCount() - 2;
        writer.correct(line, line, "初めの\n一行目");
        // The first correction made two lines out of one, which moves the other line from line + 1
        // to line + 2.
        writer.correct(line + 2, line + 2, "二行目です。");
        QCOMPARE(writer.undo()->caption, "です。");
        // Undo hands back the words as corrected, not as they first came, because the start of
        // each caption moved along with the correction.
        QCOMPARE(writer.undo()->caption, "二行目");
        QCOMPARE(written(writer), "初めの/一行目/■");

        writer.add({"三行目"});
        writer.add({"です。"});
        writer.correct(line + 2, line + 2, "三。"); // over the place where a caption began
        QVERIFY(!writer.undo());
        QCOMPARE(written(writer), "初めの/一行目/三。◆");
    }

    void deletingGoesBackOverLineBreaks()
    {
        CaptionWriter writer;
        writer.add({"一"});
        writer.add({""});
        // This character takes two UTF-16 units, and both must go in one step.
        writer.add({"😀"});
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "一/■");
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "一◆");
        // Deleting goes on through the opening lines until one empty line is left, and further
        // calls change nothing.
        for (int i = 0; i < 100; ++i)
            writer.deleteLastCharacter();
        QCOMPARE(writer.buffer().text(), "■\r\n");
        writer.add({"二"});
        QCOMPARE(writer.buffer().text(), "二◆\r\n");
    }

    void deletingSparesTheCodes()
    {
        CaptionWriter writer;
        // The deletion looks for the last visible character and leaves the codes around it, so 三
        // goes and `0 stays.
        writer.add({"一`1二三`0"});
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "一`1二`0◆");
        writer.deleteLastCharacter();
        writer.deleteLastCharacter();
        writer.add({"四"});
        QCOMPARE(written(writer), "`1`0四◆");
        // Neither ``1 nor a single ` at the end counts as a character, so the two deletions take 六
        // and then 五.
        writer.add({"五六``1"});
        writer.deleteLastCharacter();
        writer.add({"`"});
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "`1`0四``1`◆");
    }

    void aReadingGoesWithItsWord()
    {
        CaptionWriter writer;
        writer.add({"は`rやまだ`s山田"});
        writer.deleteLastCharacter();
        // The reading stays while any of its word is left and goes with the last character, as no
        // word would be left below it.
        QCOMPARE(written(writer), "は`rやまだ`s山◆");
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "は◆");
    }

    void displaysOfAnyWidthKeepTheSameText()
    {
        // A fixed seed makes each run draw the same steps, so a failure can be repeated.
        QRandomGenerator random(1);
        const auto text = [](const CaptionWriter &writer) {
            return writer.buffer().unbrokenText({}, writer.buffer().end());
        };
        const QStringList captions{"一", "二三四", "五六七八九十", "`1赤`0", "`2", "`rよみ`s字", "", "」。"};
        for (int run = 0; run < 1000; ++run) {
            std::array<CaptionWriter, 2> displays;
            const bool parallel = random.bounded(2);
            for (CaptionWriter &display : displays) {
                // Widths from 2 to 21 columns are drawn for each display, so the two mostly break
                // their rows at different places.
                WritingRules rules = fixed(true, true, 2 + random.bounded(20), true);
                rules.parallel = parallel;
                display.setRules(rules);
            }
            for (int step = 0; step < 20; ++step) {
                // The step is drawn once, before the loop over the displays, so that both get the
                // same one. One step in ten is an undo, four delete and five add.
                const Caption caption{captions[random.bounded(captions.size())], random.bounded(2)};
                const int what = random.bounded(10);
                for (CaptionWriter &display : displays) {
                    if (what == 0)
                        display.undo(caption.writer);
                    else if (what < 5)
                        display.deleteLastCharacter(caption.writer);
                    else
                        display.add(caption);
                }
                QCOMPARE(text(displays[0]), text(displays[1]));
            }
        }
    }

    void brokenLinesAreDeletedAsOneText()
    {
        CaptionWriter writer;
        writer.setRules(fixed(true, true, 4, false));
        writer.add({"一二三"});
        // 三 stands alone in the second row. With it goes the break that the column rule had made,
        // and the next deletion reaches 二.
        writer.deleteLastCharacter();
        QCOMPARE(written(writer), "一二◆");
        writer.deleteLastCharacter();
        writer.add({"四五"});
        QCOMPARE(written(writer), "一四/五◆");
    }

    void aLineThatRunsOnTooLongIsBroken()
    {
        CaptionWriter writer;
        const QString caption(250, u'字');
        // Eight captions of 250 characters make 4000 bytes, which still fit in one line.
        for (int i = 0; i < 8; ++i)
            QCOMPARE(writer.add({caption}), 0);
        // The ninth would make 2250 characters or 4500 bytes. That length is returned, and the
        // caption begins a new line.
        QCOMPARE(writer.add({caption}), 4500);
        QCOMPARE(written(writer), QString(2000, u'字') + "/" + caption + "◆");
        QCOMPARE(writer.undo()->caption, caption);
        QCOMPARE(written(writer), QString(2000, u'字') + "◆");
    }

    void theFirstCaptionTakesTheLastOpeningLine()
    {
        CaptionWriter writer;
        QCOMPARE(writer.buffer().lineCount(), 20);
        // The caption does not add a line: it goes where the opening lines end, and the buffer is
        // one line shorter afterwards.
        writer.add({"一"});
        QCOMPARE(writer.buffer().lineCount(), 19);
    }
};

VARNEL_TEST(CaptionWriterTest)
#include "CaptionWriterTest.moc"
