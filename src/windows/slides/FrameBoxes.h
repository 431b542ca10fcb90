#pragma once

#include "slides/FramePage.h"

#include <QObject>
#include <QPoint>

#include <functional>

class QLineEdit;

/// The frames of a table of results and, in the format window, the boxes that say where each stands. Whatever
/// is written into a box moves or changes its frame at once; a box without a number leaves it as it is.
class FrameBoxes : public QObject
{
    Q_OBJECT

public:
    FrameBoxes();

    struct Row
    {
        QLineEdit *frame;
        QLineEdit *xBox, *yBox, *sizeBox, *widthBox;
        QPoint place = {};
        int fontSize = 0; ///< in points
        int width = 0;
    };
    const std::array<Row, frameCount> &rows() const { return all; }

    FramePage page() const;
    /// Frames keep what the page says nothing about.
    void show(const FramePage &page);

    /// As format files have them.
    QStringList format() const;
    void setFormat(const QStringList &texts);

    /// What the box of the format window names.
    void showBackground();
    /// Captions go into this frame.
    void mark(int frame);

private:
    void begin(Row &row, int number);
    void follow(Row &row);
    void followPage();
    void arrange(const Row &row);
    void arrangeAll();
    void resizePage();
    std::vector<QLineEdit *> formatBoxes() const;

    std::array<Row, frameCount> all;
    QString background;
    int marked = -1;
};
