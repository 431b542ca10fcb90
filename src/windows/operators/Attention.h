#pragma once

#include <QString>

struct ReceivedText;

// Operators call one another's attention through the member monitor.

/// "Look here": the member's monitor turns red.
void SendAttentionMark(const QString &address);
/// The same as a call to everybody: it turns yellow.
void SendAttentionToAll(const QString &address);
void SendAttentionClear(const QString &address);
/// What our button shows on the monitors of all members.
void SendMarkChangeToAll(const QString &mark);

/// A call, a release or a mark from another operator.
void takeAttention(const ReceivedText &received);
