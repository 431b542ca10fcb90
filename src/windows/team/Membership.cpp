#include "team/Membership.h"

#include "main/Unit1.h"
#include "network/IpAddress.h"
#include "options/MessageLog.h"
#include "team/InputGroup.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

/// "ﾒﾝﾊﾞｰ固定  "
void fixList(bool on)
{
    orvo2e->CheckBox6->setChecked(on);
}

bool hasOwnAddress()
{
    return isIpAddress(ownIpAddress());
}

} // namespace

Membership::Membership(Team &team) : team(team)
{
    connect(orvo2e->CheckBox22, &QCheckBox::toggled, this, [](bool on) {
        QPalette colours;
        if (!on)
            colours.setColor(QPalette::WindowText, Qt::red);
        orvo2e->CheckBox22->setPalette(colours);
    });
    connect(orvo2e->Button47, &QPushButton::clicked, this, [this] {
        // Another text tells that a search is still going on.
        if (orvo2e->Button47->text() != QStringLiteral("メンバーを探す"))
            return;
        AddMessageLog(QStringLiteral("◆「メンバーを探す」ボタンを押した。"));
        if (!hasOwnAddress()) { // the network may have come up after the program
            this->team.ownAddress.readAgain();
            this->team.transport.checkOwnAddress();
        }
        RestartMemberSearch();
    });
    connect(orvo2e->Button53, &QPushButton::clicked, this, [this] {
        rest();
        AddMessageLog(QStringLiteral("◆「お休み」ボタンを押した。"));
    });
    for (QRadioButton *const button :
         {orvo2e->RadioButton6, orvo2e->RadioButton7, orvo2e->RadioButton8, orvo2e->RadioButton9,
          orvo2e->RadioButton10, orvo2e->RadioButton11, orvo2e->RadioButton12})
        connect(button, &QRadioButton::toggled, this, &Membership::ChangeInputGroup);
    orvo2e->ComboBox1->setInsertPolicy(QComboBox::NoInsert);
    orvo2e->ComboBox1->setEditText(
        QStringLiteral("Ｇ班")); // what its button stands for until another is chosen
    connect(orvo2e->ComboBox1, &QComboBox::currentIndexChanged, this, &Membership::ChangeInputGroup);
    connect(orvo2e->ComboBox1->lineEdit(), &QLineEdit::editingFinished, this, &Membership::ChangeInputGroup);
}

void Membership::RestartMemberSearch()
{
    if (!hasOwnAddress())
        return;
    team.partner.standAlone();
    orvo2e->CheckBox22->setChecked(true);
    if (bridges())
        team.punches.PunchSearchPorts();
    fixList(false);
    team.memberList.ClearMemberSlots();
    team.memberSearch.StartMemberSearch();
}

void Membership::leave()
{
    team.partner.standAlone();
    team.leaving.SendLeave();
    team.memberList.ClearMemberSlots();
}

void Membership::rest()
{
    leave();
    fixList(true);
    team.memberList.ClearBridgedMembers();
}

void Membership::ChangeInputGroup()
{
    if (std::exchange(lastGroup, GroupNumber()) == GroupNumber() || !hasOwnAddress())
        return;
    leave();
    fixList(false);
    team.memberList.ClearBridgedMembers();
    team.memberSearch.StartMemberSearch();
}
