#pragma once

#include <QString>

#include <optional>

// Settings are kept in files and sent to other PCs as lines of text: number, value and comment, parted by
// colons. The first line says what the text is.

inline constexpr QStringView settingsHeader = u"999:＜番号付き表示設定ファイル２＞";

struct SettingsLine
{
    int number;
    QString value;
};

/// Nothing when the line does not begin with a whole number.
std::optional<SettingsLine> settingsLineFrom(const QString &line);

/// The number gets five digits. A line break in the value would begin a line of its own: it becomes a space.
QString settingsLineText(const SettingsLine &line, const QString &comment);

/// The cipher's password, in the clear.
inline constexpr int passwordNumber = 807;

/// The line as logs and windows may show it: without the password.
QString withoutPassword(const QString &line);
