#include "text/Colours.h"

#include <QGuiApplication>
#include <QPalette>

#include <algorithm>
#include <cmath>

namespace {

/// What Windows calls window, highlight and so on, by its own numbers.
QPalette::ColorRole desktopRole(int index)
{
    switch (index) {
    case 5: // window
        return QPalette::Base;
    case 6: // window frame
    case 7: // menu text
    case 8: // window text
    case 9: // caption text
        return QPalette::Text;
    case 13:
        return QPalette::Highlight;
    case 14:
        return QPalette::HighlightedText;
    case 16: // button shadow
    case 17: // greyed text
        return QPalette::Mid;
    case 18:
        return QPalette::ButtonText;
    case 20:
        return QPalette::Light;
    case 21:
        return QPalette::Dark;
    case 23:
        return QPalette::ToolTipText;
    case 24:
        return QPalette::ToolTipBase;
    default: // button face and what looks like it
        return QPalette::Window;
    }
}

/// How bright the eye sees a colour, from 0 to 1.
double luminance(const QColor &colour)
{
    const auto part = [](double value) {
        return value <= 0.04045 ? value / 12.92 : std::pow((value + 0.055) / 1.055, 2.4);
    };
    return 0.2126 * part(colour.redF()) + 0.7152 * part(colour.greenF()) + 0.0722 * part(colour.blueF());
}

} // namespace

QColor colourFromNumber(int number)
{
    if (number < 0)
        return QGuiApplication::palette().color(desktopRole(number & 0xFF));
    return {number & 0xFF, (number >> 8) & 0xFF, (number >> 16) & 0xFF};
}

int numberFromColour(const QColor &colour)
{
    return colour.red() | colour.green() << 8 | colour.blue() << 16;
}

double contrast(const QColor &one, const QColor &other)
{
    const auto [dark, bright] = std::minmax({luminance(one), luminance(other)});
    return (bright + 0.05) / (dark + 0.05);
}
