/*
 * Takes keys, input method steps and pastes for a text box, and holds the unfinished conversion
 * beside the document. Changes of the text are gathered while events are handled, and reported by
 * one edited() after the outermost. Edits by the program go through editAroundConversion(), which
 * takes the conversion out of the view, edits, and puts it back at the caret. Each commit also
 * leaves a reading, which any such edit discards.
 */
#include "controls/InputBox.h"

#include "controls/CleanTyping.h"
#include "typing/Kana.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QKeyEvent>
#include <QMimeData>

namespace {

/// The input method gives a background to the part that it converts, and to no other.
void colourConversion(QInputMethodEvent::Attribute &part)
{
    QTextFormat format = qvariant_cast<QTextFormat>(part.value);
    if (part.type != QInputMethodEvent::TextFormat || !format.hasProperty(QTextFormat::BackgroundBrush))
        return;
    if (InputBox::conversionColours.text.isValid())
        format.setForeground(InputBox::conversionColours.text);
    if (InputBox::conversionColours.background.isValid())
        format.setBackground(InputBox::conversionColours.background);
    // The format above is a copy, so it has to be written back.
    part.value = format;
}

} // namespace

InputBox::InputBox(QWidget *parent) : QPlainTextEdit(parent)
{
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff); // it would cover a box of one row
    connect(this, &QPlainTextEdit::textChanged, this, &InputBox::noteChange);
}

QString InputBox::textWithConversion() const
{
    // With "ab", the caret after "a" and "x" in conversion, this gives "axb".
    return text().insert(textCursor().position(), conversion);
}

void InputBox::setText(const QString &text)
{
    editAroundConversion([this, &text] {
        setPlainText(text);
        moveCursor(QTextCursor::End);
    });
}

void InputBox::replace(qsizetype position, qsizetype count, const QString &text)
{
    editAroundConversion([this, position, count, &text] {
        QTextCursor cursor(document());
        cursor.setPosition(static_cast<int>(position));
        cursor.setPosition(static_cast<int>(position + count), QTextCursor::KeepAnchor);
        cursor.insertText(text);
        document()->clearUndoRedoStacks();
    });
}

void InputBox::addAtEnd(const QString &text)
{
    editAroundConversion([this, &text] {
        QTextCursor caret = textCursor();
        // Both ends of the selection are restored by number. A caret at the end, say at 5, would
        // otherwise move behind the added text.
        const int anchor = caret.anchor();
        const int position = caret.position();
        caret.movePosition(QTextCursor::End);
        caret.insertText(text);
        document()->clearUndoRedoStacks();
        caret.setPosition(anchor);
        caret.setPosition(position, QTextCursor::KeepAnchor);
        setTextCursor(caret);
    });
}

/// The input method goes on with its conversion, whatever the program does to the text.
void InputBox::editAroundConversion(const std::function<void()> &edit)
{
    // Counts as an event, so that taking the conversion out, editing and putting it back lead to
    // one report.
    ++events;
    // Its cursor marks a word in the text as it was before this edit.
    reading = {};
    if (isConverting()) {
        QInputMethodEvent pause;
        // The base class is called directly: the override would empty the stored conversion, and
        // nothing would be left to resume.
        QPlainTextEdit::inputMethodEvent(&pause);
    }
    edit();
    if (isConverting()) {
        QInputMethodEvent resume(conversion, conversionLook);
        QPlainTextEdit::inputMethodEvent(&resume);
    }
    finishEvent();
}

void InputBox::setCaret(qsizetype position)
{
    QTextCursor cursor = textCursor();
    cursor.setPosition(static_cast<int>(position));
    setTextCursor(cursor);
}

void InputBox::dropConversion()
{
    if (!isConverting())
        return;
    QInputMethodEvent nothing;
    // This goes through the override, so the stored conversion is emptied and conversionChanged()
    // is sent. The reset then makes the input method forget it too.
    inputMethodEvent(&nothing);
    QGuiApplication::inputMethod()->reset();
}

bool InputBox::event(QEvent *event)
{
    // Handlers can cause further events in the same box, so this is a depth and not a flag.
    ++events;
    const bool handled = QPlainTextEdit::event(event);
    finishEvent();
    return handled;
}

void InputBox::finishEvent()
{
    // The flag is cleared before the signal, so a slot that changes the text again gets a report
    // of its own.
    if (--events == 0 && std::exchange(changed, false))
        emit edited();
}

void InputBox::noteChange()
{
    // Outside an event no finishEvent() will follow, so the change is reported at once.
    if (events > 0)
        changed = true;
    else
        emit edited();
}

void InputBox::keyPressEvent(QKeyEvent *event)
{
    const bool enter = event->key() == Qt::Key_Return || event->key() == Qt::Key_Enter;
    if (isConverting()) {
        // Only input methods that let the key through come here: Enter still means "commit".
        if (enter)
            QGuiApplication::inputMethod()->commit();
        else
            QPlainTextEdit::keyPressEvent(event);
        return;
    }
    emit keyPressed(event->key(), event->modifiers());
    if (enter && event->modifiers().testFlag(Qt::ControlModifier))
        insertPlainText(QStringLiteral("\n"));
    else if (enter)
        emit entered();
    else
        QPlainTextEdit::keyPressEvent(event);
}

void InputBox::keyReleaseEvent(QKeyEvent *event)
{
    QPlainTextEdit::keyReleaseEvent(event);
    // A key that is held down sends releases between its repeats; the real one comes last.
    if (!event->isAutoRepeat())
        emit keyReleased(event->key());
}

void InputBox::inputMethodEvent(QInputMethodEvent *event)
{
    conversionLook = event->attributes();
    for (QInputMethodEvent::Attribute &part : conversionLook)
        colourConversion(part);
    QInputMethodEvent coloured(event->preeditString(), conversionLook);
    coloured.setCommitString(event->commitString(), event->replacementStart(), event->replacementLength());
    // Speech is committed without a conversion, and without a key.
    const bool converted = conversion != event->preeditString() || !event->commitString().isEmpty();
    // Every step of a conversion counts as a change of the document, but not of its text.
    const bool edits =
        textCursor().hasSelection() || !event->commitString().isEmpty() || event->replacementLength() > 0;
    // The base class sets the flag even for a step that only redraws the conversion. The old value
    // is kept, so that such a step adds no report and an earlier change in the same event isn't
    // lost.
    const bool changedBefore = changed;
    conversion = event->preeditString();
    QPlainTextEdit::inputMethodEvent(&coloured);
    // Has to follow the base class, which puts the committed text in front of the caret.
    noteReading(event->commitString());
    changed = changedBefore || (changed && edits);
    if (converted)
        emit conversionChanged();
}

void InputBox::noteReading(const QString &committed)
{
    if (!committed.isEmpty()) {
        // The typed text is taken before the lines below replace it, since one event can commit a
        // word and begin the next conversion.
        reading = {std::exchange(typedForConversion, {}), textCursor()};
        // After a commit of two characters that leaves the caret at 7, the word begins at 5.
        reading.word.setPosition(reading.word.position() - static_cast<int>(committed.size()));
    }
    // When kanaFrom() finds nothing in a conversion, the last result stays, to be used at the
    // commit. An empty conversion clears it.
    if (const QString typed = kanaFrom(conversion); !typed.isEmpty() || conversion.isEmpty())
        typedForConversion = typed;
}

void InputBox::insertFromMimeData(const QMimeData *source)
{
    insertPlainText(cleanTyped(source->text()));
    ensureCursorVisible();
}
