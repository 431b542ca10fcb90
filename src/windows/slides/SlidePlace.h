#pragma once

#include <QObject>
#include <QRect>
#include <QTimer>

/// The place of the main window while it shows slides, its frame included. On a PC that only displays, pages
/// say where they want it. The captions find it where they left it, unless somebody has arranged it since.
class SlidePlace : public QObject
{
    Q_OBJECT

public:
    SlidePlace();

    /// Where the window stands without slides.
    QRect home() const;
    /// Returns the place that the window has then.
    QRect moveTo(const QRect &place);
    void moveHome();

private:
    bool isAway() const;

    QRect left;
    QRect taken;
    /// The desktop may give the window another place than the one it asked for.
    QTimer desktopAnswers;
};
