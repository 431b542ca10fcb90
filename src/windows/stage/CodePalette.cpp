/*
 * Reaches the colours and pictures of the display codes through the main window, whose labels and
 * canvases are the only store. The place in each array is the code's number less one, so the order
 * must stay.
 */
#include "stage/CodePalette.h"

#include "controls/Appearance.h"
#include "main/Unit1.h"
#include "text/Colours.h"

std::array<QLabel *, 8> codeColours()
{
    return {orvo2e->Label_qb_c1, orvo2e->Label_qb_c2, orvo2e->Label_qb_c3, orvo2e->Label_qb_c4,
            orvo2e->Label_qb_c5, orvo2e->Label_qb_c6, orvo2e->Label_qb_c7, orvo2e->Label_qb_c8};
}

QColor colourOf(const QLabel *codeColour)
{
    // Text that is no number counts as 0.
    return colourFromNumber(codeColour->text().toInt());
}

void setColourOf(QLabel *codeColour, const QColor &colour)
{
    codeColour->setText(QString::number(numberFromColour(colour)));
    setColour(codeColour, QPalette::WindowText, colour);
    // White and yellow are read on the dark, black and blue on the light.
    const bool isLight = qGray(colour.rgb()) > 140;
    setColour(codeColour, QPalette::Window,
              isLight ? QColor(0x40, 0x44, 0x4c) : QPalette().color(QPalette::Window));
    // Without this a label does not paint its Window colour.
    codeColour->setAutoFillBackground(true);
}

std::array<Canvas *, 8> codePictures()
{
    return {orvo2e->Image8,  orvo2e->Image9,  orvo2e->Image10, orvo2e->Image11,
            orvo2e->Image12, orvo2e->Image13, orvo2e->Image14, orvo2e->Image15};
}

std::array<QLabel *, 8> codePictureNames()
{
    return {orvo2e->Label_qb_ia, orvo2e->Label_qb_ib, orvo2e->Label_qb_ic, orvo2e->Label_qb_id,
            orvo2e->Label_qb_ie, orvo2e->Label_qb_if, orvo2e->Label_qb_ig, orvo2e->Label_qb_ih};
}
