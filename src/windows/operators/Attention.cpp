/*
 * Carries attention calls between operators as remote commands and notes each one in the trouble
 * log with the time and a legend of the marks. A call that arrives colours the member monitor,
 * marks the caller's row, tells all members that we are called and answers the caller. The marks
 * on the buttons are the state of a call: they decide what the next press in the monitor does.
 */
#include "operators/Attention.h"

#include "network/IpAddress.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "team/MemberSlots.h"
#include "team/RemoteMail.h"
#include "text/Times.h"

#include <QTime>

namespace {

void record(const QString &what)
{
    addTroubleLine(what + u'\n' + clockTime(QTime::currentTime()) +
                   QStringLiteral("　○：通常　●：呼ばれている　＃：届いた　！：誰かが呼んでいる"));
}

void sendTo(const QString &address, QStringView code, const QString &what)
{
    // Checked before the record, so that the trouble log doesn't claim a call that was not sent.
    if (!isIpAddress(address)) {
        AddMessageLog(QStringLiteral("送信するＩＰアドレスが不正⇒") + address);
        return;
    }
    record(what + address);
    sendCommand(address, code, {}, QStringLiteral("ip") + code.toString());
}

} // namespace

void SendAttentionMark(const QString &address)
{
    sendTo(address, commandCall, QStringLiteral("★注意喚起「注」送信の遠隔操作の送信："));
}

void SendAttentionToAll(const QString &address)
{
    sendTo(address, commandCallToAll, QStringLiteral("★注意喚起「全員注」送信の遠隔操作の送信："));
}

void SendAttentionClear(const QString &address)
{
    sendTo(address, commandRelease, QStringLiteral("★注意喚起「注解除」の送信："));
}

void SendMarkChangeToAll(const QString &mark)
{
    record(QStringLiteral("★注意喚起「マーク変更『%1』」全員送信---").arg(mark));
    sendCommandToMembers(commandMark, mark, QStringLiteral("ip53"));
}

void takeCall(const RemoteCommand &command, const QString &sender)
{
    const bool toAll = command.code == commandCallToAll;
    record(QStringLiteral("★注意喚起を受信した：") + command.name);
    Fmoni8_qa->showCall(command.name, toAll);
    // With this mark, a press on the caller's button here ends the call.
    Fmoni8_qa->showMark(members().slotOf(command.address), QString::fromUtf16(markCalling));
    // The others learn that we are being called, the caller that the call has arrived.
    SendMarkChangeToAll(QString::fromUtf16(markCalled));
    // The caller's button needs this mark: only with it does a press there send the release to us.
    answerCommand(sender, commandMark, QString::fromUtf16(markReached));
}

void takeRelease(const RemoteCommand &command)
{
    record(QStringLiteral("★注意喚起の解除を受信した：") + command.name);
    Fmoni8_qa->endCall();
    Fmoni8_qa->showMark(members().slotOf(command.address), QString::fromUtf16(markFree));
    SendMarkChangeToAll(QString::fromUtf16(markFree));
}

void takeMark(const RemoteCommand &command)
{
    Fmoni8_qa->showMark(members().slotOf(command.address), command.value);
}
