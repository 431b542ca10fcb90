#include "team/RemoteMail.h"

#include "main/Unit1.h"
#include "team/GroupMail.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

RemoteCommand command(QStringView code, const QString &value, Route route)
{
    return {
        .code = code.toString(), .name = ownMemberName(), .value = value, .address = ownAddressFor(route)};
}

Route routeTo(const QString &address)
{
    for (const Recipient &member : recipients()) {
        if (member.address == address)
            return member.route;
    }
    return Route::Lan;
}

void answer(const QString &address, const QString &text, const QString &failureTag)
{
    orvo2e->team->transport.answer(Service::Inquiry, address, toCp932(text), failureTag, routeTo(address));
}

} // namespace

QString ownAddressTowards(const QString &address)
{
    return ownAddressFor(routeTo(address));
}

void sendCommand(const QString &address, QStringView code, const QString &value, const QString &failureTag)
{
    const Route route = routeTo(address);
    orvo2e->team->transport.send(Service::Inquiry, address,
                                 toCp932(remoteCommandText(command(code, value, route))), failureTag, route);
}

void sendCommandToMembers(QStringView code, const QString &value, const QString &failureTag)
{
    const auto textFor = [&](Route route) { return remoteCommandText(command(code, value, route)); };
    sendToMembers(orvo2e->team->transport, Service::Inquiry, textFor, failureTag);
}

void answerCommand(const QString &address, QStringView code, const QString &value)
{
    answer(address, remoteCommandText(command(code, value, routeTo(address))),
           QStringLiteral("ip") + code.toString());
}

void confirmCommand(const QString &address, const QString &code)
{
    answer(address, remoteAnswerText(command(code, {}, routeTo(address))), QStringLiteral("ip60"));
}
