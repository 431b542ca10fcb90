#pragma once

#include <QObject>

/// The mouse wheel scrolls the page, whatever passes under the pointer. Only a slider that has the keys
/// follows it. A box to choose from never does: it still has the keys when its user scrolls on.
class WheelScrolls : public QObject
{
public:
    WheelScrolls();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
