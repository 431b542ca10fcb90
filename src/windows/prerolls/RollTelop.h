#pragma once

#include <QString>

// A roll can feed the notice ticker instead of the display.

bool isTelopRoll(int roll);
/// Whether the roll can play lines with settings; else the operator is told what that needs.
bool checkTelopOptions(int roll);

/// Shows the line on the tickers that were chosen.
void showTelop(const QString &line);
void clearTelop();
