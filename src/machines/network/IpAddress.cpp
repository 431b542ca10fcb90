/*
 * Checks, classifies and converts dotted IPv4 texts. numbersOf reads the four numbers without
 * limiting their size, and its callers add the range checks they need. A text that can't be read
 * gives Invalid, a null address or, from plainAddress, the text itself.
 */
#include "network/IpAddress.h"

#include <QStringList>

#include <algorithm>
#include <array>
#include <optional>

namespace {

using Numbers = std::array<int, 4>;

/// The four numbers of the address, however large; nothing when it isn't four runs of digits.
std::optional<Numbers> numbersOf(QStringView address)
{
    const QList<QStringView> parts = address.split(u'.');
    if (parts.size() != 4)
        return std::nullopt;
    Numbers numbers{};
    for (int i = 0; i < 4; ++i) {
        const QStringView part = parts[i];
        // This refuses signs and spaces, which toInt() would accept. An empty part passes here, so
        // "1..2.3" is refused only by toInt() below, as is a number too large for an int.
        if (!std::all_of(part.begin(), part.end(), [](QChar c) { return c >= u'0' && c <= u'9'; }))
            return std::nullopt;
        bool isNumber = false;
        numbers[i] = part.toInt(&isNumber);
        if (!isNumber)
            return std::nullopt;
    }
    return numbers;
}

bool fitBytes(const Numbers &numbers)
{
    return std::all_of(numbers.begin(), numbers.end(), [](int number) { return number <= 255; });
}

bool inRange(const Numbers &numbers)
{
    return numbers[0] >= 1 && numbers[0] != 127 && fitBytes(numbers);
}

} // namespace

IpCheck CheckIpAddress(QStringView address)
{
    if (address.isEmpty())
        return IpCheck::Empty;
    const std::optional<Numbers> numbers = numbersOf(address);
    return numbers && inRange(*numbers) ? IpCheck::Valid : IpCheck::Invalid;
}

IpClass ClassifyIpAddress(QStringView address, bool otherVpn)
{
    if (address.isEmpty())
        return IpClass::Empty;
    const std::optional<Numbers> numbers = numbersOf(address);
    if (!numbers)
        return IpClass::Invalid;
    const auto [a, b, c, d] = *numbers;
    if (a == 192 && b == 168 && c == (otherVpn ? 123 : 100))
        return IpClass::RemoteConnection;
    if (a == 10 || (a == 172 && b >= 16 && b <= 31) || (a == 192 && b == 168))
        return IpClass::Private;
    return inRange(*numbers) ? IpClass::Global : IpClass::Invalid;
}

bool isGlobalAddress(QStringView address)
{
    return ClassifyIpAddress(address, false) == IpClass::Global;
}

IpClass ClassifyRemoteIpAddress(QStringView address, bool otherVpn)
{
    const IpClass found = ClassifyIpAddress(address, otherVpn);
    return found == IpClass::RemoteConnection && otherVpn ? IpClass::OtherRemoteConnection : found;
}

bool isBroadcastAddress(const QString &address)
{
    return isIpAddress(address) && address == broadcastAddressOf(address);
}

QString broadcastAddressOf(const QString &address)
{
    QStringList parts = address.split(u'.');
    const int first = parts[0].toInt();
    const int networkParts = first >= 192 ? 3 : first >= 128 ? 2 : 1;
    for (int i = networkParts; i < parts.size(); ++i)
        parts[i] = QStringLiteral("255");
    return parts.join(u'.');
}

QString plainAddress(const QString &address)
{
    return isIpAddress(address) ? hostAddress(address).toString() : address;
}

QHostAddress hostAddress(QStringView address)
{
    // Qt's own reading refuses leading zeros, which operators type to line the addresses up.
    const std::optional<Numbers> numbers = numbersOf(address);
    if (!numbers || !fitBytes(*numbers))
        return {};
    const auto [a, b, c, d] = *numbers;
    // The first number becomes unsigned before the shift, because 192 << 24 no longer fits an int.
    return QHostAddress(static_cast<quint32>(a) << 24 | b << 16 | c << 8 | d);
}
