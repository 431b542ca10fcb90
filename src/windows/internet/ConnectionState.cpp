/*
 * Writes two hints into the internet window, one for somebody at home and one for the venue. Both
 * are worked out anew from the fields and the member list whenever one of the watched inputs
 * changes, so no state is kept here.
 */
#include "internet/ConnectionState.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "platform/Networks.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

QString stateAtHome()
{
    const QStringList searched = Fip_list->listedPeers();
    // One valid address is enough to search; without any, the members don't matter yet.
    if (std::none_of(searched.begin(), searched.end(), isIpAddress))
        return QStringLiteral(
            "「探索するＩＰアドレス」に会場のアドレスを書いて、左のチェックを入れてください。");
    QStringList names;
    for (const Recipient &member : recipients())
        names += memberSlot(member.slot).name->text();
    return names.isEmpty()
               ? QStringLiteral("会場を探しています。会場の「ブリッジする」のチェックを確かめてください。")
               : QStringLiteral("つながりました：") + names.join(QStringLiteral("、"));
}

QString stateAtVenue()
{
    const QString other = Fip_list->Edit72->text(); // "会場ＨＵＢありブリッジ係り(GP02使用)"
    // The bridge needs a second network: its address must belong to this PC and differ from the
    // main one.
    if (!isOwnAddress(hostAddress(other)) || other == ownIpAddress())
        return QStringLiteral(
            "会場のＬＡＮの他に、インターネット用のモバイルルーターなどをつないでください。");
    const QString address = plainAddress(Fip_list->Edit1->text()); // "グローバルＩＰアドレス"
    const bool isKnown = isGlobalAddress(address);
    QStringList state;
    if (isKnown)
        state += QStringLiteral("在宅の人が探索するアドレス：") + address;
    // A global address that this PC holds itself needs no further hint. If it is known but belongs
    // to the router, both lines appear; if it is unknown, only this one.
    if (!isKnown || !isOwnAddress(hostAddress(address)))
        state += QStringLiteral("ルーターの内側なので、在宅の人と互いに相手のグローバルＩＰアドレスを"
                                "探索してください。");
    return state.join(u'\n');
}

} // namespace

ConnectionState::ConnectionState()
{
    const TFip_list &window = *Fip_list;
    connect(&orvo2e->team->memberList, &MemberList::changed, this, &ConnectionState::show);
    for (const QCheckBox *ticked : window.searchAddresses->findChildren<QCheckBox *>())
        connect(ticked, &QCheckBox::toggled, this, &ConnectionState::show);
    QList<QLineEdit *> addresses = window.searchAddresses->findChildren<QLineEdit *>();
    addresses << window.Edit1 << window.Edit72 << orvo2e->Edit35;
    for (const QLineEdit *address : std::as_const(addresses))
        connect(address, &QLineEdit::textChanged, this, &ConnectionState::show);
    // The signals report only changes, so the first state is written here.
    show();
}

void ConnectionState::show()
{
    Fip_list->homeState->setText(stateAtHome());
    Fip_list->bridgeState->setText(stateAtVenue());
}
