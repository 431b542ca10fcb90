/*
 * Plays the WAV bytes that come with an order through a QAudioSink, and reports to the program how
 * that went.
 */
#include "media/SoundProcess.h"

#include "media/SoundMessages.h"
#include "platform/SideProcess.h"

#include <QAudioSink>
#include <QMediaDevices>
#include <QtEndian>

namespace {

/// What stands before the sound in a file of it.
constexpr int wavHeader = 44;
// Where the header keeps the sample rate, four bytes with the lowest first.
constexpr int wavRate = 24;

} // namespace

SoundProcess::SoundProcess(ProgramLink &program) : program(program)
{
    connect(&program, &ProgramLink::received, this,
            [this, &program](const SideMessage &order) { play(program.bytesOf(order)); });
}

void SoundProcess::play(const QByteArray &wav)
{
    if (QMediaDevices::defaultAudioOutput().isNull())
        return program.send(SoundReport::NoDevice);
    if (wav.size() <= wavHeader) // nothing in the text can be spoken
        return program.send(SoundReport::Played);
    QAudioFormat format;
    format.setSampleRate(qFromLittleEndian<qint32>(wav.constData() + wavRate));
    format.setChannelCount(1);
    format.setSampleFormat(QAudioFormat::Int16);
    // The sink reads on after this method has returned, so the bytes live in a member. QBuffer
    // takes new data only while it is closed, hence before open().
    sound.setData(wav.sliced(wavHeader));
    sound.open(QIODevice::ReadOnly);
    auto *loudspeaker = new QAudioSink(format, this);
    // Connected before start(), so that an early failure is reported too.
    connect(loudspeaker, &QAudioSink::stateChanged, this, [this, loudspeaker](QAudio::State state) {
        if (state != QAudio::IdleState && state != QAudio::StoppedState)
            return;
        // When the data runs out the sink may call it an underrun, which is the normal end here.
        const bool isPlayed =
            loudspeaker->error() == QAudio::NoError || loudspeaker->error() == QAudio::UnderrunError;
        program.send(isPlayed ? SoundReport::Played : SoundReport::Failed);
    });
    loudspeaker->start(&sound);
}
