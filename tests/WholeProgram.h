#pragma once

#include "TestMain.h"

#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "controls/Messages.h"
#include "main/Unit1.h"
#include "main/UserLevel.h"
#include "options/Msg_box.h"
#include "stage/Stage.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "text/Cp932.h"

/// The program as it stands before its user, on the PC 10.0.0.1. It has no network: what it sends is kept,
/// and the other PCs exist only as datagrams.
class WholeProgram
{
    MessageAnswers answers{false}; // a question that nobody answers would wait for ever
    Windows windows;
    SentDatagrams sent;

public:
    WholeProgram()
    {
        prepareMainWindow(Edition{.icon = "", .readsResults = false});
        orvo2e->startupDelay.stop(); // its greeting would fall into a slow test
        ApplyUserLevel(UserLevel::Expert);
        orvo2e->Edit35->setText(QStringLiteral("10.0.0.1"));
        orvo2e->Edit30->setText(QStringLiteral("表示"));
        orvo2e->CheckBox22->setChecked(true); // "入力をＬＡＮに流す。"
        orvo2e->Edit11->setText("1");         // captions come in fast
        orvo2e->show();
        orvo2e->StartupReady = true;
    }

    static QString messages() { return F_msg_box->RichEdit1->toPlainText(); }
    /// The text of the display, its end mark included.
    static QString shown() { return orvo2e->stage->text().text(); }

    static void addMember(int slot, const QString &address, const QString &name)
    {
        orvo2e->team->memberList.admit(slot, address, name);
    }
    static void hear(Service service, const QString &text, const QString &sender = "10.0.0.5")
    {
        emit orvo2e->team->transport.socket(service).received(toCp932(text), QHostAddress(sender));
    }
    /// What went out since the last call, as "address:port text".
    QStringList takeSent()
    {
        QStringList texts;
        for (const SentDatagrams::Datagram &datagram : std::exchange(sent.datagrams, {}))
            texts.append(
                QString("%1:%2 %3").arg(datagram.address).arg(datagram.port).arg(fromCp932(datagram.bytes)));
        return texts;
    }
};
