#pragma once

#include "platform/Timer.h"
#include "ui_Ip_list.h"

#include <memory>

class ConnectionState;
class ConnectionWatch;
class EchoBack;
class InternetRules;
class PartnerPairs;
class RemoteOperation;
class RemotePanel;

/// The internet window: members elsewhere, the bridge to them, punches, and remote commands.
class TFip_list : public QWidget, public Ui::Ip_list
{
    Q_OBJECT

public:
    TFip_list();
    ~TFip_list() override;
    void begin();

    /// The ticked rows of "探索するＩＰアドレス".
    QStringList listedPeers() const;
    bool isListedPeer(const QString &address) const { return listedPeers().contains(address); }
    /// Whether the address stands in "ブリッジ先のＩＰアドレス(ｲﾝﾀｰﾈｯﾄ)".
    bool isListedBridgePeer(const QString &address) const;

    std::unique_ptr<EchoBack> echoBack;
    std::unique_ptr<RemoteOperation> remoteOperation;

    /// Punches, and looks after the connection.
    Timer nextWatch{nullptr, 60000};

private:
    std::unique_ptr<InternetRules> options;
    std::unique_ptr<ConnectionState> state;
    std::unique_ptr<ConnectionWatch> watch;
    std::unique_ptr<PartnerPairs> partnerPairs;
    std::unique_ptr<RemotePanel> remotePanel;
};

extern TFip_list *Fip_list;
