#include "prerolls/RollCaptions.h"

#include "input/Input.h"
#include "input/InputOptions.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "prerolls/AutoCorrection.h"
#include "stage/StageOptions.h"
#include "text/Cp932.h"
#include "typing/Sentences.h"

namespace {

/// "テンプレート前ロールでも流す", with "空行のみ改行"
bool sendsRollSentences()
{
    return orvo2e->CheckBox121->isChecked() && breaksOnlyAtEmptyLine() && !fillsFrames();
}

/// F2 has put the line into the input box to show the team what comes: with the line goes its copy.
void dropCopyOf(const QString &line)
{
    InputBox *box = orvo2e->RichEdit1;
    if (line.isEmpty() || box->text() != line)
        return;
    box->setText({});
    startWithSpeaker(box, true);
}

} // namespace

bool sendRollCaption(const QString &text)
{
    return canLeaveRoll(byteLength(text)) && orvo2e->input->SendCaption(text);
}

bool SendTemplateLine(const QString &line)
{
    if (!canLeaveRoll(byteLength(line)))
        return false;
    const QString text = corrected(AutoCorrection::Target::RollLines, line);
    const QStringList captions =
        sendsRollSentences() ? sentencesOf(text, questionMarksEndSentences()) : QStringList(text);
    // All or nothing: half a line could not be sent again.
    if (!std::all_of(captions.begin(), captions.end(), CaptionSender::accepts))
        return false;
    for (const QString &caption : captions)
        sendRollCaption(caption);
    dropCopyOf(line);
    return true;
}

bool canLeaveRoll(qsizetype bytes)
{
    if (bytes < 1024)
        return true;
    AddMessageLog(QStringLiteral("［警告］前ロールの１行の文字数が１０２４バイト以上です。"));
    return false;
}
