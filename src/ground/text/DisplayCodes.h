#pragma once

#include <QString>

#include <vector>

// A caption may carry display codes: a backquote and one single-byte character, neither of them drawn.
//
//   `0        the text colour            `1 .. `8   a colour of the palette
//   `a .. `h  an in-line picture         `r .. `s   ruby, reading first: `rきょう`s今日
//
// Any other single-byte character after a backquote is swallowed with it. A backquote that ends a line
// makes a code of the first character of the next.

/// What is in force between two characters, and so also from one line to the next.
struct CodeState
{
    char colour = '0';    ///< '0' the text colour, '1' .. '8' a colour of the palette
    bool ruby = false;    ///< a reading has begun and not ended
    bool pending = false; ///< a backquote has been read; its character comes next

    bool operator==(const CodeState &) const = default;

    void apply(char16_t code);
};

/// A stretch of text to draw, or one display code.
struct CodedPiece
{
    QStringView text;
    char16_t code = 0; ///< 0 when the piece is text
};

/// Parts a line into text and codes; the pieces point into the line.
std::vector<CodedPiece> readDisplayCodes(QStringView line, bool &pending);

/// The line without its codes: what stands on the display, readings included.
QString withoutCodes(QStringView line);
/// The codes of the line alone; nothing is left of a reading.
QString codesOf(QStringView line);
/// Behind the last character that is seen: codes may follow.
qsizetype endOfSeen(QStringView line, bool pending = false);
/// The line as one writes it by hand: a reading in brackets in front of its text. Other codes stay.
QString readingsInBrackets(QString line);

/// The state at the end of a line that begins in the given one.
CodeState stateAfter(QStringView line, CodeState state);
