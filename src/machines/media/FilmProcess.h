#pragma once

#include "media/FilmMessages.h"

#include <QFile>
#include <QMediaPlayer>
#include <QTimer>
#include <QVideoFrame>
#include <QVideoSink>

#include <optional>

class ProgramLink;
class QAudioOutput;
struct SideMessage;

/// In a side process: plays one film as the FilmPlayer orders, and gives it the pictures that it asks for.
class FilmProcess : public QObject
{
public:
    explicit FilmProcess(ProgramLink &program);

private:
    void take(const SideMessage &order);
    void play();
    bool canGoToPlaces() const;
    QAudioOutput *openSound();
    void leaveSound();
    void playWithNewSound();
    void tell(QMediaPlayer::MediaStatus status);
    void open(const QString &name);
    void pauseAt(qint64 position);
    void goTo(qint64 position);
    void givePicture();

    ProgramLink &program;
    QFile file;
    QVideoSink sink;
    QMediaPlayer media;
    QAudioOutput *sound = nullptr; ///< when the film has one that can be heard
    QTimer standstill;             ///< begins anew whenever the film moves on
    int turn = 0;                  ///< of its pictures, in degrees
    QVideoFrame newest;            ///< not given yet; those before it are left out
    std::optional<int> wantedIn;   ///< the half of the memory
    bool hadPicture = false;
};
