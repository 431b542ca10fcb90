#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "platform/ProgramFolder.h"
#include "slides/FormatPanel.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "text/TextFile.h"

/// Both windows from which prepared slides are shown and sent.
class SlidePreRollTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;
    QString slides = folder.filePath("式次第.sl1");

    static QColor corner()
    {
        QTest::qWait(0);
        return orvo2e->stage->screen.picture().pixelColor(1, 1);
    }

    static void load(QPushButton *button, const QString &file)
    {
        DialogAnswers answers;
        answers.fileName = file;
        button->click();
    }

    static QStringList titles()
    {
        QStringList titles;
        for (const SlidePage &page : F_slide_mae_qb->roll.pages())
            titles.append(page.spec.section(u',', 0, 0));
        return titles;
    }

private slots:
    void init()
    {
        setProgramFolder(folder.path());
        saveLines(slides, {"-白,clWhite", "開会,20,20,36,clBlack", "-黒,clBlack", "", "-赤,255"});
    }

    void keysShowAndSendPages()
    {
        WholeProgram program;
        program.addMember(1, "10.0.0.5", "甲");
        TF_slide_mae_qb &window = *F_slide_mae_qb;
        load(window.Button3, slides);
        QCOMPARE(window.Label1->text() + window.Label2->text(), "式次第.sl11");
        program.takeSent();
        window.show();
        QTest::keyClick(window.RichEdit3, Qt::Key_Tab);
        QCOMPARE(window.focusWidget(), window.RichEdit3);
        QTest::keyClick(window.RichEdit3, Qt::Key_Down);
        QTest::keyClick(window.RichEdit3, Qt::Key_F1);
        QCOMPARE(corner(), Qt::black);
        QCOMPARE(program.takeSent(),
                 (QStringList{"10.0.0.5:6733 -黒,clBlack", "10.0.0.5:6733 　", "10.0.0.5:6733 $set$"}));

        // What others send is shown and changes nothing here.
        program.hear(Service::Slide, "-他,clWhite");
        program.hear(Service::Slide, "$set$");
        QCOMPARE(corner(), Qt::white);
        QCOMPARE(titles(), (QStringList{"-白", "-黒", "-赤"}));
        QCOMPARE(window.Label2->text(), "2");

        window.CheckBox1->setChecked(false);  // "送信する"
        window.CheckBox11->setChecked(false); // "自分に表示"
        QTest::keyClick(window.RichEdit3, Qt::Key_Return);
        QVERIFY(program.takeSent().isEmpty() && corner() == Qt::white);

        load(window.Button3, folder.filePath("ない.sl1"));
        QCOMPARE(titles().size(), 3);
    }

    void captionsComeBackWhereTheyStood()
    {
        const WholeProgram program;
        TF_slide_mae_qb &window = *F_slide_mae_qb;
        orvo2e->stage->setColours(Qt::white, Qt::darkBlue);
        orvo2e->RadioButton5->setChecked(true); // "１人入力"
        const QRect framed = orvo2e->geometry();
        window.display->show({"-,clWhite,,9,9,300,200", {}});
        QCOMPARE(orvo2e->geometry(), framed); // it is the operator's window

        window.takeMainWindow();
        const QRect whole = orvo2e->geometry();
        window.display->show({"-,clWhite,,50,60,300,200", {}});
        QCOMPARE(orvo2e->geometry(), QRect(50, 60, 300, 200));
        orvo2e->stage->ShowCaptionLine({"字幕"});
        QCOMPARE(corner(), Qt::darkBlue);
        QCOMPARE(orvo2e->geometry(), whole);

        window.display->show({"-,clWhite", {}}); // goes on in the slides' own place
        QCOMPARE(orvo2e->geometry(), QRect(50, 60, 300, 200));
        QTest::qWait(1100);                              // the desktop has answered
        orvo2e->setGeometry(whole.adjusted(0, 0, 9, 9)); // somebody arranges the display during a slide
        orvo2e->stage->ShowCaptionLine({"字幕"});
        window.display->show({"-,clWhite", {}});
        QCOMPARE(orvo2e->geometry(), whole.adjusted(0, 0, 9, 9));
        const QRect screen = orvo2e->screen()->geometry();
        orvo2e->setGeometry(screen); // as loaded settings do
        window.display->show({"-,clWhite,,50,60,300,200", {}});
        QCOMPARE(orvo2e->geometry(), screen);
        orvo2e->stage->ShowCaptionLine({"字幕"});
        orvo2e->setGeometry(whole);

        window.display->show({"-,clWhite,,,,9999999,-5", {}});
        QVERIFY(QRect(QPoint(), orvo2e->screen()->virtualSize()).contains(QRect(QPoint(), orvo2e->size())));
        window.show();
        window.close();
        QCOMPARE(orvo2e->geometry(), framed);
        QVERIFY(corner() == Qt::darkBlue && orvo2e->RadioButton5->isChecked());
    }

    void pagesAreInsertedCopiedAndDeleted()
    {
        const WholeProgram program;
        TF_slide_mae_qb &window = *F_slide_mae_qb;
        load(window.Button3, slides);
        window.CheckBox4->setChecked(true); // "新頁のタイトルに頁数を自動付加"
        window.Button6->click();            // "次ページ"
        window.Button10->click();           // "前に空ﾍﾟｰｼﾞ挿入"
        QCOMPARE(titles(), (QStringList{"-白", "-----前挿入ページ:", "-黒", "-赤"}));
        QCOMPARE(window.Label2->text(), "3");
        window.Button14->click(); // "ﾍﾟｰｼﾞを最後に追加"
        QCOMPARE(titles().last(), "----5ページ:");
        window.Button13->click(); // "ﾍﾟｰｼﾞ削除"
        QCOMPARE(window.Label2->text(), "4");

        window.Button57->click(); // "頁貼付"
        QVERIFY(program.messages().contains("ページをコピーしてから"));
        window.CheckBox12->setChecked(true); // "連続コピー"
        window.Button56->click();            // "頁ｺﾋﾟｰ"
        window.Button7->click();             // "前ページ"
        window.Button56->click();
        window.Button57->click();
        QCOMPARE(titles(), (QStringList{"-白", "-----前挿入ページ:", "-赤", "-黒", "-黒", "-赤"}));
        QCOMPARE(window.Label2->text(), "5");

        load(window.Button4, folder.filePath("別.sl1"));
        QCOMPARE(loadLines(folder.filePath("別.sl1")), window.roll.lines());
        for (int page = 0; page < 6; ++page)
            window.Button13->click();
        QCOMPARE(window.roll.pages().size(), 1);

        saveLines(folder.filePath("空.sl1"), {});
        load(window.Button3, folder.filePath("空.sl1"));
        window.Button57->click();
        QCOMPARE(window.Edit8->text(), "-黒");

        saveLines(slides, {"表題", "文"}); // written by hand
        load(window.Button3, slides);
        window.Button10->click();
        load(window.Button4, slides);
        load(window.Button3, slides);
        QCOMPARE(titles(), (QStringList{"-----前挿入ページ:", "-表題"}));
    }

    void linesAreWrittenOneAfterTheOther()
    {
        const WholeProgram program;
        const TF_slide_mae_qb &window = *F_slide_mae_qb;
        load(window.Button3, slides);
        const auto texts = [&window] {
            QStringList texts;
            for (const QString &line : window.roll.page().lines)
                texts.append(line.section(u',', 0, 0));
            return texts;
        };
        QTest::keyClick(window.Edit5, Qt::Key_Return);
        QCOMPARE(window.Edit5->selectedText(), "Enterで保存し新行追加した。");
        QTest::keyClick(window.Edit5, Qt::Key_B); // takes the place of the prompt
        window.Button8->click();                  // "前に空行挿入"
        QTest::keyClick(window.Edit5, Qt::Key_A);
        QCOMPARE(texts(), (QStringList{"開会", "a", "b"}));
        QCOMPARE(window.roll.page().lines[1], "a,,r1,,,c,c,,,,");
        window.Edit1->setText("1");
        window.Button8->click(); // a heading takes the place of the first line
        QCOMPARE(window.roll.page().lines.first(2),
                 QStringList({",20,20,36,clBlack", "開会,,r1,36,clBlack"}));
        window.Button15->click();
        window.Edit1->setText("2");
        window.Edit1->setText("9"); // there are three
        QCOMPARE(window.Edit1->text() + window.Edit5->text(), "3b");
        QTest::keyClick(window.Edit5, Qt::Key_Up);
        window.Button15->click(); // "この行削除"
        window.Button9->click();  // "新しい行を最後に追加"
        window.Button9->click();  // is still empty
        QCOMPARE(texts(), (QStringList{"開会", "b", ""}));
        window.Edit1->setText("1");
        window.Button15->click(); // the next line stands and looks as the first one did
        QCOMPARE(window.roll.page().lines[0], "b,20,20,36,clBlack,,,,,,");
        const QString picture = "絵.jpg,9,9,,,,,,50,50,";
        window.panel->change({"-白", {picture}}, 0);
        window.Button8->click(); // a picture has a place of its own
        QCOMPARE(window.roll.page().lines, QStringList({",,20,,,c,c,,,,", picture}));

        QTest::keyClick(window.Edit5, Qt::Key_PageDown);
        QCOMPARE(window.Label2->text() + window.Edit8->text(), "2-黒");
        window.CheckBox2->setChecked(true); // "表示文にコピー"
        QTest::keyClick(window.Edit8, Qt::Key_Return);
        QCOMPARE(texts(), QStringList("＊-黒"));
    }

    /// While somebody types, the page is drawn at each key; it must not wander off.
    void anEditedPageTakesItsOwnPlace()
    {
        const WholeProgram program;
        SlideDisplay &display = *F_slide_mae_qb->display;
        display.show({"-,clWhite", {"口,100,100,36,clBlack"}});
        display.show({"-,stay", {"口,,r1"}});
        display.show({"-,stay", {"口,r-1,,,clRed"}});
        QTest::qWait(0);
        const QImage once = orvo2e->stage->screen.picture();
        display.showAgain({"-,clBlue", {"口口,r-9"}});
        display.showAgain({"-,stay", {"口,r-1,,,clRed"}});
        QTest::qWait(0);
        QCOMPARE(orvo2e->stage->screen.picture(), once);
    }

    static QImage shown(const SlidePage &page)
    {
        F_slide_mae_qb->display->show(page);
        QTest::qWait(0);
        return orvo2e->stage->screen.picture().copy();
    }

    /// Many pre-rolls say size and colours on their first page only, and some displays keep their own size.
    void aSlideLooksTheSameWhateverStoodBeforeIt()
    {
        const WholeProgram program;
        const SlidePage next{"-", {"口,,20"}};
        shown({"-,clWhite,,,,160,120", {"口,20,20,36,clBlack"}});
        const QImage first = shown(next);
        orvo2e->stage->ShowCaptionLine({"字幕"});
        QCOMPARE(shown(next), first);
        FramePage table;
        table.width = "640";
        table.height = "480";
        table.colour = "clRed";
        table.frames.fill({"３", "50", "90", "9"});
        shown(slideFrom(table));
        QCOMPARE(shown(next), first);
        F_slide_mae_qb->display->clear();
        QCOMPARE(shown(next), first);

        orvo2e->stage->setColours(Qt::white, Qt::darkBlue);
        shown({"-白消去,clWhite", {}});
        table.background = "missing.jpg";
        shown(slideFrom(table));
        QCOMPARE(corner(), Qt::white);
    }

    void aSlideFitsADisplayThatGrows()
    {
        const WholeProgram program;
        const SlidePage page{"-,clWhite,,,,160,120", {"口,20,20,36,clBlack"}};
        shown(page);
        orvo2e->resize(900, 700);
        QTest::qWait(300);
        const QImage fitted = orvo2e->stage->screen.picture();
        QCOMPARE(shown(page), fitted);
    }

    void threePreRollsAreSent()
    {
        WholeProgram program;
        program.addMember(1, "10.0.0.5", "甲");
        TF_slide_mae &window = *F_slide_mae;
        program.takeSent();
        QTest::keyClick(window.RichEdit4, Qt::Key_F1);
        QVERIFY(program.takeSent().isEmpty());

        load(window.Button1, slides); // "B"
        QVERIFY(window.RadioButton2->isChecked() && window.Panel10->isHidden() &&
                !window.Panel12->isHidden());
        window.show();
        QTest::keyClick(window.RichEdit4, Qt::Key_Tab); // no other list can be seen
        QCOMPARE(window.focusWidget(), window.RichEdit4);
        QTest::keyClick(window.RichEdit4, Qt::Key_End);
        QCOMPARE(program.takeSent().size(), 3);
        QVERIFY(corner() == Qt::white && window.Label2->text() == "1" && window.Label4->text() == "B");
        window.Button11->click(); // "色で消す"
        QVERIFY(program.takeSent().first().contains("同じ背景色で消去"));
        window.CheckBox2->setChecked(true); // "追加"
        load(window.Button1, slides);
        QCOMPARE(window.RichEdit4->lines().size(), 7);
        window.RadioButton4->click(); // "ＡＢ"
        for (QWidget *list : {window.RichEdit4, window.RichEdit3}) {
            QTest::keyClick(window.focusWidget(), Qt::Key_Tab);
            QCOMPARE(window.focusWidget(), list);
        }
    }
};

VARNEL_TEST(SlidePreRollTest)
#include "SlidePreRollTest.moc"
