#pragma once

#include <QString>

// What the function keys make of the line being typed. Lines are parted by "\n".

/// Puts the line between brackets; a speaker prefix stays in front of them.
QString bracketed(const QString &text, const QString &speakerPrefix, const QString &open,
                  const QString &close);

/// The line that corrects a caption: the text selected on the display between two fixed texts.
QString correctionLine(const QString &selected, const QString &head, const QString &tail);
