#pragma once

#include <QImage>
#include <QWidget>

/// Shows a picture from its top left corner, on the window colour of its palette, or stretched to its own
/// size. Pictures are shared, never copied: what is drawn once can be shown on several canvases.
class Canvas : public QWidget
{
    Q_OBJECT
    Q_PROPERTY(bool stretch READ stretches WRITE setStretch)
    /// Stretches no side more than the other.
    Q_PROPERTY(bool keepsShape MEMBER keepsShape)

public:
    using QWidget::QWidget;

    const QImage &image() const { return *shown; }
    /// Shows a finished picture; a null one leaves the canvas empty.
    void setImage(const QImage &image);
    /// Shows a picture that its owner goes on drawing. The owner outlives the canvas or takes the
    /// picture back with setImage({}), and calls update() after a change.
    void watch(const QImage &drawing);

    bool stretches() const { return stretched; }
    void setStretch(bool stretch);

protected:
    void paintEvent(QPaintEvent *event) override;

private:
    QImage own;
    const QImage *shown = &own;
    bool stretched = false;
    bool keepsShape = false;
};
