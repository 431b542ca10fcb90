#pragma once

#include "media/SoundMessages.h"

#include <QObject>

#include <memory>

class SideProcess;

/// Plays a sound in a process of its own: whoever talks to the sound server waits as long as that does.
class SoundPlayer : public QObject
{
    Q_OBJECT

public:
    SoundPlayer();
    ~SoundPlayer() override;

    /// A WAV file as Open JTalk writes it.
    void play(const QByteArray &wav);
    bool isPlaying() const { return process != nullptr; }

signals:
    void ended(SoundReport how);

private:
    void end(SoundReport how);

    std::unique_ptr<SideProcess> process;
};
