#pragma once

#include <QByteArray>

#include <array>

/// With "表示落ち防止" every line goes out several times, with a digit that tells copies from new lines.
/// This counts the own lines, keeps copies from the display and notices when a line is missing.
class DropPrevention
{
public:
    struct Line
    {
        enum class Kind {
            New,
            Copy,
            LateCopy, ///< of the line before last
            NoDigit,  ///< the sender has no drop prevention
        };

        Kind kind;
        /// Between this line and the last one something got lost.
        bool afterGap = false;
    };

    /// The digit of the next own line.
    int nextDigit() { return ownDigit = (ownDigit + 1) % 10; }

    /// A line as it arrived, with its digit. PCs in no member slot (0) share one memory.
    Line receive(int memberSlot, const QByteArray &text);

    /// What the member sent last, and before that.
    const QByteArray &lastOf(int memberSlot) const { return senders.at(memberSlot).last; }
    const QByteArray &previousOf(int memberSlot) const { return senders.at(memberSlot).previous; }

private:
    struct Sender
    {
        int expectedDigit = 1;
        QByteArray last;
        QByteArray previous;
    };

    int ownDigit = 0;
    std::array<Sender, 9> senders; // by member slot
};
