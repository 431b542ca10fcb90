#pragma once

#include <QBuffer>

class ProgramLink;

/// In a side process: plays the sound that the SoundPlayer gives it, and tells how it has ended.
class SoundProcess : public QObject
{
public:
    explicit SoundProcess(ProgramLink &program);

private:
    void play(const QByteArray &wav);

    ProgramLink &program;
    QBuffer sound;
};
