#include "internet/Ip_list.h"

#include "controls/Panes.h"
#include "internet/ConnectionState.h"
#include "internet/ConnectionWatch.h"
#include "internet/EchoBack.h"
#include "internet/InternetRules.h"
#include "internet/PartnerPairs.h"
#include "internet/RemoteOperation.h"
#include "internet/RemotePanel.h"
#include "network/IpAddress.h"

TFip_list *Fip_list = nullptr;

TFip_list::TFip_list()
{
    setupUi(this);
    resize(width() + 50, height());
    setPaneSize(Panel1, 230);
    setPaneSize(Panel2, 286);
    setPaneSize(Panel4, 383);
}

TFip_list::~TFip_list() = default;

void TFip_list::begin()
{
    options = std::make_unique<InternetRules>();
    state = std::make_unique<ConnectionState>();
    watch = std::make_unique<ConnectionWatch>();
    echoBack = std::make_unique<EchoBack>();
    remoteOperation = std::make_unique<RemoteOperation>();
    partnerPairs = std::make_unique<PartnerPairs>();
    remotePanel = std::make_unique<RemotePanel>();
}

QStringList TFip_list::listedPeers() const
{
    const std::pair<QCheckBox *, QLineEdit *> rows[] = {
        {CheckBox1, searchAddress1},  {CheckBox2, searchAddress2},  {CheckBox3, searchAddress3},
        {CheckBox4, searchAddress4},  {CheckBox8, searchAddress5},  {CheckBox9, searchAddress6},
        {CheckBox10, searchAddress7}, {CheckBox11, searchAddress8},
    };
    QStringList addresses;
    for (const auto &[ticked, address] : rows) {
        if (ticked->isChecked())
            addresses.append(plainAddress(address->text()));
    }
    return addresses;
}

bool TFip_list::isListedBridgePeer(const QString &address) const
{
    const QLineEdit *const rows[] = {Edit30, Edit31, Edit32, Edit33, Edit34, Edit35, Edit36, Edit37};
    return std::any_of(std::begin(rows), std::end(rows),
                       [&address](const QLineEdit *row) { return plainAddress(row->text()) == address; });
}
