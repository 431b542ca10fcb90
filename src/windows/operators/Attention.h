#pragma once

#include <QString>

struct RemoteCommand;

// Operators call one another's attention through the member monitor.

/// "Look here": the member's monitor turns red.
void SendAttentionMark(const QString &address);
/// The same as a call to everybody: it turns yellow.
void SendAttentionToAll(const QString &address);
void SendAttentionClear(const QString &address);
/// What our button shows on the monitors of all members.
void SendMarkChangeToAll(const QString &mark);

// The same from another operator. Who sent it is answered.

void takeCall(const RemoteCommand &command, const QString &sender);
void takeRelease(const RemoteCommand &command);
void takeMark(const RemoteCommand &command);
