/*
 * Creates the window's controls from its form; the shared pointer begins as null.
 */
#include "operators/Renraku_qa.h"

TFrenraku_qa *Frenraku_qa = nullptr;

TFrenraku_qa::TFrenraku_qa()
{
    setupUi(this);
}
