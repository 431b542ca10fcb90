#include "team/MissedCaptions.h"

#include "main/Unit1.h"
#include "platform/Networks.h"
#include "stage/Stage.h"
#include "team/MemberSlots.h"
#include "team/TeamOptions.h"

#include <QHostAddress>

static constexpr int timeBetweenChecks = 500; // ms

MissedCaptions::MissedCaptions()
{
    connect(orvo2e->CheckBox60, &QCheckBox::toggled, this, // "「送」ボタン修正を使う"
            [this](bool on) { watch.setInterval(on ? timeBetweenChecks : 0); });
    connect(&watch, &Timer::timeout, this, &MissedCaptions::checkNetwork);
}

void MissedCaptions::checkNetwork()
{
    if (!recipients().empty() && !isConnected(QHostAddress(ownIpAddress())))
        orvo2e->stage->wordProcessor.noteGap();
}
