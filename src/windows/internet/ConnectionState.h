#pragma once

#include <QObject>

/// Tells in the internet window what somebody at home and the venue still need to find each other.
class ConnectionState : public QObject
{
    Q_OBJECT

public:
    ConnectionState();

private:
    static void show();
};
