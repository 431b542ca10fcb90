#include "internet/RemotePanel.h"

#include "internet/Ip_list.h"
#include "internet/MemberChoice.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "options/MessageLog.h"
#include "team/MemberSlots.h"
#include "team/RemoteMail.h"
#include "team/Team.h"

RemotePanel::RemotePanel()
{
    TFip_list &window = *Fip_list;
    const std::pair<const char16_t *, QString> commands[] = {
        {commandPair, QStringLiteral("パートナーにする")},
        {commandSearch, QStringLiteral("メンバーを探す")},
        {commandName, QStringLiteral("保存した名前に戻す")},
        {commandGroup, QStringLiteral("入力班内のみ連絡")},
        {commandEcho, QStringLiteral("エコーバックで表示落ちを監視")},
        {commandChannel, QStringLiteral("チャンネルを変える")},
        {commandSaveForStart, QStringLiteral("起動時設定を保存する")},
    };
    for (const auto &[code, name] : commands)
        window.commandKind->addItem(name, QString::fromUtf16(code));

    const auto offer = [this, &window] {
        offerMembers(*window.commandMember, false);
        offerValues();
    };
    offer();
    connect(&orvo2e->team->memberList, &MemberList::changed, this, offer);
    connect(window.commandMember, &QComboBox::currentIndexChanged, this, [&window] {
        if (const QString address = chosenMember(*window.commandMember); !address.isEmpty())
            window.Edit71->setText(address);
    });
    connect(window.commandKind, &QComboBox::currentIndexChanged, this, &RemotePanel::offerValues);
    connect(window.sendCommand, &QPushButton::clicked, this, &RemotePanel::send);
}

/// What the chosen command can be told.
void RemotePanel::offerValues()
{
    QComboBox &values = *Fip_list->commandValue;
    const QString code = Fip_list->commandKind->currentData().toString();
    if (code == commandPair) {
        offerMembers(values, true);
    } else {
        values.clear();
        if (code == commandGroup || code == commandEcho) {
            values.addItem(QStringLiteral("入れる"), QStringLiteral("on"));
            values.addItem(QStringLiteral("外す"), QStringLiteral("off"));
        } else if (code == commandChannel) {
            for (int channel = 1; channel <= orvo2e->ComboBox2->count(); ++channel)
                values.addItem(orvo2e->ComboBox2->itemText(channel - 1), QString::number(channel));
        }
    }
    values.setEnabled(values.count() > 0);
}

void RemotePanel::send()
{
    const QString address = Fip_list->Edit71->text();
    const QString code = Fip_list->commandKind->currentData().toString();
    QString value = Fip_list->commandValue->currentData().toString();
    if (value == thisPc)
        value = ownAddressTowards(address);
    if (!isIpAddress(address)) {
        AddMessageLog(QStringLiteral("送信するＩＰアドレスが不正⇒") + address);
        return;
    }
    if (code == commandPair && value.isEmpty()) {
        AddMessageLog(QStringLiteral("誰のパートナーにするかを選んでください。"));
        return;
    }
    addTroubleLine(
        QStringLiteral("★遠隔操作の送信：%1 %2 %3")
            .arg(address, Fip_list->commandKind->currentText(), Fip_list->commandValue->currentText()));
    sendCommand(address, code, value, QStringLiteral("ip61"));
}
