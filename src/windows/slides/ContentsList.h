#pragma once

#include "controls/Roll.h"
#include "slides/SlideRoll.h"

/// The table of contents of prepared pages, one a line. Keys show the page of the marked line, and the mark
/// goes on to the next one.
class ContentsList : public Roll
{
    Q_OBJECT

public:
    explicit ContentsList(QWidget *parent = nullptr);

    /// Lists the pages and marks the one in hand. Whole page lines instead of their titles, if wanted.
    void list(const SlideRoll &roll, bool wholeLines = false);
    /// The same for pages that are no slides yet. The last line only stands for the end.
    void list(const QStringList &contents, int marked);
    void mark(int line);
    /// As the keys do.
    void choose();

    /// Shift, Enter and many others show a page too; an operator needs no look at the keyboard then.
    bool onlyF1 = false;

signals:
    /// Counts from 0. The line of the end is no page.
    void pageChosen(int page);
    /// By a key or a click.
    void marked(int line);

protected:
    void keyPressEvent(QKeyEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void focusInEvent(QFocusEvent *event) override;
    void focusOutEvent(QFocusEvent *event) override;
    bool focusNextPrevChild(bool next) override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool chooses(int key) const;
    bool press(int key, Qt::KeyboardModifiers modifiers);
    void goTo(int line);

    /// Shift or Ctrl, while no other key was pressed with it: it may yet become a shortcut.
    int heldAlone = 0;
};
