#include "links/CallBridge.h"

#include "input/Input.h"
#include "internet/Ip_list.h"
#include "links/CaptionCopies.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

#include <QScopedValueRollback>

namespace {

// The callbacks, in the order in which the library gets them.

enum Callback { Notice, SendLine, ShowLine, Command, MonitorLine };

template<Callback callback>
void take(const char *text)
{
    PlugIn::takeCall(PlugIn::CallBridge, callback, text);
}

int takeLineToSend(const char *text)
{
    take<SendLine>(text);
    return 0;
}

int takeLineToShow(const char *text, int /*unused*/)
{
    take<ShowLine>(text);
    return 0;
}

using TakeText = void (*)(const char *text);
using Modeless = void (*)(void *window, TakeText notice, int (*sendLine)(const char *),
                          int (*showLine)(const char *, int), TakeText editCommand, TakeText monitorLine);

QString tagged(const QString &notice)
{
    return QStringLiteral("【通話DLL】") + notice;
}

/// The words as the library knows them: "$undo$".
QString wordText(EditWord word)
{
    return u'$' + editWordText(word) + u'$';
}

} // namespace

CallBridge::CallBridge()
{
    connect(F_DLL_main->Button1, &QPushButton::clicked, this, &CallBridge::start);
    connect(&plugIn, &PlugIn::calledBack, this, &CallBridge::hear);
    copyCaptions(this, [this](const Caption &caption) {
        if (caption.source != CaptionSource::callBridge)
            tell("sub_voxa_sendmessage", caption.text.isEmpty() ? emptyLine.toString() : caption.text);
    });
    connect(orvo2e->RichEdit1, &InputBox::keyReleased, this,
            [this] { tell("sub_voxa_monitor", orvo2e->RichEdit1->text()); });
    const auto tellWord = [this](EditWord word) {
        if (!isObeying)
            tell("sub_voxa_undo", wordText(word));
    };
    connect(orvo2e->stage.get(), &Stage::edited, this, tellWord);
    connect(orvo2e->stage.get(), &Stage::undoForMembers, this, [tellWord] { tellWord(EditWord::Undo); });
}

void CallBridge::start()
{
    if (!plugIn.load()) {
        AddMessageLog(tagged(plugIn.missingFile()));
        return;
    }
    const bool usesAddressList = Fip_list->GroupBox5->isVisibleTo(Fip_list) && !bridges();
    if (usesAddressList && !F_DLL_main->hasAccessCode()) {
        AddMessageLog(QStringLiteral("ExtCallはIPアドレスリストと同時には使えません。"
                                     "離脱してIPアドレスリストを消してください。"));
        return;
    }
    const auto open = reinterpret_cast<Modeless>(plugIn.function(QStringLiteral("Modeless")));
    if (!open)
        return;
    // NOLINTNEXTLINE(performance-no-int-to-ptr): libraries expect the window so
    auto *window = reinterpret_cast<void *>(F_DLL_main->winId());
    open(window, take<Notice>, takeLineToSend, takeLineToShow, take<Command>, take<MonitorLine>);
    plugIn.setRunning();
}

void CallBridge::hear(int callback, const QString &text)
{
    switch (callback) {
    case Notice:
        AddMessageLog(tagged(text));
        break;
    case SendLine:
        if (CaptionSender::accepts(text))
            orvo2e->team->SendDisplayLine(text);
        break;
    case ShowLine:
        if (CaptionSender::accepts(text))
            orvo2e->team->heldCaptions.show(
                {text == emptyLine ? QString() : text, 0, CaptionSource::callBridge});
        break;
    case Command: {
        const QScopedValueRollback guard(isObeying, true);
        for (const EditWord word : {EditWord::Undo, EditWord::Del, EditWord::Cls}) {
            if (text == wordText(word))
                orvo2e->team->editCommands.give(word);
        }
        break;
    }
    case MonitorLine:
        orvo2e->RichEdit27->setPlainText(text);
        break;
    default:
        Q_UNREACHABLE();
    }
}

void CallBridge::tell(const char *function, const QString &text)
{
    if (plugIn.isRunning())
        plugIn.tell(function, text);
}
