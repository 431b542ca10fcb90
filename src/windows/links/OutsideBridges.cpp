#include "links/OutsideBridges.h"

#include "controls/Messages.h"
#include "links/CaptionCopies.h"
#include "links/Dll_main.h"
#include "network/CaptionMessages.h"
#include "operators/Renraku_qa.h"
#include "team/MemberSlots.h"
#include "team/TeamOptions.h"

namespace {

// What a text is, for those systems: its first character.
constexpr QChar captionFrame = u'1';
constexpr QChar contactFrame = u'2';

constexpr int addressWidth = 15;

/// Empty for a writer who is no member.
QString addressOf(const Caption &caption)
{
    if (caption.source == CaptionSource::own || caption.source == CaptionSource::callBridge)
        return ownIpAddress();
    return caption.writer ? members()[caption.writer].address : QString();
}

} // namespace

OutsideBridges::OutsideBridges()
{
    follow(bridgeA, QStringLiteral("BRA/"), F_DLL_main->Button5);
    follow(bridgeB, QStringLiteral("BRB/"), F_DLL_main->Button7);
    copyCaptions(this, [this](const Caption &caption) {
        send(captionFrame, addressOf(caption), caption.text.isEmpty() ? emptyLine.toString() : caption.text);
    });
    connect(Frenraku_qa, &TFrenraku_qa::messagePassed, this,
            [this](const QString &sender, const QString &message) { send(contactFrame, sender, message); });
    connect(F_DLL_main->Button8, &QPushButton::clicked, this,
            [this] { sendTest(captionFrame, F_DLL_main->Edit3->text()); });
    connect(F_DLL_main->Button9, &QPushButton::clicked, this,
            [this] { sendTest(contactFrame, F_DLL_main->Edit4->text()); });
}

void OutsideBridges::follow(PlugIn &bridge, const QString &prefix, const QPushButton *button)
{
    connect(button, &QPushButton::clicked, &bridge, &PlugIn::start);
    connect(&bridge, &PlugIn::calledBack, this, [prefix](int callback, const QString &text) {
        if (callback == 0) {
            F_DLL_main->RichEdit1->appendPlainText(QStringLiteral("★dllウィンドを閉じました。"));
            return;
        }
        F_DLL_main->RichEdit1->appendPlainText(text);
        Frenraku_qa->RichEdit2->appendPlainText(prefix + text.simplified());
    });
}

void OutsideBridges::send(QChar frame, const QString &sender, const QString &text)
{
    const bool withAddress = F_DLL_main->CheckBox1->isChecked(); // "IPを追加"
    for (PlugIn *bridge : {&bridgeA, &bridgeB}) {
        if (bridge->isRunning())
            bridge->tell("sndmsg",
                         frame + (withAddress ? sender.leftJustified(addressWidth) : QString()) + text);
    }
}

void OutsideBridges::sendTest(QChar frame, const QString &text)
{
    if (!bridgeA.isRunning() && !bridgeB.isRunning())
        return showMessage(QStringLiteral("Brg dllを表示してください。"));
    for (PlugIn *bridge : {&bridgeA, &bridgeB}) {
        if (bridge->isRunning() && !bridge->tell("sndmsg", frame + text))
            return;
    }
}
