#pragma once

#include "prerolls/ManuscriptRoll.h"

#include <QObject>

class ReadingAloud;

/// What the keys do in the boxes of the manuscripts: Enter sends the current line, others go through the
/// roll.
class ManuscriptSender : public QObject
{
    Q_OBJECT

public:
    ManuscriptSender(ManuscriptRolls &rolls, ReadingAloud &speech);

    /// Roll A can go elsewhere than to the audience, and take roll B along. False when the line was refused.
    bool SendManuscriptLineA();

private:
    void press(ManuscriptRoll &roll, int key);

    ManuscriptRolls &rolls;
    ReadingAloud &speech;
    /// The line of roll B that belongs to the one of roll A has been read.
    bool wasRead = false;
};
