/*
 * Carries captions between the displays. SendDisplayLine() serves the LAN or all groups and
 * RelayDisplayToBridge() the members behind the bridge, each with its own run of digits. With drop
 * prevention an incoming line goes through keepInOrder() and showDue() to show(), otherwise
 * straight there. show() sorts out edit words, records and corrects the line and hands it to
 * heldCaptions. The stage's captionReceived signal leads back to the sending methods, which is how
 * a bridging PC passes captions on.
 */
#include "team/DisplayLines.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/Karaoke.h"
#include "records/InputRecord.h"
#include "records/RecordOptions.h"
#include "stage/Stage.h"
#include "team/GroupMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"
#include "text/Times.h"

namespace {

/// How often a line goes out.
int copies()
{
    if (!preventsDrops())
        return 1;
    // Ticking this box raises the count from 2 to 4, or to 3 together with "ハーフ".
    if (!Fip_list->CheckBox72->isChecked()) // "⑩追加・表示"
        return 2;
    return Fip_list->CheckBox81->isChecked() ? 3 : 4; // "ハーフ"
}

int pauseBetweenCopies()
{
    // Four copies have three pauses between them: 150 in all, or 30 when this is ticked.
    return Fip_list->CheckBox74->isChecked() ? 10 : 50; // "速く"
}

int pauseBetweenMembers()
{
    if (!Fip_list->CheckBox77->isChecked()) // "①班内表示"
        return 0;
    return Fip_list->CheckBox78->isChecked() ? 5 : 10; // "速く"
}

} // namespace

DisplayLines::DisplayLines(Team &team) : team(team)
{
    team.transport.handleBothSides(
        Service::Display, [this](const ReceivedText &received) { receive(received); }, sharesInput);
    lineWaited.setSingleShot(true);
    QObject::connect(&lineWaited, &QTimer::timeout, orvo2e, [this] { showDue(); });
    // A caption from the bridged side goes out to the LAN, any other to the bridge while this PC
    // bridges. For received lines show() sets the source.
    const auto passOn = [this](const Caption &caption) {
        if (caption.source == CaptionSource::internetBridge)
            SendDisplayLine(caption.text);
        else if (bridges())
            RelayDisplayToBridge(caption.text);
    };
    QObject::connect(orvo2e->stage.get(), &Stage::captionReceived, orvo2e, passOn);
}

void DisplayLines::SendDisplayLine(const QString &text)
{
    DisplayLine line{.text = text};
    // Without a valid start time the line gets 0:00, so that it still carries a time.
    if (recordsStartTimes())
        line.startTime = InputStartTime.isValid() ? InputStartTime : QTime(0, 0);
    if (preventsDrops())
        line.digit = dropPrevention.nextDigit();
    // Built once, before the copies: they share the digit, by which the receiver knows them as
    // copies.
    const QByteArray datagram = team.transport.EncryptIfEnabled(Service::Display, displayLineText(line));

    // Asked once, so that the address check and all copies agree on the way. If the check fails,
    // the contact windows get nothing either.
    const bool toAllGroups = sendsToAllGroups();
    if (toAllGroups && !team.transport.checkOwnAddress())
        return;
    Parcel parcel;
    for (int copy = 0; copy < copies(); ++copy) {
        if (copy > 0)
            parcel.pause(pauseBetweenCopies());
        if (toAllGroups)
            team.transport.addBroadcast(parcel, Service::Display, datagram, "BC4", "31");
        else
            addToReaders(parcel, datagram);
    }
    team.transport.outbox.send(std::move(parcel));
    // "（同じチャンネルの)他の入力班の全員の連絡窓にも送信する。"
    if (orvo2e->CheckBox18->isChecked() && !editWordFrom(text, true))
        team.contacts.BroadcastContactMessage(text);
}

void DisplayLines::addToReaders(Parcel &parcel, const QByteArray &datagram)
{
    parcel.failAs(QStringLiteral("30"));
    // The marks count only during a remote connection; otherwise they are ignored and stay as they
    // are.
    const std::vector<Recipient> readers =
        usesRemoteConnection() ? recipientsWithout(SkipDisplaySend, Route::Lan) : recipients(Route::Lan);
    addToMembers(team.transport, parcel, Service::Display, datagram, readers, pauseBetweenMembers());
}

void DisplayLines::RelayDisplayToBridge(const QString &text)
{
    DisplayLine line{.text = text};
    // The bridged members have a count of their own, since one count shared with the LAN would
    // show gaps on both sides. After 9 comes 0.
    if (preventsDrops())
        line.digit = bridgeDigit = (bridgeDigit + 1) % 10;
    const QByteArray datagram = team.transport.EncryptIfEnabled(Service::Display, displayLineText(line));
    Parcel parcel(QStringLiteral("bridge"));
    for (int copy = 0; copy < (preventsDrops() ? 2 : 1); ++copy) {
        if (copy > 0)
            parcel.pause(50);
        addToMembers(team.transport, parcel, Service::Display, datagram, bridgedMembers());
    }
    team.transport.outbox.send(std::move(parcel));
}

void DisplayLines::receive(const ReceivedText &received)
{
    // Written before copies are sorted out, so a line that arrives twice stands here twice, digit
    // included.
    if (recordsReceivedLines())
        Fip_list->RichEdit1->appendPlainText(recordLine(received.sender, received.text()));
    if (!preventsDrops())
        return show(received);
    keepInOrder(received);
    showDue();
}

bool DisplayLines::hasRoomFor(const ReceivedText &received)
{
    // The order matters: a member's line passes without using up the strangers' allowance.
    return !team.transport.isStranger(received.sender) ||
           roomForStrangers.take(received.sender, received.bytes.size());
}

