#include "network/DropPrevention.h"

#include <algorithm>

namespace {

using namespace std::chrono_literals;

/// The digits of so many lines in a row differ, so an equal text among them is a copy.
constexpr std::size_t linesInMemory = 9;
/// No copy takes longer; a digit that comes back after that is that of a program that was started again.
constexpr auto longestWay = 2s;
/// This PC may have stood still between two copies. Nobody starts a program and sets it up again so fast.
constexpr auto longestStall = 20s;

int digitOf(const QByteArray &text)
{
    return text[0] - '0';
}

} // namespace

QByteArray DropPrevention::Sender::textBefore(std::size_t lines) const
{
    return lines < received.size() ? received[lines].text : QByteArray();
}

int DropPrevention::Sender::turnsAhead(const Line &line) const
{
    if (line.memberSlot == 0)
        return 0;
    const int ahead = (digitOf(line.text) - expectedDigit + 10) % 10;
    return ahead <= 5 ? ahead : ahead - 10;
}

DropPrevention::Arrival DropPrevention::receive(int memberSlot, const QString &sender, const QByteArray &text,
                                                Time now)
{
    if (text.isEmpty() || text[0] < '0' || text[0] > '9')
        return Arrival::NoDigit;
    Sender &from = senders.at(memberSlot);
    if (!from.received.empty() && now - from.received.front().time > longestStall)
        from.received.clear();
    if (text == from.textBefore(0))
        return Arrival::Copy;
    const bool isRecent =
        std::any_of(from.received.begin(), from.received.end(), [&](const Received &earlier) {
            return earlier.sender == sender && earlier.text == text && now - earlier.time < longestWay;
        });
    if (memberSlot == 0 && isRecent) // the lines of several PCs alternate here
        return Arrival::Copy;
    if (memberSlot != 0 && (isRecent || text == from.textBefore(1)))
        return Arrival::LateCopy;
    from.received.push_front({sender, text, now});
    if (from.received.size() > linesInMemory)
        from.received.pop_back();
    from.waiting.push_back({{memberSlot, sender, text}, now + patience});
    return Arrival::New;
}

std::vector<DropPrevention::Line> DropPrevention::takeDue(Time now)
{
    std::vector<Line> due;
    for (Sender &sender : senders) {
        while (!sender.waiting.empty()) {
            const auto next = std::min_element(
                sender.waiting.begin(), sender.waiting.end(), [&](const Waiting &left, const Waiting &right) {
                    return sender.turnsAhead(left.line) < sender.turnsAhead(right.line);
                });
            const int ahead = sender.turnsAhead(next->line);
            const bool waitedEnough =
                std::any_of(sender.waiting.begin(), sender.waiting.end(),
                            [&](const Waiting &waiting) { return waiting.until <= now; });
            if (ahead > 0 && !waitedEnough)
                break;

            // One that was given up and comes after all changes nothing for those that follow.
            const bool cameAfterAll = ahead < 0 && now - sender.lastShown < longestWay;
            next->line.afterGap = ahead != 0 && !cameAfterAll;
            if (!cameAfterAll)
                sender.expectedDigit = (digitOf(next->line.text) + 1) % 10;
            sender.lastShown = now;
            due.push_back(std::move(next->line));
            sender.waiting.erase(next);
        }
    }
    return due;
}

void DropPrevention::endWaiting()
{
    for (Sender &sender : senders) {
        for (Waiting &waiting : sender.waiting)
            waiting.until = Time::min();
    }
}

std::optional<std::chrono::milliseconds> DropPrevention::restOfWait(Time now) const
{
    Time earliest = Time::max();
    for (const Sender &sender : senders) {
        for (const Waiting &waiting : sender.waiting)
            earliest = std::min(earliest, waiting.until);
    }
    if (earliest == Time::max())
        return std::nullopt;
    return std::max(std::chrono::ceil<std::chrono::milliseconds>(earliest - now), 0ms);
}
