/*
 * Makes the window's controls from its form; until it is assigned, the pointer is null.
 */
#include "records/Log_viewer1.h"

TFlog_viewer1 *Flog_viewer1 = nullptr;

TFlog_viewer1::TFlog_viewer1()
{
    setupUi(this);
}
