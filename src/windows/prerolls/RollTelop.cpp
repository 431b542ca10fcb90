#include "prerolls/RollTelop.h"

#include "operators/Oshirase_qa.h"
#include "prerolls/Temp_mae_qa.h"

#include <array>

bool isTelopRoll(int roll)
{
    const std::array options{Ftemp_mae_qa->CheckBox6, Ftemp_mae_qa->CheckBox7, Ftemp_mae_qa->CheckBox8};
    return options.at(roll - 1)->isChecked();
}

void showTelop(const QString &line)
{
    Foshirase_qa->Edit1->setText(line);
    Foshirase_qa->show();
}

void clearTelop()
{
    Foshirase_qa->Edit1->clear();
}
