#pragma once

#include <QtGlobal>

#include <chrono>
#include <unordered_map>

/// How much other PCs may send. What a flood has beyond that is dropped before it costs anything. Each sender
/// has a share of its own, so that one who floods takes nothing from the others.
class Allowance
{
public:
    using Clock = std::chrono::steady_clock;

    /// A share fills up to what it gets in half a minute: whole pages may come at once.
    explicit Allowance(int bytesPerSecond) : bytesPerSecond(bytesPerSecond) {}

    /// Whether the sender may still send so many bytes now. Then they are taken from its share.
    bool take(quint32 sender, qint64 bytes, Clock::time_point now = Clock::now());

private:
    struct Share
    {
        double bytes;
        Clock::time_point time;
    };

    double full() const { return 30.0 * bytesPerSecond; }
    double bytesOf(const Share &share, Clock::time_point now) const;
    Share &shareOf(quint32 sender, Clock::time_point now);

    int bytesPerSecond;
    std::unordered_map<quint32, Share> shares;
};
