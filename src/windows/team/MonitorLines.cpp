#include "team/MonitorLines.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "platform/Networks.h"
#include "records/InputRecord.h"
#include "settings/SettingsText.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/WireText.h"

namespace {

/// Shows a text and, when asked for, its end.
void show(QPlainTextEdit *box, const QString &text, bool atEnd)
{
    box->setPlainText(text);
    if (atEnd)
        box->moveCursor(QTextCursor::End);
}

int pauseBetweenMembers()
{
    if (!Fip_list->CheckBox82->isChecked()) // "②班内8人"
        return 0;
    if (Fip_list->CheckBox84->isChecked()) // "ゆっくり2"
        return 6;
    return Fip_list->CheckBox83->isChecked() ? 4 : 2; // "ゆっくり1"
}

} // namespace

MonitorLines::MonitorLines(Team &team) : team(team)
{
    team.transport.handleBothSides(Service::Monitor,
                                   [this](const ReceivedText &received) { receiveFromPartner(received); });
    team.transport.handleBothSides(
        Service::EightMonitor, [this](const ReceivedText &received) { showTyped(received); },
        [] { return sharesTyping(); });
    // "モニターの表示方法": "モニター部". A long line is read where it is being typed.
    orvo2e->CheckBox55->setChecked(true);
    connect(&lineFades, &Timer::timeout, this, [this] {
        lineFades.stop();
        orvo2e->RichEdit27->clear();
    });
    connect(orvo2e->Edit68, &QLineEdit::textChanged, this, [](const QString &milliseconds) {
        if (milliseconds.isEmpty())
            orvo2e->Edit68->setText(QStringLiteral("500"));
    });
}

void MonitorLines::SendToPartner(const QString &text, int pauseBefore)
{
    const QByteArray datagram = team.transport.EncryptIfEnabled(Service::Monitor, text);
    const Recipient partner = team.partner.recipient();
    Parcel parcel(QStringLiteral("35"));
    parcel.pause(pauseBefore);
    team.transport.add(parcel, Service::Monitor, partner.address, datagram, partner.route);
    team.transport.outbox.send(std::move(parcel));
}

void MonitorLines::SendMonitorLine(const QString &text, int pauseBefore)
{
    sendTyped(text, pauseBefore, usesRemoteConnection() ? SkipMonitorSend : SlotMarks{}, QStringLiteral("6"));
}

void MonitorLines::SendMonitorLineExceptDisplays(const QString &text, int pauseBefore)
{
    sendTyped(text, pauseBefore, SkipMonitorSend, QStringLiteral("6_disp"));
}

void MonitorLines::sendTyped(const QString &text, int pauseBefore, const SlotMarks &spared,
                             const QString &failureTag)
{
    Parcel parcel(failureTag);
    parcel.pause(pauseBefore);
    for (const Route route : {Route::Lan, Route::Bridge}) {
        const QByteArray datagram = team.transport.EncryptIfEnabled(
            Service::EightMonitor, typedTextText({ownAddressFor(route), text}));
        addToMembers(team.transport, parcel, Service::EightMonitor, datagram,
                     recipientsWithout(spared, route), pauseBetweenMembers());
    }
    team.transport.outbox.send(std::move(parcel));
}

void MonitorLines::receiveFromPartner(const ReceivedText &received)
{
    QString text = received.text();
    if (orvo2e->CheckBox57->isChecked()) // "改行を■で表示する。"
        text = MarkLineBreaks(text);
    if (text.startsWith(settingsPrefix) || text == settingsEnd)
        return receiveSettings(received, text);
    if (text == settingsRequest && isFromPartner(received.sender)) {
        emit settingsRequested();
        return;
    }
    const bool isTurnedAway = team.partner.turnsAway(received.sender);
    if (isTurnedAway && team.partner.PartnerDesignated())
        return;
    lineFades.stop(); // it would take the partner's next words away
    if (text == monitorEmpty) {
        orvo2e->RichEdit27->clear();
    } else if (text == monitorCleared) {
        bool isNumber = false;
        const int time = orvo2e->Edit68->text().toInt(&isNumber);
        orvo2e->RichEdit27->setPlainText(orvo2e->Edit66->text());
        lineFades.setInterval(isNumber ? std::clamp(time, 1, 60000) : 500);
    } else {
        show(orvo2e->RichEdit27, text, orvo2e->CheckBox55->isChecked()); // "モニター部"
        if (isTurnedAway) // it types on only if it has "ﾊﾟｰﾄﾅｰ固定"
            lineFades.setInterval(3000);
    }
}

void MonitorLines::receiveSettings(const ReceivedText &received, const QString &text)
{
    if (!team.trust.admits(received.sender, QStringLiteral("表示設定")))
        return;
    const QString notice = QStringLiteral("表示設定受信：") + withoutPassword(text);
    recordNotice(notice);
    AddMessageLog(notice);
    if (text == settingsEnd)
        emit settingsReceived(batches.take(received.sender));
    else
        batches.add(received.sender, text.mid(settingsPrefix.size()));
}

bool MonitorLines::isFromPartner(const QString &sender) const
{
    return team.partner.PartnerDesignated() && team.partner.PartnerAddress() == sender;
}

void MonitorLines::showTyped(const ReceivedText &received)
{
    const TypedText typed = typedTextFrom(received.text());
    if (const int slot = members().slotOf(typed.address))
        Fmoni8_qa->showTyping(slot, typed.text);
    else if (reportsOddTraffic())
        addTroubleLine(QStringLiteral("【不整通信-①】8人モニタにパスワードミスかメンバーでは無いIPから受信\n"
                                      "FromIP:%1　データに埋め込まれていたIP：%2")
                           .arg(received.sender, typed.address));
}
