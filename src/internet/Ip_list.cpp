/*
 * The constructor builds the widgets from the form; Fip_list starts as null.
 */
#include "internet/Ip_list.h"

TFip_list *Fip_list = nullptr;

TFip_list::TFip_list()
{
    setupUi(this);
}
