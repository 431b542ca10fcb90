#pragma once

#include "correction/CorrectionMessage.h"

#include <QObject>

struct ReceivedText;

/// Corrects words on the displays of the whole group. The correction window holds what is asked; what
/// others correct is shown there too.
class WordCorrections : public QObject
{
    Q_OBJECT

public:
    WordCorrections();

    /// Corrects this display and all others as the boxes and buttons of the window say.
    /// False when something is missing; the operator is told.
    bool SendCorrection();
    /// The display code that the corrected words get, WordCorrection::noColour for none.
    static int chosenColour();

private:
    bool checkWords();
    void receive(const ReceivedText &received);
    /// False when the word doesn't stand there.
    bool apply(const CorrectionMessage &message);
};
