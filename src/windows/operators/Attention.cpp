#include "operators/Attention.h"

#include "app/MessageLog.h"
#include "app/Unit1.h"
#include "network/AttentionMessage.h"
#include "network/IpAddress.h"
#include "operators/Moni8_qa.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "text/Cp932.h"

#include <QTime>

namespace {

using Kind = AttentionMessage::Kind;

QByteArray datagram(Kind kind, const QString &mark = {})
{
    return toCp932(attentionText(
        {.kind = kind, .name = orvo2e->Edit30->text(), .mark = mark, .address = orvo2e->Edit35->text()}));
}

QString failureTag(Kind kind)
{
    return QStringLiteral("ip%1").arg(int(kind));
}

void record(const QString &what)
{
    addTroubleLine(what + u'\n' + QTime::currentTime().toString(QStringLiteral("H:mm:ss")) +
                   QStringLiteral("　○：通常　●：呼ばれている　＃：届いた　！：誰かが呼んでいる"));
}

void sendTo(const QString &address, Kind kind, const QString &what)
{
    if (!isIpAddress(address)) {
        AddMessageLog(QStringLiteral("送信するＩＰアドレスが不正⇒") + address);
        return;
    }
    record(what + address);
    orvo2e->team->transport.send(Service::Inquiry, address, datagram(kind), failureTag(kind));
}

/// Tells the caller that the call has arrived, and everybody else that we are being called.
void answerCall(const QString &caller)
{
    SendMarkChangeToAll(QString::fromUtf16(markCalled));
    orvo2e->team->transport.answer(Service::Inquiry, caller,
                                   datagram(Kind::Mark, QString::fromUtf16(markReached)),
                                   failureTag(Kind::Mark));
}

} // namespace

void SendAttentionMark(const QString &address)
{
    sendTo(address, Kind::Call, QStringLiteral("★注意喚起「注」送信の遠隔操作の送信："));
}

void SendAttentionToAll(const QString &address)
{
    sendTo(address, Kind::CallToAll, QStringLiteral("★注意喚起「全員注」送信の遠隔操作の送信："));
}

void SendAttentionClear(const QString &address)
{
    sendTo(address, Kind::Release, QStringLiteral("★注意喚起「注解除」の送信："));
}

void SendMarkChangeToAll(const QString &mark)
{
    record(QStringLiteral("★注意喚起「マーク変更『%1』」全員送信---").arg(mark));
    Parcel parcel(failureTag(Kind::Mark));
    for (const Recipient &member : recipients()) {
        if (isIpAddress(member.address))
            orvo2e->team->transport.add(parcel, Service::Inquiry, member.address, datagram(Kind::Mark, mark));
    }
    orvo2e->team->transport.outbox.send(std::move(parcel));
}

void takeAttention(const ReceivedText &received)
{
    const AttentionMessage message = attentionMessageFrom(received.text());
    const int slot = message.address.isEmpty() ? 0 : members().slotOf(message.address);
    switch (message.kind) {
    case Kind::Call:
    case Kind::CallToAll:
        record(QStringLiteral("★注意喚起を受信した：") + message.name);
        Fmoni8_qa->showCall(message.name, message.kind == Kind::CallToAll);
        Fmoni8_qa->showMark(slot, QString::fromUtf16(markCalling));
        answerCall(received.sender);
        break;
    case Kind::Release:
        record(QStringLiteral("★注意喚起の解除を受信した：") + message.name);
        Fmoni8_qa->endCall();
        Fmoni8_qa->showMark(slot, QString::fromUtf16(markFree));
        SendMarkChangeToAll(QString::fromUtf16(markFree));
        break;
    case Kind::Mark:
        Fmoni8_qa->showMark(slot, message.mark);
        break;
    case Kind::Unknown:
        break;
    }
}
