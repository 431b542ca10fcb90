#include "records/Log_viewer1.h"

#include "controls/Panes.h"

TFlog_viewer1 *Flog_viewer1 = nullptr;

TFlog_viewer1::TFlog_viewer1()
{
    setupUi(this);
    setPaneSize(readOptions, 150);
    setPaneSize(encryptOptions, 130);
    setPaneSize(Panel7, 95);
}
