/*
 * Checks that line numbers put in front of lines can be taken off again, and that lines without
 * one are kept and, if wanted, marked.
 */
#include "TestMain.h"

#include "prerolls/LineNumbers.h"

class LineNumbersTest : public QObject
{
    Q_OBJECT

private slots:
    void numbersComeAndGo()
    {
        QCOMPARE(withLineNumbers({"一", "", "[三]"}), QStringList({"[0001]一", "[0002]", "[0003][三]"}));
        QStringList lines(10001, QStringLiteral("文"));
        const QStringList numbered = withLineNumbers(lines);
        QCOMPARE(numbered.at(9998), "[9999]文");
        // A fifth digit takes the place of the opening bracket, so the number stays six characters
        // wide.
        QCOMPARE(numbered.at(9999), "10000]文");
        QCOMPARE(withoutLineNumbers(numbered, true).lines, lines);
    }

    void linesWithoutNumbersSaySo()
    {
        const QStringList lines{"[0007]一", "[00a7]二", "", "[123]"};
        QCOMPARE(withoutLineNumbers(lines, false).lines, QStringList({"一", "[00a7]二", "", "[123]"}));
        const UnnumberedLines marked = withoutLineNumbers(lines, true);
        // The empty line counts as a failure too.
        QCOMPARE(marked.failures, 3);
        QCOMPARE(marked.lines.at(1), "2【行番号削除エラー】[00a7]二");
    }
};

VARNEL_TEST(LineNumbersTest)
#include "LineNumbersTest.moc"
