#pragma once

#include <QString>

#include <vector>

class QCheckBox;

/// Tells the operator what an option does or has changed, once the program has started.
void explainOption(const QString &notice);

/// Brings an option into the state that another one needs. Says so when that is a change.
void changeOption(QCheckBox *option, bool on, const QString &notice = {});

/// An option that is ticked (or not) needs another one in a certain state.
struct OptionRule
{
    QCheckBox *option;
    bool on;
    QCheckBox *other;
    bool becomes;
    QString notice = {};
};

/// Keeps the rules from now on, those of an option in their order. A rule with a condition is a function of
/// its own, connected before them.
void followRules(const std::vector<OptionRule> &rules);
