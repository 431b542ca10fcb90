#pragma once

#include <QString>

// What a speech recogniser has understood, sentence by sentence.

/// As the correction rules leave it, unless they come to it on its further way.
QString correctedSpeech(const QString &sentence);

/// Goes to the caret of the input box and to roll 1, where the operator has chosen that, else to the
/// audience.
void placeSpeech(const QString &sentence);

/// Texts of any length become captions. The input box keeps what is being typed there.
void sendSpeech(const QString &text);

/// Roll 1 is opened for speech that is corrected there.
void reviewSpeechInRoll1();
