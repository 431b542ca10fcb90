/*
 * Carries slide pages between the PCs of a team, one datagram for each line: the page's spec
 * first, "$set$" last. Incoming lines are gathered by sender until the end mark comes, and only
 * then is the page drawn.
 */
#include "slides/SlideLink.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "slides/SlideDisplay.h"
#include "team/GroupMail.h"
#include "team/MemberSlots.h"
#include "team/Team.h"

#include <algorithm>

namespace {

const QString endOfPage = QStringLiteral("$set$");
/// More than fit on any display; drawing thousands would hold up the captions.
constexpr int mostLines = 500;

} // namespace

SlideLink::SlideLink(SlideDisplay &display) : display(display), batches(mostLines + 1)
{
    orvo2e->team->transport.handle(Service::Slide, [this](const ReceivedText &received) {
        if (orvo2e->CheckBox_qb_33->isChecked()) // "スライドを受信しない"
            return;
        // A page hides the captions of the team, if this PC has one.
        if (members().isEmpty() ||
            orvo2e->team->trust.admitsToDisplay(received.sender, QStringLiteral("スライド")))
            receive(received.text(), received.sender);
    });
}

void SlideLink::send(const SlidePage &page, const SlideSender &from)
{
    Transport &transport = orvo2e->team->transport;
    std::vector<QByteArray> datagrams{transport.EncryptIfEnabled(Service::Slide, page.spec)};
    // An empty line travels as one full-width space.
    for (const QString &line : page.lines)
        datagrams.push_back(
            transport.EncryptIfEnabled(Service::Slide, line.isEmpty() ? QStringLiteral("　") : line));
    datagrams.push_back(transport.EncryptIfEnabled(Service::Slide, endOfPage));
    // Sizes are compared after encryption, and for the whole page before anything is sent, so that
    // no display gets half a page.
    if (std::any_of(datagrams.begin(), datagrams.end(),
                    [&from](const QByteArray &datagram) { return datagram.size() > from.longestDatagram; }))
        return AddMessageLog(QStringLiteral("長すぎる行があるので、このページを送信しませんでした。\n") +
                             page.spec);
    sendInOrder(transport, Service::Slide, datagrams, recipients(), QLatin1StringView(from.failureTag));
}

void SlideLink::receive(const QString &line, const QString &sender)
{
    if (IsPageSpecLine(line)) // the end of the page before got lost
        batches.take(sender);
    // Whatever follows "$set$" on the same line is ignored.
    if (!line.startsWith(endOfPage))
        return batches.add(sender, line);
    QStringList lines = batches.take(sender);
    // Lines whose spec got lost can't be drawn as a page and are dropped without a notice.
    if (lines.isEmpty() || !IsPageSpecLine(lines.first()))
        return;
    // The spec still counts here: with it, 499 lines are drawn and 500 are refused.
    if (lines.size() > mostLines)
        return AddMessageLog(QStringLiteral("行が多すぎるスライドを受信したので、表示しませんでした。\n") +
                             sender);
    const QString spec = lines.takeFirst();
    display.show({spec, lines});
}
