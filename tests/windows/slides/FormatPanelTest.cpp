/*
 * Feeds pages to the format panel, works its boxes and buttons, and reads the changed page back. A
 * page is a head that begins with "-" and a list of lines, both made of fields told apart by their
 * place between commas. panel.show() puts a page and one current line into the widgets, choices
 * alter fields of that page, and panel.page() returns it. The signal edited tells of changes by
 * the user, so showing a page must not emit it. Defaults travel between the current line and the
 * DefaultsPage.
 */
#include "WholeProgram.h"

#include "slides/DefaultsPage.h"
#include "slides/FormatPanel.h"
#include "slides/Slide_mae_qb.h"
#include "text/TextFile.h"

class FormatPanelTest : public QObject
{
    Q_OBJECT

    static void type(QLineEdit *box, const QString &text)
    {
        // The insertion replaces the selection, so an empty text clears the box. No Enter is
        // pressed here; callers do that where a number has to be confirmed.
        box->selectAll();
        box->insert(text); // as an input method does
    }

private slots:
    void aPageIsShownWithoutAChange()
    {
        const WholeProgram program;
        FormatPanel &panel = *F_slide_mae_qb->panel;
        // Connected before the first show(), so that a signal from any of the calls below would be
        // counted.
        QSignalSpy edited(&panel, &FormatPanel::edited);
        const SlidePage page{
            "-題,255,絵.jpg,1,,3,,film.avi,prev,,7,0,,01:02:03:004,,x",
            {"文,,r1.5,48,clRed,c,c,j,,,", "ルビ,o0,o-20,18,,255,3,,100,200,@ＭＳ Ｐゴシック,,,"}};
        panel.show(page, 1);
        // The box shows the number alone: the field is "o-20", and its letter is not part of the
        // text.
        QCOMPARE(F_slide_mae_qb->lineChoices->Edit3->text(), "-20");
        QVERIFY(F_slide_mae_qb->lineChoices->RadioButton46->isChecked() &&
                F_slide_mae_qb->RadioButton34->isChecked());
        QCOMPARE(F_slide_mae_qb->lineChoices->Edit11->text(), "3");
        QCOMPARE(F_slide_mae_qb->Edit31->text(), "01:02:03:004");
        // A line number beyond the end falls back to the last line, here from 9 to 1.
        panel.show(page, 9);
        QCOMPARE(panel.line(), 1);
        panel.show(page, 0);
        QVERIFY(F_slide_mae_qb->lineChoices->RadioButton59->isChecked() &&
                F_slide_mae_qb->lineChoices->RadioButton12->isChecked());
        QVERIFY(edited.isEmpty() && panel.page() == page);
        // A page without lines gets none by being shown, although the line choices still need some
        // state.
        panel.show({"-空", {}});
        QVERIFY(F_slide_mae_qb->lineChoices->RadioButton1->isChecked() && panel.page().lines.isEmpty());
    }

    void arrowsStepDotsByTenAndLinesByOne()
    {
        const WholeProgram program;
        FormatPanel &panel = *F_slide_mae_qb->panel;
        // A plain number counts dots and goes from 20 to 30. Behind an "r" it counts lines: r1.5
        // becomes r2.5, with the letter and the fraction kept.
        for (const auto &[before, after] : {std::pair{"20", "30"}, {"r1.5", "r2.5"}, {"r1", "r2"}}) {
            panel.show({"-題", {QString("文,,") + before}});
            QTest::keyClick(F_slide_mae_qb->lineChoices->Edit3, Qt::Key_Up);
            QCOMPARE(panel.page().lines[0].section(',', 2, 2), after);
        }
    }

