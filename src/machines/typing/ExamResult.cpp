/*
 * Names the exam's two files and prepares their lines. The password decides both: with one, the
 * name carries the candidate and the lines are enciphered; without one, neither happens.
 */
#include "typing/ExamResult.h"

#include "text/LogCipher.h"
#include "text/Times.h"

#include <QRegularExpression>

QString ExamResult::recordFileName() const
{
    return fileName(QStringLiteral("★"), QStringLiteral("表出結果"));
}

QString ExamResult::displayFileName() const
{
    return fileName(QString(), QStringLiteral("表示文"));
}

QString ExamResult::fileName(const QString &mark, const QString &content) const
{
    const QString stamp = fileStamp(time);
    if (!password)
        return stamp + content + QStringLiteral(".txt");
    // The candidate typed the number: it must not lead into another folder.
    static const QRegularExpression notInNames(QStringLiteral("[/\\\\:*?\"<>|\\x00-\\x1F]"));
    // Candidate "1/2" gives a record name that starts with "★1_2 ", then the stamp; the display's
    // name has no star.
    return mark + QString(candidate).replace(notInNames, QStringLiteral("_")) + u' ' + stamp + content +
           QStringLiteral("【暗号化】.txt");
}

QStringList ExamResult::fileLines(const QStringList &lines) const
{
    return password ? encipherLines(lines, *password) : lines;
}
