#pragma once

#include "media/FilmMessages.h"

#include <QImage>
#include <QObject>

#include <memory>

class SideProcess;
struct SideMessage;

/// Plays films, each in a process of its own: decoders read files that others made, and Qt's player crashes
/// or hangs when the sound server goes. Nothing here waits. PCs that never show a film never start a process.
class FilmPlayer : public QObject
{
    Q_OBJECT

public:
    FilmPlayer();
    ~FilmPlayer() override;

    void open(const QString &file);
    void close();
    void order(FilmOrder order);
    bool isAtEnd() const { return hasEnded; }

    /// While nobody sees it, the film plays on, but no pictures are made.
    void setSeen(bool seen);
    /// Its pixels belong to the film's process: draw it, but don't keep it.
    const QImage &picture() const { return shown; }
    void forgetPicture() { shown = {}; }

signals:
    void pictureCame();
    // After these the film is closed.
    void wasNoFilm();
    void brokeOff();

private:
    void prepareNext();
    void take(const SideMessage &report);
    void askForPicture();
    void takePicture(const QSize &size);
    void giveUp();

    std::unique_ptr<SideProcess> process;
    std::unique_ptr<SideProcess> next; ///< has loaded the decoders, and waits for the next film
    QImage shown;
    int freeHalf = 0;
    bool isSeen = false;
    bool awaitsPicture = false;
    bool hasEnded = false;
};
