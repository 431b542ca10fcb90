#pragma once

#include "links/PlugIn.h"

/// A speech recogniser whose texts become captions, or go to roll 1 for correction.
class SpeechPlugIn : public QObject
{
    Q_OBJECT

public:
    SpeechPlugIn();

private:
    void obey(const QString &word);
    void take(const QString &text);
    void chooseRoll(bool on);
    void sendTest();

    PlugIn plugIn{PlugIn::Speech};
};
