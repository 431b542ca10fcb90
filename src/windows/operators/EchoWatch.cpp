#include "operators/EchoWatch.h"

#include "input/Input.h"
#include "input/InputOptions.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "team/TeamOptions.h"

namespace {

// Two lengths, because a wait of another length begins anew.
constexpr int patienceForOwn = 3000;
constexpr int patienceForMembers = 2000;

bool isWatching()
{
    return preventsDrops() && Frenraku_qa->CheckBox12->isChecked();
}

} // namespace

EchoWatch::EchoWatch()
{
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, &EchoWatch::expectOwn);
    connect(Fmoni8_qa, &TFmoni8_qa::memberTyped, this, &EchoWatch::followMember);
    connect(&wait, &Timer::timeout, this, &EchoWatch::warn);
    connect(&echoSeen, &Timer::timeout, this, [this] {
        echoSeen.stop();
        sawEcho = false;
    });
    // A PC either sends echoes or waits for them.
    followRules({{Frenraku_qa->CheckBox12, true, Fip_list->CheckBox16, false}});
}

void EchoWatch::expectOwn(const QString &caption)
{
    if (!orvo2e->StartupReady || !preventsDrops())
        return;
    if (caption != emptyLine)
        warning = QStringLiteral("【-注意-③】■自分の入力が落ちた?\n⇒") + caption;
    wait.setInterval(patienceForOwn);
}

/// A member has finished a line when the text that was typed before becomes an empty one.
void EchoWatch::followMember(int slot, const QString &typed)
{
    if (!isWatching())
        return;
    if (!isIdle(typed)) {
        lastTyped[slot] = typed;
        return;
    }
    // Every further key in the empty box says again that it is empty. What was erased, or was for the team
    // alone, comes on no display.
    const QString line = lastTyped.take(slot);
    if (typed != emptyLine || line.isEmpty() || isForTeamOnly(line) || sawEcho)
        return;
    warning =
        QStringLiteral("【-注意-④】■%1の入力が落ちた?\n⇒%2").arg(Fmoni8_qa->row(slot).name->text(), line);
    wait.setInterval(patienceForMembers);
}

void EchoWatch::echoCame()
{
    warning.clear();
    wait.stop();
    sawEcho = true;
    echoSeen.setInterval(1000);
}

void EchoWatch::warn()
{
    wait.stop();
    if (isWatching() && !warning.isEmpty())
        AddMessageLog(warning);
    warning.clear();
}
