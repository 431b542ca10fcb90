#pragma once

#include <QTextEdit>

/// Rich text with a block as its caret, which is found at once after a look at the display.
class NoteEditor : public QTextEdit
{
    Q_OBJECT

public:
    explicit NoteEditor(QWidget *parent = nullptr);

signals:
    /// F1, F2 and Escape are for others.
    void commandPressed(int key, Qt::KeyboardModifiers modifiers);

protected:
    void changeEvent(QEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void insertFromMimeData(const QMimeData *source) override;
};
