/*
 * Puts numbers of a fixed width in front of lines and takes them off again.
 */
#include "prerolls/LineNumbers.h"

#include <QRegularExpression>

static constexpr int numberLength = 6;

QStringList withLineNumbers(const QStringList &lines)
{
    QStringList numbered;
    numbered.reserve(lines.size());
    for (const QString &line : lines) {
        const QString number = QStringLiteral("[%1]").arg(numbered.size() + 1, 4, 10, QChar(u'0'));
        // The last six characters of "[0001]" are all of it; "[10000]" loses its bracket and
        // becomes "10000]".
        numbered += number.last(numberLength) + line;
    }
    return numbered;
}

UnnumberedLines withoutLineNumbers(const QStringList &lines, bool marksFailures)
{
    // The first character is the bracket or, from 10000 on, the first digit; four digits and "]"
    // follow in both forms.
    static const QRegularExpression number(QStringLiteral("^[\\[1-9][0-9]{4}\\]"));
    UnnumberedLines result;
    result.lines.reserve(lines.size());
    for (const QString &line : lines) {
        if (number.match(line).hasMatch()) {
            result.lines += line.mid(numberLength);
            continue;
        }
        ++result.failures;
        // The number in the notice is the line's place in the list, from 1, as failed lines keep
        // their place.
        result.lines += marksFailures
                            ? QStringLiteral("%1【行番号削除エラー】").arg(result.lines.size() + 1) + line
                            : line;
    }
    return result;
}
