#include "team/MemberSlots.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "team/TeamOptions.h"

namespace {

std::vector<Recipient> tickedMembers(bool overBridge, std::optional<Route> onlyBy)
{
    const MemberTable table = members();
    std::vector<Recipient> found;
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const Member &member = table[slot];
        const Route route = member.bridged && overBridge ? Route::Bridge : Route::Lan;
        if (member.enabled && route == onlyBy.value_or(route))
            found.push_back({slot, member.address, route});
    }
    return found;
}

} // namespace

MemberSlot memberSlot(int slot)
{
    const Torvo2e &window = *orvo2e;
    const std::array<MemberSlot, MemberTable::size> rows{{
        {window.CheckBox1, window.Edit3, window.Edit36, window.Button26, window.Button22, window.CheckBox90},
        {window.CheckBox2, window.Edit13, window.Edit37, window.Button29, window.Button24, window.CheckBox91},
        {window.CheckBox3, window.Edit14, window.Edit38, window.Button30, window.Button25, window.CheckBox92},
        {window.CheckBox4, window.Edit15, window.Edit39, window.Button31, window.Button32, window.CheckBox93},
        {window.CheckBox25, window.Edit85, window.Edit81, window.Button55, window.Button59,
         window.CheckBox94},
        {window.CheckBox26, window.Edit86, window.Edit82, window.Button56, window.Button60,
         window.CheckBox95},
        {window.CheckBox27, window.Edit87, window.Edit83, window.Button57, window.Button61,
         window.CheckBox96},
        {window.CheckBox28, window.Edit88, window.Edit84, window.Button58, window.Button62,
         window.CheckBox97},
    }};
    return rows.at(slot - 1);
}

MemberTable members()
{
    MemberTable table;
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const MemberSlot row = memberSlot(slot);
        table[slot] = {row.enabled->isChecked(), plainAddress(row.address->text()), row.name->text(),
                       row.bridged->isChecked()};
    }
    return table;
}

QString ownAddressFor(Route route)
{
    const QString global = plainAddress(Fip_list->Edit1->text());
    const bool isGlobal = route == Route::Bridge || (worksAtHome() && isIpAddress(global));
    return isGlobal ? global : ownIpAddress();
}

std::vector<Recipient> recipients(std::optional<Route> onlyBy)
{
    return tickedMembers(bridges(), onlyBy);
}

std::vector<Recipient> recipientsWithout(const SlotMarks &marked, Route onlyBy)
{
    std::vector<Recipient> found = recipients(onlyBy);
    std::erase_if(found, [&marked](const Recipient &member) { return marked.at(member.slot); });
    return found;
}

std::vector<Recipient> bridgedMembers()
{
    return tickedMembers(true, Route::Bridge);
}
