#include "team/Transport.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

#include <QTimer>

namespace {

bool followsChannel(const ServiceRule &rule)
{
    return rule.channelRule != ChannelRule::Closes && rule.channelRule != ChannelRule::Untouched;
}

/// A PC that has stood still for a moment must not take a caption back before it has shown it.
bool changesDisplay(const ServiceRule &rule)
{
    using enum Service;
    return QList{Display, Undo, DisplayCorrection, Correction, Ruby, Slide, Karaoke, CharKaraoke}.contains(
        rule.answersTo);
}

void reportTakenPorts(const QStringList &ports)
{
    if (!ports.isEmpty())
        AddMessageLog(sendFailureNotice(QStringLiteral("Bindings3")) +
                      QStringLiteral("\n使えないポート（他のプログラムが使用中など）：") + ports.join(u'、'));
}

/// "ｲﾝﾀｰﾈｯﾄ固定(下のIPのみ通信)" and "ブリッジ固定(下のIPのみ通信)" shut everybody else out.
bool admits(const ServiceRule &rule, const QString &sender)
{
    if (!rule.has(PeersOnly))
        return true;
    if (rule.isBridgeSide())
        return !Fip_list->CheckBox43->isChecked() || Fip_list->isListedBridgePeer(sender);
    return !Fip_list->CheckBox44->isChecked() || Fip_list->isListedPeer(sender);
}

/// Only the services that an audience sees tell of odd datagrams.
void reportOddDatagram(Service service, Arrival::Kind kind, const QString &sender)
{
    QString notice;
    if (service == Service::Display && kind == Arrival::Kind::TooLong)
        notice = QStringLiteral("【不整通信-⑤LAN】表示部に1024バイトを越えるデータを受信した");
    else if (service == Service::EightMonitor && kind == Arrival::Kind::TooLong)
        notice = QStringLiteral("【不整通信-⑥LAN】8人モニタに1024バイトを越えるデータを受信した");
    else if (service == Service::Display)
        notice = QStringLiteral(
            "【不整通信-⑦LAN】「他の入力班の全員に送信する」の時に表示部にBCのFromIPから受信した。");
    else
        return;
    addTroubleLine(notice + QStringLiteral("\n発信者アドレス:") + sender);
}

} // namespace

/// Nobody types, draws or sends pages faster. The fastest manuscript flows in 17 captions a second.
Transport::Allowances Transport::allowancesOf(const ServiceRule &rule)
{
    if (!rule.has(Lasting))
        return {Allowance({20000, 600000, 100}), StrangersAllowance({20000, 600000, 100})};
    if (rule.answersTo == Service::Display) // each in four copies; DisplayLines counts what is left of them
        return {Allowance({12000, 60000, 100}), StrangersAllowance({8000, 60000, 100})};
    return {Allowance({2000, 60000, 100}), StrangersAllowance({2000, 20000, 100})};
}

QString ReceivedText::text() const
{
    return fromCp932(bytes);
}

QString sendFailureNotice(const QString &tag)
{
    return QStringLiteral("【通信エラー】【%1】LANケーブルが外れたりルータが切れた可能性あり。").arg(tag);
}

Transport::Transport()
{
    std::vector<UdpService *> ofDisplay;
    for (const ServiceRule &rule : allServices()) {
        allowances.try_emplace(rule.service, allowancesOf(rule));
        UdpService &socket = sockets.try_emplace(rule.service, designPort(rule.service)).first->second;
        if (changesDisplay(rule))
            ofDisplay.push_back(&socket);
        connect(&socket, &UdpService::received, this,
                [this, &rule](const QByteArray &datagram, const QHostAddress &sender,
                              const QHostAddress &destination) {
                    if (const QString address = sender.toString(); hears(rule, address, datagram.size()))
                        arrive(rule, datagram, address, destination);
                });
    }
    UdpService::keepInOrder(ofDisplay);
    connect(&outbox, &Outbox::failed, this,
            [](const QString &tag) { AddMessageLog(sendFailureNotice(tag)); });
}

void Transport::handle(Service service, Handler handler, Gate isOpen)
{
    receivers[service] = {std::move(handler), std::move(isOpen)};
}

