#pragma once

#include <QObject>

/// Tells when the system wants the program to end: its user logs out, or the PC is switched off.
class EndRequest : public QObject
{
    Q_OBJECT

public:
    EndRequest();

signals:
    void came();
};
