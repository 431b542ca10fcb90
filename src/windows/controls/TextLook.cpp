/*
 * Keeps font and colours equal over a group of boxes by writing every change to all of them. There
 * is no copy of the look: the getters read it from the first box, so at least one must have been
 * added before they are called. The setters work silently, while a choice in a dialog also emits a
 * signal.
 */
#include "controls/TextLook.h"

#include "controls/Appearance.h"

#include <QPushButton>

QFont TextLook::font() const
{
    return boxes.first()->font();
}

QColor TextLook::textColour() const
{
    return boxes.first()->palette().color(QPalette::Text);
}

QColor TextLook::background() const
{
    return boxes.first()->palette().color(QPalette::Base);
}

void TextLook::setFont(const QFont &font)
{
    for (QWidget *box : boxes)
        box->setFont(font);
}

void TextLook::setTextColour(const QColor &colour)
{
    setColours(QPalette::Text, colour);
}

void TextLook::setBackground(const QColor &colour)
{
    setColours(QPalette::Base, colour);
}

void TextLook::setColours(QPalette::ColorRole role, const QColor &colour)
{
    for (QWidget *box : boxes)
        setColour(box, role, colour);
}

void TextLook::chooseFont(const QPushButton *button, FontDialog &dialog)
{
    // The dialog is captured by reference and must outlive the connection.
    connect(button, &QPushButton::clicked, this, [this, button, &dialog] {
        if (!dialog.execute(button->window()))
            return;
        // The boxes change before the signal, so that a receiver already reads the new font.
        setFont(dialog.font);
        emit fontChosen();
    });
}

void TextLook::chooseTextColour(const QPushButton *button, ColorDialog &dialog)
{
    chooseColour(button, dialog, QPalette::Text);
}

void TextLook::chooseBackground(const QPushButton *button, ColorDialog &dialog)
{
    chooseColour(button, dialog, QPalette::Base);
}

void TextLook::chooseColour(const QPushButton *button, ColorDialog &dialog, QPalette::ColorRole role)
{
    connect(button, &QPushButton::clicked, this, [this, button, &dialog, role] {
        if (!dialog.execute(button->window()))
            return;
        setColours(role, dialog.color);
        emit colourChosen();
    });
}
