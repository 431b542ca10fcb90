#include "app/Msg_box.h"

TF_msg_box *F_msg_box = nullptr;

TF_msg_box::TF_msg_box()
{
    setupUi(this);
}
