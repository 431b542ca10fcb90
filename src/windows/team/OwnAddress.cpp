#include "team/OwnAddress.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "platform/Networks.h"
#include "settings/StartupSettings.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Times.h"

#include <QHostInfo>
#include <QNetworkInterface>
#include <QTime>

#include <algorithm>

namespace {

/// Name and address of every network that the PC is connected to.
QList<std::pair<QString, QString>> networks()
{
    QList<std::pair<QString, QString>> found;
    for (const QNetworkInterface &interface : QNetworkInterface::allInterfaces()) {
        const QNetworkInterface::InterfaceFlags flags = interface.flags();
        if (!flags.testFlag(QNetworkInterface::IsRunning) || flags.testFlag(QNetworkInterface::IsLoopBack))
            continue;
        for (const QNetworkAddressEntry &entry : interface.addressEntries()) {
            if (entry.ip().protocol() == QAbstractSocket::IPv4Protocol)
                found.append({interface.humanReadableName(), entry.ip().toString()});
        }
    }
    return found;
}

QSet<QString> memberNames()
{
    QSet<QString> names;
    const MemberTable table = members();
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        if (!table[slot].address.isEmpty())
            names.insert(table[slot].name);
    }
    return names;
}

} // namespace

OwnAddress::OwnAddress(Team &team) : team(team)
{
    connect(&watch, &Timer::timeout, this, &OwnAddress::follow);
    connect(orvo2e->Edit35, &QLineEdit::textChanged, this, &OwnAddress::checkAddress);
    connect(orvo2e->Edit30, &QLineEdit::textEdited, this, [this] { nameEdited = true; });
    connect(orvo2e->Edit30, &QLineEdit::editingFinished, this, [this] {
        if (std::exchange(nameEdited, false))
            AddMessageLog(QStringLiteral("「自分のパソコン」の「名前」を変えた時は、\n"
                                         "新しい名前を他のパソコンに表示するために\n"
                                         "「パートナー」ページで次の操作をしてください。\n\n"
                                         "１）「お休み」ボタンを押す\n"
                                         "２）「メンバーを捜す」ボタンを押す。"));
    });
    connect(orvo2e->Button39, &QPushButton::clicked, this, &OwnAddress::readAgain);
    connect(orvo2e->ListBox2, &QListWidget::itemClicked, this,
            [this](const QListWidgetItem *item) { choose(item->text()); });
    connect(orvo2e->Button36, &QPushButton::clicked, this, [this] {
        showAddresses(QStringLiteral("winipcfg.exeは、Windows95,98,MeでＩＰアドレスを表示します。\n"
                                     "Windows2000,XP,Vistaは、「ipconfig｣のボタンを押してください。\n\n"
                                     "ＬＡＮで使用する時はＬＡＮカードのＩＰアドレスを見てください。\n"
                                     "電話回線を使いダイアルアップでインターネットに接続している時は、\n"
                                     "PPPのＩＰアドレスを見てください。"));
    });
    connect(orvo2e->Button38, &QPushButton::clicked, this, [this] {
        showAddresses(
            QStringLiteral("ipconfig.exeは、Windows2000,XPでＩＰアドレスを表示します。\n"
                           "Windows95,98,Meは、「winipcfg｣のボタンを押してください。\n\n"
                           "イーサーネットケーブルで使用する時はローカルエリア接続を見てください。\n"
                           "無線ＬＡＮを使用するときは、ワイヤレスネットワーク接続を見てください。\n"
                           "電話回線を使いダイアルアップでインターネットに接続している時は、\n"
                           "PPPのＩＰアドレスを見てください。"));
    });
}

