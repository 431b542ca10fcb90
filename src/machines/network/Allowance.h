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
    /// through in drips: what is refused counts too, so nothing passes until the sender is slower again.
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

/// The same for PCs that anybody may be. Few of them have much to say at a time, so all together have the
/// shares of two: a crowd is a flood, however little each one sends.
class StrangersAllowance
{
public:
    explicit StrangersAllowance(const Allowance::Limits &limits);

    bool take(const QString &sender, qint64 bytes,
              Allowance::Clock::time_point now = Allowance::Clock::now());

private:
    Allowance ofEach, ofAll;
};
