#pragma once

#include "network/DatagramCipher.h"
#include "network/Services.h"

#include <QString>

/// The options that decide about a datagram, as they stand when it arrives.
struct ReceiveOptions
{
    /// "（同じチャンネルの）他の入力班の全員に送信する。"
    bool sendsToAllGroups = false;
    /// Null while the cipher is off.
    const DatagramCipher *cipher = nullptr;
};

struct Arrival
{
    enum class Kind { TooLong, FromBroadcast, Punch, PunchAnswer, Text };

    Kind kind;
    /// Clear text in code page 932, up to its first zero byte.
    QByteArray text = {};
};

/// The words with which PCs open firewalls to one another, on every service.
inline constexpr char punchWord[] = "$UPP1$";
inline constexpr char punchAnswerWord[] = "$UPP2$";

/// What every service does with a datagram before its protocol sees the text.
Arrival receive(const ServiceRule &rule, const ReceiveOptions &options, const QByteArray &datagram,
                const QString &sender);
