/*
 * Reads the options from their check boxes at each call, so a change counts from the next question
 * on.
 */
#include "correction/PaletteOptions.h"

#include "correction/Kakunin.h"
#include "main/Unit1.h"

bool typesForPalette()
{
    return orvo2e->CheckBox21->isChecked();
}

bool linksPalettes()
{
    return orvo2e->CheckBox30->isChecked();
}

bool paletteFollowsDisplay()
{
    return orvo2e->CheckBox101->isChecked();
}

bool paletteHasCaretKeys()
{
    return Fkakunin->CheckBox1->isChecked();
}
