/*
 * Joins saved logs into one record in RichEdit3, and rewrites or saves that record. A file goes
 * from load() to join(), which asks where the parts do not fit and then appends; a rewriting pass
 * goes from rewrite() to record.replace(). Both write through LongText, whose signal at the end
 * calls finish(). From the start of such work until then, setBusy() locks the buttons, so only one
 * of them changes the record at a time.
 */
#include "records/RecordLogPage.h"

#include "controls/Messages.h"
#include "controls/WhenDone.h"
#include "options/MessageLog.h"
#include "records/LogFiles.h"
#include "records/Log_viewer1.h"
#include "text/Cp932.h"
#include "text/DisplayCodes.h"

#include <QFileInfo>
#include <QTextBlock>
#include <QtConcurrent>

namespace {

QStringList withCodesAsText(const QStringList &lines)
{
    QStringList text;
    // The readings are handled first, on the line that still has its codes.
    for (const QString &line : lines)
        text += withoutCodes(readingsInBrackets(line));
    return text;
}

/// As many as a continuation may repeat.
QStringList lastLines(const QTextDocument &text)
{
    QStringList lines;
    // Walks back from the end, and prepending keeps the lines in their order. A short record gives
    // all its lines.
    for (QTextBlock line = text.lastBlock(); line.isValid() && lines.size() < mostRepeatedLines;
         line = line.previous())
        lines.prepend(line.text());
    return lines;
}

} // namespace

RecordLogPage::RecordLogPage(TFlog_viewer1 &form) : form(form), record(form.RichEdit3)
{
    connect(form.Button6, &QPushButton::clicked, this, &RecordLogPage::load);
    connect(form.Button11, &QPushButton::clicked, this, &RecordLogPage::clear);
    connect(form.Button10, &QPushButton::clicked, this, &RecordLogPage::save);
    connect(form.Button9, &QPushButton::clicked, this,
            [this] { rewrite(this->form.Label19, withCodesAsText); });
    connect(form.Button13, &QPushButton::clicked, this,
            [this] { rewrite(this->form.Label23, sentencePerLine); });

    connect(&loading, &QFutureWatcherBase::finished, this, &RecordLogPage::join);
    connect(&rewriting, &QFutureWatcherBase::finished, this, [this] { record.replace(rewriting.result()); });
    connect(&saving, &QFutureWatcherBase::finished, this, [this] {
        if (saving.result())
            this->form.Label18->setText(QFileInfo(saved).fileName());
        else
            tellUnwritable();
    });
    connect(&record, &LongText::wrote, this, [this](int lines) {
        // Set only during a rewriting pass; joining a file writes through the same object and has
        // no label of its own.
        if (progress)
            progress->setText(QString::number(lines));
        this->form.Label20->setText(QString::number(this->form.RichEdit3->blockCount()));
    });
    connect(&record, &LongText::written, this, &RecordLogPage::finish);
}

void RecordLogPage::load()
{
    // The exchange clears the flag whatever the answer is, so the question comes only once.
    if (std::exchange(RecordHelpShown, false) && askYesNo(QStringLiteral("説明文を消しますか？")))
        form.RichEdit3->clear();
    const QString path = fileToOpen(&form, QStringLiteral("ログ.txt"), logFiles);
    if (path.isEmpty())
        return;
    loaded = path;
    setBusy(true);
    // Splitting the file into its part is chained to the reading, and a failed read passes through
    // as an empty optional for join() to report.
    loading.setFuture(readLog(path).then([](const std::optional<QByteArray> &bytes) {
        return bytes ? std::optional(readLogPart(*bytes)) : std::nullopt;
    }));
}

void RecordLogPage::join()
{
    const std::optional<LogPart> part = loading.result();
    if (!part) {
        setBusy(false);
        tellUnreadable(loaded);
        return;
    }
    if (part->hadTabs)
        AddMessageLog(QStringLiteral("読み込んだログにtabコードがあったのでスペースに置き換えました。"));
    if (part->hadStrangeBytes)
        AddMessageLog(
            QStringLiteral("読み込んだログに表示できないコード(0x20以下や0xfd以上など)があったので「@」"
                           "に置き換えました。"));
    // This is more than a question: for a continuation it also removes the repeated lines from the
    // record, so it belongs directly before the append. Each way out without an append has to
    // unlock the buttons itself, as finish() will not run.
    if (!agreesToJoin(*part)) {
        setBusy(false);
        return;
    }
    form.Label6->setText(QFileInfo(loaded).fileName());
    record.append(part->lines);
}

