/*
 * Maps a slot number to the controls of its row, from a table built anew at each call, so
 * Fmoni8_qa must already exist.
 */
#include "team/MonitorRows.h"

#include "operators/Moni8_qa.h"

#include <array>

MonitorRow monitorRow(int slot)
{
    const TFmoni8_qa &window = *Fmoni8_qa;
    const std::array<MonitorRow, 8> rows{{
        {window.Edit36, window.RichEdit1, window.Button3, window.Button4},
        {window.Edit37, window.RichEdit2, window.Button5, window.Button6},
        {window.Edit38, window.RichEdit3, window.Button7, window.Button8},
        {window.Edit39, window.RichEdit4, window.Button9, window.Button10},
        {window.Edit81, window.RichEdit5, window.Button11, window.Button12},
        {window.Edit82, window.RichEdit6, window.Button13, window.Button14},
        {window.Edit83, window.RichEdit7, window.Button15, window.Button16},
        {window.Edit84, window.RichEdit8, window.Button17, window.Button18},
    }};
    // Slot 1 is entry 0, slot 8 entry 7. Any other slot, 0 included, makes at() throw.
    return rows.at(slot - 1);
}
