/*
 * Connects each box's keys and Enter to the palette, the main input and its function keys. Boxes
 * are numbered from 0 here, as Palette expects.
 */
#include "correction/PaletteKeys.h"

#include "correction/Kakunin.h"
#include "correction/Palette.h"
#include "correction/PaletteOptions.h"
#include "input/Input.h"
#include "main/Unit1.h"

PaletteKeys::PaletteKeys(Palette &palette) : palette(palette)
{
    int number = 0;
    for (const InputBox *box : Fkakunin->boxes()) {
        connect(box, &InputBox::keyPressed, this,
                [this, number](int key, Qt::KeyboardModifiers modifiers) { press(number, key, modifiers); });
        connect(box, &InputBox::entered, this, [this, number] { this->palette.send(number); });
        ++number;
    }
}

void PaletteKeys::press(int box, int key, Qt::KeyboardModifiers modifiers)
{
    // With the caret keys on, a key pressed with Ctrl does nothing here, not even Esc or a
    // function key.
    if (paletteHasCaretKeys() && modifiers.testFlag(Qt::ControlModifier))
        return;
    if (key == Qt::Key_Escape)
        palette.erase(box);
    else if (key == Qt::Key_F12)
        orvo2e->input->SendAsTyped({});
    else if (key >= Qt::Key_F1 && key <= Qt::Key_F11)
        orvo2e->input->functionKeys.press(Fkakunin->boxes().at(box), key, modifiers);
}
