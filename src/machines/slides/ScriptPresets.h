#pragma once

#include "slides/ScriptSlides.h"

#include <QRect>

// Presets for the slides of a script, which the operator chooses with one click. They rewrite the formats;
// what one says nothing about stays.

/// Black text on white, in rows, with readings above it.
ScriptFormats initialFormats();

/// The slides fill a screen of that size, with their initial look.
void setResolution(ScriptFormats &formats, QSize screen);
void setBackground(ScriptFormats &formats, const QString &colour);
void setTextColour(ScriptFormats &formats, const QString &colour);
/// 36, 48 or 60 points. Readings get half of it.
void setTextSize(ScriptFormats &formats, int points);

enum class CaptionKind { RowsWithReadings, Rows, ColumnsWithReadings, Columns };
/// Readings that nobody wants are drawn where nobody sees them.
void setCaptionKind(ScriptFormats &formats, CaptionKind kind);

/// The display takes a part of the screen, which is given in twelfths.
void setPlace(ScriptFormats &formats, QSize screen, QRect twelfths);
