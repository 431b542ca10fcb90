#pragma once

#include "media/SoundPlayer.h"

#include <QProcess>

class QCheckBox;

/// Reads texts aloud, one after the other: through SofTalk, where it lies in the program folder, else through
/// Open JTalk.
class ReadingAloud : public QObject
{
    Q_OBJECT

public:
    ReadingAloud();
    ~ReadingAloud() override;

    /// Whoever ticks the option hears the announcement, or learns why nothing can be heard.
    void offer(QCheckBox *option, const QString &announcement);
    void read(const QString &text);

private:
    void speakNext();
    void goOn(SoundReport last);

    QStringList waiting;
    QProcess speaker;
    SoundPlayer loudspeaker;
    QCheckBox *justTicked = nullptr; ///< until its announcement was heard
};
