/*
 * Hands a WAV file to a new side process. Its report and its loss both lead to end(), which drops
 * the process before it emits, so isPlaying() is already false for whoever hears ended().
 */
#include "media/SoundPlayer.h"

#include "media/MediaJobs.h"

using namespace std::chrono_literals;

SoundPlayer::SoundPlayer() = default;
SoundPlayer::~SoundPlayer() = default;

void SoundPlayer::play(const QByteArray &wav)
{
    process = std::make_unique<SideProcess>(soundJob, wav.size());
    connect(process.get(), &SideProcess::received, this,
            [this](const SideMessage &report) { end(SoundReport(report.what)); });
    connect(process.get(), &SideProcess::lost, this, [this] { end(SoundReport::Failed); });
    process->watch(5s);
    process->sendBytes(SoundOrder::Play, wav);
}

void SoundPlayer::end(SoundReport how)
{
    process.reset();
    emit ended(how);
}
