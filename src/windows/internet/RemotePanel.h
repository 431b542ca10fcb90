#pragma once

#include <QObject>

/// "遠隔操作": sends commands to other PCs.
class RemotePanel : public QObject
{
    Q_OBJECT

public:
    RemotePanel();

private:
    void offerValues();
    void send();
};