    void eachChoiceIsInThePageAtOnce()
    {
        const WholeProgram program;
        const TF_slide_mae_qb &w = *F_slide_mae_qb;
        FormatPanel &panel = *F_slide_mae_qb->panel;
        QSignalSpy edited(&panel, &FormatPanel::edited);
        panel.show({"-題,,,,,,,,,,,0,0,,,,", {"文,,20,,,c,c,,,,"}});
        w.pageChoices->RadioButton16->click();
        QCOMPARE(panel.page().spec, "-題,clWhite,,,,,,,,,,0,0,,,,");
        // The same choice again changes nothing, so edited stays at one signal.
        w.pageChoices->RadioButton16->click();
        QCOMPARE(edited.size(), 1);

        // A number waits for Enter, and then brings its choice along.
        type(w.pageChoices->Edit12, "100");
        QCOMPARE(edited.size(), 1);
        QTest::keyClick(w.pageChoices->Edit12, Qt::Key_Return);
        QVERIFY(w.pageChoices->RadioButton25->isChecked());
        QCOMPARE(panel.page().spec, "-題,clWhite,,100,,,,,,,,0,0,,,,");
        // The arrow key needs no Enter: 100 becomes 110 in the page at once.
        QTest::keyClick(w.pageChoices->Edit12, Qt::Key_Up);
        QCOMPARE(panel.page().spec.section(',', 3, 3), "110");

        // The rows build on each other, as each click works on the line that the one before left.
        // Moving or removing a row therefore changes the expected lines after it.
        const std::pair<QAbstractButton *, QString> choices[] = {
            {w.lineChoices->RadioButton5, "文,,r1,,,c,c,,,,"},
            {w.lineChoices->RadioButton40, "文,,o0,,,c,c,,,,"},
            {w.lineChoices->RadioButton8, "文,,o0,36,,c,c,,,,"},
            {w.lineChoices->RadioButton23, "文,,o0,36,,0,1,,,,"},
            {w.lineChoices->RadioButton22, "文,,o0,36,,,,,,,"},
            {w.lineChoices->RadioButton59, "文,,o0,36,,,,j,,,"},
            {w.RadioButton34, "文,,o0,36,,,,j,100,100,"},
            {w.lineChoices->RadioButton4, "文,,,36,,,,j,100,100,"}};
        for (const auto &[button, line] : choices) {
            button->click();
            QCOMPARE(panel.page().lines, QStringList(line));
        }

        type(w.Edit5, "-3,4");
        // A line that begins with "-" would start a new page, and a comma would start a new field.
        // So "＊" is put in front and the comma becomes a wide one.
        QCOMPARE(panel.page().lines[0].section(',', 0, 1), "＊-3，4,");
        type(w.Edit8, "題");
        QVERIFY(panel.page().spec.startsWith("-題,"));
        type(w.Edit5, "");
        QCOMPARE(panel.page().lines, QStringList(",,,36,,,,j,100,100,"));

        // What a choice needs beside a number comes along, else the page can't be drawn.
        type(w.lineChoices->Edit11, "3");
        type(w.Edit21, "");
        QTest::keyClick(w.lineChoices->Edit11, Qt::Key_Return);
        QTest::keyClick(w.Edit21, Qt::Key_Return);
        // The 3 from Edit11 brings a 0 into the empty field before it. The emptied Edit21 doesn't
        // take its number away: 100,100 stays.
        QCOMPARE(panel.page().lines, QStringList(",,,36,,0,3,j,100,100,"));
        w.RadioButton43->click(); // "一時停止"
        QVERIFY(!w.Label53->isHidden());

        panel.show({"-題,,,,,,,film.avi,play", {}});
        w.RadioButton50->click(); // "なし"
        // Fields 7 and 8 held the film and "play". Both are empty now, which leaves just the comma
        // between them.
        QCOMPARE(panel.page().spec.section(',', 7, 8), ",");
    }

    void defaultsComeFromPagesAndGoToThem()
    {
        const WholeProgram program;
        const TF_slide_mae_qb &w = *F_slide_mae_qb;
        FormatPanel &panel = *F_slide_mae_qb->panel;
        const DefaultsPage &page = *F_slide_mae_qb->defaults;
        panel.show({"-題,", {"一,", "二,5,6"}}, 1);
        w.Button26->click(); // "規定値にする"
        // The default is the current line without its text: "二,5,6" gives ",5,6".
        QCOMPARE(page.defaults().addedLine, ",5,6");
        w.Button25->click(); // "ルビ付き横書きの初期値"
        // The page head and the current line get new formats, while the text "二" and the other
        // line stay.
        QCOMPARE(panel.page(), (SlidePage{"-題,clWhite,,0,0,640,480,,,",
                                          {"一,", "二,20,20,36,clBlack,,,,,,ＭＳ Ｐゴシック"}}));

        QTemporaryDir folder;
        DialogAnswers answers;
        answers.fileName = folder.filePath("defaults.txt");
        w.Button31->click();
        w.Button55->click();
        w.Button30->click();
        // The folder is new, so Button30 can only have read what a click before it wrote.
        QCOMPARE(page.defaults().firstLine, ",20,20,36,clBlack,,,,,,ＭＳ Ｐゴシック");
        QCOMPARE(w.Label44->text(), "defaults.txt");

        const SlidePage shown = panel.page();
        answers.fileName += ".cut";
        saveLines(answers.fileName, {"$設定$,1103,48,"}); // the end is missing
        w.Button30->click();
        // A file without its end is refused as a whole: the page stays, and the label still names
        // the file read before.
        QVERIFY(program.messages().contains("途中で切れている") && panel.page() == shown);
        QCOMPARE(w.Label44->text(), "defaults.txt");
    }
};

VARNEL_TEST(FormatPanelTest)
#include "FormatPanelTest.moc"
