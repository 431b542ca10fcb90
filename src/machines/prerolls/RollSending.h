#pragma once

#include <QColor>
#include <QTextBlock>
#include <QTextCursor>

#include <functional>

/// How a line leaves its roll, and what becomes of it there.
struct RollSending
{
    /// Only what stands before the caret, else the whole line.
    bool onlyBeforeCaret = false;
    bool deletesSent = false;
    /// What was deleted piles up at the end of the line above.
    bool keepsInLineAbove = false;
    /// Where the caret goes in the rest of the line: behind so many full-width characters.
    int advance = 0;
    /// What shows that a line was sent, when it stays: a text in front and a colour.
    QString mark = {};
    QColor colour = {};
};

/// A line that is a note for the operator.
bool isRollComment(const QString &line);

/// How long the mark is that stands in front of the text since the line was sent. The audience never saw it.
qsizetype markLength(const QTextBlock &line);

/// Lines that come from a file, from this one on: where they begin with the mark, it is one.
void adoptMarks(const QTextBlock &first, const QString &mark);

/// How many characters fill so many full-width places; a half-width one fills half a place.
qsizetype charactersInPlaces(const QString &text, int places);

/// Sends what stands at the caret and moves on; a comment is passed over. When `send` refuses the text, roll
/// and caret stay as they were, and the result is false.
bool sendFromRoll(QTextCursor &caret, const RollSending &how,
                  const std::function<bool(const QString &)> &send);

/// A caption was taken back: it returns to the roll that has deleted it, and is the next to be sent.
void returnToRoll(QTextCursor &caret, const RollSending &how, const QString &caption);

/// To the start of the next line. Behind the last one begins an empty line, so that no line goes out twice.
void goToNextLine(QTextCursor &caret);
