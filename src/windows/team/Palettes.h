#pragma once

#include <QString>

class Transport;

/// Puts a line into the confirmation and correction palettes of all members.
void sendToPalettes(Transport &transport, const QString &line);
