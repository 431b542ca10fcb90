#pragma once

#include "slides/FrameBoxes.h"

class QMouseEvent;

/// A click chooses the frame that captions fill. "左クリックで入力枠を操作": the left button moves frames and
/// changes their size.
class FrameMouse : public QObject
{
    Q_OBJECT

public:
    explicit FrameMouse(const FrameBoxes &frames);

signals:
    void chosen(int frame);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    using Row = FrameBoxes::Row;

    void press(const Row &row, const QMouseEvent &event);
    void drag(const Row &row, const QMouseEvent &event) const;

    const FrameBoxes &frames;
    QPoint grip; ///< from the pointer to the frame's place
};
