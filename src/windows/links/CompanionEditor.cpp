#include "links/CompanionEditor.h"

#include "app/Unit1.h"
#include "input/Input.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "platform/ProgramFolder.h"
#include "stage/Stage.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

#include <QProcess>
#include <QStandardPaths>

namespace {

const QString editorName = QStringLiteral("Quillpost");
constexpr int mostTries = 40; ///< to reach the editor, which needs some seconds to start

bool startEditor()
{
    const QString program = QStandardPaths::findExecutable(editorName, {ProgramFolder()});
    return !program.isEmpty() && QProcess::startDetached(program, {}, ProgramFolder());
}

QString macroFor(const QString &caption)
{
    QString text = caption == QStringView(emptyLine) ? QString() : caption;
    text.replace(QStringLiteral(")]"), QStringLiteral("）］")); // would end the macro
    if (text.isEmpty() || !orvo2e->CheckBox8->isChecked())      // "空行のみ改行"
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

    connect(orvo2e->stage.get(), &Stage::captionReceived, this,
            [this](const Caption &caption) { send(caption.text); });
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, [this](const QString &caption) {
        if (!hearsOwnSending())
            send(caption);
    });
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
        const bool starts = triesLeft < mostTries || startEditor();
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
