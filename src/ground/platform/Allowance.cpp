#include "platform/Allowance.h"

#include <algorithm>

namespace {

/// A team is smaller. Sender addresses can be forged: those beyond share what is the share of one.
constexpr std::size_t mostSenders = 12;
constexpr quint32 everybodyElse = 0;

/// What the smallest datagram costs the program.
constexpr int leastBytes = 50;

} // namespace

bool Allowance::take(quint32 sender, qint64 bytes, Clock::time_point now)
{
    Share &share = shareOf(sender, now);
    share = {bytesOf(share, now), now};
    const double cost = double(bytes + leastBytes);
    if (share.bytes < cost)
        return false;
    share.bytes -= cost;
    return true;
}

double Allowance::bytesOf(const Share &share, Clock::time_point now) const
{
    const std::chrono::duration<double> since = now - share.time;
    return std::min(full(), share.bytes + since.count() * bytesPerSecond);
}

Allowance::Share &Allowance::shareOf(quint32 sender, Clock::time_point now)
{
    if (const auto known = shares.find(sender); known != shares.end())
        return known->second;
    if (shares.size() >= mostSenders) // a full share needs no memory
        std::erase_if(shares, [&](const auto &share) { return bytesOf(share.second, now) >= full(); });
    const quint32 key = shares.size() < mostSenders ? sender : everybodyElse;
    return shares.try_emplace(key, Share{full(), now}).first->second;
}
