#include "team/TeamOptions.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "operators/Oshirase_qa.h"
#include "operators/Renraku_qa.h"
#include "platform/Networks.h"
#include "team/MemberSlots.h"

QString ownIpAddress()
{
    return orvo2e->Edit35->text();
}

QString ownBroadcastAddress()
{
    const auto [address, prefixLength] = networkOf(hostAddress(ownIpAddress()));
    if (prefixLength < 1 || prefixLength > 30) // none of this PC's, or the end of a tunnel
        return broadcastAddressOf(ownIpAddress());
    return QHostAddress(address.toIPv4Address() | ~0U >> prefixLength).toString();
}

QString ownMemberName()
{
    return orvo2e->Edit30->text();
}

bool bridges()
{
    return Fip_list->CheckBox40->isChecked();
}

bool bridgesReverseC()
{
    return Fip_list->CheckBox89->isChecked();
}

bool bridgesFor(const QString &sender)
{
    const MemberTable table = members();
    const int slot = table.enabledSlotOf(sender);
    return bridges() && slot != 0 && table[slot].bridged;
}

bool usesRemoteConnection()
{
    return Fip_list->CheckBox48->isChecked();
}

bool worksAtHome()
{
    return Fip_list->CheckBox6->isChecked();
}

bool isDisplayMachine()
{
    return Fip_list->CheckBox75->isChecked();
}

bool reportsOddTraffic()
{
    return Fip_list->CheckBox47->isChecked();
}

bool preventsDrops()
{
    return orvo2e->CheckBox99->isChecked();
}

bool hasFixedMembers()
{
    return isMemberListFixed() && !recipients().empty();
}

bool sharesInput()
{
    return orvo2e->CheckBox22->isChecked();
}

bool sendsToAllGroups()
{
    return orvo2e->CheckBox73->isChecked();
}

bool hearsOwnSending()
{
    return sendsToAllGroups() && !orvo2e->CheckBox33->isChecked();
}

bool hasOddSubnetMask()
{
    return orvo2e->CheckBox86->isChecked();
}

bool isMemberListFixed()
{
    return orvo2e->CheckBox6->isChecked();
}

bool enciphersTraffic()
{
    return orvo2e->CheckBox42->isChecked();
}

bool sharesTyping()
{
    return orvo2e->CheckBox12->isChecked();
}

bool sendsDisplaysOnlyCommits()
{
    return orvo2e->CheckBox114->isChecked();
}

bool contactsGroupOnly()
{
    return Frenraku_qa->CheckBox9->isChecked();
}

bool refusesTickers()
{
    return Foshirase_qa->CheckBox12->isChecked();
}

bool usesOtherVpn()
{
    return Fip_list->CheckBox94->isChecked();
}

bool recordsPunches()
{
    return Fip_list->CheckBox31->isChecked();
}
