/*
 * Works the two table windows: pages with 30 text frames each, the format that places the frames,
 * and captions that fill them instead of running as subtitles. Pages and formats go to files and
 * back, and the tests compare these line by line. On the display a table is a slide, so its text
 * is read from F_slide_mae_qb->display with one line for each frame. A message for a frame starts
 * with a one-character key, such as 1 for the first and a for the tenth. Each test builds its own
 * WholeProgram after init() has set the program folder.
 */
#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "input/Input.h"
#include "input/Sub_input_qa.h"
#include "platform/ProgramFolder.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "text/TextFile.h"

/// Tables of results: their pages, their layout, and captions that fill them.
class FramesTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;

    // The answer lives only for this one click, so a file name can't reach a later dialog. click()
    // isn't const, hence the cast.
    static void choose(const QPushButton *button, const QString &file)
    {
        DialogAnswers answers;
        answers.fileName = file;
        const_cast<QPushButton *>(button)->click();
    }

    /// The place of what stands out from a white ground.
    static QRect letters(const QImage &picture, const QRect &within)
    {
        // Starts empty and grows by each dark pixel to the smallest rectangle around them all.
        // Dark pixels at 10,5 and 20,9 give x from 10 to 20 and y from 5 to 9; without any the
        // result stays null. The area has to lie within the picture.
        QRect found;
        for (int y = within.top(); y <= within.bottom(); ++y) {
            for (int x = within.left(); x <= within.right(); ++x) {
                if (qGray(picture.pixel(x, y)) < 128)
                    found |= QRect(x, y, 1, 1);
            }
        }
        return found;
    }

