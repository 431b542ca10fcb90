#include "display/FixedColumns.h"

#include "text/Cp932.h"
#include "text/DisplayCodes.h"

#include <algorithm>

namespace {

constexpr QStringView neverFirst = u"。、）】？！.,)?!]}";
constexpr QStringView neverLast = u"（【([{";

struct Measured
{
    qsizetype length = 0;
    int columns = 0;
};

/// Measures the text up to the character that reaches the limit.
Measured measure(QStringView text, int limit)
{
    bool pending = false;
    bool reading = false;
    int columns = 0;
    for (const CodedPiece &piece : readDisplayCodes(text, pending)) {
        if (piece.code == u'r' || piece.code == u's')
            reading = piece.code == u'r';
        for (qsizetype i = 0; i < piece.text.size() && !reading; ++i) {
            if (piece.text[i].isHighSurrogate() && i + 1 < piece.text.size())
                ++i;
            columns += isSingleByte(piece.text[i].unicode()) ? 1 : 2;
            if (columns >= limit)
                return {piece.text.data() + i + 1 - text.data(), columns};
        }
    }
    return {text.size(), columns};
}

QString takeLeft(QString &text, qsizetype length)
{
    QString head = text.left(length);
    text.remove(0, length);
    return head;
}

/// What may not begin a line hangs on at the end of the line before it, even when that is full.
QString takeHanging(QString &rest)
{
    QString taken;
    for (const QChar character : neverFirst) {
        if (rest.startsWith(character))
            taken += takeLeft(rest, 1);
    }
    return taken;
}

/// Gives an opening bracket at the end of a line to the next one. A bracket alone in its line stays.
void passOnBracket(QString &line, QString &rest, bool alone)
{
    const QChar last = line.back();
    if (neverLast.contains(last) && !(alone && line.size() == 1)) {
        line.chop(1);
        rest.prepend(last);
    }
}

} // namespace

int countTextColumns(QStringView text)
{
    return measure(text, std::numeric_limits<int>::max()).columns;
}

qsizetype columnCutPosition(QStringView text, int columns)
{
    return measure(text, columns).length;
}

QStringList wrapToColumns(const QString &text, const QString &lastLine, const ColumnRules &rules)
{
    const int columns = std::max(1, rules.columns);
    const bool goesOn = rules.runOn && countTextColumns(lastLine) < columns;
    QString before = goesOn ? lastLine : QString();
    if (text.isEmpty() || (goesOn && countTextColumns(before + text) <= columns))
        return {text};

    QStringList pieces;
    QString rest = text;
    if (rules.runOn && !goesOn) {
        if (const QString hanging = rules.kinsoku ? takeHanging(rest) : QString(); !hanging.isEmpty())
            pieces.append(hanging);
        if (!rest.isEmpty())
            pieces.append(QString());
    }
    while (!rest.isEmpty()) {
        QString line = takeLeft(rest, columnCutPosition(before + rest, columns) - before.size());
        if (countTextColumns(rest) == 0) // nothing but codes
            line += std::exchange(rest, {});
        if (rules.kinsoku && countTextColumns(before + line) >= columns) {
            // The end of a caption that is a line of its own was meant as it is.
            if (rules.runOn || !rest.isEmpty())
                passOnBracket(line, rest, before.isEmpty());
            line += takeHanging(rest);
        }
        if (!line.isEmpty())
            pieces.append(line);
        if (rules.runOn && !rest.isEmpty())
            pieces.append(QString());
        before.clear();
    }
    return pieces;
}