void OwnAddress::DetectOwnAddress()
{
    QListWidget &list = *orvo2e->ListBox2;
    list.clear();
    Fip_list->ListBox3->clear();
    for (const auto &[name, address] : networks()) {
        list.addItem(address);
        Fip_list->ListBox3->addItem(address);
    }
    const int count = list.count();
    if (count > 0)
        take(sendingAddress(hostAddress(list.item(0)->text())).toString());
    else
        list.addItem(QStringLiteral("0 またはDHCPサーバ"));

    // Without a network the button stays: one may appear later.
    orvo2e->Button39->setVisible(count <= 1);
    list.setVisible(count != 1);
    list.setStyleSheet(QStringLiteral("background: red; color: white"));

    // The saved name is the one that the other PCs know; alone, the PC goes by its own.
    const QString name = isIpAddress(ownIpAddress()) ? savedOwnName() : QString();
    orvo2e->Edit30->setText(name.isEmpty() ? QHostInfo::localHostName() : name);
}

/// "ＩＰ再読込み"
void OwnAddress::readAgain()
{
    const QString before = ownIpAddress();
    DetectOwnAddress();
    const QListWidget &list = *orvo2e->ListBox2;
    const QString first = list.item(0)->text();
    addTroubleLine(QStringLiteral("-------------------\n%1\n◆「IＰアドレスの読み込み」ボタンを押した。\n")
                       .arg(clockTime(QTime::currentTime())) +
                   (list.count() < 2
                        ? QStringLiteral("□単独ﾈｯﾄﾜｰｸ接続：") + first
                        : QStringLiteral("■複数ﾈｯﾄﾜｰｸ接続：%1：%2").arg(first, list.item(1)->text())));
    if (bridgesReverseC()) {
        for (QCheckBox *option :
             {Fip_list->CheckBox93, Fip_list->CheckBox40, Fip_list->CheckBox91, Fip_list->CheckBox92})
            option->setChecked(false);
    }
    // The services still listen there, or nobody could open the channel that was chosen.
    if (before != ownIpAddress())
        team.ChangeChannel();
}

/// Nobody sits at the hall's display to see that its network has given it another address, or that its cable
/// was pulled while it is there by radio too.
void OwnAddress::follow()
{
    // Once Julius2Varnel has started, no search can follow: whoever left would be alone.
    if (!sharesInput() || bridges() || team.channelSwitch.RecogniserBridgeStarted)
        return;
    const QListWidget &list = *orvo2e->ListBox2;
    const bool hadChoice = list.count() > 1;
    const QHostAddress before = hostAddress(hadChoice ? ownIpAddress() : list.item(0)->text());
    const QHostAddress now = sendingAddress(before);
    if (const QHostAddress last = std::exchange(adapter, now); last != now && !last.isNull())
        announce(isOwnAddress(before) ? before : now);
    // As when the cable is back: a search would end the pair, and nobody finds a PC whose members are fixed.
    if (now != before && isOwnAddress(before) && (isMemberListFixed() || team.partner.PartnerDesignated()))
        return team.transport.sendFrom(ownIpAddress());
    if (isMemberListFixed())
        return;
    if (now != before)
        return searchFrom(now);
    if (isOwnAddress(before)) {
        // The others are where the cable is back, unless all of them were met here.
        if (isOwnAddress(left) && (members().isEmpty() || !memberNames().contains(colleagues)))
            searchFrom(std::exchange(left, {}));
        else if (left == before) // it was out for a moment, and nobody has searched meanwhile
            left.clear();
    } else if (!hadChoice) {
        colleagues = memberNames();
        if (const auto others = networks(); !others.isEmpty())
            searchFrom(hostAddress(others.first().second));
        left = before;
    }
}

void OwnAddress::searchFrom(const QHostAddress &address)
{
    const QString name = ownMemberName();
    team.transport.sendFrom(address.toString()); // no farewell can leave from an address that is gone
    DetectOwnAddress();
    take(address.toString());
    orvo2e->Edit30->setText(name);
    AddMessageLog(QStringLiteral("このパソコンのＩＰアドレスが変わったので、メンバーを探し直しました。"));
    team.ChangeChannel();
}