void Transport::handleBothSides(Service service, const Handler &handler, const Gate &isOpen)
{
    handle(service, handler, isOpen);
    handle(bridgeSideOf(service), handler, isOpen);
}

void Transport::openAll()
{
    QStringList taken;
    for (const ServiceRule &rule : allServices()) {
        if (!rule.has(StartsClosed) && !socket(rule.service).open(designPort(rule.service)))
            taken.append(QString::number(designPort(rule.service)));
    }
    reportTakenPorts(taken);
}

void Transport::moveTo(const QString &ownAddress, int newChannel)
{
    channel = newChannel;
    boundAddress = ownAddress;
    QStringList taken;
    for (const ServiceRule &rule : allServices()) {
        if (followsChannel(rule) && !reopen(rule.service, ownAddress))
            taken.append(QString::number(port(rule.service)));
    }
    reportTakenPorts(taken);
}

void Transport::sendFrom(const QString &ownAddress)
{
    if (boundAddress != ownAddress)
        moveTo(ownAddress, channel);
}

void Transport::openWhenNeeded(Service service)
{
    if (!socket(service).isOpen() && !socket(service).open(port(service)))
        reportTakenPorts({QString::number(port(service))});
}

bool Transport::reopen(Service service, const QString &ownAddress)
{
    const bool onAll = ruleOf(service).channelRule == ChannelRule::MovesOnAll;
    return socket(service).open(onAll ? QHostAddress(QHostAddress::AnyIPv4) : hostAddress(ownAddress),
                                port(service));
}

void Transport::openBridgeSide(const QString &ownAddress, const QString &otherAddress)
{
    sendFrom(ownAddress); // until now from all, the other one included
    const QHostAddress other = hostAddress(otherAddress);
    const bool hasOther = otherAddress != ownAddress && isOwnAddress(other);
    QStringList taken;
    for (const ServiceRule &rule : allServices()) {
        if (!rule.isBridgeSide())
            continue;
        const quint16 port = designPort(hasOther ? rule.answersTo : rule.service);
        if (!socket(rule.service).open(hasOther ? other : QHostAddress(QHostAddress::AnyIPv4), port))
            taken.append(QString::number(port));
    }
    reportTakenPorts(taken);
}

void Transport::closeBridgeSide()
{
    for (const ServiceRule &rule : allServices()) {
        if (rule.channelRule == ChannelRule::Closes)
            socket(rule.service).close();
        else if (rule.isBridgeSide()) // remote commands are heard all the time
            socket(rule.service).open(designPort(rule.service));
    }
}

void Transport::closeAll()
{
    outbox.finish();
    for (const ServiceRule &rule : allServices())
        socket(rule.service).close();
}

void Transport::setPassword(const QString &password)
{
    cipher = DatagramCipher(toCp932(password));
}

const DatagramCipher *Transport::cipherInUse() const
{
    return enciphersTraffic() ? &cipher : nullptr;
}

QByteArray Transport::EncryptIfEnabled(Service service, const QString &text) const
{
    const QByteArray bytes = toCp932(text);
    return ruleOf(service).has(Enciphered) && cipherInUse() ? cipher.encrypt(bytes) : bytes;
}

void Transport::send(Service service, const QString &address, const QByteArray &datagram,
                     const QString &failureTag, Route route)
{
    Parcel parcel(failureTag);
    add(parcel, service, address, datagram, route);
    outbox.send(std::move(parcel));
}

void Transport::add(Parcel &parcel, Service service, const QString &address, const QByteArray &datagram,
                    Route route)
{
    if (route == Route::Bridge)
        parcel.add(socket(bridgeSideOf(service)), hostAddress(address), designPort(service), datagram);
    else
        parcel.add(socket(service), hostAddress(address), port(service), datagram);
}

void Transport::answer(Service service, const QString &address, const QByteArray &datagram,
                       const QString &failureTag, Route route)
{
    if (route == Route::Bridge)
        sendAtOnce(socket(bridgeSideOf(service)), address, designPort(service), datagram, failureTag);
    else
        sendAtOnce(socket(service), address, port(service), datagram, failureTag);
}

