/*
 * Puts the audience of a contact message into its first character, and on arrival turns that
 * character into a label for the history or drops the message.
 */
#include "operators/ContactLine.h"

#include "network/CaptionMessages.h"

namespace {

constexpr QChar inputGroupMark = u'\'';
constexpr QChar usersMark = u'!';

} // namespace

QString contactText(const QString &message, ContactGroup group)
{
    // An empty message travels as emptyLine; contactLineFrom() makes it empty again.
    QString text = message.isEmpty() ? emptyLine.toString() : message;
    switch (group) {
    case ContactGroup::InputGroup:
        return inputGroupMark + text;
    case ContactGroup::Users:
        return usersMark + text;
    case ContactGroup::Everybody:
        break;
    }
    return text;
}

bool isCaution(const QString &message)
{
    return message.contains(QStringLiteral("【-注意-"));
}

std::optional<QString> contactLineFrom(const QString &text, bool inInputGroup)
{
    const bool forInputGroup = text.startsWith(inputGroupMark);
    const bool forUsers = text.startsWith(usersMark);
    if (forInputGroup && !inInputGroup && !isCaution(text))
        return std::nullopt;
    QString message = forInputGroup || forUsers ? text.mid(1) : text;
    if (message == emptyLine)
        message.clear();
    // From here on the PC is in the input group and the message is not internal: the users' mark
    // means it went out to them, no mark that it came from them.
    if (!inInputGroup || forInputGroup)
        return message;
    return (forUsers ? QStringLiteral("【入力者】⇒【利用者】") : QStringLiteral("【利用者】")) + message;
}
