/*
 * Sends a block of lines to the displays in one go and shows it on the own stage. blockFrom
 * collects and checks the lines before sendBlockAtCaret sends the first, so a refused block leaves
 * displays and caret untouched. The end mark goes out last, after the lines that it closes.
 */
#include "prerolls/BlockDisplay.h"

#include "controls/Roll.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "prerolls/RollCaptions.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollSending.h"
#include "stage/Stage.h"
#include "team/Team.h"

#include <QTextBlock>

#include <optional>

namespace {

/// The lines of a block, without its end and without comments.
std::optional<QStringList> blockFrom(QTextBlock &line)
{
    QStringList lines;
    for (; line.isValid() && line.text() != pageEnd; line = line.next()) {
        // One that the cipher makes too long would be missing on the other displays.
        if (!canLeaveRoll(orvo2e->team->transport.EncryptIfEnabled(Service::Display, line.text()).size()))
            return std::nullopt;
        // A start mark drops what was gathered so far: from "a, start mark, b, end mark" just b
        // remains.
        if (line.text() == pageStart)
            lines.clear();
        else if (!isRollComment(line.text()))
            lines += line.text();
    }
    // The caller's block now stands on the end mark, from which sendBlockAtCaret later moves the
    // caret on.
    if (line.isValid())
        return lines;
    AddMessageLog(QStringLiteral("カーソルから下に「`@」行が無いので、表示しませんでした。"));
    return std::nullopt;
}

} // namespace

bool sendBlockAtCaret(Roll &roll)
{
    QTextBlock end = roll.textCursor().block();
    const std::optional<QStringList> lines = blockFrom(end);
    if (!lines)
        return false;
    for (const QString &line : *lines)
        orvo2e->team->SendCorrectionLines(line.isEmpty() ? correctionEmptyLine.toString() : line);
    orvo2e->team->SendCorrectionLines(pageEnd.toString());
    orvo2e->stage->ShowCorrectedLines(*lines, orvo2e->stage->text().end());
    roll.moveCaret([&end](QTextCursor &caret) {
        caret.setPosition(end.position());
        goToNextLine(caret);
    });
    return true;
}

void restartBlock()
{
    if (sendsBlocks())
        orvo2e->team->SendCorrectionLines(pageStart.toString());
}
