#include "links/PagePlugIn.h"

#include "links/Dll_main.h"
#include "links/PhoneCaptions.h"
#include "links/PhoneOptions.h"
#include "main/Unit1.h"
#include "settings/Settings.h"
#include "settings/SettingsText.h"
#include "team/TeamOptions.h"

namespace {

/// As they stand in a file, but for the team's password: the plug-in is not of the team.
QString settingsForOthers()
{
    QString text;
    for (QString line : orvo2e->settings->text.WriteDisplaySettings() + SettingsFiles::linesOfThisPc()) {
        if (withoutPassword(line) != line)
            line = line.left(line.indexOf(u':') + 1) + line.mid(line.lastIndexOf(u':')); // the comment stays
        text += line + QStringLiteral("\r\n");
    }
    return text;
}

} // namespace

PagePlugIn::PagePlugIn()
{
    connect(F_DLL_main->Button4, &QPushButton::clicked, &plugIn, &PlugIn::start);
    connect(&plugIn, &PlugIn::calledBack, this, [this](int, const QString &word) { hear(word); });
    connect(&plugIn, &PlugIn::closed, this, [this] {
        F_DLL_main->Edit2->setText(QStringLiteral("httpクローズ"));
        orvo2e->CheckBox116->setChecked(false);
    });
    connect(orvo2e->CheckBox116, &QCheckBox::toggled, this, &PagePlugIn::serve);
    connect(orvo2e->phoneCaptions.get(), &PhoneCaptions::pageBuilt, this, [this](const QString &page) {
        if (orvo2e->StartupReady)
            tell("sndmsg", page);
    });
}

/// "httpｻｰﾊﾞｰで送信(文字バケする時)"
void PagePlugIn::serve(bool on)
{
    if (!on) {
        tell("show", QStringLiteral("soushin_off"));
        tell("show", QStringLiteral("close"));
    } else if (plugIn.start()) {
        const bool waits = letsPhonesWait();
        tell("show", waits ? QStringLiteral("wait_on") : QStringLiteral("wait_off"));
    } else if (!plugIn.isRunning()) {
        orvo2e->CheckBox116->setChecked(false);
        return;
    }
    orvo2e->CheckBox88->setChecked(on); // "送信開始"
}

void PagePlugIn::hear(const QString &word)
{
    const bool wantsSettings = word == u"表示設定要求";
    if (!wantsSettings && word != u"IPアドレス要求")
        return;
    F_DLL_main->Edit2->setText(word);
    if (!orvo2e->StartupReady)
        return;
    if (wantsSettings)
        tell("sndmsg_setting", settingsForOthers());
    else
        tell("sndmsg_ip", ownIpAddress());
}

void PagePlugIn::tell(const char *operation, const QString &text)
{
    if (plugIn.isRunning())
        plugIn.tell(operation, text);
}
