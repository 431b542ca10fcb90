#pragma once

#include <QColor>
#include <QFont>
#include <QImage>

#include <array>

/// How one row of captions looks. Numbers come from the option boxes as they are: each is brought into
/// its sensible range where it is used.
struct RowOptions
{
    QFont font; ///< by fontOf()
    QColor textColour = Qt::black;
    bool vertical = false;
    qreal pixelRatio = 1; ///< pixels of the screen to one of the layout

    bool outline = false;
    int outlineWidth = 2;
    QColor outlineColour = Qt::black;

    // Display codes (text/DisplayCodes.h) show as plain characters unless this is on. Vertical writing
    // has none.
    bool codes = false;
    std::array<QColor, 8> palette = {QColor(255, 0, 0),     QColor(0, 0, 255),  QColor(255, 255, 0),
                                     QColor(255, 255, 255), QColor(0, 128, 0),  QColor(255, 128, 64),
                                     QColor(0, 255, 255),   QColor(255, 0, 255)};
    std::array<QImage, 8> pictures;
    int pictureWidth = 2; ///< in full-width characters

    bool ruby = false; ///< without it a reading stands in the line, as large as the text
    int rubyPoints = 18;
    int rubyShift = 5;  ///< pixels from the start of the text to the start of its reading
    int rubyRaise = 20; ///< pixels from the top of the text up to the top of its reading

    bool operator==(const RowOptions &) const = default;
};

struct DisplayOptions
{
    RowOptions row;
    int linePitch = 60; ///< pixels from row to row
    QColor backgroundColour = Qt::white;
    QImage backgroundPicture; ///< stands behind the rows unless it is null
    bool stretchBackground = true;
};
