#include "controls/NoteEditor.h"

#include <QFontInfo>
#include <QKeyEvent>
#include <QMimeData>

NoteEditor::NoteEditor(QWidget *parent) : QTextEdit(parent)
{
    setCursorWidth(QFontInfo(font()).pixelSize());
}

void NoteEditor::changeEvent(QEvent *event)
{
    QTextEdit::changeEvent(event);
    if (event->type() == QEvent::FontChange)
        setCursorWidth(QFontInfo(font()).pixelSize());
}

void NoteEditor::keyPressEvent(QKeyEvent *event)
{
    const int key = event->key();
    if (key == Qt::Key_F1 || key == Qt::Key_F2 || key == Qt::Key_Escape)
        emit commandPressed(key, event->modifiers());
    else
        QTextEdit::keyPressEvent(event);
}

/// Pictures and tables of other programs have no place in a note.
void NoteEditor::insertFromMimeData(const QMimeData *source)
{
    insertPlainText(source->text());
}
