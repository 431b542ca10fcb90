#pragma once

#include <QMap>
#include <QPointer>
#include <QRect>
#include <QTimer>

#include <vector>

class QWidget;

/// Keeps the windows on their screens while screens come, go and change places. X11 moves only the screens: a
/// projector that is plugged in left of a laptop would get the operator's windows.
class WindowHomes : public QObject
{
    Q_OBJECT

public:
    explicit WindowHomes(QObject *parent);

private:
    /// By their names.
    using Screens = QMap<QString, QRect>;

    struct Home
    {
        QPointer<QWidget> window;
        QString screen;    ///< empty for the desk, whichever screen that is
        QRect place;       ///< from the corner of that screen
        QSize room;        ///< the size of that screen
        QRect rested = {}; ///< where the last change of the screens left the window
    };

    void screensChange();
    Home homeOf(QWidget &window) const;
    void bringAllHome();
    void findAudience(Home &home, const Screens &screens) const;
    static QRect placeOn(const QRect &screen, const Home &home);
    void bringHome(const Home &home, const Screens &screens) const;
    void rest();
    /// A slow desktop shows them later, and Qt mistakes their place until then.
    void settleCaptions();

    /// As they were before they began to change.
    Screens before;
    QString deskBefore;
    std::vector<Home> homes;
    /// The desktop moves windows too, in its own time.
    QTimer desktopAnswers;
};
