#pragma once

#include "platform/KeyRepeats.h"

#include <QObject>
#include <QSet>

/// One press does one thing: Enter, Escape or a function key that is held down doesn't repeat, and a double
/// click presses a button once. What has reached the audience can't be unsent.
///
/// F11 goes on deleting, as BackSpace does, and Enter begins lines in an editor. Buttons of dialogs, like
/// "次を検索", count every click.
class ActsOnce : public QObject
{
public:
    ActsOnce();

    /// For buttons that make a step, and are clicked fast on purpose.
    void countEveryClick(const QSet<const QWidget *> &buttons) { stepButtons += buttons; }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    KeyRepeats keyRepeats;
    QSet<const QWidget *> stepButtons;
};
