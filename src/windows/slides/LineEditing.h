#pragma once

#include "slides/SlidePage.h"

#include <QObject>

class FormatPanel;

/// The lines of the page in hand: which one the panel shows, and how they come and go.
class LineEditing : public QObject
{
    Q_OBJECT

public:
    explicit LineEditing(FormatPanel &panel);

    void show(const SlidePage &page, int line = 0);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void followButtons();
    bool press(int key);
    /// A new line has the look that the defaults say.
    void insert(int line, const QString &prompt);
    void insertBefore();
    /// The prompt stands in the line's box until something is typed.
    void write(const SlidePage &page, int line, const QString &prompt);
    void append();
    void remove();

    FormatPanel &panel;
};
