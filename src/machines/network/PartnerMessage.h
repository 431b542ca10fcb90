#pragma once

#include <QString>

/// One message of the partner protocol: address,addressee,name,command,kind
struct PartnerMessage
{
    enum class Command {
        Unknown,
        /// "Be my partner", or as an answer "I am your partner now".
        Request,
        /// "I am no longer your partner".
        Cancel,
        /// "We are partners", which a remote operator makes a PC say.
        Confirm,
    };

    QString address;
    QString addressee;
    QString name;
    Command command = Command::Unknown;
    bool wantsAnswer = false;
};

QString partnerText(const PartnerMessage &message);
PartnerMessage partnerMessageFrom(const QString &text);
