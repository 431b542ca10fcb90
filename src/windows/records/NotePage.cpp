/*
 * Edits, formats, loads and saves the note in RichEdit8. NoteView feeds it from the display:
 * addReference() opens a place for a new entry, and each addQuotation() then adds a line in front
 * of the caret's line, both through insertLine(). In the other direction, F1 in the note reads the
 * number in a reference and scrolls the display there. Loading runs in the background and ends in
 * takeFile().
 */
#include "records/NotePage.h"

#include "controls/Appearance.h"
#include "controls/WindowFlags.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "records/LogFiles.h"
#include "records/Log_viewer1.h"
#include "records/Rtf.h"
#include "stage/CodePalette.h"
#include "stage/StageOptions.h"
#include "text/TextFile.h"

#include <QFileInfo>
#include <QTextBlock>

namespace {

const QString noteName = QStringLiteral("PCメモリール.doc");
const FileKind noteFiles{QStringLiteral("ノート"), QStringLiteral("*.doc")};

} // namespace

NotePage::NotePage(TFlog_viewer1 &form) : form(form)
{
    look.add({form.RichEdit8});
    look.chooseBackground(form.Button16, form.ColorDialog1);
    connect(form.Button15, &QPushButton::clicked, this, &NotePage::chooseFont);
    connect(form.Button17, &QPushButton::clicked, this, &NotePage::save);
    connect(form.Button18, &QPushButton::clicked, this, &NotePage::load);
    connect(&loading, &QFutureWatcherBase::finished, this, &NotePage::takeFile);
    connect(form.Button19, &QPushButton::clicked, form.RichEdit8, &QTextEdit::clear);
    connect(form.RichEdit8, &NoteEditor::commandPressed, this, &NotePage::press);
    // The labels of the main window carry the code colours; watching them keeps the radio buttons
    // here in step.
    for (QLabel *colour : {orvo2e->Label_qb_c1, orvo2e->Label_qb_c2, orvo2e->Label_qb_c3})
        colour->installEventFilter(this);
    // Whatever the set-up above did to the document does not count as an edit by the user.
    form.RichEdit8->document()->setModified(false);
}

bool NotePage::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::PaletteChange) {
        const std::pair<QLabel *, QRadioButton *> colours[] = {{orvo2e->Label_qb_c1, form.RadioButton4},
                                                               {orvo2e->Label_qb_c2, form.RadioButton5},
                                                               {orvo2e->Label_qb_c3, form.RadioButton6}};
        for (const auto &[code, choice] : colours) {
            if (watched == code)
                showInColour(choice, colourOf(code));
        }
    }
    // The event is only observed, so the label still handles its own palette change.
    return QObject::eventFilter(watched, event);
}

void NotePage::show()
{
    bringToFront(form);
    form.RichEdit8->ensureCursorVisible();
    if (form.pages->currentWidget() == form.notePage)
        form.RichEdit8->setFocus();
}

void NotePage::goToEnd()
{
    form.RichEdit8->moveCursor(QTextCursor::End);
}

void NotePage::addReference(int displayLine)
{
    // The reference needs a line start below the caret's line. If a line follows, the caret moves
    // to its beginning and insertLine() writes above it. At the end of the note a new block is
    // opened, unless the last line is empty and can serve as it is.
    QTextCursor cursor = form.RichEdit8->textCursor();
    cursor.movePosition(QTextCursor::EndOfBlock);
    if (!cursor.atEnd())
        cursor.movePosition(QTextCursor::NextCharacter);
    else if (!cursor.block().text().isEmpty())
        cursor.insertBlock(QTextBlockFormat(), QTextCharFormat());
    form.RichEdit8->setTextCursor(cursor);
    insertLine(QStringLiteral("【%1】").arg(displayLine));
}

void NotePage::addQuotation(const QString &text)
{
    const QTextCursor line = insertLine(text);
    if (form.CheckBox7->isChecked()) // "ノートの引用に色"
        applyFormat(line);
}

/// A line of its own in front of that with the caret. Returns it, selected.
QTextCursor NotePage::insertLine(const QString &text)
{
    // With the caret anywhere in "abc", inserting "X" gives the lines "X" and "abc", with the
    // caret in front of "a". The next call therefore writes between the two, which keeps a series
    // of quotations in order.
    QTextCursor cursor = form.RichEdit8->textCursor();
    // Groups the steps into one, so that a single undo takes the whole line back.
    cursor.beginEditBlock();
    cursor.movePosition(QTextCursor::StartOfBlock);
    // The block that is split here becomes the new line, so the paragraph format of the old text
    // is kept aside and given back to the block behind it.
    const QTextBlockFormat behind = cursor.blockFormat();
    cursor.setBlockFormat(QTextBlockFormat());
    cursor.insertText(text, QTextCharFormat());
    cursor.insertBlock(behind, QTextCharFormat());
    cursor.endEditBlock();
    form.RichEdit8->setTextCursor(cursor);

    QTextCursor line(cursor.block().previous());
    line.select(QTextCursor::BlockUnderCursor);
    return line;
}

QString NotePage::colourCode() const
{
    // One of three is always returned: the third code also stands for the case that neither of the
    // first two buttons is checked. applyFormat() chooses in the same order.
    return form.RadioButton4->isChecked()   ? QStringLiteral("`1")
           : form.RadioButton5->isChecked() ? QStringLiteral("`2")
                                            : QStringLiteral("`3");
}

