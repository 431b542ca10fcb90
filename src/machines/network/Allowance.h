#pragma once

#include <QString>

#include <chrono>
#include <map>

/// How much other PCs may send. What a flood has beyond that is dropped before it costs anything. Each sender
/// has a share of its own, so that one who floods takes nothing from the others.
class Allowance
{
public:
    using Clock = std::chrono::steady_clock;

    struct Limits
    {
        int bytesPerSecond;
        int bytesAtOnce;
        /// The smallest datagram counts as much.
        int leastBytes;
    };

    explicit Allowance(const Limits &limits) : limits(limits) {}

    /// Whether the sender may send so many bytes now. Then they are taken from its share. A flood doesn't get
    /// through in drips: whoever asks for too much begins from nothing.
    bool take(const QString &sender, qint64 bytes, Clock::time_point now = Clock::now());

private:
    struct Share
    {
        double bytes;
        Clock::time_point time;
    };

    double bytesOf(const Share &share, Clock::time_point now) const;
    Share &shareOf(const QString &sender, Clock::time_point now);

    Limits limits;
    std::map<QString, Share> shares;
};
