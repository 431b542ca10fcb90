#pragma once

#include <QDateTime>

/// What the skill measurement counts while an operator types. Lengths are bytes; a line break counts 2.
struct InputCounts
{
    int keystrokes = 0;
    int backspaces = 0;
    int enters = 0;
    int enterBytes = 0;
    int automaticEnters = 0;
    int automaticEnterBytes = 0;
    int undos = 0;
    int undoBytes = 0;
    /// Captions that others took back.
    int receivedUndos = 0;
    int receivedUndoBytes = 0;
    int escapes = 0;
    int escapeBytes = 0;
    int conversionKeys = 0;
    /// Pressing the same key on through the candidates is one conversion.
    int conversions = 0;
    /// Time between starting to type a line and sending it.
    double inputSeconds = 0;

    enum class ReleasedKey { Convert, ConvertingSpace, TypedSpace, Other };
    void keyReleased(ReleasedKey key);

    bool periodRuns() const { return periodStart.isValid(); }
    void startPeriod(const QDateTime &now);
    void endPeriod(const QDateTime &now);

private:
    QDateTime periodStart;
    bool lastWasConvert = false;
    bool lastWasSpace = false;
};