void DisplayLines::showWaiting()
{
    // This gives up the missing lines, so that showDue() finds the rest due. EditCommands relies
    // on it before it applies a word.
    dropPrevention.endWaiting();
    showDue();
}

void DisplayLines::showDue()
{
    for (const DropPrevention::Line &line : dropPrevention.takeDue(DropPrevention::Clock::now())) {
        // The gap is noted and reported before the line that follows it is shown.
        if (line.afterGap) {
            orvo2e->stage->wordProcessor.noteGap();
            reportGap(line.memberSlot);
        }
        show({line.text, line.sender});
    }
    // The timer fires once, so it is started again as long as something still waits.
    if (const auto rest = dropPrevention.restOfWait(DropPrevention::Clock::now()))
        lineWaited.start(*rest);
}

void DisplayLines::show(const ReceivedText &received)
{
    // What no cipher has written arrives empty. A member's is an empty line here: her F9 takes one back.
    if ((received.bytes.isEmpty() && team.transport.isStranger(received.sender)) || !hasRoomFor(received))
        return;
    // The options here decide whether a digit and a time are looked for in the text, so they have
    // to match the sender's.
    DisplayLine line = displayLineFrom(received.text(), preventsDrops(), recordsStartTimes());

    // Over a remote connection the edit words travel as lines.
    if (const std::optional<EditWord> word = editWordFrom(line.text, true)) {
        // The word must not go on as a caption, or it would appear as text.
        // ApplyRemoteEditCommand() records it itself.
        team.editCommands.ApplyRemoteEditCommand(*word, received.sender, bridgesFor(received.sender));
        return;
    }
    // Recorded before the correction, so the record keeps what the sender wrote.
    record(line, received.sender);
    if (!line.text.isEmpty())
        line.text = corrected(AutoCorrection::Target::ReceivedCaptions, line.text);
    const Caption caption{line.text, members().slotOf(received.sender),
                          bridgesFor(received.sender) ? CaptionSource::internetBridge : CaptionSource::lan};
    team.heldCaptions.show(caption);
    if (orvo2e->CheckBox69->isChecked()) // "受信を知らせる"
        orvo2e->activateWindow();
}

/// Tells copies from new lines, and reports what seems to be missing.
void DisplayLines::keepInOrder(const ReceivedText &received)
{
    using Arrival = DropPrevention::Arrival;
    // 0 means that no enabled member has this address.
    const int slot = members().enabledSlotOf(received.sender);
    const Arrival arrival =
        dropPrevention.receive(slot, received.sender, received.bytes, DropPrevention::Clock::now());
    if (arrival == Arrival::NoDigit) {
        // Strangers use up their allowance with the warning too, so they can't flood the log.
        if (hasRoomFor(received))
            AddMessageLog(QStringLiteral("【-警告-⑪】%1からの入力は「表示落ち防止」ではない。\n【受信文】%2")
                              .arg(received.sender, received.text()));
        return;
    }
    if (slot == 0 && reportsOddTraffic())
        addTroubleLine(
            QStringLiteral("【不整通信-④LAN】表示部にメンバーページに無いIPから受信\n発信者アドレス:") +
            received.sender);
    if (arrival == Arrival::LateCopy)
        reportLateCopy(slot, received);
}

void DisplayLines::reportGap(int slot)
{
    const QString own = ownMemberName();
    const QString name = members()[slot].name;
    // "表示落ち連絡"
    const bool tellsBridged = orvo2e->CheckBox100->isChecked() && !recipients(Route::Bridge).empty();
    // A display machine tells all members, another PC only those behind the bridge. The local log
    // is left out only when the bridged members are told: a display machine without the tick sends
    // the notice and logs the gap as well.
    if (tellsBridged || isDisplayMachine())
        team.contacts.SendContactMessage(
            QStringLiteral("'【-注意-①】■%1で%2の表示番号が飛んだ。").arg(own, name),
            isDisplayMachine() ? std::nullopt : std::optional(Route::Bridge));
    if (!tellsBridged)
        AddMessageLog(QStringLiteral("【-注意-②】■%1からの表示番号が飛んだ。").arg(name));
}

void DisplayLines::reportLateCopy(int slot, const ReceivedText &received)
{
    // The report puts the two lines kept for this slot next to the one that came now, so that the
    // repeated pattern can be seen.
    if (reportsOddTraffic())
        addTroubleLine(
            QStringLiteral("【不整通信-⑧】表示部で二重表示のABABを受信した。\n発信者アドレス:%1／%2／%3／%4")
                .arg(received.sender, fromCp932(dropPrevention.previousOf(slot)),
                     fromCp932(dropPrevention.lastOf(slot)), received.text()));
    if (orvo2e->CheckBox100->isChecked()) // "表示落ち連絡"
        team.contacts.SendContactMessage(
            QStringLiteral("'【-注意-■二重表示回避■】%1で%2からABAB通信を受けた。")
                .arg(ownMemberName(), received.sender),
            Route::Bridge);
}

void DisplayLines::record(const DisplayLine &line, const QString &sender)
{
    // Put together anew without the digit, which matters only on the way.
    const QString text = displayLineText({.startTime = line.startTime, .text = line.text});
    recordFrom(sender, text);
    // This page gets the time of arrival in addition to the start time in the text.
    if (recordsStartTimes())
        orvo2e->RichEdit3->appendPlainText(recordTime(QTime::currentTime()) + u',' + text);
    Fkaraoke->record(recordLine(sender, line.text));
}
