/*
 * Sets up the widgets from which ReadPage takes its first lines.
 */
#include "records/Log_viewer2.h"

TFlog_viewer2 *Flog_viewer2 = nullptr;

TFlog_viewer2::TFlog_viewer2()
{
    setupUi(this);
}
