#pragma once

#include <QStaticText>
#include <QWidget>

/// A strip without a frame, over another window, on which a line of text runs. Font and colours are its own.
class TickerStrip : public QWidget
{
    Q_OBJECT

public:
    /// It stays over the window that it belongs to.
    explicit TickerStrip(QWidget *window);

    void setText(const QString &text);
    double textWidth() const { return line.size().width(); }

    /// Where the text begins, from the left edge.
    void showTextAt(double newLeft);
    double textLeft() const { return left; }
    void clear();

signals:
    /// F1
    void settingsWanted();
    /// The mouse has moved the strip.
    void dragged(QPoint way);

protected:
    void paintEvent(QPaintEvent *event) override;
    void changeEvent(QEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;

private:
    QStaticText line;
    double left = 0;
    bool isEmpty = true;
    QPoint grip; ///< where the mouse holds the strip
};
