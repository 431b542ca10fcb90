#pragma once

#include "platform/Timer.h"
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

    Timer Timer1;
    Timer Timer2;
    Timer Timer3;
    Timer Timer4;
};

extern TFip_list *Fip_list;
