#pragma once

#include <QString>

// The road on which texts of all pre-rolls become captions. False: the text was refused and the operator told
// why; it then belongs in its roll as it was (see sendFromRoll in prerolls/RollSending.h).

/// The text as one caption. What the operator has begun to type in the input box stays there.
bool sendRollCaption(const QString &text);

/// A line of the template pre-roll: corrected, and parted into sentences, where the operator has chosen that.
bool SendTemplateLine(const QString &line);

/// Whether a line of so many bytes can leave its roll at all; else the operator is told.
bool canLeaveRoll(qsizetype bytes);
