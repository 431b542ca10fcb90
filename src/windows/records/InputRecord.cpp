/*
 * Appends lines to the page "説明" and looks after the options and the button that belong to it.
 * recordOwn() goes through recordFrom(), which writes only while the record is kept;
 * recordNotice() writes regardless. The two options exclude each other.
 */
#include "records/InputRecord.h"

#include "controls/Clearing.h"
#include "main/Unit1.h"
#include "options/OptionRules.h"
#include "options/QuietOptions.h"
#include "records/LogFiles.h"
#include "records/RecordOptions.h"
#include "text/Times.h"

namespace {

/// Settings that are loaded ask nothing.
void offerToClear()
{
    if (optionsSpeak())
        askToClear(*orvo2e->RichEdit3, QStringLiteral("説明ページを消去しますか？"));
}

void untickQuietly(QCheckBox *option)
{
    // Without the blocker the two options would undo each other: ticking CheckBox32 unticks
    // CheckBox20, whose handler would then untick CheckBox32.
    const QSignalBlocker quiet(option);
    option->setChecked(false);
}

} // namespace

void recordOwn(const QString &what)
{
    recordFrom(QStringLiteral("自分"), what);
}

void recordFrom(const QString &sender, const QString &what)
{
    if (keepsInputRecord())
        orvo2e->RichEdit3->appendPlainText(recordLine(sender, what));
}

void recordNotice(const QString &notice)
{
    orvo2e->RichEdit3->appendPlainText(recordDate(QDateTime::currentDateTime()) + u':' + notice);
}

InputRecord::InputRecord()
{
    connect(orvo2e->CheckBox32, &QCheckBox::toggled, this, [](bool on) { // "記録を説明ページに保存"
        untickQuietly(orvo2e->CheckBox20);
        if (on)
            offerToClear();
    });
    connect(orvo2e->CheckBox20, &QCheckBox::toggled, this, [](bool on) { // "入力開始時刻を説明ページに記録"
        untickQuietly(orvo2e->CheckBox32);
        if (on)
            explainOption(QStringLiteral(
                "このチェックを入れると行頭の全角６文字、半角１３文字を表示しません。\n"
                "このチェックを入れる場合は、表示機の「入力開始時刻を表示しない」のチェックと、\n"
                "入力用の全てにチェック入れてください。\n"
                "このチェックは保存されません。"));
        // Stands outside the condition, so that unticking this option offers to clear the page as
        // well.
        offerToClear();
    });
    connect(orvo2e->Button11, &QPushButton::clicked, this, &InputRecord::save);
    connect(&saving, &QFutureWatcherBase::finished, this, [this] {
        if (!saving.result())
            tellUnwritable();
    });
}

void InputRecord::save()
{
    const QString path = fileToSave(orvo2e, QStringLiteral("説明ページ保存.txt"));
    // The page is read here and only the writing happens on a thread, as widgets belong to the
    // main one.
    if (!path.isEmpty())
        saving.setFuture(saveText(path, orvo2e->RichEdit3->toPlainText()));
}
