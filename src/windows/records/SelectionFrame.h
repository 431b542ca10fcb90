#pragma once

#include "records/MarkedText.h"

#include <QWidget>

/// The frame that a reader drags over the captions of the stopped display. It lies over them and lets the
/// mouse through.
class SelectionFrame : public QWidget
{
    Q_OBJECT

public:
    /// Over the framed display of the main window.
    SelectionFrame();

    void begin(QPoint place);
    void dragTo(QPoint place);
    void finish() { SelectionDragging = false; }
    void clear();

    bool isShown() const { return SelectionShown; }
    bool isDragging() const { return SelectionDragging; }
    /// The row of the display's text in which the frame begins.
    int firstRow() const;
    /// Nothing when the frame is empty: it only reaches forward.
    std::optional<MarkedText> markedText() const;

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    QList<QRect> rowFrames() const;

    QPoint SelectionStart;
    QPoint SelectionEnd;
    bool SelectionShown = false;
    bool SelectionDragging = false;
};
