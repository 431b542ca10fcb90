#pragma once

#include <QPlainTextEdit>

class QCheckBox;

/// A to the start, E to the end, B back, F forward; K cuts off what follows. False for all other keys.
bool moveCaret(QPlainTextEdit &box, int key, QTextCursor::MoveOperation start,
               QTextCursor::MoveOperation end);

/// While the option "Ctrl+abefkショートカットキー" of a window is ticked, these keys move the caret in its
/// boxes.
class CaretKeys : public QObject
{
    Q_OBJECT

public:
    CaretKeys(const QCheckBox *option, const QList<QPlainTextEdit *> &boxes);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    const QCheckBox *option;
};

/// Such an option has changed: the windows give up their keys, or get them back when none is ticked any more.
void shareCaretKeys();
