#pragma once

#include "platform/Timer.h"
#include "platform/UdpService.h"
#include "ui_Ip_list.h"

/// The internet window: bridge, search and address lists.
class TFip_list : public QWidget, public Ui::Ip_list
{
    Q_OBJECT

public:
    TFip_list();

    /// Whether the address stands in a ticked row of the list of addresses to search.
    bool isListedPeer(const QString &address) const;
    /// Whether the address stands in "ブリッジ先のＩＰアドレス(ｲﾝﾀｰﾈｯﾄ)".
    bool isListedBridgePeer(const QString &address) const;

    UdpService IdUDPServer1{6750};
    UdpService IdUDPServer2{6715};
    UdpService IdUDPServer3{6714};
    UdpService IdUDPServer4{6741};
    UdpService IdUDPServer5{6742};
    UdpService IdUDPServer6{6743};
    UdpService IdUDPServer7{6744};
    UdpService IdUDPServer8{6745};
    UdpService IdUDPServer9{6746};
    UdpService IdUDPServer10{6747};
    UdpService IdUDPServer11{6748};
    UdpService IdUDPServer12{6749};
    UdpService IdUDPServer13{6751};
    UdpService IdUDPServer14{6752};
    Timer Timer1;
    Timer Timer2;
    Timer Timer3;
    Timer Timer4;
};

extern TFip_list *Fip_list;
