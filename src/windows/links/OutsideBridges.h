#pragma once

#include "links/PlugIn.h"

class QPushButton;

/// The plug-ins of two other captioning systems: they get all captions and contact messages, and what they
/// say joins the contact history.
class OutsideBridges : public QObject
{
    Q_OBJECT

public:
    OutsideBridges();

private:
    void follow(PlugIn &bridge, const QString &prefix, const QPushButton *button);
    void send(QChar frame, const QString &sender, const QString &text);
    void sendTest(QChar frame, const QString &text);

    PlugIn bridgeA{PlugIn::BridgeA};
    PlugIn bridgeB{PlugIn::BridgeB};
};
