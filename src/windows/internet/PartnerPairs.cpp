#include "internet/PartnerPairs.h"

#include "internet/Ip_list.h"
#include "internet/MemberChoice.h"
#include "main/Unit1.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "team/RemoteMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

QChar signOf(int pair)
{
    return QStringLiteral("①②③④")[pair - 1];
}

/// On either side of the bridge: the two don't know each other.
bool areApart(const QString &first, const QString &second)
{
    const auto isMember = [](const QString &address) { return !address.isEmpty() && address != thisPc; };
    return isMember(first) && isMember(second) && bridgesFor(first) != bridgesFor(second);
}

} // namespace

PartnerPairs::PartnerPairs()
    : pairs{{{Fip_list->pairFirst1, Fip_list->pairSecond1},
             {Fip_list->pairFirst2, Fip_list->pairSecond2},
             {Fip_list->pairFirst3, Fip_list->pairSecond3},
             {Fip_list->pairFirst4, Fip_list->pairSecond4}}}
{
    const auto offer = [this] {
        for (const Pair &pair : pairs) {
            offerMembers(*pair.first, true);
            offerMembers(*pair.second, true);
        }
    };
    offer();
    connect(&orvo2e->team->memberList, &MemberList::changed, this, offer);
    connect(orvo2e->Edit30, &QLineEdit::textChanged, this, offer);
    for (int number = 1; number <= int(pairs.size()); ++number) {
        for (const QComboBox *box : {pairs[number - 1].first, pairs[number - 1].second}) {
            connect(box, &QComboBox::currentIndexChanged, this, [this, number] { refuseFarPair(number); });
            connect(box, &QComboBox::currentIndexChanged, this, &PartnerPairs::RefreshPartnerPage);
        }
    }
    connect(Frenraku_qa, &TFrenraku_qa::pairOrdered, this, &PartnerPairs::sendAssignment);
}

void PartnerPairs::sendAssignment(int pair)
{
    QString first = chosenMember(*pairs.at(pair - 1).first);
    QString second = chosenMember(*pairs.at(pair - 1).second);
    if (first.isEmpty() || second.isEmpty() || first == second) {
        AddMessageLog(
            QStringLiteral("「インターネット」ウィンドの「交代するパートナー」%1の２人を選んでください。")
                .arg(signOf(pair)));
        return;
    }
    // Whoever sits here needs no command.
    if (second == thisPc)
        std::swap(first, second);
    if (first == thisPc)
        orvo2e->team->partner.makePartner(second);
    else
        sendCommand(first, commandPair, second, QStringLiteral("ip15"));
}

void PartnerPairs::refuseFarPair(int pair)
{
    const auto [first, second] = pairs.at(pair - 1);
    if (!areApart(chosenMember(*first), chosenMember(*second)))
        return;
    AddMessageLog(QStringLiteral("%1の「%2」と「%3」はブリッジの両側にいて、互いに通信できないので、"
                                 "パートナーになれません。")
                      .arg(signOf(pair))
                      .arg(first->currentText(), second->currentText()));
    second->setCurrentIndex(0);
}

/// The contact window shows who is called.
void PartnerPairs::RefreshPartnerPage()
{
    const std::array labels{Frenraku_qa->Label8,  Frenraku_qa->Label9,  Frenraku_qa->Label10,
                            Frenraku_qa->Label11, Frenraku_qa->Label12, Frenraku_qa->Label13,
                            Frenraku_qa->Label14, Frenraku_qa->Label15};
    for (std::size_t i = 0; i < pairs.size(); ++i) {
        labels.at(2 * i)->setText(pairs[i].first->currentText());
        labels.at(2 * i + 1)->setText(pairs[i].second->currentText());
    }
}
