#include "network/PartnerMessage.h"

#include "network/Fields.h"
#include "network/IpAddress.h"

#include <algorithm>
#include <array>

namespace {

using Command = PartnerMessage::Command;

/// In the order of the commands.
constexpr std::array words{QLatin1StringView(""), QLatin1StringView("Req-Partner"),
                           QLatin1StringView("Can-Partner"), QLatin1StringView("nen_oshi")};

Command commandOf(const QString &word)
{
    const auto found = std::find(words.begin(), words.end(), word);
    return found == words.end() ? Command::Unknown : Command(found - words.begin());
}

} // namespace

QString partnerText(const PartnerMessage &message)
{
    return QStringLiteral("%1,%2,%3,%4,%5")
        .arg(message.address, message.addressee, nameField(message.name),
             words.at(std::size_t(message.command)),
             message.wantsAnswer ? QLatin1StringView("Req") : QLatin1StringView("Ans"));
}

PartnerMessage partnerMessageFrom(const QString &text)
{
    const QStringList fields = fieldsOf(text);
    return {.address = plainAddress(fields.value(0)),
            .addressee = fields.value(1),
            .name = fields.value(2),
            .command = commandOf(fields.value(3)),
            .wantsAnswer = fields.value(4) == u"Req"};
}
