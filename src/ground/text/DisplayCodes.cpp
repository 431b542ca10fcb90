/*
 * Splits caption lines into drawn text and backquote codes. readDisplayCodes is the one scanner,
 * and the functions that strip, collect or follow codes work on its pieces; readingsInBrackets
 * merely replaces text. The pieces are views, so the line must outlive them.
 */
#include "text/DisplayCodes.h"

#include "text/Cp932.h"

void CodeState::apply(char16_t code)
{
    if (code >= u'0' && code <= u'8')
        colour = char(code);
    else if (code == u'r')
        ruby = true;
    else if (code == u's')
        ruby = false;
}

std::vector<CodedPiece> readDisplayCodes(QStringView line, bool &pending)
{
    std::vector<CodedPiece> pieces;
    qsizetype textStart = 0;
    const auto endText = [&](qsizetype end) {
        if (end > textStart)
            pieces.push_back({line.sliced(textStart, end - textStart)});
    };
    for (qsizetype i = 0; i < line.size(); ++i) {
        const char16_t character = line[i].unicode();
        // A second backquote is no code but starts afresh: "``1" gives the code 1. After a
        // backquote a two-byte character is drawn, and only the backquote vanishes.
        const bool isCode = pending && isSingleByte(character) && character != u'`';
        if (!isCode && character != u'`') {
            pending = false;
            continue;
        }
        endText(i);
        textStart = i + 1;
        pending = !isCode;
        if (isCode)
            pieces.push_back({{}, character});
    }
    endText(line.size());
    return pieces;
}

QString withoutCodes(QStringView line)
{
    QString text;
    bool pending = false;
    for (const CodedPiece &piece : readDisplayCodes(line, pending))
        text += piece.text;
    return text;
}

QString codesOf(QStringView line)
{
    QString codes = line.toString();
    bool pending = false;
    const std::vector<CodedPiece> pieces = readDisplayCodes(line, pending);
    // Goes from the back so that the offsets of earlier pieces still fit the shortened copy.
    // "`rきょう`s今日`1" becomes "`r`s`1", and without the emptied reading "`1".
    for (auto piece = pieces.rbegin(); piece != pieces.rend(); ++piece) {
        if (!piece->code)
            codes.remove(piece->text.begin() - line.begin(), piece->text.size());
    }
    return codes.remove(QStringLiteral("`r`s"));
}

qsizetype endOfSeen(QStringView line, bool pending)
{
    qsizetype end = 0;
    for (const CodedPiece &piece : readDisplayCodes(line, pending)) {
        if (!piece.code)
            end = piece.text.end() - line.begin();
    }
    return end;
}

QString readingsInBrackets(QString line)
{
    return line.replace(QStringLiteral("`r"), QStringLiteral("（"))
        .replace(QStringLiteral("`s"), QStringLiteral("）"));
}

CodeState stateAfter(QStringView line, CodeState state)
{
    // The scanner leaves in state.pending whether the line ends in an open backquote; apply()
    // doesn't touch that flag.
    for (const CodedPiece &piece : readDisplayCodes(line, state.pending)) {
        if (piece.code)
            state.apply(piece.code);
    }
    return state;
}
