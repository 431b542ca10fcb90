/*
 * Lets several people write into one CaptionWriter at the same time, each in lines of their own. A
 * caption carries the number of its writer, and adding, undoing, deleting and showing typed text
 * all work on that writer's place, which moves when others change the text above it. Writer 0 has
 * the mark ◆ and the others ◇. After tests with fixed steps, two random ones check that
 * corrections leave everybody able to write and that no words get mixed.
 */
#include "TestMain.h"

#include "display/CaptionWriter.h"

#include <QRandomGenerator>

namespace {

/// What stands behind the opening lines, lines parted by "/".
QString written(const CaptionWriter &writer)
{
    QStringList lines = writer.buffer().text().split("\r\n");
    lines.removeLast();
    // In parallel mode the 20 opening lines stay as they are, and the captions begin behind them.
    return lines.mid(20).join('/');
}

WritingRules inColumns(int columns)
{
    return {.fixedColumns = ColumnRules{.columns = columns}, .parallel = true};
}

} // namespace

class ParallelLinesTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<CaptionWriter> writer;

private slots:
    void init()
    {
        // Qt Test calls this before each test function, so none of them sees the text of another.
        writer = std::make_unique<CaptionWriter>();
        writer->setRules({.parallel = true});
    }

    void everybodyGoesOnInALineOfTheirOwn()
    {
        writer->add({"一", 0});
        writer->add({"甲", 1});
        writer->add({"二", 0});
        writer->add({"乙", 1});
        QCOMPARE(written(*writer), "一二◆/甲乙◇");
        // The empty caption ends the line of writer 0, which therefore loses its mark. The next
        // one begins a new line behind those of the others.
        writer->add({"", 0});
        writer->add({"丙", 1});
        writer->add({"三", 0});
        QCOMPARE(written(*writer), "一二/甲乙丙◇/三◆");

        // Taking back 三, the line end, 二 and 一 in turn reopens the first line and finally removes
        // it. Writer 1 is not touched.
        for (const char *left : {"一二/甲乙丙◇", "一二◆/甲乙丙◇", "一◆/甲乙丙◇", "甲乙丙◇"}) {
            QVERIFY(writer->undo(0));
            QCOMPARE(written(*writer), left);
        }
        QVERIFY(!writer->undo(0));
        QCOMPARE(writer->undo(1)->caption, "丙");
        QCOMPARE(written(*writer), "甲乙◇");
    }

    void fullLinesGoOnInTheMiddleOfTheText()
    {
        writer->setRules(inColumns(4));
        writer->add({"一", 0});
        writer->add({"甲乙", 1});
        // Four columns hold two characters, so this text needs two more rows. They are put in
        // above the line of writer 1, not at the end.
        writer->add({"二三四五", 0});
        writer->add({"丙", 1});
        QCOMPARE(written(*writer), "一二/三四/五◆/甲乙/丙◇");
        QCOMPARE(writer->undo(0)->caption, "二三四五");
        QCOMPARE(written(*writer), "一◆/甲乙/丙◇");
        writer->add({"改\n行", 0});
        QCOMPARE(written(*writer), "一改/行◆/甲乙/丙◇");
    }

    void deletingStaysInTheWritersCaptions()
    {
        writer->add({"甲", 1});
        writer->add({"一二", 0});
        writer->add({"乙", 1});
        writer->add({"", 1});
        // The first call steps back over the line end and takes 乙, the second takes 甲. The third
        // finds nothing left of writer 1 and must not reach for 一二.
        for (const char *left : {"甲◇/一二◆", "◇/一二◆", "◇/一二◆"}) {
            writer->deleteLastCharacter(1);
            QCOMPARE(written(*writer), left);
        }
        QVERIFY(!writer->undo(1));
        writer->add({"丙", 1});
        QCOMPARE(written(*writer), "丙◇/一二◆");
    }

    void typedTextMakesPlaceForTheCaption()
    {
        writer->setRules(inColumns(4));
        writer->add({"一", 0});
        // Each typed text replaces the one before it of the same writer, so only 漢字だ is left of
        // the three.
        for (const char *typed : {"か", "かん", "漢字だ"})
            writer->showTyping({typed, 1}, 0);
        writer->showTyping({"二", 0}, 0);
        QCOMPARE(written(*writer), "一二◆/漢字/だ◇");
        // The caption takes the place of the typed text. What is typed afterwards stands behind
        // it, without becoming part of it.
        writer->add({"漢字", 1});
        writer->showTyping({"で", 1}, 0);
        // Only the 二 of writer 0 goes, and で stays.
        writer->endTyping(0);
        QCOMPARE(written(*writer), "一◆/漢字/で◇");
        // Undo gives back the caption alone, but the text typed behind it leaves the display too.
        QCOMPARE(writer->undo(1)->caption, "漢字");
        QCOMPARE(written(*writer), "一◆");
        writer->showTyping({"消", 2}, 0);
        writer->endTyping(2);
        QCOMPARE(written(*writer), "一◆");
    }

    void nobodyGoesOnAboveTheDisplay()
    {
        writer->add({"甲", 1});
        writer->add({"一", 0});
        // The second argument is the topmost visible row, here the last one. The line of writer 1
        // lies above it, so 乙 begins a new line at the end.
        writer->add({"乙", 1}, writer->buffer().rowCount() - 1);
        QCOMPARE(written(*writer), "甲/一◆/乙◇");
        writer->undo(1);
        QCOMPARE(written(*writer), "甲◇/一◆");
        writer->add({QString(1999, u'字'), 1});
        // 甲 and 1999 characters fill the line with 4000 bytes. One more makes 4002, which is
        // returned as too long, and the caption begins a new line.
        QCOMPARE(writer->add({"乙", 1}), 4002);
        QVERIFY(written(*writer).endsWith("一◆/乙◇"));
    }

    void correctionsMoveTheWriters()
    {
        writer->add({"誤り", 1});
        writer->add({"一", 0});
        const int line = writer->buffer().lineCount() - 2;
        writer->correct(line, line, "正しい\nこと");
        // The correction split the line in two, and the writer goes on at the end of the second
        // part.
        writer->add({"で", 1});
        writer->add({"二", 0});
        QCOMPARE(written(*writer), "正しい/ことで◇/一二◆");
        writer->changeParagraphs({line, 0},
                                 [](QString text, qsizetype) { return text.replace("こ", "そんなこ"); });
        writer->add({"す", 1});
        QCOMPARE(written(*writer), "正しい/そんなことです◇/一二◆");
        // Without parallel writing the mark of writer 1 goes, and only the one at the end of the
        // text is left.
        writer->setRules({});
        QCOMPARE(written(*writer), "正しい/そんなことです/一二◆");
    }

    /// Whoever corrects the display may also delete the ends of lines in which others write.
    void correctionsLeaveEverybodyWriting()
    {
        writer->setRules(inColumns(6));
        QRandomGenerator random(22);
        for (int step = 0; step < 5000; ++step) {
            const int who = int(random.bounded(3));
            // Captions have 0 to 5 letters, so line ends are among them, and each writer has a
            // letter of their own.
            const Caption caption{QString(qsizetype(random.bounded(6)), QChar(u'Ａ' + who)), who};
            const int topRow = writer->buffer().rowCount() - int(random.bounded(1, 9));
            switch (random.bounded(6)) {
            case 0:
                writer->undo(who);
                break;
            case 1:
                writer->deleteLastCharacter(who);
                break;
            case 2:
                writer->showTyping(caption, topRow);
                break;
            case 3: {
                const DisplayBuffer &text = writer->buffer();
                // Up to three neighbouring lines near the end are corrected. The opening lines
                // guarantee that there are enough of them.
                const int last = text.lineCount() - 1 - int(random.bounded(3));
                const int first = last - int(random.bounded(3));
                const QString lines = text.textBetween({first, 0}, text.endOf(last));
                const auto from = qsizetype(random.bounded(quint32(lines.size() + 1)));
                // Up to eight characters are cut out, and as the lines are joined by breaks, whole
                // lines can be merged too.
                writer->correct(first, last, QString(lines).remove(from, qsizetype(random.bounded(9))));
                break;
            }
            default:
                writer->add(caption, topRow);
            }
        }
        for (int who = 0; who < 3; ++who) {
            // A writer whose place had been lost could not add a caption and get the same one
            // back.
            writer->add({"終", who});
            QCOMPARE(writer->undo(who)->caption, "終");
        }
    }

    /// However the captions of nine writers mix, each finds the own words again.
    void whateverTheOthersDoEveryLineStaysWhole()
    {
        writer->setRules(inColumns(6));
        QRandomGenerator random(7);
        std::array<QStringList, ParallelLines::writers> captions;
        for (int step = 0; step < 3000; ++step) {
            const int who = int(random.bounded(9));
            const QString letters(int(1 + random.bounded(5)), QChar(u'Ａ' + who));
            switch (random.bounded(4)) {
            case 0:
                // The list follows the display only if it is shortened when undo really took
                // something back.
                if (writer->undo(who))
                    captions[who].removeLast();
                break;
            case 1:
                // Typed text is not recorded, as it is not a caption and endTyping removes it
                // below.
                writer->showTyping({letters, who}, 0);
                break;
            default:
                captions[who].append(letters);
                writer->add({letters, who});
            }
        }
        writer->endTyping();
        // Without breaks and marks, the words of one writer must follow each other directly, as no
        // one else may write between them.
        const QString text = written(*writer).remove('/').remove(u'◆').remove(u'◇');
        qsizetype length = 0;
        for (const QStringList &own : captions) {
            QVERIFY(text.contains(own.join(QString())));
            length += own.join(QString()).size();
        }
        // Equal lengths prove that nothing is left over or doubled, which the search for each
        // writer's words would not notice.
        QCOMPARE(text.size(), length);
    }
};

VARNEL_TEST(ParallelLinesTest)
#include "ParallelLinesTest.moc"
