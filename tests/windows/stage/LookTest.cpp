/*
 * Changes fonts, colours and display modes through the controls of the main form and checks what
 * follows at once in the layout, the picture or the other options. DialogAnswers supplies what the
 * font and colour dialogs return, so it has to be filled before the button is clicked. The last
 * test takes its cases from a table. Its rows name the check boxes by member pointers, because the
 * form of the test doesn't exist yet when the table is made.
 */
#include "WholeProgram.h"

#include "controls/Dialogs.h"

/// The options that say how captions look.
class LookTest : public QObject
{
    Q_OBJECT

private slots:
    void fontAndColoursAreSeenAtOnce()
    {
        const WholeProgram program;
        const Screen &screen = orvo2e->stage->screen;
        const SmoothScroll &scroll = orvo2e->stage->captions.scroll;
        DialogAnswers answers;
        answers.font = fontOf("ＭＳ Ｐゴシック", 60);
        orvo2e->Button1->click();
        // At 96 dots per inch, 60 points are 60 * 96 / 72 = 80 pixels, so a smaller pitch would
        // let the lines overlap.
        QVERIFY(scroll.LinePitch() >= 80); // larger lines don't lie on one another
        // A larger pitch must lower the number of lines, or the last one would be cut off: at a
        // pitch of 100, four lines need a panel 400 high.
        QVERIFY(scroll.LinePitch() * scroll.DisplayLineCount() <= orvo2e->Panel6->height());

        answers.color = Qt::darkBlue;
        orvo2e->Button2->click();
        answers.color = Qt::yellow;
        orvo2e->Button_qb_49->click();
        orvo2e->stage->ShowCaptionLine({"見える", 1, CaptionSource::lan});
        QVERIFY(QTest::qWaitFor([&] { return !scroll.isRunning(); }));
        QTest::qWait(0);
        const QImage picture = screen.picture();
        QCOMPARE(picture.pixelColor(0, 0), QColor(Qt::darkBlue));
        // Where the letters lie isn't known, so yellow is looked for in the colour table of an
        // indexed copy and not at a fixed point.
        QVERIFY(
            picture.convertToFormat(QImage::Format_Indexed8).colorTable().contains(QColor(Qt::yellow).rgb()));

        QVERIFY(!program.messages().contains("闇夜のカラス"));
        // Letters in the colour of their background can't be read. The notice was absent with
        // yellow letters and must come with this choice.
        answers.color = Qt::darkBlue;
        orvo2e->Button_qb_49->click();
        QVERIFY(program.messages().contains("闇夜のカラス"));
    }

    void aLargerInputBoxTakesNothingFromTheCaptions()
    {
        const WholeProgram program;
        // Both sizes are taken before the font changes: the input box has to grow while the
        // caption panel keeps its size to the pixel.
        const QSize captions = orvo2e->Panel6->size();
        const int input = orvo2e->RichEdit1->height();
        DialogAnswers answers;
        answers.font = fontOf("ＭＳ Ｐゴシック", 24);
        orvo2e->Button3->click();
        QCOMPARE(orvo2e->Panel6->size(), captions);
        QVERIFY(orvo2e->RichEdit1->height() > input);
    }

    void readingsGetTheRoomThatTheyTake()
    {
        const WholeProgram program;
        orvo2e->CheckBox67->setChecked(true);     // "行数・行間を自動調整"
        orvo2e->CheckBox_qb_34->setChecked(true); // "ルビを表示する。"
        const int pitch = orvo2e->Edit12->text().toInt();
        orvo2e->Edit_qb_22->setText("30");
        // Edit_qb_22 starts at 20, so 30 adds ten, and the pitch of the lines has to grow by the
        // same ten.
        QCOMPARE(orvo2e->Edit12->text().toInt(), pitch + 10);
    }

