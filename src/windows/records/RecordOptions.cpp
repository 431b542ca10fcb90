#include "records/RecordOptions.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"

bool savesLogAtExit()
{
    return orvo2e->CheckBox39->isChecked();
}

bool keepsInputRecord()
{
    return orvo2e->CheckBox32->isChecked();
}

bool recordsStartTimes()
{
    return orvo2e->CheckBox20->isChecked();
}

bool showsCaptionPace()
{
    return orvo2e->CheckBox44->isChecked();
}

bool enciphersExamResults()
{
    return orvo2e->CheckBox124->isChecked();
}

bool recordsReceivedLines()
{
    return Fip_list->CheckBox46->isChecked();
}
