#include "network/Allowance.h"

#include <algorithm>

namespace {

/// A team is smaller. Sender addresses can be forged: those beyond share what is the share of one.
constexpr std::size_t mostSenders = 12;
const QString everybodyElse;

} // namespace

bool Allowance::take(const QString &sender, qint64 bytes, Clock::time_point now)
{
    Share &share = shareOf(sender, now);
    const double rest = bytesOf(share, now) - double(std::max<qint64>(bytes, limits.leastBytes));
    share = {std::max(rest, -limits.bytesPerSecond / 2.0), now}; // no debt lasts longer than half a second
    return rest >= 0;
}

double Allowance::bytesOf(const Share &share, Clock::time_point now) const
{
    const std::chrono::duration<double> since = now - share.time;
    return std::min<double>(limits.bytesAtOnce, share.bytes + since.count() * limits.bytesPerSecond);
}

Allowance::Share &Allowance::shareOf(const QString &sender, Clock::time_point now)
{
    if (const auto known = shares.find(sender); known != shares.end())
        return known->second;
    if (shares.size() >= mostSenders) // a full share needs no memory
        std::erase_if(shares,
                      [&](const auto &share) { return bytesOf(share.second, now) >= limits.bytesAtOnce; });
    const QString &key = shares.size() < mostSenders ? sender : everybodyElse;
    return shares.try_emplace(key, Share{double(limits.bytesAtOnce), now}).first->second;
}

StrangersAllowance::StrangersAllowance(const Allowance::Limits &limits)
    : ofEach(limits), ofAll({2 * limits.bytesPerSecond, 2 * limits.bytesAtOnce, limits.leastBytes})
{
}

bool StrangersAllowance::take(const QString &sender, qint64 bytes, Allowance::Clock::time_point now)
{
    return ofEach.take(sender, bytes, now) && ofAll.take({}, bytes, now);
}
