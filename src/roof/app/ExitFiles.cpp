/*
 * Gathers the names and lines of the files to be kept at exit, but writes none of them itself. It
 * reads the text boxes and options of many windows through their global pointers, so those windows
 * must still exist when it is called. Exam files come first under their own names; the others
 * share one time stamp and differ in their endings. Two small helpers decide whether an empty box
 * still yields a file.
 */
#include "app/ExitFiles.h"

#include "input/Input.h"
#include "internet/EchoBack.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Renraku_qa.h"
#include "options/Msg_box.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"
#include "records/LogDraft.h"
#include "records/Log_viewer1.h"
#include "records/RecordOptions.h"
#include "records/Rtf.h"
#include "slides/FrameRoll.h"
#include "slides/ScriptFiles.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "stage/StageOptions.h"
#include "text/Times.h"

#include <QTime>

namespace {

const QString separator(19, u'-');

bool isEmpty(const QPlainTextEdit *box)
{
    return box->document()->isEmpty();
}

QStringList linesOf(const QPlainTextEdit *box)
{
    // Splitting an empty text would give one empty line, so an empty box is answered with no lines
    // at all.
    return isEmpty(box) ? QStringList() : box->toPlainText().split(u'\n');
}

QStringList messageLog()
{
    const auto &counts = F_msg_box->AttentionCounters;
    const auto count = [&](const char16_t *what, int value) {
        return QString::fromUtf16(what) + QString::number(value);
    };
    // The counts follow the messages, so the result is never empty: with an empty box it still has
    // 8 lines, namely two separators, the time and five counts.
    return linesOf(F_msg_box->RichEdit1)
           << separator << clockTime(QTime::currentTime())
           << count(u"【-注意-①】現場のパソコンで表示番号が飛んだ回数⇒", counts[0])
           << count(u"【-注意-②】自分の表示部で表示番号が飛んだ回数⇒", counts[1])
           << count(u"【-注意-③】自分の入力のエコーバックが上がって来るのが遅れた回数⇒", counts[2])
           << count(u"【-注意-④】他の人の入力のエコーバックが上がって来るのが遅れた回数⇒", counts[3])
           << count(u"【-注意-⑤】ｴｺｰﾊﾞｯｸの受信番号が飛んだ総回数⇒", Fip_list->echoBack->lostPages)
           << separator;
}

} // namespace

std::vector<ExitFile> exitFiles()
{
    std::vector<ExitFile> files;
    for (const auto &[name, lines] : orvo2e->input->exams.unsavedFiles())
        files.push_back({name, lines});

    // Taken once, so that the names agree even if the clock moves on while the list is built.
    const QString stamp = fileStamp(QDateTime::currentDateTime());
    // An empty box still gives an entry here, with no lines; keep below drops it.
    const auto keepRecord = [&](bool wanted, const char16_t *ending, const QPlainTextEdit *box) {
        if (wanted)
            files.push_back({stamp + QString::fromUtf16(ending), linesOf(box)});
    };
    const auto keep = [&](bool wanted, const char16_t *ending, const QPlainTextEdit *box) {
        keepRecord(wanted && !isEmpty(box), ending, box);
    };
    const bool savesAtExit = savesLogAtExit();

    // The final log is asked for only when it is to be saved; otherwise the empty list skips the
    // entry.
    if (const QStringList lines = savesAtExit ? finalLog().fileLines() : QStringList(); !lines.isEmpty())
        files.push_back({stamp + QStringLiteral(".txt"), lines});
    keep(Frenraku_qa->CheckBox7->isChecked(), u"連絡文.txt", Frenraku_qa->RichEdit2);
    if (F_msg_box->CheckBox2->isChecked())
        files.push_back({stamp + QStringLiteral("メッセージ.txt"), messageLog()});
    const QTextDocument *note = Flog_viewer1->RichEdit8->document();
    // An untouched note is left out, but one that was edited and then emptied is kept, as only the
    // modified flag counts.
    if (savesAtExit && takesNotes() && note->isModified())
        files.push_back({stamp + QStringLiteral("pcﾒﾓﾘｰﾙ.doc"), toRtf(*note)});
    keepRecord(savesAtExit && keepsInputRecord(), u"入力記録.txt", orvo2e->RichEdit3);
    keepRecord(recordsReceivedLines(), u"二重表示チェック用受信記録.txt", Fip_list->RichEdit1);

    const TFtemp_mae_qa &rolls = *Ftemp_mae_qa;
    // Here a roll that was changed and then cleared is left out, because keep also wants text.
    keep(AutoCorrection::isOn() && rolls.RichEdit2->document()->isModified(), u"訂正前ロール.txt",
         rolls.RichEdit2);
    keep(f4CorrectsManuscript() && rolls.RichEdit1->document()->isModified(), u"ロール1読み原稿.txt",
         rolls.RichEdit1);
    // Even an empty document has one block, so the history counts only from its second line on.
    keep(keepsManuscriptCorrections() && rolls.Memo1->blockCount() > 1, u"ロール1読み原稿訂正履歴.txt",
         rolls.Memo1);
    keep(roll3HoldsWordList(), u"Julius「単語・読み」リスト.txt", rolls.RichEdit3);

    const std::pair<const char16_t *, QStringList> unsaved[] = {
        {u"スライド.sl1", F_slide_mae_qb->unsavedLines()},
        {u"キャレット前ロール.txt", F_slide_editer->files->unsavedLines()},
        {u"定型スライド前ロール.sl1", Ftabletennis1->pages->unsavedLines()}};
    // Each source answers with no lines when it has nothing to keep, and then no file is listed
    // for it.
    for (const auto &[ending, lines] : unsaved) {
        if (!lines.isEmpty())
            files.push_back({stamp + QString::fromUtf16(ending), lines});
    }
    return files;
}
