#pragma once

#include "network/RemoteCommand.h"

// Commands for other PCs.

/// The address by which the PC with the other address knows this one.
QString ownAddressTowards(const QString &address);

void sendCommand(const QString &address, QStringView code, const QString &value, const QString &failureTag);
void sendCommandToMembers(QStringView code, const QString &value, const QString &failureTag);

/// Answers a command, whoever sent it: with another command, or that it was carried out.
void answerCommand(const QString &address, QStringView code, const QString &value);
void confirmCommand(const QString &address, const QString &code);
