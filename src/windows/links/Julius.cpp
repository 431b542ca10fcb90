#include "links/Julius.h"

#include "controls/Messages.h"
#include "links/Dll_main.h"
#include "links/OutsidePrograms.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "platform/Installation.h"
#include "team/Team.h"

namespace {

void openDownloadPage(const QString &host, const QString &entry, const QString &path)
{
    if (host.isEmpty())
        AddMessageLog(
            QStringLiteral("ダウンロードページを開くには、installation.iniの[links]に%1=を書いてください。")
                .arg(entry));
    else
        OpenUrlInBrowser(QStringLiteral("https://") + host + path);
}

/// "①Julius本体を起動"
void startJulius()
{
    const bool isForRooms = F_DLL_main->RadioButton4->isChecked();
    const QString kit = isForRooms ? QStringLiteral("ssr-kit-v4.4.2.1") : QStringLiteral("lsr-kit-v4.4.2.1");
    if (outsideProgram(kit + QStringLiteral("/julius.exe")).isEmpty()) {
        showMessage(QStringLiteral("Julius本体が見つかりません。\n\n"
                                   "「%1音声認識キット」のHPを開くので\n"
                                   " 「%2.zip」をダウンロードして\n"
                                   "zipファイル内の「%2」フォルダーを%3\n"
                                   "Varnelのフォルダーに、そのままコピーしてください。")
                        .arg(isForRooms ? QStringLiteral("話し言葉") : QStringLiteral("講演"), kit,
                             isForRooms ? QString() : QStringLiteral("  ")));
        return openDownloadPage(kitHost(), QStringLiteral("kitHost"),
                                QStringLiteral("/projects/julius/downloads/68522/%1.zip/").arg(kit));
    }
    const QString start = QStringLiteral("Julius_%1_run.bat").arg(kit);
    if (outsideProgram(start).isEmpty())
        return showMessage(QStringLiteral("「%1」が見つかりません。\n\n"
                                          "Varnelのフォルダーの中に　「%1」　をコピーしてください。\n\n"
                                          "ファイルは、Varnelに同梱されています。")
                               .arg(start));
    startOutsideProgram(start);
}

/// "②Julius2Varnelを起動": it sends what Julius has recognised to the palette, on channel 1.
void startJulius2Varnel()
{
    const QString program = QStringLiteral("Julius2Varnel.exe");
    if (outsideProgram(program).isEmpty())
        return showMessage(
            QStringLiteral("「Julius2Varnel.exe」　が見つかりません。\n\n"
                           "Varnelのフォルダーの中に「Julius2Varnel.exe」をコピーしてください。\n\n"
                           "「Julius2Varnel.exe」は、Varnelに同梱されています。"));
    if (!startOutsideProgram(program))
        return;
    orvo2e->ComboBox2->setCurrentIndex(0);
    orvo2e->ComboBox2->setEnabled(false);
    orvo2e->team->channelSwitch.RecogniserBridgeStarted = true;
}

void startAdintool()
{
    const QString program = QStringLiteral("adintool-gui.exe");
    if (!outsideProgram(program).isEmpty()) {
        startOutsideProgram(program);
        return;
    }
    showMessage(QStringLiteral("adintool-gui.exeが見つかりません。\n\n"
                               "「Julius ダウンロード」ページの「Binary for Windows」を開くので\n"
                               " 「julius-4.4.2-win32bin.zip」をダウンロードして\n"
                               "zipファイル内の「julius-4.4.2-win32bin」フォルダーの中の\n"
                               "「adintool-gui.exe」だけを\n"
                               "Varnelのフォルダーに、コピーしてください。"));
    openDownloadPage(
        toolHost(), QStringLiteral("toolHost"),
        QStringLiteral("/julius-speech/julius/releases/download/v4.4.2/julius-4.4.2-win32bin.zip"));
}

} // namespace

void followJuliusButtons()
{
    QObject::connect(F_DLL_main->Button15, &QPushButton::clicked, F_DLL_main, startJulius);
    QObject::connect(F_DLL_main->Button14, &QPushButton::clicked, F_DLL_main, startJulius2Varnel);
    QObject::connect(F_DLL_main->Button16, &QPushButton::clicked, F_DLL_main, startAdintool);
}
