/*
 * Reads each answer from its tick box in orvo2e at the moment of asking; nothing is cached, so
 * orvo2e must exist before the first call.
 */
#include "links/PhoneOptions.h"

#include "main/Unit1.h"

bool servesPhones()
{
    return orvo2e->CheckBox88->isChecked();
}

bool servesByPlugIn()
{
    return orvo2e->CheckBox116->isChecked();
}

bool sendsPhonesPictures()
{
    return orvo2e->CheckBox89->isChecked();
}

bool phonesUseScript()
{
    return orvo2e->CheckBox102->isChecked();
}

bool letsPhonesWait()
{
    return orvo2e->CheckBox103->isChecked();
}

bool checksPhonePassword()
{
    return orvo2e->CheckBox104->isChecked();
}