void NotePage::press(int key, Qt::KeyboardModifiers modifiers)
{
    // F1 and Escape act with or without Shift; for other commands Shift suppresses the formatting.
    QTextCursor cursor = form.RichEdit8->textCursor();
    if (key == Qt::Key_F1) {
        if (takesNotes())
            showReferredLine();
    } else if (key == Qt::Key_Escape) {
        resetFormat(cursor);
    } else if (!modifiers.testFlag(Qt::ShiftModifier)) {
        applyFormat(cursor);
        // Moving to the end of the selection without an anchor drops it, so the caret stands
        // behind the text just formatted.
        cursor.setPosition(cursor.selectionEnd());
        form.RichEdit8->setTextCursor(cursor);
    }
}

/// Brings the display to the line whose number stands in "【】" at the beginning of the note's line.
void NotePage::showReferredLine()
{
    QTextCursor cursor = form.RichEdit8->textCursor();
    cursor.movePosition(QTextCursor::StartOfBlock);
    form.RichEdit8->setTextCursor(cursor);
    const QString line = cursor.block().text();
    // For "【123】 text" the closing bracket is at index 4, so mid(1, 3) yields "123" and the
    // display goes to position 123.
    const qsizetype end = line.indexOf(u'】');
    if (!line.startsWith(u'【') || end < 0) {
        AddMessageLog(QStringLiteral("「【】」で囲まれた行数がありません。"));
        return;
    }
    // This has to come before the position is set: NoteView::showRows() ignores positions unless
    // scrolling is by hand, and NoteView::stop() puts the position back to what is shown at the
    // moment of stopping.
    orvo2e->CheckBox82->setChecked(true); // "停止(手動ｽｸﾛｰﾙ)"
    bool isNumber = false;
    const int displayLine = line.mid(1, end - 1).toInt(&isNumber);
    if (isNumber)
        orvo2e->UpDown9->setPosition(displayLine);
    else
        AddMessageLog(QStringLiteral("「【】」内が行数(半角数字)ではありません。"));
}

void NotePage::applyFormat(QTextCursor selection)
{
    // Merging touches only the properties set here, so font family and size of the selected text
    // stay as they are.
    QTextCharFormat format;
    const QRadioButton *colour = form.RadioButton4->isChecked()   ? form.RadioButton4
                                 : form.RadioButton5->isChecked() ? form.RadioButton5
                                                                  : form.RadioButton6;
    // The colour is read from the button itself, which eventFilter() keeps equal to that of the
    // display code.
    format.setForeground(colour->palette().color(QPalette::WindowText));
    format.setFontWeight(form.CheckBox4->isChecked() ? QFont::Bold : QFont::Normal); // "太字"
    format.setFontItalic(form.CheckBox5->isChecked());                               // "斜字"
    format.setFontUnderline(form.CheckBox6->isChecked());                            // "下線"
    selection.mergeCharFormat(format);

    QTextBlockFormat paragraph;
    paragraph.setAlignment(form.RadioButton9->isChecked()    ? Qt::AlignLeft
                           : form.RadioButton10->isChecked() ? Qt::AlignHCenter
                                                             : Qt::AlignRight);
    selection.mergeBlockFormat(paragraph);
}

void NotePage::resetFormat(QTextCursor selection)
{
    // Colour, weight, slant and underline go back to the look of the note; alignment, family and
    // size are left alone.
    const QFont font = look.font();
    QTextCharFormat format;
    format.setForeground(look.textColour());
    format.setFontWeight(font.weight());
    format.setFontItalic(font.italic());
    format.setFontUnderline(font.underline());
    selection.mergeCharFormat(format);
}

/// Only what is new about the font reaches the text: words that were marked keep the rest of their looks.
void NotePage::chooseFont()
{
    const QFont before = look.font();
    // The dialog is shared with other pages and may still hold their font.
    form.FontDialog1.font = before;
    if (form.FontDialog1.execute(&form)) {
        const QFont &font = form.FontDialog1.font;
        // If only the size changes from 12 to 16 pixels, only that property is set, and a bold
        // word in the text remains bold. Setting the whole font would flatten such marks.
        QTextCharFormat changes;
        if (font.family() != before.family())
            changes.setFontFamilies({font.family()});
        if (font.pixelSize() != before.pixelSize())
            changes.setProperty(QTextFormat::FontPixelSize, font.pixelSize());
        if (font.bold() != before.bold())
            changes.setFontWeight(font.weight());
        if (font.italic() != before.italic())
            changes.setFontItalic(font.italic());
        if (font.underline() != before.underline())
            changes.setFontUnderline(font.underline());
        QTextCursor all(form.RichEdit8->document());
        all.select(QTextCursor::Document);
        all.mergeCharFormat(changes);
        // Stored last, as the next choice is compared with it.
        look.setFont(font);
    }
}

void NotePage::save()
{
    const QString path = fileToSave(&form, noteName, noteFiles);
    if (!path.isEmpty()) {
        if (saveLines(path, toRtf(*form.RichEdit8->document()))) {
            form.Label27->setText(QFileInfo(path).fileName());
            // Only a successful write clears the mark; after a failure the note still counts as
            // modified.
            form.RichEdit8->document()->setModified(false);
        } else {
            tellUnwritable();
        }
    }
}

void NotePage::load()
{
    const QString path = fileToOpen(&form, noteName, noteFiles);
    if (!path.isEmpty()) {
        // Kept for takeFile(), which runs after this method has returned and needs the name for
        // the label or the error.
        loaded = path;
        loading.setFuture(readNote(path));
    }
}

void NotePage::takeFile()
{
    const std::optional<QByteArray> file = loading.result();
    // An unreadable file leaves the present note untouched.
    if (!file) {
        tellUnreadable(loaded);
        return;
    }
    QTextDocument *note = form.RichEdit8->document();
    // The content decides, not the file name: anything that is not RTF is taken as plain text.
    if (isRtf(*file))
        readRtf(*file, *note);
    else
        note->setPlainText(linesOf(*file).join(u'\n'));
    note->setModified(false);
    form.Label28->setText(QFileInfo(loaded).fileName());
}
