#pragma once

#include "links/PlugIn.h"

#include <array>

class QPushButton;
struct RemoteCommand;

/// The three camera plug-ins: at the venue, on the display's PC, and the receiver of those who work at home.
/// A PC has one of them.
class Cameras : public QObject
{
    Q_OBJECT

public:
    Cameras();

    /// Carries out what another PC wants of a camera. False when none was told.
    bool obey(const RemoteCommand &command, const QString &sender);
    /// The picture of the display's camera comes forward, if there is one.
    void showPicture();

private:
    void start(PlugIn &plugIn);
    void hear(const QString &text);
    void sendPartnerList();

    PlugIn camera{PlugIn::Camera};
    PlugIn netCamera{PlugIn::NetCamera};
    PlugIn receiver{PlugIn::CameraReceiver};
    /// Each with the button that starts it.
    const std::array<std::pair<PlugIn *, QPushButton *>, 3> buttons;
};
