#include "operators/RowRelay.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "team/GroupMail.h"
#include "team/Team.h"

#include <QScopedValueRollback>

namespace {

// A datagram is one of these, the number of the row, and what stands there.
constexpr QChar textOfRow = u'0';
constexpr QChar nameOfRow = u'1';

} // namespace

RowRelay::RowRelay()
{
    for (int slot = 1; slot <= monitorRowCount; ++slot) {
        connect(Fmoni8_qa->row(slot).text, &QPlainTextEdit::textChanged, this,
                [this, slot] { sendText(slot); });
        connect(Fmoni8_qa->row(slot).name, &QLineEdit::textChanged, this, [this, slot] { sendName(slot); });
    }
    for (const Service service : {Service::BridgedMonitorRows, Service::BridgeMonitorRows})
        orvo2e->team->transport.handle(service, [this](const ReceivedText &received) { show(received); });
}

void RowRelay::sendText(int slot)
{
    if (!orvo2e->StartupReady)
        return;
    send(textOfRow + QString::number(slot) + Fmoni8_qa->row(slot).text->toPlainText());
    sendName(slot);
}

void RowRelay::sendName(int slot)
{
    send(nameOfRow + QString::number(slot) + Fmoni8_qa->row(slot).name->text());
}

void RowRelay::send(const QString &row)
{
    // "８人ﾓﾆﾀをﾒﾝﾊﾞのﾌﾞﾘｯｼﾞ8人ﾓﾆﾀにを転送する"
    if (showing || !Fip_list->CheckBox14->isChecked())
        return;
    sendToMembers(orvo2e->team->transport, Service::BridgedMonitorRows, row, QStringLiteral("ip39"));
}

void RowRelay::show(const ReceivedText &received)
{
    const QString text = received.text();
    const int slot = text.size() < 2 ? 0 : text[1].digitValue();
    if (slot < 1 || slot > monitorRowCount || members().enabledSlotOf(received.sender) == 0)
        return;
    const QScopedValueRollback onlyShow(showing, true);
    if (text[0] == textOfRow)
        Fmoni8_qa->row(slot).text->setPlainText(text.mid(2));
    else if (text[0] == nameOfRow)
        Fmoni8_qa->row(slot).name->setText(text.mid(2));
}
