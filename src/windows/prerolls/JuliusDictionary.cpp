#include "prerolls/JuliusDictionary.h"

#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Temp_mae_qa.h"

#include <QFileInfo>
#include <QProcess>

namespace {

bool exists(const QString &file)
{
    return QFileInfo::exists(ProgramFolder() + file);
}

/// The folder of the recogniser that learns the words; empty when its tool asks for it.
QString chosenKit()
{
    if (Ftemp_mae_qa->RadioButton15->isChecked())
        return QStringLiteral("ssr-kit-v4.4.2.1");
    if (Ftemp_mae_qa->RadioButton16->isChecked())
        return QStringLiteral("lsr-kit-v4.4.2.1");
    return {};
}

} // namespace

void registerWords()
{
    if (!exists(QStringLiteral("dictool.exe")))
        return showMessage(QStringLiteral("Juliusの辞書登録ツール「dictool.exe」が見つかりません。\n\n"
                                          "Varnelのフォルダーをチェックしてください。\n"
                                          "Varnel Kikuの自己解凍ファイルに同梱されているので\n"
                                          "解凍すれば、Varnelのフォルダーに入ります。"));
    const QString kit = chosenKit();
    if (!kit.isEmpty() && !exists(kit + QStringLiteral("/models/csj.pdp.htkdic")))
        return showMessage(
            QStringLiteral("Juliusの発音辞書「csj.pdp.htkdic」が見つかりません。\n\n"
                           "Varnelのフォルダーに「%1」というフォルダーがあるか確認してください。")
                .arg(kit));
    const QString tool = kit.isEmpty() ? QStringLiteral("Julius_dictool.bat")
                                       : QStringLiteral("Julius_%1_dictool.bat").arg(kit);
    if (!QProcess::startDetached(ProgramFolder() + tool, {}, ProgramFolder()))
        AddMessageLog(QStringLiteral("「%1」を起動できませんでした。").arg(tool));
}
