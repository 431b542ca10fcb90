#pragma once

#include "platform/SideProcess.h"

/// Lays out a page of somebody else in a process of its own first: some take minutes, or never end.
class PageTrial : public QObject
{
    Q_OBJECT

public:
    explicit PageTrial(const QByteArray &page);

signals:
    void ended(bool canBeShown);

private:
    SideProcess process;
};
