#pragma once

#include "slides/SlidePage.h"

#include <functional>

/// What new pages and lines of a slide pre-roll look like. The four formats are lines without their first
/// field, so they begin with a comma.
struct SlideDefaults
{
    QString page = QStringLiteral(",,,,,,,,,,,0,0,,,,");
    QString firstLine = QStringLiteral(",,20,,,c,c,,,,");
    QString addedLine = QStringLiteral(",,r1,,,c,c,,,,");
    QString rubyLine = QStringLiteral(",o0,o-20,18,,c,c,,,,");
    bool numbersTitles = false;
    QString pageMark = QStringLiteral("----");
    /// What parts the pages of a text.
    QString separator;

    bool operator==(const SlideDefaults &) const = default;
};

/// A line without its first field: what the defaults keep of it.
QString formatOf(const QString &line);

/// The formats of a page: those of its first line, of the first line that goes on from the one before, and of
/// the first reading that does so. What the page doesn't have stays.
void takeFormats(const SlidePage &page, SlideDefaults &defaults);

// The defaults in files: "$設定$", a number, a value and a comment.

QString settingLine(int number, const QString &value, const QString &comment);
/// Parts the groups of settings.
extern const QString defaultsSeparator;

/// Other settings of the same file stand before the formats and at the end.
QStringList defaultsLines(const SlideDefaults &defaults, const QStringList &before = {},
                          const QStringList &behind = {});

/// A line that says nothing about the defaults: it has another mark, or a number of its own.
struct OtherLine
{
    QString mark, number, value;

    bool isSetting() const;
};

bool isSettingsLine(const QString &line);

/// Settings hold from the line that says so. False when none does behind the last of them, or when a number
/// can't be read.
bool readDefaults(const QStringList &lines, SlideDefaults &defaults,
                  const std::function<void(const OtherLine &)> &takeOther);
