#include "prerolls/RollSending.h"

#include "text/Cp932.h"

#include <QTextBlock>

namespace {

/// The caret is at the end of what was sent.
void removeSentPart(QTextCursor &caret, const RollSending &how)
{
    caret.movePosition(QTextCursor::StartOfBlock, QTextCursor::KeepAnchor);
    const QString sent = caret.selectedText();
    caret.removeSelectedText();
    if (how.keepsInLineAbove) {
        // In a comment the text would be lost for the next time.
        if (caret.blockNumber() == 0 || (!sent.isEmpty() && isRollComment(caret.block().previous().text())))
            caret.insertBlock({}, {});
        QTextCursor above(caret.block().previous());
        above.movePosition(QTextCursor::EndOfBlock);
        above.insertText(sent);
        caret.movePosition(QTextCursor::StartOfBlock);
    }
    const QString rest = caret.block().text();
    if (!rest.isEmpty())
        caret.setPosition(caret.position() + static_cast<int>(charactersInPlaces(rest, how.advance)));
    else if (how.keepsInLineAbove)
        goToNextLine(caret);
    else
        caret.deleteChar(); // the line's end
}

/// The line went out before: its mark is not part of the text.
bool isMarked(const QTextBlock &line, const RollSending &how)
{
    return !how.mark.isEmpty() && line.text().startsWith(how.mark) &&
           line.begin().fragment().charFormat().foreground() != QBrush();
}

void finishLine(QTextCursor &caret, const RollSending &how, bool wasSent)
{
    caret.movePosition(QTextCursor::StartOfBlock);
    if (how.deletesSent) {
        caret.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
        caret.movePosition(QTextCursor::NextCharacter, QTextCursor::KeepAnchor);
        caret.removeSelectedText();
        return;
    }
    if (!wasSent)
        caret.insertText(how.mark);
    goToNextLine(caret);
}

void colourLine(const QTextBlock &line, const QColor &colour)
{
    QTextCursor all(line);
    all.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
    QTextCharFormat format;
    format.setForeground(colour);
    all.mergeCharFormat(format);
}

} // namespace

bool isRollComment(const QString &line)
{
    return line.startsWith(QStringLiteral("<-"));
}

qsizetype charactersInPlaces(const QString &text, int places)
{
    qsizetype count = 0;
    for (qsizetype columns = 2 * qsizetype(places); columns > 0 && count < text.size(); ++count) {
        if (text[count].isHighSurrogate())
            ++count;
        columns -= isSingleByte(text[count].unicode()) ? 1 : 2;
    }
    return count;
}

bool sendFromRoll(QTextCursor &caret, const RollSending &how,
                  const std::function<bool(const QString &)> &send)
{
    const QTextBlock line = caret.block();
    const bool isComment = isRollComment(line.text());
    const bool takesPart = how.onlyBeforeCaret && !isComment;
    const bool wasSent = isMarked(line, how);
    const QString text = (takesPart ? line.text().left(caret.positionInBlock()) : line.text())
                             .mid(wasSent ? how.mark.size() : 0);
    caret.setKeepPositionOnInsert(true); // what was sent may come back as a new line of the roll
    const bool accepted = isComment || send(text);
    caret.setKeepPositionOnInsert(false);
    if (!accepted)
        return false;

    caret.beginEditBlock();
    caret.clearSelection();
    if (how.colour.isValid())
        colourLine(line, how.colour);
    if (isComment)
        goToNextLine(caret);
    else if (!takesPart)
        finishLine(caret, how, wasSent);
    else if (how.deletesSent)
        removeSentPart(caret, how);
    caret.endEditBlock();
    return true;
}

void goToNextLine(QTextCursor &caret)
{
    if (caret.movePosition(QTextCursor::NextBlock))
        return;
    caret.movePosition(QTextCursor::EndOfBlock);
    caret.insertBlock({}, {});
}
