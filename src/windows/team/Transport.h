#pragma once

#include "network/Allowance.h"
#include "network/Outbox.h"
#include "network/ReceiveFrame.h"
#include "network/Services.h"

#include <QSet>

#include <functional>
#include <map>

/// A text that came from another PC, in clear.
struct ReceivedText
{
    /// As it was on the wire: in code page 932.
    QByteArray bytes;
    /// The address that it came from.
    QString sender;
    /// This PC's address, or that of everybody in the network.
    QHostAddress destination = {};

    QString text() const;
};

/// How a member is reached: as everybody, or behind the bridge, from the service's bridge side to the port of
/// channel 1.
enum class Route { Lan, Bridge };

/// The UDP services of all windows at work: opens them and moves them from channel to channel, brings
/// every text to whoever handles it, and sends.
class Transport : public QObject
{
    Q_OBJECT

public:
    using Handler = std::function<void(const ReceivedText &)>;
    using Gate = std::function<bool()>;

    Transport();

    /// Texts of the service go to the handler. While the gate is closed the service hears nothing, not
    /// even punch words.
    void handle(Service service, Handler handler, Gate isOpen = {});
    /// The same for the service and for its bridge side.
    void handleBothSides(Service service, const Handler &handler, const Gate &isOpen = {});

    /// Opens the services on all addresses of the PC, on the ports of channel 1.
    void openAll();
    /// Moves the services to the own address and a channel, 0 to 11.
    void moveTo(const QString &ownAddress, int newChannel);
    /// The members know this PC by it, whatever address the system would choose.
    void sendFrom(const QString &ownAddress);
    /// Opens a service that waits until it is needed.
    void openWhenNeeded(Service service);
    /// Opens one service anew.
    bool reopen(Service service, const QString &ownAddress);
    /// Opens what bridges. On the PC's other network it takes the ports that the LAN's services have on
    /// the own one; a PC with one network keeps ports apart for it.
    void openBridgeSide(const QString &ownAddress, const QString &otherAddress);
    /// Closes what only bridges.
    void closeBridgeSide();
    void closeAll();

    /// Members are heard however many strangers send.
    void setMembers(const QSet<QString> &addresses) { memberAddresses = addresses; }
    /// Neither a member nor this PC. The PCs of other groups are strangers too.
    bool isStranger(const QString &sender) const;

    UdpService &socket(Service service) { return sockets.at(service); }

    /// The port of the service on the channel in use, here and at the members.
    quint16 port(Service service) const { return portOf(service, channel); }

    /// What enciphers the texts while "通信を暗号化する。" is on.
    void setPassword(const QString &password);
    /// The text as it travels to the service. Some services are never enciphered.
    QByteArray EncryptIfEnabled(Service service, const QString &text) const;

    /// One text to one address from the service, to the same service there.
    void send(Service service, const QString &address, const QByteArray &datagram, const QString &failureTag,
              Route route = Route::Lan);
    /// The same, as a part of a longer sending.
    void add(Parcel &parcel, Service service, const QString &address, const QByteArray &datagram,
             Route route = Route::Lan);
    /// Answers a PC that may be a stranger's: at once or not at all, and never in anybody's way.
    void answer(Service service, const QString &address, const QByteArray &datagram,
                const QString &failureTag, Route route = Route::Lan);
    /// To everybody in the own network. The tags are for 255.255.255.255 and for the network's address.
    void addBroadcast(Parcel &parcel, Service service, const QByteArray &datagram, const char *limitedTag,
                      const char *networkTag);
    /// The same by itself.
    void broadcast(Service service, const QByteArray &datagram, const char *limitedTag,
                   const char *networkTag);
    /// Whether there is a network to broadcast to; the operator is told when there is none.
    bool checkOwnAddress() const;

    Outbox outbox;

signals:
    /// Just before whoever handles it gets it. The service is that of the LAN, also when the text came to its
    /// bridge side.
    void heard(Service service, const ReceivedText &received);
    /// A member has punched, or answered an own punch.
    void punched(Service service, const QString &sender, bool isAnswer);

private:
    struct Receiver
    {
        Handler handler;
        Gate isOpen;
    };

    struct Allowances
    {
        Allowance ofMembers;
        StrangersAllowance ofStrangers;
    };
    static Allowances allowancesOf(const ServiceRule &rule);

    const DatagramCipher *cipherInUse() const;
    bool hears(const ServiceRule &rule, const QString &sender, qsizetype bytes);
    void arrive(const ServiceRule &rule, const QByteArray &datagram, const QString &sender,
                const QHostAddress &destination);
    void takePunch(const ServiceRule &rule, const QString &sender, bool wantsAnswer);
    void sendAtOnce(UdpService &from, const QString &address, quint16 port, const QByteArray &datagram,
                    const QString &failureTag);

    std::map<Service, UdpService> sockets;
    std::map<Service, Receiver> receivers;
    std::map<Service, Allowances> allowances;
    QSet<QString> memberAddresses;
    DatagramCipher cipher;
    int channel = 0;
    QString boundAddress;
};

/// The notice of a datagram that could not be sent.
QString sendFailureNotice(const QString &tag);
