#include "internet/RemoteOperation.h"

#include "controls/Appearance.h"
#include "links/Cameras.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "operators/Attention.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "settings/StartupSettings.h"
#include "team/RemoteMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

/// Any PC may call this one's attention.
bool isCall(const QString &code)
{
    return code == commandCall || code == commandCallToAll || code == commandRelease || code == commandMark;
}

bool setOption(QCheckBox *option, const QString &value)
{
    if (value != u"on" && value != u"off")
        return false;
    option->setChecked(value == u"on");
    return true;
}

} // namespace

RemoteOperation::RemoteOperation()
{
    connect(&colourFades, &Timer::timeout, this, [this] { colourPanels(false); });
    orvo2e->team->transport.handleBothSides(
        Service::Inquiry, [this](const ReceivedText &received) { HandleRemoteCommand(received); });
    connect(&answered, &Timer::timeout, this, [this] {
        answered.stop();
        orvo2e->ComboBox2->setCurrentIndex(nextChannel - 1);
    });
}

void RemoteOperation::HandleRemoteCommand(const ReceivedText &received)
{
    const QString text = received.text();
    if (isRemoteAnswer(text)) {
        addTroubleLine(QStringLiteral("★遠隔操作の返事：") + text);
        return;
    }
    const std::optional<RemoteCommand> command = remoteCommandFrom(text);
    if (!command ||
        (!isCall(command->code) && !orvo2e->team->trust.admits(received.sender, QStringLiteral("遠隔操作"))))
        return;
    if (carryOut(*command, received.sender) && command->code != commandMark) {
        colourPanels(true);
        confirmCommand(received.sender, command->code);
    }
}

bool RemoteOperation::carryOut(const RemoteCommand &command, const QString &sender)
{
    const auto [code, name, value, address] = command;
    const auto record = [&command](const QString &what) {
        addTroubleLine(QStringLiteral("★遠隔操作命令を受信した（%1）：%2").arg(command.name, what));
    };
    // Commands are never enciphered, and anybody can borrow a member's address.
    if ((code == commandSearch || code == commandChannel) && hasFixedMembers()) {
        record(QStringLiteral("「ﾒﾝﾊﾞｰ固定」なので実行しなかった"));
        return false;
    }
    Team &team = *orvo2e->team;
    if (code == commandCall || code == commandCallToAll) {
        takeCall(command, sender);
    } else if (code == commandRelease) {
        takeRelease(command);
    } else if (code == commandMark) {
        takeMark(command);
    } else if (code == commandPair) {
        addTroubleLine(QStringLiteral("★パートナーの遠隔操作命令を受信した：") + value);
        return team.partner.makePartner(value);
    } else if (code == commandSaveForStart) {
        record(QStringLiteral("起動時設定を保存する"));
        orvo2e->Button66->click(); // "起動時設定にする"
    } else if (code == commandSearch) {
        record(QStringLiteral("メンバーを探す"));
        team.RestartMemberSearch();
    } else if (code == commandName) {
        record(QStringLiteral("名前を読み込む"));
        if (const QString saved = savedOwnName(); !saved.isEmpty())
            orvo2e->Edit30->setText(saved);
    } else if (code == commandGroup) {
        record(QStringLiteral("入力班内のみ連絡 ") + value);
        return setOption(Frenraku_qa->CheckBox9, value);
    } else if (code == commandEcho) {
        record(QStringLiteral("エコーバックで表示落ちを監視 ") + value);
        return setOption(Frenraku_qa->CheckBox12, value);
    } else if (code == commandChannel) {
        record(QStringLiteral("チャンネル ") + value);
        const int number = value.toInt();
        if (number < 1 || number > orvo2e->ComboBox2->count() || !orvo2e->ComboBox2->isEnabled())
            return false;
        nextChannel = number;
        answered.setInterval(500);
    } else {
        return F_DLL_main->cameraPlugIns->obey(command, sender);
    }
    return true;
}

/// For a second the operator sees that something was done from elsewhere.
void RemoteOperation::colourPanels(bool on)
{
    for (QFrame *panel : {orvo2e->Panel1, orvo2e->Panel22, orvo2e->Panel23}) {
        panel->setAutoFillBackground(true);
        if (on)
            setColour(panel, QPalette::Window, QColor(255, 200, 80));
        else
            panel->setPalette({});
    }
    colourFades.setInterval(on ? 1000 : 0);
}
