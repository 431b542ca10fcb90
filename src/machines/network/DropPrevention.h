#pragma once

#include <QByteArray>
#include <QString>

#include <array>
#include <chrono>
#include <deque>
#include <optional>
#include <vector>

/// With "表示落ち防止" every line goes out several times, with a digit that counts the lines. This counts the
/// own lines, keeps copies from the display, brings overtaken lines back into their order and notices when
/// one is missing.
class DropPrevention
{
public:
    using Clock = std::chrono::steady_clock;
    using Time = Clock::time_point;

    /// So long a line waits for those before it: their last copies may still be on the way.
    static constexpr std::chrono::milliseconds patience{250};

    enum class Arrival {
        New,
        Copy,     ///< of the last line
        LateCopy, ///< of a line before that
        NoDigit,  ///< the sender has no drop prevention
    };

    struct Line
    {
        int memberSlot; ///< 0: a PC in no member slot
        QString sender;
        QByteArray text; ///< with its digit
        /// Between this line and the one before it something got lost.
        bool afterGap = false;
    };

    /// The digit of the next own line.
    int nextDigit() { return ownDigit = (ownDigit + 1) % 10; }

    /// A line as it arrived, with its digit. New ones come out of takeDue().
    Arrival receive(int memberSlot, const QString &sender, const QByteArray &text, Time now);
    /// The lines whose turn it is, each once.
    std::vector<Line> takeDue(Time now);
    /// What waits now is due.
    void endWaiting();
    /// How long from now until the line that waits longest has waited enough; nothing when none waits.
    std::optional<std::chrono::milliseconds> restOfWait(Time now) const;

    /// What the member sent last, and before that. PCs in no member slot share one memory.
    QByteArray lastOf(int memberSlot) const { return senders.at(memberSlot).textBefore(0); }
    QByteArray previousOf(int memberSlot) const { return senders.at(memberSlot).textBefore(1); }

private:
    struct Received
    {
        QString sender;
        QByteArray text;
        Time time;
    };
    struct Waiting
    {
        Line line;
        Time until;
    };
    struct Sender
    {
        QByteArray textBefore(std::size_t lines) const;
        /// How many lines are missing before this one; below 0 when later ones were shown already.
        int turnsAhead(const Line &line) const;

        int expectedDigit = 1;
        Time lastShown;
        std::deque<Received> received; ///< newest first
        std::vector<Waiting> waiting;
    };

    int ownDigit = 0;
    std::array<Sender, 9> senders; // by member slot
};
