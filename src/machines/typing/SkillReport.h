#pragma once

#include "typing/InputCounts.h"

#include <QStringList>

#include <optional>
#include <vector>

/// How well one operator typed over a stretch of captioning. Lengths are bytes; a line break counts 2.
struct Measurement
{
    InputCounts counts = {};
    int seconds = 0;
    /// What joined the display meanwhile, whoever wrote it.
    int shownBytes = 0;

    int shownCharacters() const { return shownBytes / 2; }
    /// What the operator typed, without what was undone.
    int ownBytes() const { return counts.enterBytes + counts.automaticEnterBytes - counts.undoBytes; }
    int ownCharacters() const { return ownBytes() / 2; }
    int ownCaptions() const { return counts.enters + counts.automaticEnters - counts.undos; }
    /// The time spent typing. From sending a line to beginning the next one 0.6 seconds pass.
    double workingSeconds() const;
    /// Characters a minute while typing; nothing before the first line was finished.
    std::optional<int> realSpeed() const;
};

struct ReportOptions
{
    bool onePerson = true; ///< else two take turns, who are judged by other criteria
    bool explained = true; ///< every figure comes with its meaning and its criterion
    bool marks = false;    ///< the display marks the place where typing goes on
};

/// One figure of the report and what it adds to the score.
struct SkillFigure
{
    enum Kind {
        RealSpeed,
        DisplaySpeed,
        Speed,
        KeystrokeEfficiency,
        Share,
        PauseRate,
        UndoRate,
        BoxCorrectionRate,
        Interval,
        CharactersPerCaption,
        ConversionEfficiency,
    };
    Kind kind;
    /// Nothing when it can't be reckoned: then the whole score is worth nothing.
    std::optional<int> value;
    int points = 0;
    QStringList explanation = {};
    /// The value as the report says it, the points with it or a warning in its place.
    QStringList lines = {};
};

std::vector<SkillFigure> skillFigures(const Measurement &measurement, const ReportOptions &options);

/// The score; nothing when a figure is missing.
std::optional<int> skillScore(const std::vector<SkillFigure> &figures);

/// The judgement, from the line "判定" on; the counted data stand above it.
QStringList skillReport(const Measurement &measurement, const ReportOptions &options);

/// The short result of a practice run. Figures that can't be reckoned are left out.
QStringList practiceResult(const Measurement &measurement, const ReportOptions &options);

/// The characters a minute at which a practice text should come to this operator; nothing before the first
/// line was finished.
std::optional<int> practiceSpeed(const InputCounts &counts);
