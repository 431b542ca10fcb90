#include "prerolls/ReadingAloud.h"

#include "controls/Messages.h"
#include "links/OutsidePrograms.h"
#include "options/MessageLog.h"
#include "text/Cp932.h"

#include <QCheckBox>
#include <QDirIterator>
#include <QFileInfo>
#include <QMediaDevices>
#include <QStandardPaths>
#include <QtEndian>

namespace {

const QString dictionary = QStringLiteral("/var/lib/mecab/dic/open-jtalk/naist-jdic");

const QString softalk = QStringLiteral("softalk/SofTalk.exe");

bool hasSoftalk()
{
    return !outsideProgram(softalk).isEmpty();
}

QString openJTalk()
{
    return QStandardPaths::findExecutable(QStringLiteral("open_jtalk"));
}

/// Any voice will do.
QString voice()
{
    QDirIterator voices(QStringLiteral("/usr/share/hts-voice"), {QStringLiteral("*.htsvoice")}, QDir::Files,
                        QDirIterator::Subdirectories);
    return voices.hasNext() ? voices.next() : QString();
}

bool canSpeak()
{
    return hasSoftalk() || (!openJTalk().isEmpty() && QFileInfo::exists(dictionary) && !voice().isEmpty());
}

bool hasLoudspeaker()
{
    return !QMediaDevices::defaultAudioOutput().isNull();
}

/// What stands before the sound in a file of it.
constexpr int wavHeader = 44;
constexpr int wavRate = 24;

} // namespace

ReadingAloud::ReadingAloud()
{
    connect(&speaker, &QProcess::finished, this, &ReadingAloud::play);
    connect(&speaker, &QProcess::errorOccurred, this, [this](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart)
            AddMessageLog(QStringLiteral("読み上げソフトを起動できませんでした。\n") + speaker.program());
    });
}

ReadingAloud::~ReadingAloud()
{
    speaker.disconnect(this); // it is stopped in the middle of a text
}

void ReadingAloud::offer(QCheckBox *option, const QString &announcement)
{
    connect(option, &QCheckBox::toggled, this, [this, option, announcement](bool on) {
        if (!on)
            return waiting.clear();
        if (hasSoftalk() || (canSpeak() && hasLoudspeaker()))
            return read(announcement);
        option->setChecked(false);
        if (canSpeak())
            return showMessage(QStringLiteral("音を出す装置がないので、読み上げできません。"));
        showMessage(
            QStringLiteral("SofTalk.exeが見つかりません。\n"
                           "読み上げソフトSofTalkをダウンロードし、中にある「softalk」フォルダを、"
                           "そのままVarnelのフォルダにコピーしてください。\n"
                           "Linuxでは、Open JTalkと、その辞書と音声をインストールすれば読み上げます。"));
    });
}

void ReadingAloud::read(const QString &text)
{
    if (text.isEmpty())
        return;
    if (hasSoftalk()) {
        // Without a shell: whatever stands in the text, it stays one argument.
        startOutsideProgram(softalk, {QStringLiteral("/W:") + text});
        return;
    }
    waiting.append(text);
    speakNext();
}

void ReadingAloud::speakNext()
{
    if (waiting.isEmpty() || loudspeaker || speaker.state() != QProcess::NotRunning)
        return;
    speaker.start(openJTalk(), {QStringLiteral("-x"), dictionary, QStringLiteral("-m"), voice(),
                                QStringLiteral("-ow"), QStringLiteral("/dev/stdout")});
    speaker.write(waiting.takeFirst().toUtf8() + '\n');
    speaker.closeWriteChannel();
}

void ReadingAloud::play()
{
    const QByteArray wav = speaker.readAllStandardOutput();
    if (wav.size() <= wavHeader)
        return speakNext();  // nothing in the text can be spoken
    if (!hasLoudspeaker()) { // it was taken out
        waiting.clear();
        return AddMessageLog(QStringLiteral("音を出す装置がないので、読み上げできません。"));
    }
    QAudioFormat format;
    format.setSampleRate(qFromLittleEndian<qint32>(wav.constData() + wavRate));
    format.setChannelCount(1);
    format.setSampleFormat(QAudioFormat::Int16);
    sound.close();
    sound.setData(wav.sliced(wavHeader));
    sound.open(QIODevice::ReadOnly);
    loudspeaker = std::make_unique<QAudioSink>(format);
    connect(loudspeaker.get(), &QAudioSink::stateChanged, this, [this](QAudio::State state) {
        if (state != QAudio::IdleState && state != QAudio::StoppedState)
            return;
        if (loudspeaker->error() != QAudio::NoError && loudspeaker->error() != QAudio::UnderrunError)
            AddMessageLog(QStringLiteral("読み上げの音を出せませんでした。"));
        loudspeaker.release()->deleteLater();
        speakNext();
    });
    loudspeaker->start(&sound);
}
