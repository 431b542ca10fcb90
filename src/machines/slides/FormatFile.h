#pragma once

#include "slides/ScriptSlides.h"

/// The formats of a script in a file of their own: the defaults of a slide pre-roll, with more settings.
struct FormatFile
{
    /// A preset that the operator has chosen. What it did is in the formats already.
    struct Choice
    {
        int group; ///< the number of its setting
        int place; ///< in the group, from 1
        QString comment = {};
    };

    QStringList lines() const;
    /// What the lines don't say stays. False when only their beginning could be read.
    bool read(const QStringList &lines);

    ScriptFormats formats;
    QList<Choice> presets = {};
};
