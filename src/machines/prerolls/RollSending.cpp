#include "prerolls/RollSending.h"

#include "text/Cp932.h"

namespace {

/// Of a character: it belongs to this mark, and is not a heading's "■".
constexpr int markProperty = QTextFormat::UserProperty;

/// Of a line: whether it is only the rest of one, whose beginning was sent.
enum LineState { Whole = -1, Begun };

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
    caret.block().setUserState(rest.isEmpty() ? Whole : Begun);
    if (!rest.isEmpty())
        caret.setPosition(caret.position() + static_cast<int>(charactersInPlaces(rest, how.advance)));
    else if (how.keepsInLineAbove)
        goToNextLine(caret);
    else
        caret.deleteChar(); // the line's end
}

/// The caret is at the start of the line below those in which sent parts pile up.
void takeFromLineAbove(const QTextCursor &caret, const QString &part)
{
    const QTextBlock line = caret.block().previous();
    if (!line.isValid() || !line.text().endsWith(part))
        return;
    QTextCursor above(line);
    above.movePosition(QTextCursor::EndOfBlock);
    above.setPosition(above.position() - static_cast<int>(part.size()), QTextCursor::KeepAnchor);
    above.removeSelectedText();
}

/// The caret stands at the start of an empty line afterwards, above the one where it was.
void openLine(QTextCursor &caret)
{
    caret.insertBlock({}, {});
    caret.block().setUserState(Whole);
    caret.movePosition(QTextCursor::PreviousBlock);
}

void returnPart(QTextCursor &caret, const RollSending &how, const QString &part)
{
    const QTextBlock above = caret.block().previous();
    if (caret.block().userState() != Begun) { // the part was the last of its line
        if (how.keepsInLineAbove && above.isValid() && above.text().isEmpty())
            caret.movePosition(QTextCursor::PreviousBlock);
        else
            openLine(caret);
    }
    if (how.keepsInLineAbove)
        takeFromLineAbove(caret, part);
    caret.insertText(part);
    caret.block().setUserState(part.isEmpty() ? Whole : Begun); // nothing stands before a line's start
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

void adoptMarks(const QTextBlock &first, const QString &mark)
{
    if (mark.isEmpty() || !first.isValid())
        return;
    QTextCharFormat format;
    format.setProperty(markProperty, mark);
    QTextCursor start(first);
    start.beginEditBlock();
    for (QTextBlock line = first; line.isValid(); line = line.next()) {
        if (!line.text().startsWith(mark))
            continue;
        start.setPosition(line.position());
        start.setPosition(line.position() + static_cast<int>(mark.size()), QTextCursor::KeepAnchor);
        start.mergeCharFormat(format);
    }
    start.endEditBlock();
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

void returnToRoll(QTextCursor &caret, const RollSending &how, const QString &caption)
{
    if (!how.deletesSent)
        return;
    caret.beginEditBlock();
    caret.setPosition(caret.selectionStart());
    caret.movePosition(QTextCursor::StartOfBlock);
    if (how.onlyBeforeCaret) {
        returnPart(caret, how, caption);
    } else {
        openLine(caret);
        caret.insertText(caption);
        caret.movePosition(QTextCursor::StartOfBlock);
    }
    caret.endEditBlock();
}

void goToNextLine(QTextCursor &caret)
{
    if (caret.movePosition(QTextCursor::NextBlock))
        return;
    caret.movePosition(QTextCursor::EndOfBlock);
    caret.insertBlock({}, {});
}
