/*
 * Acts as a reader who stops the display, picks out rows and quotes them into the notes in the
 * viewer. Each test starts from 100 lines with the display stopped at the newest, where a row's
 * number is also part of its text, so a quote shows which rows it came from. A position counts the
 * lines up to and including the last guided row, so it is one more than that row's index. Mouse
 * actions go to Image1 and keys to Edit26, and their effects are read from the notes, the
 * display's text and its scroll position.
 */
#include "WholeProgram.h"

#include "app/ExitFiles.h"
#include "controls/Dialogs.h"
#include "display/RowLayout.h"
#include "platform/ProgramFolder.h"
#include "records/Log_viewer1.h"

namespace {

/// A point on the display in the middle of a character: rows and characters count from 0.
QPoint at(int row, int character)
{
    // A full-width character is as wide as the font's pixel size. With a size of 20, character 2
    // begins 40 pixels after the margin and its middle lies at 50; halves are added so that
    // rounding cannot hit a neighbour.
    const int size = rowFont(orvo2e->RichEdit2->font()).pixelSize();
    const int pitch = orvo2e->stage->captions.scroll.LinePitch();
    return {rowMargin + character * size + size / 2, row * pitch + pitch / 2};
}

void drag(QPoint from, QPoint to)
{
    QTest::mousePress(orvo2e->Image1, Qt::LeftButton, Qt::ShiftModifier, from);
    QTest::mouseMove(orvo2e->Image1, to);
    // QTest::mouseMove takes neither a button nor a modifier, so a second move is sent that
    // reports the left button and Shift as held.
    QMouseEvent move(QEvent::MouseMove, to, orvo2e->Image1->mapToGlobal(to), Qt::NoButton, Qt::LeftButton,
                     Qt::ShiftModifier);
    QApplication::sendEvent(orvo2e->Image1, &move);
    QTest::mouseRelease(orvo2e->Image1, Qt::LeftButton, Qt::ShiftModifier, to);
}

void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {})
{
    QTest::keyClick(orvo2e->Edit26, key, modifiers);
}

// Each quote ends with a line break, so the list has an empty text at its end.
QStringList note()
{
    return Flog_viewer1->RichEdit8->toPlainText().split(u'\n');
}

} // namespace

