/*
 * Sets the style, palette and font of the whole application, and recolours single widgets through
 * their own palettes.
 */
#include "controls/Appearance.h"

#include "platform/Fonts.h"

#include <QApplication>
#include <QStyleFactory>
#include <QWidget>

void applyAppearance()
{
    QApplication::setStyle(QStyleFactory::create(QStringLiteral("Fusion")));
    QPalette colours(QColor(0xf3, 0xf4, 0xf6));
    colours.setColor(QPalette::Highlight, QColor(0x2f, 0x6f, 0xb5));
    QApplication::setPalette(colours);
    QApplication::setFont(fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9));
}

void setColour(QWidget *widget, QPalette::ColorRole role, const QColor &colour)
{
    // setPalette() replaces the widget's palette, so one role is changed in a copy of the present
    // one.
    QPalette palette = widget->palette();
    palette.setColor(role, colour);
    widget->setPalette(palette);
}

void showInColour(QWidget *widget, const QColor &colour)
{
    setColour(widget, QPalette::WindowText, colour);
    setColour(widget, QPalette::Window, Qt::darkGray);
    widget->setBackgroundRole(QPalette::Window);
    // Yellow (255, 255, 0) has grey 215 and gets the dark ground; pure red has 87 and gets none.
    widget->setAutoFillBackground(qGray(colour.rgb()) > 150);
}
