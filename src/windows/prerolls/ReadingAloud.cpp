/*
 * Speaks texts through SofTalk or Open JTalk. SofTalk gets each text as a program call of its own
 * and is not followed further. For Open JTalk the texts queue in waiting: speakNext() starts the
 * process for one of them, its finished sound goes to the loudspeaker, and the end of the sound
 * leads through goOn() to the next. An option passed to offer() is tested as soon as it is ticked,
 * and is unticked again when no program or no sound device is found.
 */
#include "prerolls/ReadingAloud.h"

#include "controls/Messages.h"
#include "links/OutsidePrograms.h"
#include "options/MessageLog.h"
#include "text/Cp932.h"

#include <QCheckBox>
#include <QDirIterator>
#include <QFileInfo>
#include <QStandardPaths>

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
    // The first voice file found in the folder or below it is taken. The result is empty when
    // there is none.
    QDirIterator voices(QStringLiteral("/usr/share/hts-voice"), {QStringLiteral("*.htsvoice")}, QDir::Files,
                        QDirIterator::Subdirectories);
    return voices.hasNext() ? voices.next() : QString();
}

// SofTalk is enough by itself, while Open JTalk needs its program, the dictionary and a voice
// together.
bool canSpeak()
{
    return hasSoftalk() || (!openJTalk().isEmpty() && QFileInfo::exists(dictionary) && !voice().isEmpty());
}

} // namespace

ReadingAloud::ReadingAloud()
{
    // The sound is collected from standard output and played only when the process has ended, so
    // it is complete.
    connect(&speaker, &QProcess::finished, this,
            [this] { loudspeaker.play(speaker.readAllStandardOutput()); });
    connect(&loudspeaker, &SoundPlayer::ended, this, &ReadingAloud::goOn);
    // QProcess sends no finished signal after a failed start, so this is the one place where that
    // shows.
    connect(&speaker, &QProcess::errorOccurred, this, [this](QProcess::ProcessError error) {
        if (error == QProcess::FailedToStart)
            AddMessageLog(QStringLiteral("読み上げソフトを起動できませんでした。\n") + speaker.program());
    });
}

ReadingAloud::~ReadingAloud()
{
    // The loudspeaker is declared after the process and so is destroyed before it. Without this, a
    // process that ends during destruction could still call the lambdas above.
    speaker.disconnect(this); // it is stopped in the middle of a text
}

void ReadingAloud::offer(QCheckBox *option, const QString &announcement)
{
    connect(option, &QCheckBox::toggled, this, [this, option, announcement](bool on) {
        justTicked = on ? option : nullptr;
        // Texts that wait are dropped, but one that is already being spoken is not broken off.
        if (!on)
            return waiting.clear();
        if (canSpeak())
            return read(announcement);
        // This fires the same signal with false, which clears justTicked and the queue before the
        // message appears.
        option->setChecked(false);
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
    // One text at a time: read() calls this whenever a text arrives, even while another is being
    // synthesised or played. The text then waits until goOn() calls again.
    if (waiting.isEmpty() || loudspeaker.isPlaying() || speaker.state() != QProcess::NotRunning)
        return;
    speaker.start(openJTalk(), {QStringLiteral("-x"), dictionary, QStringLiteral("-m"), voice(),
                                QStringLiteral("-ow"), QStringLiteral("/dev/stdout")});
    speaker.write(waiting.takeFirst().toUtf8() + '\n');
    // The end of the input tells the program that no more text follows, so it can finish.
    speaker.closeWriteChannel();
}

void ReadingAloud::goOn(SoundReport last)
{
    // Only the first report after ticking concerns the option; later ones find null here and leave
    // it alone.
    QCheckBox *option = std::exchange(justTicked, nullptr);
    if (last == SoundReport::NoDevice) {
        const QString notice = QStringLiteral("音を出す装置がないので、読み上げできません。");
        waiting.clear();
        if (!option) // it was taken out
            return AddMessageLog(notice);
        option->setChecked(false);
        return showMessage(notice);
    }
    // Any other failure costs only this one text, and the queue goes on.
    if (last != SoundReport::Played)
        AddMessageLog(QStringLiteral("読み上げの音を出せませんでした。"));
    speakNext();
}
