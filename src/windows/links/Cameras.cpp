#include "links/Cameras.h"

#include "controls/WindowFlags.h"
#include "internet/Ip_list.h"
#include "internet/MemberChoice.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "network/RemoteCommand.h"
#include "operators/Moni8_qa.h"
#include "options/MessageLog.h"
#include "prerolls/Karaoke.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

/// Rooms, then the keepers of their bridges.
constexpr int roomCount = 10;

/// Of what a camera says.
constexpr int mostFields = 9;

/// The venue's camera is for those who work elsewhere.
bool worksRemotely()
{
    return usesRemoteConnection() && Fip_list->ComboBox2->currentIndex() >= roomCount;
}

void showDisplay()
{
    for (QWidget *window : std::initializer_list<QWidget *>{Fmoni8_qa, Fkaraoke}) {
        if (window->isVisible())
            window->raise();
    }
    bringToFront(*orvo2e);
}

/// Eight addresses, then eight names; empty for members that have no use for the camera.
QString partnerList()
{
    const bool reachesAll = usesRemoteConnection() || (worksAtHome() && bridges());
    const MemberTable table = members();
    QStringList addresses, names;
    for (int slot = 1; slot <= MemberTable::size; ++slot) {
        const Member &member = table[slot];
        const bool isPartner = member.enabled && (reachesAll || member.bridged);
        addresses += isPartner ? member.address : QString();
        names += isPartner ? QString(member.name).replace(u',', u'，') : QString();
    }
    return (addresses + names).join(u',');
}

} // namespace

Cameras::Cameras()
    : buttons{{{&camera, F_DLL_main->Button2},
               {&netCamera, F_DLL_main->Button6},
               {&receiver, F_DLL_main->Button3}}}
{
    for (const auto &[plugIn, button] : buttons) {
        connect(button, &QPushButton::clicked, this, [this, plugIn = plugIn] { start(*plugIn); });
        connect(plugIn, &PlugIn::calledBack, this, [this](int, const QString &text) { hear(text); });
        connect(plugIn, &PlugIn::closed, this, [this] {
            for (const auto &[any, button] : buttons)
                button->show();
        });
    }
    connect(&orvo2e->team->memberList, &MemberList::changed, this, [this] {
        if (camera.isRunning())
            sendPartnerList();
    });
    connect(Fip_list->commandMember, &QComboBox::currentIndexChanged, this, [this] {
        const QString address = chosenMember(*Fip_list->commandMember);
        if (receiver.isRunning() && !address.isEmpty())
            receiver.tell("sndip", address);
    });
    connect(Fip_list->ButtonPartnerIp, &QPushButton::clicked, this, [this] {
        if (netCamera.isRunning())
            netCamera.tell("sndpartnerip", Fip_list->Edit71->text());
    });
}

void Cameras::start(PlugIn &plugIn)
{
    if (&plugIn == &camera && !worksRemotely() && !F_DLL_main->hasAccessCode()) {
        AddMessageLog(QStringLiteral("WebCam機能は遠隔の時のみ使用できます。"));
        return;
    }
    if (!plugIn.start())
        return;
    for (const auto &[other, button] : buttons)
        button->setVisible(other == &plugIn);
}

void Cameras::hear(const QString &text)
{
    if (text == u"アドレス要求")
        return sendPartnerList();
    if (text == u"cam_netの前面表示")
        return showDisplay();
    const QStringList fields = text.split(u',');
    if (fields[0] != u"cam_inズーム位置" || fields.size() > mostFields)
        return;
    Fip_list->Edit70->setText(QStringList{fields.value(1), fields.value(2), Fip_list->Edit1->text(),
                                          fields.value(3), fields.value(4)}
                                  .join(u','));
}

void Cameras::sendPartnerList()
{
    camera.tell("sndip", partnerList());
}

bool Cameras::obey(const RemoteCommand &command, const QString &sender)
{
    bool isNumber = false;
    const int code = command.code.toInt(&isNumber);
    if (code == 48 || code == 49)
        return netCamera.obey("show", command.code);
    if (!isNumber || !(camera.isRunning() || netCamera.isRunning()))
        return false;
    if (camera.isRunning())
        camera.obey("sndleaderip", sender);
    const bool toDisplay = Fip_list->CheckBox28->isChecked(); // "cam_netを遠隔操作"
    const QString text = command.value.isEmpty() ? command.code : command.code + u',' + command.value;
    if (!(toDisplay ? netCamera : camera).obey("sousa", text))
        return false;
    AddMessageLog(QStringLiteral("%1.DLLへ%2コマンドを出した。")
                      .arg(toDisplay ? QStringLiteral("cam_net") : QStringLiteral("webcam"), text));
    return true;
}

void Cameras::showPicture()
{
    if (netCamera.isRunning())
        netCamera.tell("show", QStringLiteral("show"));
}
