#pragma once

#include <QObject>
#include <QPoint>

class Canvas;
class QMouseEvent;
class Stage;

/// The mouse over the captions. Clicks hide its pointer and bring it back, the right button changes the
/// background picture, and dragging moves a display that has no frame to hold.
class DisplayMouse : public QObject
{
    Q_OBJECT

public:
    explicit DisplayMouse(Stage &stage);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void press(Canvas *canvas, const QMouseEvent &event);
    void drag(Canvas *canvas, const QMouseEvent &event);
    void switchBackground();

    Stage &stage;
    int BackgroundChoice = 1;
    QPoint grip; ///< where the mouse holds the window
};