void Transport::sendAtOnce(UdpService &from, const QString &address, quint16 port, const QByteArray &datagram,
                           const QString &failureTag)
{
    if (!from.isCrowded() && !from.send(hostAddress(address), port, datagram) && !from.isBusy())
        AddMessageLog(sendFailureNotice(failureTag));
}

void Transport::addBroadcast(Parcel &parcel, Service service, const QByteArray &datagram,
                             const char *limitedTag, const char *networkTag)
{
    parcel.failAs(QLatin1StringView(hasOddSubnetMask() ? limitedTag : networkTag));
    add(parcel, service, hasOddSubnetMask() ? QStringLiteral("255.255.255.255") : ownBroadcastAddress(),
        datagram);
}

void Transport::broadcast(Service service, const QByteArray &datagram, const char *limitedTag,
                          const char *networkTag)
{
    if (!checkOwnAddress())
        return;
    Parcel parcel;
    addBroadcast(parcel, service, datagram, limitedTag, networkTag);
    outbox.send(std::move(parcel));
}

bool Transport::checkOwnAddress() const
{
    const bool isValid = isIpAddress(ownIpAddress());
    if (!isValid)
        AddMessageLog(QStringLiteral("自分のＩＰアドレスが間違っています。"));
    return isValid;
}

bool Transport::isStranger(const QString &sender) const
{
    // What went to all groups comes back from the own address.
    return !memberAddresses.contains(sender) && sender != ownIpAddress() &&
           !QHostAddress(sender).isLoopback();
}

/// Of a flood, most ends here. What nobody wants to hear takes nothing from anybody's allowance.
bool Transport::hears(const ServiceRule &rule, const QString &sender, qsizetype bytes)
{
    const auto receiver = receivers.find(rule.service);
    const bool isOpen = receiver == receivers.end() || !receiver->second.isOpen || receiver->second.isOpen();
    if (!isOpen || !admits(rule, sender))
        return false;
    Allowances &allowance = allowances.at(rule.service);
    return isStranger(sender) ? allowance.ofStrangers.take(sender, bytes)
                              : allowance.ofMembers.take(sender, bytes);
}

void Transport::arrive(const ServiceRule &rule, const QByteArray &datagram, const QString &sender,
                       const QHostAddress &destination)
{
    const ReceiveOptions options{
        .sendsToAllGroups = sendsToAllGroups(),
        .cipher = cipherInUse(),
    };
    const Arrival arrival = receive(rule, options, datagram, sender);
    switch (arrival.kind) {
    case Arrival::Kind::Text:
        emit heard(rule.answersTo, {arrival.text, sender, destination});
        if (const auto receiver = receivers.find(rule.service); receiver != receivers.end())
            receiver->second.handler({arrival.text, sender, destination});
        break;
    case Arrival::Kind::Punch:
    case Arrival::Kind::PunchAnswer:
        takePunch(rule, sender, arrival.kind == Arrival::Kind::Punch);
        break;
    case Arrival::Kind::TooLong:
    case Arrival::Kind::FromBroadcast:
        if (reportsOddTraffic())
            reportOddDatagram(rule.service, arrival.kind, sender);
        break;
    }
}

void Transport::takePunch(const ServiceRule &rule, const QString &sender, bool wantsAnswer)
{
    const QString port = QString::number(designPort(rule.service));
    // "詳細"
    if (Fip_list->CheckBox42->isChecked())
        AddMessageLog((rule.punchName.isEmpty() ? port : rule.punchName.toString()) +
                      (wantsAnswer ? QStringLiteral("■パンチ■") : QStringLiteral("■応答■")) + sender);
    emit punched(rule.answersTo, sender, !wantsAnswer);
    if (!wantsAnswer)
        return;
    const auto answer = [this, &rule, sender, port] {
        // Punch words always travel between the ports of channel 1.
        sendAtOnce(socket(rule.service), sender, designPort(rule.answersTo), punchAnswerWord,
                   rule.punchFailureTag.isEmpty() ? port : rule.punchFailureTag.toString());
    };
    if (rule.service == Service::Display)
        QTimer::singleShot(50, this, answer); // this port is punched several times in a row
    else
        answer();
}
