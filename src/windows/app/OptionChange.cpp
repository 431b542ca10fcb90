/*
 * Sets options on behalf of others and logs the notices, which are dropped until StartupReady is
 * set.
 */
#include "app/OptionChange.h"

#include "app/MessageLog.h"
#include "app/Unit1.h"

void explainOption(const QString &notice)
{
    if (orvo2e->StartupReady)
        AddMessageLog(notice);
}

void changeOption(QCheckBox *option, bool on, const QString &notice)
{
    if (option->isChecked() == on)
        return;
    option->setChecked(on);
    if (!notice.isEmpty())
        explainOption(notice);
}
