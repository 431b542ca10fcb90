/*
 * Fills the window from its form; the constructor leaves the global pointer alone.
 */
#include "operators/Moni8_qa.h"

TFmoni8_qa *Fmoni8_qa = nullptr;

TFmoni8_qa::TFmoni8_qa()
{
    setupUi(this);
}