/// Whoever knows this PC by another address learns that it is no longer there.
void OwnAddress::take(const QString &address)
{
    left.clear();
    if (ownIpAddress() == address)
        return;
    team.membership.leave();
    orvo2e->Edit35->setText(address);
}

void OwnAddress::choose(const QString &address)
{
    if (!isIpAddress(address)) { // the line that stands for "no network"
        readAgain();
        return;
    }
    const QListWidget &list = *orvo2e->ListBox2;
    take(address);
    orvo2e->ListBox2->hide();
    orvo2e->Button39->show();
    if (bridgesReverseC()) {
        TryConnections();
        return;
    }
    team.ChangeChannel();
    if (list.count() >= 2)
        Fip_list->Edit72->setText(list.item(list.item(0)->text() == address ? 1 : 0)->text());
}

void OwnAddress::TryConnections()
{
    const auto record = [](const QString &text) { addTroubleLine(QStringLiteral("【接続トライ】") + text); };
    QStringList addresses{ownIpAddress()}; // the one that the operator has chosen comes first
    for (int i = 0; i < orvo2e->ListBox2->count(); ++i)
        addresses.append(orvo2e->ListBox2->item(i)->text());
    const auto first = [&addresses](auto fits) {
        const auto found = std::find_if(addresses.begin(), addresses.end(), fits);
        return found == addresses.end() ? QString() : *found;
    };
    const bool otherVpn = usesOtherVpn();
    const QString remote = first([otherVpn](const QString &address) {
        return ClassifyIpAddress(address, otherVpn) == IpClass::RemoteConnection;
    });
    const QString own =
        !remote.isEmpty() ? remote : first([](const QString &address) { return isIpAddress(address); });
    if (own.isEmpty()) {
        record(QStringLiteral("使えるＩＰアドレスがない。"));
        return;
    }
    record(QStringLiteral("自分のＩＰアドレス：") + own);
    take(own);

    const QString atVenue =
        first([&own](const QString &address) { return isIpAddress(address) && address != own; });
    if (bridgesReverseC() && !atVenue.isEmpty()) {
        record(QStringLiteral("逆Ｃ方式ブリッジの表示機側：") + atVenue);
        Fip_list->Edit72->setText(atVenue);
        Fip_list->Edit1->setText(atVenue);
        Fip_list->CheckBox40->setChecked(true); // "ブリッジする(イーモバイル使用)"
    }
    record(QStringLiteral("チャンネルを設定し直してメンバーを探す。"));
    team.ChangeChannel();
}

/// Without a valid own address nothing could be sent or opened.
void OwnAddress::checkAddress()
{
    if (!optionsSpeak())
        return;
    if (!isIpAddress(ownIpAddress())) {
        orvo2e->Edit35->setText(QStringLiteral("10.14.1.1"));
        AddMessageLog(
            QStringLiteral("入力したＩＰアドレスが間違っていたので\n"
                           "１０．１４．１．１に書き換えました。\n"
                           "このままでは、他のＶａｒｎｅｌと通信できません。\n\n"
                           "書き換えている途中も通信しているため、挿入削除を\n"
                           "うまく使って正しいＩＰの形を維持して書き換えてください。\n\n"
                           "起動した時にこのメッセージが出る場合は、次のチェックをしてください。\n"
                           "１）ＬＡＮカードが入っていない。\n"
                           "２）「ＩＰアドレスを自動取得」にしているのにネットワークに接続していない。\n"
                           "３）ＩＰアドレスが正しく設定されていない。"));
    }
    // "接続先VPN 192.168.123.＊" holds only in that network.
    QCheckBox &otherVpn = *Fip_list->CheckBox94;
    if (usesRemoteConnection())
        otherVpn.setChecked(ClassifyRemoteIpAddress(ownIpAddress(), otherVpn.isChecked()) ==
                            IpClass::OtherRemoteConnection);
}

void OwnAddress::showAddresses(const QString &explanation)
{
    AddMessageLog(explanation);
    for (const auto &[name, address] : networks())
        addTroubleLine(name + QStringLiteral("：") + address);
}
