#include "prerolls/RollSending.h"

#include "text/Cp932.h"

namespace {

/// Of a character: it belongs to this mark, and is not a heading's "■".
constexpr int markProperty = QTextFormat::UserProperty;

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

void finishLine(QTextCursor &caret, const RollSending &how)
{
    caret.movePosition(QTextCursor::StartOfBlock);
    if (how.deletesSent) {
        caret.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
        caret.movePosition(QTextCursor::NextCharacter, QTextCursor::KeepAnchor);
        caret.removeSelectedText();
        return;
    }
    if (markLength(caret.block()) == 0) {
        QTextCharFormat format = caret.charFormat(); // of the first letter, if there is one
        format.setProperty(markProperty, how.mark);
        caret.insertText(how.mark, format);
    }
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

qsizetype markLength(const QTextBlock &line)
{
    if (line.begin().atEnd()) // Qt would look for a fragment for ever
        return 0;
    const QString mark = line.begin().fragment().charFormat().stringProperty(markProperty);
    return line.text().startsWith(mark) ? mark.size() : 0;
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
    const QString text =
        (takesPart ? line.text().left(caret.positionInBlock()) : line.text()).mid(markLength(line));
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
        finishLine(caret, how);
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