private slots:
    void init()
    {
        // The assignment drops the folder of the test before with its files. The new path has to
        // be set before the test builds its program.
        folder = QTemporaryDir();
        setProgramFolder(folder.path());
    }

    void pagesComeAndGo()
    {
        const WholeProgram program;
        const TFtabletennis1 &window = *Ftabletennis1;
        QCOMPARE(window.Label2->text(), "0/0");
        orvo2e->Button43->click();
        orvo2e->Button43->click();
        // The label shows the current page and the number of pages; each click on Button43 has
        // added a page and gone to it.
        QCOMPARE(window.Label2->text(), "2/2");
        window.Edit50->setText("決勝");
        window.Button8->click(); // "ﾍﾟｰｼﾞ挿入"
        // The new page takes place 2 with the standard text "１" in its first frame, and the page
        // with "決勝" moves on to place 3.
        QCOMPARE(window.Label2->text() + window.Edit50->text(), "2/3１");
        window.Button4->click(); // "次ページ"
        // The first click reaches page 3. This one finds no further page, stays there and brings
        // the message.
        window.Button4->click();
        QCOMPARE(window.Label2->text() + window.Edit50->text(), "3/3決勝");
        QVERIFY(program.messages().contains("最後のページです。"));

        window.Button10->click();           // "ﾍﾟｰｼﾞｺﾋﾟｰ"
        window.CheckBox2->setChecked(true); // "最後へ貼付"
        window.Button5->click();            // "前ページ"
        window.Button12->click();           // "ﾍﾟｰｼﾞ貼付"
        // Page 3 was copied, and the window then went back to page 2. Because of CheckBox2 the
        // copy still lands behind the last page, as number 4.
        QCOMPARE(window.Label2->text() + window.Edit50->text(), "4/4決勝");
        window.Button9->click(); // "ページ削除"
        QCOMPARE(window.Label2->text(), "3/3");
        window.Edit2->selectAll();
        QTest::keyClick(window.Edit2, Qt::Key_0);
        // There is no page 0, so the typed number leads to the first page.
        QCOMPARE(window.Label2->text() + window.Edit50->text(), "1/3１");
    }

    void filesStayAsTheyStandUntilSomebodyEdits()
    {
        const WholeProgram program;
        const TFtabletennis1 &window = *Ftabletennis1;
        choose(window.Button6, folder.filePath("初.sl1")); // the frames as they stand
        QStringList lines = loadLines(folder.filePath("初.sl1")).value();
        // One line for the head of the page and one for each of the 30 frames.
        QCOMPARE(lines.size(), 31);
        QCOMPARE(lines[0], "-ページタイトル,,試合結果（４名ブロック）背景.jpg,0,0,640,480,,,,,,,,,,");
        QCOMPARE(lines[1], "１,288,40,9,-2147483640,,,,,,ＭＳ Ｐゴシック");
        QCOMPARE(lines[30], "３０,552,456,9,-2147483640,,,,,,ＭＳ Ｐゴシック");

        // An older page, and lines that make no page.
        lines[2] = "二,56,152,9,clRed";
        // Two pages of 31 lines, followed by two lines that are too few for a page: the label
        // counts 2, but the lines must not get lost.
        lines += lines;
        lines += {"残り", "-8"};
        saveLines(folder.filePath("古.sl1"), lines);
        choose(window.Button3, folder.filePath("古.sl1"));
        QCOMPARE(window.Label1->text() + window.Label2->text(), "古.sl11/2");
        window.Button4->click();
        window.Button1->click(); // "表示（ﾁｪｯｸ）"
        choose(window.Button6, folder.filePath("新.sl1"));
        // Turning a page and showing it are no edits, so even the older line and the leftovers are
        // written back unchanged.
        QCOMPARE(loadLines(folder.filePath("新.sl1")), lines);
        window.Button13->click(); // "ﾍﾟｰｼﾞ追加"
        choose(window.Button6, folder.filePath("新.sl1"));
        // The added page goes in front of the leftover lines, which stay at the end of the file.
        QCOMPARE(loadLines(folder.filePath("新.sl1"))->last(2), lines.last(2));

        choose(window.Button3, folder.filePath("ない.sl1"));
        // A file that can't be read leaves the name and the three pages as they were.
        QCOMPARE(window.Label1->text() + window.Label2->text(), "新.sl13/3");
    }

    void framesAreLaidOutByMouse()
    {
        const WholeProgram program;
        const TFtabletennis1 &window = *Ftabletennis1;
        const TFtabletennis2 &format = *Ftabletennis2;
        Ftabletennis1->show();
        QLineEdit *frame = window.Edit50;
        const auto drag = [&](QPoint by) {
            const QPoint start = frame->mapTo(window.Panel1, QPoint(5, 5));
            QTest::mousePress(frame, Qt::LeftButton, {}, QPoint(5, 5));
            // The target is worked out in the panel's coordinates and then turned into the
            // frame's, as the frame itself is what moves.
            const QPoint end = frame->mapFrom(window.Panel1, start + by);
            // The event names the left button as held, which makes the move a drag.
            QMouseEvent move(QEvent::MouseMove, end, frame->mapToGlobal(end), Qt::NoButton, Qt::LeftButton,
                             {});
            QApplication::sendEvent(frame, &move);
            QTest::mouseRelease(frame, Qt::LeftButton);
        };
        drag({30, 30});
        QCOMPARE(format.Edit89->text(), "288");     // nobody has asked for it
        Ftabletennis2->CheckBox1->setChecked(true); // "左クリックで入力枠を操作"
        drag({-20, 30});
        // From the standard place 288,40 by -20,30 to 268,70.
        QCOMPARE(format.Edit89->text() + u',' + format.Edit90->text(), "268,70");
        drag({-5000, 0}); // the pointer leaves the page, the frame stays in reach
        QVERIFY(frame->geometry().right() > 0 && format.Edit89->text().toInt() < 0);

        const auto click = [&](Qt::KeyboardModifiers keys) {
            QTest::mouseClick(frame, Qt::LeftButton, keys, QPoint(5, 5));
            return format.Edit3->text() + u',' + format.Edit91->text();
        };
        QCOMPARE(click(Qt::ControlModifier | Qt::AltModifier), "78,10");
        // Ctrl and Shift take 5 off the width, from 78 to 73, and leave the height alone.
        QCOMPARE(click(Qt::ControlModifier | Qt::ShiftModifier), "73,10");
        format.Edit3->setText("5");
        format.Edit91->setText("1");
        // At 5 by 1 the frame keeps its size, so it can't shrink to nothing.
        QCOMPARE(click(Qt::ControlModifier | Qt::AltModifier | Qt::ShiftModifier), "5,1");

        choose(format.Button62, folder.filePath("表.tt1")); // "保存"
        const QStringList lines = loadLines(folder.filePath("表.tt1")).value();
        QCOMPARE(lines.size(), 127);
        // Values are found by their line number alone: the left edge is at index 5 and the width
        // at 52. A line more or less would shift all that follow.
        QVERIFY(lines[5] == format.Edit89->text() && lines[52] == "5" && lines[126] == "65");
        format.Edit3->setText("x"); // changes nothing
        format.Edit90->setText("99999999");
        QCOMPARE(frame->width(), 5);
        // Read in through one window and saved again through the other: equal files show that both
        // use the same format, and that the bad texts typed above left no trace.
        choose(window.Button19, folder.filePath("表.tt1")); // "ﾌｫｰﾏｯﾄ読込"
        choose(format.Button62, folder.filePath("又.tt1"));
        QCOMPARE(loadLines(folder.filePath("又.tt1")), lines);
        saveLines(folder.filePath("他.tt1"), {"a", "b"});
        choose(format.Button63, folder.filePath("他.tt1"));
        // Two lines are no format, so the name of the last saved file and the first value stay.
        QCOMPARE(format.Label117->text() + format.Edit92->text(), "又.tt1" + lines[0]);
    }

    void textsStandWhereTheirFramesDo()
    {
        const WholeProgram program;
        const TFtabletennis1 &window = *Ftabletennis1;
        Ftabletennis2->Button1->click();                       // "背景画を白に"
        QVERIFY(QFile::remove(folder.filePath("白背景.bmp"))); // other displays don't have it
        F_slide_mae_qb->display->EnterSlideDisplay();
        window.Button1->click(); // "表示（ﾁｪｯｸ）"
        // Drawing waits in the event queue, so the events have to run before the picture is taken.
        QTest::qWait(0);
        const QImage display = orvo2e->stage->screen.picture();
        QCOMPARE(display.deviceIndependentSize(), QSizeF(640, 480));
        for (QLineEdit *frame : {window.Edit50, window.Edit52, window.Edit17}) {
            // Three pixels less on each side leave out the border of the edit box, which the
            // display doesn't draw.
            const QRect inside = frame->geometry().adjusted(3, 3, -3, -3);
            const QImage picture = window.Panel1->grab().toImage();
            QCOMPARE(letters(display, inside), letters(picture, inside));
        }
    }

    void aDisplayOfAnotherSizeShowsTheWholePage()
    {
        const WholeProgram program;
        const QSize size = orvo2e->stage->screen.size(); // an operator's: it doesn't follow the page
        for (const int factor : {2, 1}) {
            const QSize page = size * factor;
            // The text stands in the middle of the page with a size that grows with the page. With
            // a display of 640 by 480 and factor 2 it is at 640,480 with size 48 on a page of 1280
            // by 960, and has to appear at 320,240 with size 24.
            F_slide_mae_qb->display->show({QString("-,clWhite,,,,%1,%2").arg(page.width()).arg(page.height()),
                                           {QString("口,%1,%2,%3,clBlack")
                                                .arg(page.width() / 2)
                                                .arg(page.height() / 2)
                                                .arg(24 * factor)}});
            QTest::qWait(0);
            const QRect found = letters(orvo2e->stage->screen.picture(), QRect(QPoint(), size));
            // The sum of both distances may be up to 15 pixels, since the character doesn't fill
            // its square to the edge.
            QVERIFY((found.topLeft() - QPoint(size.width() / 2, size.height() / 2)).manhattanLength() < 16);
            QVERIFY(found.width() > 20 && found.width() < 32);
        }
    }

    void captionsFillTheChosenFrame()
    {
        WholeProgram program;
        program.addMember(1, "10.0.0.5", "甲");
        TFtabletennis1 &window = *Ftabletennis1;
        const Stage &stage = *orvo2e->stage;
        window.show();
        window.Button18->click(); // "全クリアー", without anything to clear
        // Reads the display anew on each call. Index 0 is the first frame and index 9 the one with
        // key a.
        const auto texts = [] { return F_slide_mae_qb->display->text().split(u'\n'); };

        window.CheckBox4->setChecked(true); // "入力を枠に振り分け表示"
        orvo2e->input->SendCaption("3");    // no key that clears a frame
        // A key alone would clear its frame at the others, so a wide space is added to the
        // caption.
        QVERIFY(program.takeSent().join(u'\n').contains("3　"));
        // The right click chooses the frame for the captions that follow and marks it red.
        QTest::mouseClick(window.Edit59, Qt::RightButton);
        QCOMPARE(window.Edit59->palette().color(QPalette::Base), Qt::red);
        program.takeSent();
        orvo2e->input->SendCaption("山田,花子");
        QVERIFY(program.takeSent().join(u'\n').contains("a山田,花子"));
        // Slide fields are separated by commas, so the text gets a wide one, while the message and
        // the record keep the plain one.
        QCOMPARE(texts()[9], "山田，花子");
        program.hear(Service::Display, "1-3");
        program.hear(Service::Display, "1-4"); // corrects it
        // The second text for key 1 replaces the first. Its leading "-" becomes a wide one, as a
        // plain one would mark a new page.
        QCOMPARE(texts()[0] + texts()[9], "－4山田，花子");
        program.hear(Service::Display, "2違う枠");
        program.hear(Service::Undo, "undo");
        // The undo takes back only the last message, so frame 2 is empty again and frame 1 keeps
        // its text.
        QCOMPARE(texts()[0] + texts()[1], "－4");
        QVERIFY(!stage.screen.shows(stage.captions) && program.shown().contains("山田,花子"));
        QVERIFY(!program.shown().contains("1-4")); // nor is the frame's key in the record
        orvo2e->CheckBox64->setChecked(true);      // "「。」で自動改行"
        orvo2e->RichEdit1->setText("`rやまだ`s山田。`1勝ち`0。");
        QTest::keyClick(orvo2e->RichEdit1, Qt::Key_Return);
        // The reading comes out in brackets and the other marks are dropped. The automatic break
        // after "。" doesn't split the text, which would send its second half over the first.
        QCOMPARE(texts()[9], "（やまだ）山田。勝ち。");
        orvo2e->input->SendCaption("");
        // An empty caption leaves a wide space in the chosen frame.
        QCOMPARE(texts()[9], "　");
        program.takeSent();
        window.CheckBox4->click();
        window.CheckBox4->click(); // that was a mistake: the others still have their table
        window.Button18->click();
        QCOMPARE(texts().join(QString()), "");
        const QStringList sent = program.takeSent(); // the others are to forget the results too
        // One bare key for each frame that was used, including frame 2, whose text had been
        // undone.
        QCOMPARE(sent,
                 (QStringList{"10.0.0.5:6711 1", "10.0.0.5:6711 2", "10.0.0.5:6711 3", "10.0.0.5:6711 a"}));
        program.hear(Service::Display, "3勝ち");
        const QString record = program.shown();
        program.hear(Service::Display, "3");
        QCOMPARE(texts().join(QString()), "");
        // The bare key clears the frame but adds nothing to the record.
        QCOMPARE(program.shown(), record);

        program.hear(Service::Display, "3負け");
        window.CheckBox4->setChecked(false);
        orvo2e->input->SendCaption("再開");
        QVERIFY(stage.screen.shows(stage.captions));
        QVERIFY(program.takeSent().last().endsWith(" 再開"));
        // The captions come up gradually, so the check is repeated until the text is there.
        QTRY_COMPARE(stage.captions.text().trimmed(), "再開◆"); // nobody reads the results as captions
        // This time a caption ran since the box was unticked, so a new table begins and the "負け"
        // of the old one is gone. Unticking and ticking without a caption between, as above, keeps
        // the table.
        window.CheckBox4->setChecked(true);
        program.hear(Service::Display, "1次");
        QCOMPARE(texts().join(QString()), "次"); // the last table is over
        window.CheckBox4->setChecked(false);
        orvo2e->input->SendCaption("字幕");
        program.takeSent();
        window.CheckBox4->setChecked(true);
        window.Button18->click();
        QCOMPARE(program.takeSent(), QStringList()); // nobody reads the clearing of a table that is over
    }
};

VARNEL_TEST(FramesTest)
#include "FramesTest.moc"
