#include "slides/SlidePlace.h"

#include "controls/WindowPlace.h"
#include "main/Unit1.h"
#include "stage/Stage.h"

#include <QScreen>

SlidePlace::SlidePlace()
{
    desktopAnswers.setSingleShot(true);
    desktopAnswers.setInterval(1000);
    connect(&desktopAnswers, &QTimer::timeout, this, [this] { taken = windowPlace(*orvo2e); });
}

bool SlidePlace::isAway() const
{
    return !taken.isNull() && !orvo2e->isMaximized() &&
           (desktopAnswers.isActive() || windowPlace(*orvo2e) == taken);
}

QRect SlidePlace::home() const
{
    return isAway() ? left : windowPlace(*orvo2e);
}

/// An operator's window stays in her hands, and one that fills its screen goes on doing so.
QRect SlidePlace::moveTo(const QRect &place)
{
    // Loaded settings make it as large as the screen without maximising it.
    const bool fillsScreen = orvo2e->isMaximized() || home().contains(orvo2e->screen()->availableGeometry());
    if (!orvo2e->stage->frameless.isOn() || fillsScreen)
        return home();
    if (place != orvo2e->geometry()) {
        left = home();
        taken = place;
        orvo2e->setGeometry(place);
        desktopAnswers.start();
    }
    return place;
}

void SlidePlace::moveHome()
{
    const bool wasAway = isAway();
    desktopAnswers.stop();
    taken = {};
    if (wasAway)
        setWindowPlace(*orvo2e, left);
}
