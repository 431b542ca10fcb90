#pragma once

#include "stage/Exhibit.h"

#include <QObject>
#include <QTimer>

/// What the audience sees: one picture, which the main window, its frameless display and the second monitor
/// all show. Whoever needs it elsewhere reads it here.
class Screen : public QObject
{
    Q_OBJECT

public:
    Screen();

    /// Puts an exhibit into the place of the one that is shown. It has to live until another one is.
    void show(Exhibit &exhibit);
    bool shows(const Exhibit &exhibit) const { return shown == &exhibit; }

    const QImage &picture() const { return drawing; }
    QSize size() const;

    /// Draws what is shown again, once for all changes made until then.
    void redraw() { redrawSoon.start(); }
    /// The same at once: the next frame of something that moves.
    void draw();

    /// The picture takes the size of the whole window, or that of the panel again. Returns when it is drawn,
    /// so that nobody sees the wrong one.
    void setFrameless(bool on);
    /// The picture keeps the transparency of what is drawn into it.
    void setSeeThrough(bool on);
    /// What stands around the picture while a window is larger.
    void setMargins(const QColor &colour);

    /// The frameless display or the second monitor shows the picture, and not the panel of the main window.
    bool FramelessOn = false;

signals:
    void resized();
    void framelessChanged();
    /// The picture stays as it is until something changes.
    void cameToRest();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void placeCanvases();
    void tellReaders();

    Exhibit *shown = nullptr;
    QImage drawing;
    QImage::Format format = QImage::Format_RGB32;
    QTimer redrawSoon;
};
