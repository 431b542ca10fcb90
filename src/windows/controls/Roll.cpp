#include "controls/Roll.h"

#include "controls/CleanTyping.h"

#include <QKeyEvent>
#include <QMimeData>
#include <QScrollBar>
#include <QTextBlock>

Roll::Roll(QWidget *parent) : QPlainTextEdit(parent)
{
    connect(this, &Roll::cursorPositionChanged, this, [this] {
        if (inHand != lineOfCaret())
            inHand.reset();
    });
}

QString Roll::lineAt(int line) const
{
    return document()->findBlockByNumber(line).text();
}

QStringList Roll::lines() const
{
    QStringList lines = toPlainText().split(u'\n');
    if (lines.last().isEmpty())
        lines.removeLast(); // only the caret's place behind the last line
    return lines;
}

void Roll::setLines(const QStringList &lines)
{
    setCurrentCharFormat({}); // else all of them would look like the line where the caret is
    setPlainText(lines.join(u'\n'));
    inHand.reset();
}

void Roll::addLines(const QStringList &lines)
{
    if (lines.isEmpty())
        return;
    const int top = verticalScrollBar()->value();
    const QTextCursor before = textCursor();
    const int anchor = before.anchor();
    const int position = before.position();

    QTextCursor end(document());
    end.movePosition(QTextCursor::End);
    end.beginEditBlock();
    if (!end.atBlockStart())
        end.insertBlock({}, {});
    end.insertText(lines.join(u'\n'), {});
    end.endEditBlock();

    QTextCursor caret = textCursor();
    caret.setPosition(anchor);
    caret.setPosition(position, QTextCursor::KeepAnchor);
    setTextCursor(caret);
    verticalScrollBar()->setValue(top);
}

void Roll::moveCaret(const std::function<void(QTextCursor &)> &move)
{
    const int before = lineOfCaret();
    QTextCursor caret = textCursor();
    move(caret);
    setTextCursor(caret);
    scrollLines(lineOfCaret() - before);
    ensureCursorVisible();
}

void Roll::scrollLines(int lines)
{
    verticalScrollBar()->setValue(verticalScrollBar()->value() + lines);
}

void Roll::showLine(int line)
{
    const QTextBlock block = document()->findBlockByNumber(line);
    setTextCursor(QTextCursor(block));
    const int rows = viewport()->height() / fontMetrics().lineSpacing();
    verticalScrollBar()->setValue(block.firstLineNumber() - rows / 3);
}

void Roll::selectLine()
{
    QTextCursor line = textCursor();
    const int start = line.block().position();
    line.movePosition(QTextCursor::EndOfBlock);
    line.movePosition(QTextCursor::NextCharacter);
    line.setPosition(start, QTextCursor::KeepAnchor); // the keys mean the line where the caret is
    setTextCursor(line);
}

void Roll::keyPressEvent(QKeyEvent *event)
{
    if (!converting) {
        for (const Keys &keys : allKeys) {
            if (keys(event->key(), event->modifiers()))
                return event->accept();
        }
    }
    // Shift+Enter would break the line for the eye, and not for the keys that send it.
    QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier);
    editByHand([&] {
        QPlainTextEdit::keyPressEvent(event->matches(QKeySequence::InsertLineSeparator) ? &enter : event);
    });
}

void Roll::keyReleaseEvent(QKeyEvent *event)
{
    QPlainTextEdit::keyReleaseEvent(event);
    if (!event->isAutoRepeat())
        emit keyReleased(event->key());
}

void Roll::inputMethodEvent(QInputMethodEvent *event)
{
    editByHand([&] { QPlainTextEdit::inputMethodEvent(event); });
    if (std::exchange(converting, !event->preeditString().isEmpty()) && !converting)
        emit conversionEnded();
}

void Roll::insertFromMimeData(const QMimeData *source)
{
    QMimeData clean;
    clean.setText(cleanTyped(source->text()));
    editByHand([&] { QPlainTextEdit::insertFromMimeData(&clean); });
}

void Roll::focusOutEvent(QFocusEvent *event)
{
    QPlainTextEdit::focusOutEvent(event);
    if (event->reason() != Qt::PopupFocusReason)
        inHand.reset();
}

void Roll::editByHand(const std::function<void()> &edit)
{
    const int line = lineOfCaret();
    const int count = blockCount();
    const QString before = lineAt(line);
    edit();
    if (lineOfCaret() == line && blockCount() == count && lineAt(line) != before)
        inHand = line;
}

void colourSelection(QTextCursor selection, const QColor &colour)
{
    QTextCharFormat format;
    if (colour.isValid())
        format.setForeground(colour);
    selection.setCharFormat(format);
}

QTextCursor selectedLine(const QTextCursor &caret)
{
    QTextCursor line(caret.block());
    line.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
    return line;
}
