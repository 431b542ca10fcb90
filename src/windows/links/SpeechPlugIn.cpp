/*
 * Joins the speech plug-in to its controls in F_DLL_main. Callback 0 brings words that switch
 * CheckBox2, callback 1 brings recognised text, and CheckBox2 decides whether that text goes to
 * the roll or out as captions.
 */
#include "links/SpeechPlugIn.h"

#include "controls/Messages.h"
#include "links/Dll_main.h"
#include "links/RecognisedSpeech.h"
#include "prerolls/Temp_mae_qa.h"

namespace {

void askToStart()
{
    showMessage(QStringLiteral("s2t dllを表示してください。"));
}

} // namespace

SpeechPlugIn::SpeechPlugIn()
{
    connect(F_DLL_main->Button10, &QPushButton::clicked, &plugIn, &PlugIn::start);
    connect(F_DLL_main->Button11, &QPushButton::clicked, this, &SpeechPlugIn::sendTest);
    connect(F_DLL_main->CheckBox2, &QCheckBox::toggled, this, &SpeechPlugIn::chooseRoll);
    connect(&plugIn, &PlugIn::calledBack, this,
            [this](int callback, const QString &text) { callback == 0 ? obey(text) : take(text); });
    connect(&plugIn, &PlugIn::closed, this,
            [] { F_DLL_main->Memo1->appendPlainText(QStringLiteral("★dllウィンドを閉じました。")); });
}

void SpeechPlugIn::obey(const QString &word)
{
    // A change here runs chooseRoll(), which tells the plug-in its own word back. An echo of that
    // ends here, because setChecked() emits nothing when the state stays the same.
    if (word == u"ロール1on" || word == u"ロール1off")
        F_DLL_main->CheckBox2->setChecked(word == u"ロール1on");
}

void SpeechPlugIn::take(const QString &text)
{
    F_DLL_main->Memo1->appendPlainText(text);
    if (F_DLL_main->CheckBox2->isChecked())
        Ftemp_mae_qa->Memo4->appendPlainText(text);
    else
        sendSpeech(text);
}

/// "前ロール1へ転送": the plug-in has the same option, and both keep in step.
void SpeechPlugIn::chooseRoll(bool on)
{
    if (plugIn.isRunning()) {
        if (!plugIn.tell("sndmsg", on ? QStringLiteral("0ロール1on") : QStringLiteral("0ロール1off")))
            return;
    } else if (on) {
        // This calls chooseRoll() again with false, which does nothing while the plug-in isn't
        // running.
        F_DLL_main->CheckBox2->setChecked(false);
        return askToStart();
    }
    if (on)
        reviewSpeechInRoll1();
}

void SpeechPlugIn::sendTest()
{
    if (plugIn.isRunning())
        plugIn.tell("sndmsg", u'1' + F_DLL_main->Edit5->text());
    else
        askToStart();
}
