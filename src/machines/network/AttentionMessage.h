#pragma once

#include <QString>

/// How operators call one another's attention: code,name,mark,address
struct AttentionMessage
{
    /// The numbers are the codes on the wire.
    enum class Kind {
        Unknown = 0,
        /// "Look here": to one member.
        Call = 52,
        /// What the sender's button shows from now on.
        Mark = 53,
        Release = 54,
        /// The same as Call, said to everybody.
        CallToAll = 55,
    };

    Kind kind = Kind::Unknown;
    QString name;
    QString mark;
    QString address;
};

// The marks, as the buttons of the member monitor show them.
inline constexpr char16_t markFree[] = u"○";
/// This member has called us.
inline constexpr char16_t markCalling[] = u"●";
/// This member has got our call.
inline constexpr char16_t markReached[] = u"＃";
/// Somebody has called this member.
inline constexpr char16_t markCalled[] = u"！";

QString attentionText(const AttentionMessage &message);
AttentionMessage attentionMessageFrom(const QString &text);
