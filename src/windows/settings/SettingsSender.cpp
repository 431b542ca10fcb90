/*
 * Sends lines of settings to the partner's PC, each with a common prefix. A small batch gets a
 * header and an end line and goes out at once through send. The whole set is gathered by sendAll
 * and leaves line by line, one at each tick of the timer. Both ways share that timer: while it
 * runs, send only puts its batch in waiting, and finish sends these batches once the timer has
 * stopped.
 */
#include "settings/SettingsSender.h"

#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "settings/Settings.h"
#include "settings/SettingsText.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

// The size is taken after EncryptIfEnabled, since that is the form that must stay below the limit;
// a text of exactly the limit is refused. A refused line is logged without its password, and the
// rest of the batch goes on.
void sendLine(const QString &line)
{
    Team &team = *orvo2e->team;
    const QString text = settingsPrefix.toString() + line;
    if (team.transport.EncryptIfEnabled(Service::Monitor, text).size() < ruleOf(Service::Monitor).limit)
        team.SendToPartner(text);
    else
        AddMessageLog(QStringLiteral("長すぎるので送信できない設定があります。\n") + withoutPassword(line));
}

void sendEnd()
{
    orvo2e->team->SendToPartner(settingsEnd.toString());
}

/// Without the cipher everybody in the network would read the password.
void leaveOutPassword(QStringList &lines)
{
    if (!enciphersTraffic())
        lines.removeIf([](const QString &line) { return withoutPassword(line) != line; });
}

} // namespace

SettingsSender::SettingsSender(Timer &pace) : pace(pace)
{
    connect(&pace, &Timer::timeout, this, &SettingsSender::sendNext);
    connect(orvo2e->Button18, &QPushButton::clicked, this, &SettingsSender::askForDisplaySize);
}

/// "行数・桁数を合わせる": the display here gets the width, the lines and the font of the partner's.
void SettingsSender::askForDisplaySize()
{
    if (!orvo2e->team->partner.PartnerDesignated()) {
        AddMessageLog(QStringLiteral("パートナーが指名されていません。"));
        return;
    }
    orvo2e->CheckBox67->setChecked(false); // "行数・行間を自動調整" would change them again
    send({QStringLiteral("607:true:ウィンドの大きさなど送れの指示")});
}

void SettingsSender::send(const QStringList &lines)
{
    if (orvo2e->team->partner.PartnerAddress().isEmpty()) {
        AddMessageLog(QStringLiteral("パートナーを指名してください。"));
        return;
    }
    if (pace.isRunning()) {
        AddMessageLog(QStringLiteral("全設定の送信が終わってから送信します。"));
        waiting.append(lines);
        return;
    }
    sendLine(settingsHeader.toString());
    for (const QString &line : lines)
        sendLine(line);
    sendEnd();
}

void SettingsSender::sendAll(int interval)
{
    const PartnerLink &partner = orvo2e->team->partner;
    if (!partner.PartnerDesignated()) {
        AddMessageLog(QStringLiteral("パートナーを指名してください。"));
        return;
    }
    // Batches in waiting stay there over a new start and go out behind the new run.
    if (pace.isRunning())
        sendEnd(); // the batch begins anew
    receiver = partner.PartnerAddress();
    unsent = orvo2e->settings->text.WriteDisplaySettings();
    leaveOutPassword(unsent);
    emit progressed(QStringLiteral("送信中"));
    // An interval of 0 or less becomes 1 millisecond.
    pace.setInterval(std::max(1, interval));
}

void SettingsSender::sendNext()
{
    // Checked at each tick before a line is taken, so the rest of a run doesn't go to another
    // partner.
    if (orvo2e->team->partner.PartnerAddress() != receiver) {
        waiting.clear(); // it was meant for the former one
        finish(QStringLiteral("パートナーが変わったので、送信を中止しました。"));
        return;
    }
    sendLine(unsent.takeFirst());
    if (!unsent.isEmpty()) {
        emit progressed(withoutPassword(unsent.first()));
        return;
    }
    sendEnd();
    finish(QStringLiteral("送信終了（設定が反映されるには１分くらいかかる場合があります。）"));
}

void SettingsSender::finish(const QString &state)
{
    // The timer has to stop first, or send would queue the batches again. The exchange empties
    // waiting before the loop, so the list being walked is no longer the member that send appends
    // to.
    pace.stop();
    emit progressed(state);
    for (const QStringList &lines : std::exchange(waiting, {}))
        send(lines);
}