/// A reader stops the display and quotes it into notes.
class NoteViewTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        QStringList lines;
        for (int i = 25; i < 100; ++i)
            lines << QString("漢字仮名%1").arg(i);
        // 25 empty lines and 75 numbered ones make 100, and the texts begin at 25 so that index
        // and number agree.
        orvo2e->stage->ReplaceText(QStringList(25, "") + lines); // row 30 is "漢字仮名30"
        Flog_viewer1->RichEdit8->clear();
        orvo2e->CheckBox81->setChecked(true);
        QTest::mouseClick(orvo2e->Image1, Qt::RightButton);
        QVERIFY(orvo2e->CheckBox82->isChecked());
        QCOMPARE(orvo2e->Edit26->text(), "100");
    }

    void cleanup() { program.reset(); }

    void theGuidedRowsAreQuoted()
    {
        QVERIFY(orvo2e->Panel5->isVisible());
        // Three rows are guided and the position names the end of them: 50 stands for rows 47 to
        // 49.
        orvo2e->UpDown9->setPosition(50);
        press(Qt::Key_F1);
        QCOMPARE(note(), QStringList({"【50】", "漢字仮名47", "漢字仮名48", "漢字仮名49", ""}));

        press(Qt::Key_Escape); // to the newest line
        QCOMPARE(orvo2e->Edit26->text(), "100");
        // The cursor goes to the line "【50】", where F1 follows the reference instead of quoting.
        Flog_viewer1->RichEdit8->moveCursor(QTextCursor::Start);
        QTest::keyClick(Flog_viewer1->RichEdit8, Qt::Key_F1);
        QCOMPARE(orvo2e->stage->captions.scroll.ShownLineCount(), 50);

        // Position 2 leaves just rows 0 and 1 of the three, and both are empty. The quote
        // therefore adds nothing but its heading, which takes the note from 5 lines to 6, and it
        // lands behind the reference that was just followed.
        orvo2e->UpDown9->setPosition(2); // above the text
        press(Qt::Key_F1);
        QCOMPARE(note()[1], "【2】");
        QCOMPARE(note().size(), 6);
    }

    void whatIsSeenIsQuoted()
    {
        // One more than there are lines; the quote must fall back to the last three rows and be
        // headed 100.
        orvo2e->UpDown9->setPosition(101); // below the text
        press(Qt::Key_F1);
        QCOMPARE(note(), QStringList({"【100】", "漢字仮名97", "漢字仮名98", "漢字仮名99", ""}));

        orvo2e->CheckBox82->setChecked(false); // "停止(手動ｽｸﾛｰﾙ)"
        orvo2e->stage->ClearDisplay();
        orvo2e->stage->AddLines({"1", "2", "3"});
        QTest::mouseClick(orvo2e->Image1, Qt::RightButton);
        QCOMPARE(orvo2e->stage->captions.scroll.firstRow(), 100); // nothing that was cleared comes back
        Flog_viewer1->RichEdit8->clear();
        press(Qt::Key_F1);
        // value(1) gives an empty text if no quote was made, so the comparison fails instead of
        // reading beyond the list.
        QCOMPARE(note().value(1), "3");
    }

    void markedTextIsQuotedAndColoured()
    {
        // The text row at the top of the display while it stands at the newest line. If 10 rows
        // fit, first is 90, and the drag over rows 2 to 4 gives "【95】", "仮名92", "漢字仮名93" and "漢字".
        const int first = 100 - orvo2e->stage->captions.scroll.DisplayLineCount();
        drag(at(2, 2), at(4, 1));
        press(Qt::Key_F1);
        QCOMPARE(note(), QStringList({QString("【%1】").arg(first + 5), QString("仮名%1").arg(first + 2),
                                      QString("漢字仮名%1").arg(first + 3), "漢字", ""}));

        // Characters 1 and 2 are marked, both ends included, so `1 goes before 字 and `0 behind 仮.
        drag(at(1, 1), at(1, 2));
        press(Qt::Key_F2);
        QCOMPARE(orvo2e->stage->text().line(first + 1), QString("漢`1字仮`0名%1").arg(first + 1));
        QCOMPARE(orvo2e->stage->captions.scroll.ShownLineCount(), 100);
        // The drag covers the coloured part and more. With text marked, Escape takes the colour
        // marks out again.
        drag(at(1, 0), at(1, 3));
        press(Qt::Key_Escape);
        QCOMPARE(orvo2e->stage->text().line(first + 1), QString("漢字仮名%1").arg(first + 1));

        // Backwards nothing is marked.
        drag(at(3, 2), at(1, 1));
        press(Qt::Key_F2);
        QVERIFY(!program->shown().contains(u'`'));
    }

    void bookmarksLeadBack()
    {
        orvo2e->UpDown9->setPosition(60);
        // With Shift a click stores the position, and the box shows the first guided row, 57 for
        // position 60. A plain click leads back to it.
        QTest::mouseClick(orvo2e->Edit27, Qt::LeftButton, Qt::ShiftModifier);
        QCOMPARE(orvo2e->Edit27->text(), "漢字仮名57");
        press(Qt::Key_Up);
        QCOMPARE(orvo2e->Edit26->text(), "59");
        QTest::mouseClick(orvo2e->Edit27, Qt::LeftButton);
        QCOMPARE(orvo2e->stage->captions.scroll.ShownLineCount(), 60);
        QTest::mouseClick(orvo2e->Edit28, Qt::LeftButton);
        QVERIFY(program->messages().contains("栞がセットされていません。"));

        orvo2e->CheckBox82->setChecked(false); // the display goes on from there
        QVERIFY(orvo2e->stage->captions.scroll.isRunning());
        orvo2e->CheckBox81->setChecked(false);
        QVERIFY(!orvo2e->Panel5->isVisible());
    }

    void wrongReferencesMoveNothing()
    {
        // A reference must open its line and hold half-width digits; each entry breaks one of
        // these rules. The display has to stay at 100 both times.
        for (const auto &[line, notice] : {std::pair{"メモ【50】", "「【】」で囲まれた行数がありません。"},
                                           {"【五十】", "「【】」内が行数(半角数字)ではありません。"}}) {
            Flog_viewer1->RichEdit8->setPlainText(line);
            QTest::keyClick(Flog_viewer1->RichEdit8, Qt::Key_F1);
            QVERIFY(program->messages().contains(notice));
            QCOMPARE(orvo2e->stage->captions.scroll.ShownLineCount(), 100);
        }
    }

    void notesKeepTheirFormats()
    {
        auto &viewer = *Flog_viewer1;
        viewer.RichEdit8->setPlainText("普通と赤");
        // The text as it stands counts as saved, so the file added below can come from the format
        // alone.
        viewer.RichEdit8->document()->setModified(false);
        orvo2e->CheckBox39->setChecked(true);
        const size_t files = exitFiles().size();
        QTextCursor word = viewer.RichEdit8->textCursor();
        // Position 3 lies before the last of the four characters, so the selection is 赤.
        word.setPosition(3);
        word.movePosition(QTextCursor::End, QTextCursor::KeepAnchor);
        viewer.RichEdit8->setTextCursor(word);
        QTest::keyClick(viewer.RichEdit8, Qt::Key_F2); // a format alone is worth saving
        QCOMPARE(exitFiles().size(), files + 1);

        DialogAnswers file;
        file.fileName = ProgramFolder() + "note.doc";
        viewer.Button17->click();
        QCOMPARE(viewer.Label27->text(), "note.doc");
        viewer.Button19->click();
        viewer.Button18->click();
        QVERIFY(QTest::qWaitFor([&] { return viewer.Label28->text() == "note.doc"; }));
        QCOMPARE(viewer.RichEdit8->toPlainText(), "普通と赤");
        word = QTextCursor(viewer.RichEdit8->document());
        // charFormat() describes the character before the cursor, so position 4 is needed to ask
        // about 赤.
        word.setPosition(4);
        QCOMPARE(word.charFormat().foreground().color(), QColor(Qt::red));
        QCOMPARE(word.charFormat().fontWeight(), int(QFont::Bold));
        // After saving and reading back nothing is left to rescue, so the additional file is no
        // longer listed.
        QCOMPARE(exitFiles().size(), files);
    }

private:
    std::unique_ptr<WholeProgram> program;
};

VARNEL_TEST(NoteViewTest)
#include "NoteViewTest.moc"