bool RecordLogPage::agreesToJoin(const LogPart &part)
{
    const bool begins = form.RichEdit3->document()->isEmpty();
    const auto agrees = [](const QString &question, const QString &notice) {
        const bool yes = askYesNo(question);
        if (yes)
            AddMessageLog(notice);
        return yes;
    };
    // A first part goes into an empty record without a question. A continuation is joined silently
    // if its overlap is found, and otherwise only on consent. An edited log always needs consent.
    switch (part.kind) {
    case LogPart::First:
        return begins || agrees(QStringLiteral("これは先頭ファイルです。追記しますか？"),
                                QStringLiteral("重複行チェックを行いません。"));
    case LogPart::Continuation:
        if (begins)
            return askYesNo(QStringLiteral("これは継続保存ファイルです。読み込みますか？"));
        return joinsContinuation(part.lines) ||
               agrees(QStringLiteral("重複行が一致しません。追記しますか？"),
                      QStringLiteral("連続したログでは無いと思いますが、そのまま連結します。"));
    case LogPart::Edited:
        break;
    }
    return agrees(QStringLiteral("このログは加工されています。読み込みますか？"),
                  begins ? QStringLiteral("ログ先頭の空行削除を行いません。")
                         : QStringLiteral("ログ先頭の空行削除やダブリチェックを行いません。"));
}

/// Takes the lines off the record that the continuation repeats.
bool RecordLogPage::joinsContinuation(const QStringList &lines)
{
    QTextDocument &text = *form.RichEdit3->document();
    const QStringList last = lastLines(text);
    const std::optional<qsizetype> place = placeOfContinuation(last, lines);
    // Nothing has been removed at this point, so the caller can still offer to append the part as
    // it is.
    if (!place)
        return false;
    const int first = text.blockCount() - static_cast<int>(last.size() - *place);
    QTextCursor repeated(text.findBlockByNumber(first));
    if (first > 0)
        repeated.movePosition(QTextCursor::PreviousCharacter); // with the line break in front of it
    repeated.movePosition(QTextCursor::End, QTextCursor::KeepAnchor);
    repeated.removeSelectedText();
    return true;
}

void RecordLogPage::rewrite(QLabel *label, QStringList (*pass)(const QStringList &))
{
    setBusy(true);
    // Set before the pass starts, because the counts that arrive while its result is written go to
    // this label.
    progress = label;
    rewriting.setFuture(
        QtConcurrent::run([pass, text = form.RichEdit3->toPlainText()] { return pass(text.split(u'\n')); }));
}

void RecordLogPage::save()
{
    const QString path = fileToSave(&form, QStringLiteral("記録ログ.txt"));
    if (path.isEmpty())
        return;
    // Kept for the handler of the finished saving, which shows the file name.
    saved = path;
    saving.setFuture(saveText(path, form.RichEdit3->toPlainText()));
}

void RecordLogPage::clear()
{
    form.RichEdit3->clear();
    // With the help text gone, load() has no reason to ask about it.
    RecordHelpShown = false;
}

void RecordLogPage::finish()
{
    // Taking the label out also resets it, so that a later join does not write its counts there.
    if (QLabel *label = std::exchange(progress, nullptr))
        label->setText(QStringLiteral("処理終了"));
    // The counting runs on a copy in the background; the buttons are unlocked without waiting for
    // it.
    const auto count = [text = form.RichEdit3->document()->toRawText()] { return byteLength(text); };
    whenDone(QtConcurrent::run(count), this,
             [this](int bytes) { form.Label22->setText(QString::number(bytes)); });
    setBusy(false);
}

void RecordLogPage::setBusy(bool busy)
{
    // These are the buttons that load, rewrite, save and clear, so none of them can meet a record
    // that is half written.
    for (QPushButton *button : {form.Button6, form.Button9, form.Button10, form.Button11, form.Button13})
        button->setDisabled(busy);
    form.recordPage->setCursor(busy ? Qt::BusyCursor : Qt::ArrowCursor);
}
