#include "operators/Renraku_qa.h"

#include "controls/Panes.h"

TFrenraku_qa *Frenraku_qa = nullptr;

TFrenraku_qa::TFrenraku_qa()
{
    setupUi(this);
    // The input box above, the history below; schedule and options wait behind the splitters.
    setPaneSize(Panel1, 36);
    setPaneSize(Splitter3, 40);
    setPaneSize(Panel5, 4);
}