    void readingsFollowTheLettersUntilSomebodyChoosesThem()
    {
        const WholeProgram program;
        // Gives both boxes as one text after a change of the letters, such as "18 20" for 36
        // points.
        const auto readings = [](int points) {
            orvo2e->stage->setFont(fontOf("ＭＳ Ｐゴシック", points));
            return orvo2e->Edit_qb_18->text() + ' ' + orvo2e->Edit_qb_22->text();
        };
        QCOMPARE(readings(36), "18 20");
        // Both values grow in proportion: twice the letters, from 36 to 72, turn 18 into 36 and 20
        // into 40.
        QCOMPARE(readings(72), "36 40");
        orvo2e->Edit_qb_18->setText("30");
        // A choice in one box stops both from following. The letters go back to 36, yet the 30
        // that was entered and the 40 from before stay.
        QCOMPARE(readings(36), "30 40");
        orvo2e->Edit_qb_18->setText("18"); // as at first
        orvo2e->Edit_qb_22->setText("20");
        // Entering 18 and 20, the values that belong to 36 points, counts as no choice, so both
        // follow the letters again.
        QCOMPARE(readings(72), "36 40");
    }

    void theConversionHasColoursOfItsOwn()
    {
        const WholeProgram program;
        const QColor display = orvo2e->ColorDialog1.color; // goes into settings files
        DialogAnswers answers;
        answers.color = Qt::red;
        orvo2e->Button34->click();
        // The colours are static and outlive the program object. Exchanging them for empty ones
        // while reading keeps them from reaching the next test.
        QCOMPARE(std::exchange(InputBox::conversionColours, {}).background, QColor(Qt::red));
        QCOMPARE(orvo2e->ColorDialog1.color, display);
    }

    void theModeThatWasTickedLastCounts_data()
    {
        using Option = QCheckBox *Torvo2e::*;
        // The column types must be the same as those that QFETCH names in the test, since Qt
        // checks them at run time.
        QTest::addColumn<QList<Option>>("ticked");
        QTest::addColumn<QList<Option>>("on");
        QTest::addColumn<QList<Option>>("off");
        const Option vertical = &Torvo2e::CheckBox_qb_13, around = &Torvo2e::CheckBox_qb_29,
                     glitch = &Torvo2e::CheckBox87, codes = &Torvo2e::CheckBox_qb_32,
                     ruby = &Torvo2e::CheckBox_qb_34, columns = &Torvo2e::CheckBox_sub_45,
                     parallel = &Torvo2e::CheckBox9, progress = &Torvo2e::CheckBox83,
                     redraws = &Torvo2e::CheckBox40, sendButton = &Torvo2e::CheckBox60;
        const auto row = [](const char *name, const QList<Option> &ticked, const QList<Option> &on,
                            const QList<Option> &off) { QTest::newRow(name) << ticked << on << off; };
        row("wrap-around, vertical", {around, vertical}, {vertical}, {around});
        // Here the last tick does not win: wrap-around comes last and is still refused, because
        // vertical is on.
        row("vertical keeps wrap-around away", {vertical, glitch, around}, {vertical, glitch}, {around});
        row("wrap-around, glitch", {around, glitch}, {glitch}, {around});
        // Ticking the readings also ticks the codes and the columns, and it turns vertical off.
        // The next row is the way back, where vertical takes all three away.
        row("vertical, readings", {vertical, ruby}, {ruby, codes, columns}, {vertical, redraws});
        row("readings, vertical", {ruby, vertical}, {vertical}, {ruby, codes, columns});
        row("codes keep the redraw away", {codes, redraws}, {codes}, {redraws});
        // Progress ticks three other options by itself and unticks the two that were set before
        // it.
        row("progress needs others", {around, sendButton, progress}, {progress, parallel, ruby, codes},
            {around, sendButton});
        // The send button ends progress, and the parallel display that came with progress goes
        // too.
        row("progress goes with them", {progress, sendButton}, {sendButton}, {progress, parallel});
    }

    void theModeThatWasTickedLastCounts()
    {
        using Option = QCheckBox *Torvo2e::*;
        QFETCH(QList<Option>, ticked);
        QFETCH(QList<Option>, on);
        QFETCH(QList<Option>, off);
        const WholeProgram program;
        // The boxes are ticked one by one in the order of the row, so the program reacts to each
        // before the next. The order is part of the case.
        for (const Option option : ticked)
            (orvo2e->*option)->setChecked(true);
        for (const Option option : on)
            QVERIFY2((orvo2e->*option)->isChecked(), qPrintable((orvo2e->*option)->text()));
        for (const Option option : off)
            QVERIFY2(!(orvo2e->*option)->isChecked(), qPrintable((orvo2e->*option)->text()));
    }
};

VARNEL_TEST(LookTest)
#include "LookTest.moc"
