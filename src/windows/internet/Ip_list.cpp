#include "internet/Ip_list.h"

#include "controls/Panes.h"

TFip_list *Fip_list = nullptr;

TFip_list::TFip_list()
{
    setupUi(this);
    setPaneSize(Panel1, 218);
    setPaneSize(Panel2, 250);
    setPaneSize(Panel4, 383);
}

bool TFip_list::isListedPeer(const QString &address) const
{
    const std::pair<QCheckBox *, QLineEdit *> rows[] = {
        {CheckBox1, searchAddress1},  {CheckBox2, searchAddress2},  {CheckBox3, searchAddress3},
        {CheckBox4, searchAddress4},  {CheckBox8, searchAddress5},  {CheckBox9, searchAddress6},
        {CheckBox10, searchAddress7}, {CheckBox11, searchAddress8},
    };
    return std::any_of(std::begin(rows), std::end(rows), [&address](const auto &row) {
        return row.first->isChecked() && row.second->text() == address;
    });
}

bool TFip_list::isListedBridgePeer(const QString &address) const
{
    const QLineEdit *const rows[] = {Edit30, Edit31, Edit32, Edit33, Edit34, Edit35, Edit36, Edit37};
    return std::any_of(std::begin(rows), std::end(rows),
                       [&address](const QLineEdit *row) { return row->text() == address; });
}
