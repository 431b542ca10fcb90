#include "operators/Oshirase_qa.h"

TFoshirase_qa *Foshirase_qa = nullptr;

TFoshirase_qa::TFoshirase_qa()
{
    setupUi(this);
}
