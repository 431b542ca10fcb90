/*
 * Starts the dictionary tool through a batch file, after checking that what it needs is there.
 */
#include "prerolls/JuliusDictionary.h"

#include "controls/Messages.h"
#include "links/OutsidePrograms.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Temp_mae_qa.h"

#include <QFileInfo>

namespace {

/// The folder of the recogniser that learns the words; empty when its tool asks for it.
QString chosenKit()
{
    // The two buttons are tested in turn; with neither ticked the result is empty, and
    // registerWords then skips the dictionary check.
    if (Ftemp_mae_qa->RadioButton15->isChecked())
        return QStringLiteral("ssr-kit-v4.4.2.1");
    if (Ftemp_mae_qa->RadioButton16->isChecked())
        return QStringLiteral("lsr-kit-v4.4.2.1");
    return {};
}

} // namespace

void registerWords()
{
    if (outsideProgram(QStringLiteral("dictool.exe")).isEmpty())
        return showMessage(QStringLiteral("Juliusの辞書登録ツール「dictool.exe」が見つかりません。\n\n"
                                          "Varnelのフォルダーをチェックしてください。\n"
                                          "Varnel Kikuの自己解凍ファイルに同梱されているので\n"
                                          "解凍すれば、Varnelのフォルダーに入ります。"));
    const QString kit = chosenKit();
    // Checked before the start, so that the operator reads which folder is lacking instead of
    // facing a tool that cannot work.
    if (!kit.isEmpty() && !QFileInfo::exists(programFile(kit + QStringLiteral("/models/csj.pdp.htkdic"))))
        return showMessage(
            QStringLiteral("Juliusの発音辞書「csj.pdp.htkdic」が見つかりません。\n\n"
                           "Varnelのフォルダーに「%1」というフォルダーがあるか確認してください。")
                .arg(kit));
    startOutsideProgram(kit.isEmpty() ? QStringLiteral("Julius_dictool.bat")
                                      : QStringLiteral("Julius_%1_dictool.bat").arg(kit));
}
