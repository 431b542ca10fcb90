/*
 * Builds the window's controls from its form; the global pointer starts null.
 */
#include "operators/Fkey_memo_qa.h"

TFfkey_memo_qa *Ffkey_memo_qa = nullptr;

TFfkey_memo_qa::TFfkey_memo_qa()
{
    setupUi(this);
}
