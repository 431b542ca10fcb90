/*
 * Holds the scroll of the captions from begin() until end(), which comes by a call, by a change of
 * the partner or after 20 seconds without prolong(). With a sign every 5 seconds, those at 5 and
 * 10 may be lost and the one at 15 still renews the rest.
 */
#include "operators/DrawingHold.h"

#include "main/Unit1.h"
#include "stage/Stage.h"
#include "team/Team.h"

static constexpr std::chrono::seconds longestRest{20};
static constexpr std::chrono::seconds signOfLife{5}; ///< some may be lost

DrawingHold::DrawingHold()
{
    penRests.setInterval(longestRest);
    penRests.setTimerType(Qt::PreciseTimer); // both partners go on together
    connect(&penRests, &QTimer::timeout, this, &DrawingHold::end);
    penStays.setInterval(signOfLife);
    connect(&orvo2e->team->partner, &PartnerLink::partnerChanged, this, &DrawingHold::end);
}

void DrawingHold::begin()
{
    orvo2e->stage->captions.showEnd();
    orvo2e->stage->captions.holdScroll();
    penRests.start();
}

void DrawingHold::prolong()
{
    // A sign that arrives after the end must not start the timer again.
    if (penRests.isActive())
        penRests.start();
}

void DrawingHold::end()
{
    penRests.stop();
    penStays.stop();
    orvo2e->stage->captions.releaseScroll();
}
