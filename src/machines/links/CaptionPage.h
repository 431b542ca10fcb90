#pragma once

#include "text/DisplayCodes.h"

#include <QColor>
#include <QStringList>

#include <array>

// The page on which browsers show the captions, as lines of HTML. One line of it, "%s", keeps a place for a
// message to one viewer.

/// What the page takes over from the display.
struct CaptionPageStyle
{
    QString script;   ///< the head of a page that asks for the next one; empty: it loads itself again
    QString fontSize; ///< 1 to 7
    QColor textColour;
    QColor background;
    std::array<QColor, 8> palette; ///< of the codes `1 to `8
    bool codes = false;            ///< the display hides what it has no colour or reading for
};

/// The rows as they stand on the display; the codes are in force where the first of them begins.
QStringList captionPage(const CaptionPageStyle &style, const QStringList &rows, CodeState codes);
/// The page with the picture "sld_mae.jpg".
QStringList picturePage();

/// As the viewer gets it, in code page 932. The message stands there as it was typed.
QByteArray pageBytes(QStringList page, const QString &message);
