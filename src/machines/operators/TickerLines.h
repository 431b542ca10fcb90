#pragma once

#include "settings/SettingsText.h"

#include <vector>

// A ticker travels as lines of the settings text, with the numbers that its settings have there. A pre-roll
// keeps all of them in one line, parted by commas, the text in front.

/// The text that runs.
inline constexpr int tickerTextNumber = 504;
/// These two are commands.
inline constexpr int tickerStartNumber = 900;
inline constexpr int tickerStopNumber = 901;

/// Receivers take so much of a value, in bytes.
inline constexpr int longestTickerValue = 401;

/// "504:10：30まで休憩:表示文字列": the colon parts the fields, so the text gets a wide one.
QString tickerLineText(const SettingsLine &line, const QString &comment);
/// The line as its receiver takes it; nothing when it has no number.
std::optional<SettingsLine> tickerLineFrom(const QString &line);

/// "休憩です,500:100,501:640". The text stands there as it is.
QString preRollLineText(const QString &text, const std::vector<SettingsLine> &settings);
std::vector<SettingsLine> preRollLineFrom(const QString &line);
/// Whether a line of a pre-roll is such a one.
bool hasTickerSettings(const QString &line);
/// Whether the text comes back whole from a pre-roll line.
bool fitsPreRollLine(const QString &text);
