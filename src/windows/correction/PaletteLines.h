#pragma once

#include "platform/Timer.h"

#include <QObject>
#include <QSet>

class Palette;
struct ReceivedText;

/// Lines that typists and speech recognisers send for correction. The options say where they go: into the
/// palette, to the audience at once, or to other places where somebody works on them.
class PaletteLines : public QObject
{
    Q_OBJECT

public:
    explicit PaletteLines(Palette &palette);

    /// The address is that of the PC which sent the text; none for one of this PC's own.
    void take(const QString &text, const QString &sender = {});

    /// Runs until the line that has come stands in the linked palettes.
    Timer linkWait;

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void receive(const ReceivedText &received);
    void tellOfWaiting(const QString &line, const QString &sender);
    void tellOfEnd();
    void tellOfMissingCorrector();
    void followDisplay();

    Palette &palette;
    bool hasWriters = false;
    bool knowsOfMissingCorrector = false;
    /// The writers who know that their lines wait.
    QSet<QString> told;
};
