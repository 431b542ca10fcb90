/*
 * Builds the sub input window from its form and sets three pane sizes.
 */
#include "operators/Sub_input_qa.h"

#include "controls/Panes.h"

TFsub_input_qa *Fsub_input_qa = nullptr;

TFsub_input_qa::TFsub_input_qa()
{
    setupUi(this);
    setPaneSize(RichEdit1, 81);
    setPaneSize(Panel2, 200);
    setPaneSize(Panel3, 200);
}
