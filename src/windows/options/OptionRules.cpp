/*
 * Ties options together: each rule becomes a connection that sets another check box through
 * changeOption. An option already in the wanted state is left alone, without a notice. The change
 * itself happens even while optionsSpeak() is false.
 */
#include "options/OptionRules.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"

void explainOption(const QString &notice)
{
    if (optionsSpeak())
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

void followRules(const std::vector<OptionRule> &rules)
{
    for (const OptionRule &rule : rules) {
        // The rule is captured by value, so the caller's vector need not outlive this call.
        QObject::connect(rule.option, &QCheckBox::toggled, orvo2e, [rule] {
            if (rule.option->isChecked() == rule.on) // it may have been refused meanwhile
                changeOption(rule.other, rule.becomes, rule.notice);
        });
    }
}
