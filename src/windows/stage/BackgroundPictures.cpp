/*
 * Puts a picture and its name into the controls of the main window and has the stage drawn again.
 */
#include "stage/BackgroundPictures.h"

#include "main/Unit1.h"
#include "stage/Stage.h"

void setBackgroundPicture(int which, const QImage &picture, const QString &name)
{
    (which == 1 ? orvo2e->Label232 : orvo2e->Label235)->setText(name);
    // Image3 takes whichever picture was set last.
    for (Canvas *canvas : {which == 1 ? orvo2e->Image5 : orvo2e->Image6, orvo2e->Image3})
        canvas->setImage(picture);
    orvo2e->stage->RedrawDisplay();
}

void clearBackgroundPicture(int which)
{
    setBackgroundPicture(which, {}, QStringLiteral("消去"));
}
