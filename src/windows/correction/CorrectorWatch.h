#pragma once

#include "platform/Timer.h"

/// Tells a typist when the corrector's PC is gone: nobody would read her lines any more.
///
/// A palette answers each line, however slow its corrector is. Nothing is sent again or past the corrector: a
/// PC that only hangs still has the lines, and the audience would read them twice.
class CorrectorWatch : public QObject
{
    Q_OBJECT

public:
    CorrectorWatch();

    /// That PC has shown a box of its palette.
    void hearPalette(const QString &sender);

    /// Runs from a line to the next sign of life.
    Timer silence;

private:
    void awaitSign();
    void tellOfSilence();

    /// The member slot; 0 until a palette was heard.
    int corrector = 0;
    bool hasTold = false;
};
