#pragma once

#include "correction/CorrectionMessage.h"

#include <QObject>

class QLineEdit;

/// Gives words that stand on the displays of the group their reading: the page "ルビ送信" of the sub input
/// window.
class WordReadings : public QObject
{
    Q_OBJECT

public:
    WordReadings();

private:
    void sendFrom(const QLineEdit *word, const QLineEdit *reading);
    void SendRuby(const WordReading &reading);
    void ApplyRubyToDisplay(const WordReading &reading);
};
