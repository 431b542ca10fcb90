/*
 * Sorts each arriving line by comparing it with what its slot remembers; only a new line changes
 * that memory.
 */
#include "network/DropPrevention.h"

DropPrevention::Line DropPrevention::receive(int memberSlot, const QByteArray &text)
{
    using Kind = Line::Kind;
    if (text.isEmpty() || text[0] < '0' || text[0] > '9')
        return {Kind::NoDigit};
    const bool isMember = memberSlot != 0;
    Sender &sender = senders.at(memberSlot);
    if (text == sender.last)
        return {Kind::Copy};
    if (isMember && text == sender.previous)
        return {Kind::LateCopy};
    const int digit = text[0] - '0';
    // After a member's line with digit 9 a 0 is expected, so a 1 there reports a gap.
    const bool afterGap = isMember && digit != sender.expectedDigit;
    sender = {(digit + 1) % 10, text, sender.last};
    return {Kind::New, afterGap};
}
