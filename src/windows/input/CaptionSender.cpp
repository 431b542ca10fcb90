/*
 * Cleans a caption, checks its length, shows it here and passes it on to listeners, frames and the
 * team. sendFrom keeps a fixed order: nothing changes before accepts has agreed, and lineEnded
 * comes last, when the box has lost its characters. share is the part that reaches others, and it
 * also writes the record.
 */
#include "input/CaptionSender.h"

#include "correction/PaletteOptions.h"
#include "input/InputOptions.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "records/InputRecord.h"
#include "records/RecordOptions.h"
#include "slides/FrameRouting.h"
#include "slides/Tabletennis1.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"
#include "text/Times.h"
#include "typing/CleanText.h"

#include <QClipboard>
#include <QScopedValueRollback>

bool CaptionSender::SendCaption(const QString &caption)
{
    // The length 0 takes nothing from the box, which serves only as the one that lineEnded names.
    return sendFrom(orvo2e->RichEdit1, 0, caption);
}

bool CaptionSender::accepts(const QString &caption)
{
    // The limit itself is allowed: 256 characters of two bytes make 512 and pass, one byte more is
    // refused.
    if (byteLength(caption) <= longestCaption)
        return true;
    AddMessageLog(QStringLiteral("全角256字以上の文字を送ろうとした。"));
    return false;
}

bool CaptionSender::sendFrom(InputBox *box, qsizetype length, const QString &caption)
{
    // The length is checked after the cleaning, on the text that really leaves.
    const QString text = cleanText(caption).text;
    if (!accepts(text))
        return false;
    // The former value comes back at the end of the scope, so a caption sent from within a slot
    // doesn't clear the flag of the outer one.
    const QScopedValueRollback guard(sending, true);
    needsEnter = false;
    show(text);
    if (orvo2e->team->partner.PartnerDesignated())
        orvo2e->team->SendToPartner(QStringLiteral(" "));

    // An empty caption travels as a marker. Otherwise line ends become CR LF, so "a\nb" leaves as
    // "a\r\nb".
    QString line = text.isEmpty() ? emptyLine.toString()
                                  : QString(text).replace(QStringLiteral("\n"), QStringLiteral("\r\n"));
    if (orvo2e->CheckBox41->isChecked() && !text.isEmpty()) // "入力文をコピー"
        QGuiApplication::clipboard()->setText(text + u'\n');
    emit captionSent(line);
    // Listeners of captionSent have had the line as it was; share gets what fillFrame returns.
    if (fillsFrames())
        line = Ftabletennis1->routing->fillFrame(line);

    // "⑤消去・通信": the box is emptied before the caption leaves.
    const bool emptiesFirst = Fip_list->CheckBox87->isChecked();
    // The option is read once, so the line is shared exactly once even if the tick changes in
    // between.
    if (!emptiesFirst)
        share(line);
    box->removeFirst(length);
    if (emptiesFirst)
        share(line);
    // Reset only after share, which may still write the start time into the record.
    orvo2e->team->displayLines.InputStartTimeSet = false;
    emit lineEnded(box);
    return true;
}

void CaptionSender::show(const QString &caption)
{
    // "入力をパレットに送信する": someone else corrects it before it is shown.
    if (!hearsOwnSending() && !typesForPalette())
        orvo2e->stage->ShowOwnCaption(caption);
}

void CaptionSender::share(const QString &caption)
{
    // Without sharing the caption isn't recorded here either.
    if (!sharesInput())
        return;
    // For the palettes the way ends in this branch: no display line is sent and captionShared
    // isn't emitted.
    if (typesForPalette()) {
        orvo2e->team->SendToPartnerPalettes(caption);
        recordOwn(QStringLiteral("（修正パレットに送信）") + caption);
        return;
    }
    orvo2e->team->SendDisplayLine(caption);
    if (bridges())
        orvo2e->team->displayLines.RelayDisplayToBridge(caption);
    emit captionShared(caption);
    recordOwn(caption);
    // One arg call with three strings fills all places at once, so a "%1" typed in the caption
    // stays as it is.
    if (recordsStartTimes())
        orvo2e->RichEdit3->appendPlainText(QStringLiteral("%1,%2,%3")
                                               .arg(paddedTime(QTime::currentTime()),
                                                    paddedTime(orvo2e->team->displayLines.InputStartTime),
                                                    caption));
}
