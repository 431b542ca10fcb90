/*
 * Cuts the lines around a roll's caret into a lower part, from the caret on, and an upper part
 * before it, and shows both on this PC, to the partner or to the group. followCarets connects the
 * three rolls; from then on each released key and each finished conversion sends both parts anew
 * and then the line number through sendLink. Nothing is compared with what was sent before.
 */
#include "prerolls/RollMonitor.h"

#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "prerolls/RollLink.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/TemplateMonitor.h"
#include "team/GroupMail.h"
#include "team/Team.h"

#include <QTextBlock>

namespace {

/// In place of a line that no datagram can carry.
const QString lineTooLong = QStringLiteral("［警告］前ロールの１行の文字数が１０２４バイト以上です。");

/// "ﾊﾟｰﾄﾅｰのみ" or "斑全員に送信"
std::vector<Recipient> watchers()
{
    const PartnerLink &partner = orvo2e->team->partner;
    // A designated partner takes precedence over the group when both boxes are ticked. Without a
    // designated partner, the choice falls through to the group box.
    if (Ftemp_mae_qa->CheckBox11->isChecked() && partner.PartnerDesignated())
        return {partner.recipient()};
    return Ftemp_mae_qa->CheckBox9->isChecked() ? recipients() : std::vector<Recipient>();
}

/// One part of the monitors, as it is to look now.
void show(MonitorPart part, const QStringList &lines)
{
    if (Ftemp_mae_qa->CheckBox10->isChecked()) // "自分に表示"
        showInMonitor(part, lines);

    const std::vector<Recipient> members = watchers();
    if (members.empty())
        return;
    Transport &transport = orvo2e->team->transport;
    const Service service = serviceOf(part);
    const auto datagram = [&transport, service](const QString &line) {
        // An empty line travels as a marker text instead of as an empty datagram.
        const QByteArray text =
            transport.EncryptIfEnabled(service, line.isEmpty() ? emptyLine.toString() : line);
        // The limit is tested on the encrypted bytes, since those are what is sent. A line at or
        // above it is replaced by the warning, so the number of lines stays right.
        return text.size() < ruleOf(service).limit ? text : transport.EncryptIfEnabled(service, lineTooLong);
    };
    // The marker of a new part must go first, and sendInOrder is given the whole sequence at once.
    std::vector<QByteArray> datagrams{datagram(monitorPartBegins.toString())};
    std::transform(lines.begin(), lines.end(), std::back_inserter(datagrams), datagram);
    sendInOrder(transport, service, datagrams, members,
                part == MonitorPart::Lower ? QStringLiteral("temp1") : QStringLiteral("temp2"));
}

void showSurroundings(const Roll &roll)
{
    const int scale = orvo2e->CheckBox48->isChecked() ? 2 : 1; // "モニターの行数を２倍"
    const int caret = roll.lineOfCaret();
    QStringList from;
    // An empty line shows the end of the roll, whether it has one there or not.
    const int end = roll.blockCount() + (roll.document()->lastBlock().text().isEmpty() ? 0 : 1);
    for (int line = caret; line < std::min(caret + 5 * scale, end); ++line)
        from += roll.lineAt(line);
    show(MonitorPart::Lower, from);
    QStringList before;
    for (int line = caret - 2 * scale; line < caret; ++line)
        before += line < 0 ? QStringLiteral(" ") : roll.lineAt(line);
    show(MonitorPart::Upper, before);
}

} // namespace

void followCarets()
{
    for (int number = 1; number <= 3; ++number) {
        Roll &roll = Ftemp_mae_qa->roll(number);
        const auto follow = [&roll, number] {
            showSurroundings(roll);
            sendLink(number, roll.lineOfCaret());
        };
        QObject::connect(&roll, &Roll::keyReleased, Ftemp_mae_qa, [&roll, number, follow](int key) {
            const bool isEnter = key == Qt::Key_Return || key == Qt::Key_Enter;
            // "Enter時ｶｰｿﾙ戻る": to the end of the line that was broken
            if (number == 1 && isEnter && Ftemp_mae_qa->CheckBox34->isChecked() &&
                roll.textCursor().atBlockStart())
                roll.moveCursor(QTextCursor::PreviousCharacter);
            // Follows the caret correction above, so that monitors and linked rolls get the line
            // where the caret ends up.
            follow();
        });
        QObject::connect(&roll, &Roll::conversionEnded, Ftemp_mae_qa, follow);
    }
}
