#include "links/CompanionEditor.h"

#include "links/CaptionCopies.h"
#include "links/OutsidePrograms.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "stage/StageOptions.h"
#include "text/Cp932.h"

namespace {

const QString editorName = QStringLiteral("Quillpost");
constexpr int mostTries = 40; ///< to reach the editor, which needs some seconds to start

QString macroFor(const QString &caption)
{
    QString text = caption;
    text.replace(QStringLiteral(")]"), QStringLiteral("）］")); // would end the macro
    if (text.isEmpty() || !breaksOnlyAtEmptyLine())
        text += QStringLiteral("\r\n");
    return QStringLiteral("[Send(%1)]").arg(text);
}

} // namespace

CompanionEditor::CompanionEditor()
{
    nextTry.setSingleShot(true);
    nextTry.setInterval(250);
    connect(&nextTry, &QTimer::timeout, this, [this] { editor.connectToServer(editorName); });
    connect(&editor, &QLocalSocket::connected, this, [this] {
        triesLeft = 0;
        editor.write(std::exchange(unsent, {}));
    });
    connect(&editor, &QLocalSocket::errorOccurred, this, &CompanionEditor::recover);
    connect(orvo2e->CheckBox_qg_21, &QCheckBox::toggled, this, [this](bool on) {
        nextTry.stop();
        if (on)
            open();
    });

    copyCaptions(this, [this](const Caption &caption) { send(caption.text); });
}

void CompanionEditor::open()
{
    changeOption(
        orvo2e->CheckBox_sub_45, false, // "固定桁数で表示する"
        QStringLiteral("「サブ入力」ウィンドの「ルビ送信」ページの「桁数」のチェックを外しました。"));
    if (editor.state() != QLocalSocket::UnconnectedState)
        return;
    unsent.clear();
    triesLeft = mostTries;
    editor.connectToServer(editorName);
}

void CompanionEditor::recover()
{
    if (triesLeft > 0) {
        const QString program = editorName + QStringLiteral(".exe");
        const bool starts =
            triesLeft < mostTries || (!outsideProgram(program).isEmpty() && startOutsideProgram(program));
        if (starts && --triesLeft > 0) {
            nextTry.start();
            return;
        }
        triesLeft = 0;
        AddMessageLog(QStringLiteral("Varnelが入っているフォルダーにQuillpost.exeが見つかりません。"));
    }
    // An editor that was closed stays closed.
    orvo2e->CheckBox_qg_21->setChecked(false);
}

void CompanionEditor::send(const QString &caption)
{
    if (!orvo2e->CheckBox_qg_21->isChecked())
        return;
    const QByteArray macro = toCp932(macroFor(caption)) + '\0';
    if (editor.state() == QLocalSocket::ConnectedState)
        editor.write(macro);
    else
        unsent += macro;
}
