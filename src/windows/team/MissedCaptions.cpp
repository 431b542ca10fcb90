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
    // All displays show the same again.
    connect(orvo2e->stage.get(), &Stage::linesCorrected, this, [this] { rowsAtGap.reset(); });
}

void MissedCaptions::checkNetwork()
{
    if (!recipients().empty() && !isConnected(QHostAddress(ownIpAddress())))
        note();
}

void MissedCaptions::note()
{
    rowsAtGap = orvo2e->stage->text().rowCount();
}

bool MissedCaptions::belongOnDisplay() const
{
    const Stage &stage = *orvo2e->stage;
    return rowsAtGap &&
           std::abs(stage.text().rowCount() - *rowsAtGap) < stage.captions.scroll.DisplayLineCount();
}
