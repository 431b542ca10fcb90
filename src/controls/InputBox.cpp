#include "controls/InputBox.h"

#include "typing/CleanText.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QKeyEvent>
#include <QMimeData>

InputBox::InputBox(QWidget *parent) : QPlainTextEdit(parent)
{
    setTabChangesFocus(true);
    connect(this, &QPlainTextEdit::textChanged, this, &InputBox::noteChange);
}

QString InputBox::textWithConversion() const
{
    return text().insert(textCursor().position(), conversion);
}

void InputBox::setText(const QString &text)
{
    if (isConverting())
        QGuiApplication::inputMethod()->reset();
    conversion.clear();
    setPlainText(text);
    moveCursor(QTextCursor::End);
}

void InputBox::setCaret(int position)
{
    QTextCursor cursor = textCursor();
    cursor.setPosition(position);
    setTextCursor(cursor);
}

void InputBox::removeFirst(int count)
{
    QTextCursor cursor(document());
    cursor.setPosition(count, QTextCursor::KeepAnchor);
    cursor.removeSelectedText();
    document()->clearUndoRedoStacks();
}

bool InputBox::event(QEvent *event)
{
    ++events;
    const bool handled = QPlainTextEdit::event(event);
    if (--events == 0 && std::exchange(changed, false))
        emit edited();
    return handled;
}

void InputBox::noteChange()
{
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
    const QString typed = event->text();
    if (enter && event->modifiers().testFlag(Qt::ControlModifier))
        insertPlainText(QStringLiteral("\n"));
    else if (enter)
        emit entered();
    else if (!typed.isEmpty() && typed[0].isPrint() && cleanText(typed).text != typed)
        insertPlainText(clean(typed));
    else
        QPlainTextEdit::keyPressEvent(event);
}

void InputBox::keyReleaseEvent(QKeyEvent *event)
{
    QPlainTextEdit::keyReleaseEvent(event);
    if (!event->isAutoRepeat())
        emit keyReleased(event->key());
}

void InputBox::inputMethodEvent(QInputMethodEvent *event)
{
    QInputMethodEvent cleaned(event->preeditString(), event->attributes());
    cleaned.setCommitString(clean(event->commitString()), event->replacementStart(),
                            event->replacementLength());
    const bool converted = conversion != event->preeditString();
    // Every step of a conversion counts as a change of the document, but not of its text.
    const bool edits =
        textCursor().hasSelection() || !event->commitString().isEmpty() || event->replacementLength() > 0;
    const bool changedBefore = changed;
    conversion = event->preeditString();
    QPlainTextEdit::inputMethodEvent(&cleaned);
    changed = changedBefore || (changed && edits);
    if (converted)
        emit conversionChanged();
}

void InputBox::insertFromMimeData(const QMimeData *source)
{
    insertPlainText(clean(source->text()));
    ensureCursorVisible();
}

QString InputBox::clean(const QString &typed)
{
    const CleanText result = cleanText(typed);
    if (!result.changes.isEmpty())
        emit charactersReplaced(result.changes);
    return result.text;
}
