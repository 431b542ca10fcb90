#pragma once

#include <QStringView>

#include <span>

/// The UDP services of all windows, named by their design ports: the ports of channel 1, unique in the
/// program.
enum class Service : quint16 {
    Display = 6711,
    Monitor = 6712,
    DisplayCorrection = 6713,
    BridgedMonitorRows = 6714,
    Inquiry = 6715,
    CharKaraoke = 6716,
    PaletteLink = 6717,
    MemberSearch = 6718,
    Partner = 6719,
    TemplateRollLink = 6720,
    EightMonitor = 6721,
    BroadcastSearch = 6722,
    Undo = 6723,
    Leave = 6724,
    Contact = 6727,
    Karaoke = 6728,
    Palette = 6730,
    Telop = 6731,
    PaletteMonitor = 6732,
    Slide = 6733,
    TemplateMonitorLower = 6734,
    TemplateMonitorUpper = 6735,
    Ruby = 6736,
    Pad = 6737,
    Correction = 6739,
    PreRoll = 6740,
    BridgeDisplay = 6741,
    BridgeMonitor = 6742,
    BridgeEightMonitor = 6743,
    BridgeUndo = 6744,
    BridgeContact = 6745,
    BridgeMemberSearch = 6746,
    BridgeBroadcastSearch = 6747,
    BridgePartner = 6748,
    BridgeLeave = 6749,
    BridgeInquiry = 6750,
    BridgeMonitorRows = 6751,
    EchoBack = 6752,
    BridgeDisplayCorrection = 6753,
    BridgeCorrection = 6754,
    BridgeRuby = 6755,
};

constexpr quint16 designPort(Service service)
{
    return static_cast<quint16>(service);
}

/// What a change of channel does to a service.
enum class ChannelRule {
    Moves,      ///< to the own address and the channel's port
    MovesOnAll, ///< to the channel's port, on all addresses of the PC
    KeepsPort,  ///< to the own address, on the same port
    Closes,     ///< it stands for a service of the LAN while bridging
    Untouched,
};

/// What a service does with a datagram beside the steps common to all.
enum ReceiveFlag {
    PeersOnly = 1,    ///< the internet window's lists of peers hold here
    NoBroadcasts = 2, ///< while sending to all groups, broadcast-looking senders are dropped
    Enciphered = 4,   ///< the texts travel enciphered while the cipher is on
    Cleaned = 8,      ///< bytes that are no text are replaced
    StartsClosed = 16,
    Lasting = 32, ///< the texts stay, on the display or in a log: nobody needs to send many
};

struct ServiceRule
{
    Service service;
    ChannelRule channelRule;
    /// The size in bytes from which a datagram is dropped.
    int limit;
    int flags;
    /// How the log calls the service when a punch word arrives.
    QStringView punchName = {};
    /// In the notice when a punch can't be answered.
    QStringView punchFailureTag = {};
    /// Punch words are answered to this port. A bridge service stands for one of the LAN.
    Service answersTo = service;

    /// It stands for a service of the LAN, towards members behind the bridge.
    bool isBridgeSide() const { return answersTo != service; }

    bool has(ReceiveFlag flag) const { return (flags & flag) != 0; }
};

/// All services, in the order in which a change of channel opens them.
std::span<const ServiceRule> allServices();
const ServiceRule &ruleOf(Service service);
/// The service that stands for one of the LAN towards bridged members; the same one where there is none.
Service bridgeSideOf(Service lanService);

/// The port of a service on a channel, 0 to 11.
quint16 portOf(Service service, int channel);
/// The service that has the port on one of the channels.
Service serviceAt(quint16 port);
