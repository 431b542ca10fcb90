/*
 * Keeps one chosen roll on the same line across PCs. A line change here goes through follow() to
 * the other members, and a number from them goes through receive() to the roll. Both share
 * lastLine, which keeps a received line from being sent out again.
 */
#include "prerolls/ManuscriptLink.h"

#include "main/Unit1.h"
#include "prerolls/Genkou_mae.h"
#include "team/GroupMail.h"
#include "team/Team.h"

#include <algorithm>

namespace {

void SendPreRollPosition(int line)
{
    sendToMembers(orvo2e->team->transport, Service::PreRoll, QString::number(line), QStringLiteral("36"));
}

} // namespace

ManuscriptLink::ManuscriptLink(ManuscriptRolls &rolls) : rolls(rolls)
{
    for (const auto &roll : rolls)
        connect(roll.get(), &ManuscriptRoll::lineChanged, this,
                [this, &roll](int line) { follow(*roll, line); });
    // Lines count from 1, so 0 lets the newly linked roll send its next line, even one with the
    // same number as before.
    for (const QCheckBox *link : {Fgenkou_mae->CheckBox17, Fgenkou_mae->CheckBox18, Fgenkou_mae->CheckBox19})
        connect(link, &QCheckBox::toggled, this, [this] { lastLine = 0; });
    orvo2e->team->transport.handle(
        Service::PreRoll, [this](const ReceivedText &received) { receive(received.bytes); },
        [] { return Fgenkou_mae->CheckBox10->isChecked(); }); // "他のパソコンから動かしてもらう。"
}

ManuscriptRoll *ManuscriptLink::linkedRoll() const
{
    // If several are ticked, the first one counts.
    const std::array links{Fgenkou_mae->CheckBox17, Fgenkou_mae->CheckBox18, Fgenkou_mae->CheckBox19};
    for (std::size_t i = 0; i < links.size(); ++i) {
        if (links[i]->isChecked())
            return rolls[i].get();
    }
    return nullptr;
}

void ManuscriptLink::follow(const ManuscriptRoll &roll, int line)
{
    // "他のパソコンのロールを動かす。"
    if (!Fgenkou_mae->CheckBox9->isChecked() || &roll != linkedRoll() || line == lastLine)
        return;
    lastLine = line;
    SendPreRollPosition(line);
}

void ManuscriptLink::receive(const QByteArray &number)
{
    const bool isNumber =
        std::all_of(number.begin(), number.end(), [](char c) { return c >= '0' && c <= '9'; });
    // Empty input passes the digit test, but toInt() makes it 0, as it does a number too large for
    // int; both are refused below.
    const int line = isNumber ? number.toInt() : 0;
    ManuscriptRoll *roll = linkedRoll();
    if (!roll || line < 1 || line > roll->lineCount())
        return;
    // Must come before goTo(), whose lineChanged signal runs follow() at once. For a received 12,
    // follow() then finds 12 in lastLine and sends nothing.
    lastLine = line;
    if (line != roll->line()) // somebody may be changing the line that stands there
        roll->goTo(line);
}
