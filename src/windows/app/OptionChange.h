#pragma once

#include <QString>

class QCheckBox;

/// Tells the operator what an option does or has changed, once the program has started.
void explainOption(const QString &notice);

/// Brings an option into the state that another one needs. Says so when that is a change.
void changeOption(QCheckBox *option, bool on, const QString &notice = {});
