#pragma once

#include <QString>

#include <optional>

/// What stands in one box of a correction palette, for the other palettes and their monitors: 3,今日は
struct PaletteLine
{
    static constexpr int boxes = 6;

    int box = 1; ///< 1 to 6
    QString text;

    bool operator==(const PaletteLine &) const = default;
};

QString paletteText(const PaletteLine &line);
/// Nothing for a text that names no box.
std::optional<PaletteLine> paletteLineFrom(const QString &text);
