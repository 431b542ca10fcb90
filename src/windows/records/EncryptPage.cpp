/*
 * Runs two background jobs for a page of the viewer. load() reads a log and takeSource() puts it
 * into the text box; save() enciphers whatever the box holds and finish() reports the outcome. The
 * members loaded and saved keep the paths until the watchers signal the end.
 */
#include "records/EncryptPage.h"

#include "platform/Installation.h"
#include "records/LogFiles.h"
#include "records/Log_viewer1.h"
#include "text/TextFile.h"

#include <QFileInfo>

EncryptPage::EncryptPage(TFlog_viewer1 &form) : form(form), source(form.RichEdit1)
{
    connect(form.Button1, &QPushButton::clicked, this, &EncryptPage::load);
    connect(&loading, &QFutureWatcherBase::finished, this, &EncryptPage::takeSource);
    connect(form.Button7, &QPushButton::clicked, this, &EncryptPage::save);
    connect(&saving, &QFutureWatcherBase::finished, this, &EncryptPage::finish);
    showProgress(saving, form.Label11);
    // Undoes the disabling in takeSource() once the text box has been filled.
    connect(&source, &LongText::written, form.Button7, [&form] { form.Button7->setEnabled(true); });
    connect(form.CheckBox1, &QCheckBox::toggled, form.RichEdit1, [&form](bool wraps) { // "右端で折り返す。"
        form.RichEdit1->setLineWrapMode(wraps ? QPlainTextEdit::WidgetWidth : QPlainTextEdit::NoWrap);
    });
}

void EncryptPage::load()
{
    const QString path = fileToOpen(&form, QStringLiteral("ログ.txt"), logFiles);
    if (path.isEmpty())
        return;
    loaded = path;
    loading.setFuture(readLog(path));
}

void EncryptPage::takeSource()
{
    const std::optional<QByteArray> file = loading.result();
    if (!file) {
        // The text box keeps what it had when the new file can't be read.
        tellUnreadable(loaded);
        return;
    }
    form.Button7->setEnabled(false); // until the whole text stands there
    if (form.CheckBox2->isChecked()) // "追加"
        source.append(linesOf(*file));
    else
        source.replace(linesOf(*file));
    form.Label10->setText(QFileInfo(loaded).fileName());
    showStatus(form.Label11, QStringLiteral("未処理"));
}

void EncryptPage::save()
{
    saved = fileToSave(&form, QStringLiteral("暗号化ログ.txt"), encipheredLogFiles);
    if (saved.isEmpty()) {
        showStatus(form.Label11, QStringLiteral("暗号化未処理"));
        return;
    }
    // Hidden until finish(), so that no second save can start and take over the watcher and the
    // path in saved.
    form.Button7->hide();
    showStatus(form.Label11, QStringLiteral("暗号化処理中"), Qt::red);
    warnOfKnownPassword(form.Edit2->text(), viewerPassword());
    // The text and password are taken now; what is typed during the work does not reach the file.
    saving.setFuture(encipherToFile(saved, form.RichEdit1->toPlainText().split(u'\n'), form.Edit2->text()));
}

void EncryptPage::finish()
{
    // Comes before the result is looked at, so that the button returns after a failure too.
    form.Button7->show();
    if (!saving.result()) {
        showStatus(form.Label11, QStringLiteral("暗号化未処理"));
        tellUnwritable();
        return;
    }
    form.Label9->setText(QFileInfo(saved).fileName());
    showStatus(form.Label11, QStringLiteral("暗号化保存完了"));
}
