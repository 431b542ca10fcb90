#pragma once

#include <QStringList>

#include <array>
#include <optional>

/// What a function key puts into an input box.
struct FkeyText
{
    QString text;
    /// The box is emptied first.
    bool emptiesBox = false;
};

/// The texts of F1 to F8 and F11, in this order.
using FkeyTexts = std::array<FkeyText, 9>;

/// The memo file: a line for each text, then a line for each tick.
QStringList memoFileLines(const FkeyTexts &texts);
/// Nothing when the file has another number of lines.
std::optional<FkeyTexts> textsFromMemoFile(const QStringList &lines);
