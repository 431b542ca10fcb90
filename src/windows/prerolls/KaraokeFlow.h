#pragma once

#include "prerolls/KaraokeEntry.h"
#include "prerolls/RollTimes.h"
#include "prerolls/TimingBoxes.h"

#include <QObject>

class KaraokeRemote;

/// The karaoke pre-roll: a song that was captioned and coloured by hand once, and plays again by itself.
class KaraokeFlow : public QObject
{
    Q_OBJECT

public:
    explicit KaraokeFlow(KaraokeRemote &remote);

private:
    void load();
    void save();
    void record(const QString &move);

    void start();
    void stop();
    void rewind();
    void endWith(const QString &notice);

    struct TimedEntry : KaraokeEntry
    {
        milliseconds due;
    };
    /// Ends the flow where a line can't be read.
    std::optional<TimedEntry> readLine(int number);
    void playDueLine();
    /// Does what the line says and awaits the next one. By the clock that must not be due earlier than this.
    void play(const TimedEntry &line, milliseconds earliest);
    bool carryOut(const KaraokeEntry &entry);
    milliseconds waitFor(milliseconds due);
    void countDown();

    KaraokeRemote &remote;
    TimingBoxes timing;
    /// The line that the flow plays next.
    int KaraokeRollLine = 0;
    RollTimes times;
};
