#pragma once

#include "controls/TimedFlow.h"
#include "prerolls/KaraokeEntry.h"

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

    KaraokeRemote &remote;
    TimedFlow flow;
    /// The line that the flow plays next.
    int KaraokeRollLine = 0;
};
