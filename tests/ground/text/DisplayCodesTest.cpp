/*
 * Reads captions in which a backquote and the character after it form a display code. parted()
 * turns the pieces into plain text so that a table row can state the expected result; the other
 * slots check the text without codes and the state that one line hands to the next.
 */
#include "TestMain.h"

#include "text/DisplayCodes.h"

namespace {

/// Codes in round brackets, the rest as it stands.
QString parted(const QString &line, bool &pending)
{
    QString result;
    for (const CodedPiece &piece : readDisplayCodes(line, pending))
        result += piece.code ? u'(' + QString(QChar(piece.code)) + u')' : piece.text.toString();
    return result;
}

} // namespace

class DisplayCodesTest : public QObject
{
    Q_OBJECT

private slots:
    void codesAreToldFromText_data()
    {
        QTest::addColumn<QString>("line");
        QTest::addColumn<QString>("result");
        QTest::addColumn<bool>("pending");
        const auto row = [](const char *line, const char *result, bool pending = false) {
            QTest::newRow(line) << QString(line) << QString(result) << pending;
        };
        row("`1赤`0黒", "(1)赤(0)黒");
        row("`rきょう`s今日", "(r)きょう(s)今日");
        row("`9x`zx`ｱx", "(9)x(z)x(ｱ)x");
        // A second backquote does not use up the first: together they still introduce one code.
        row("``1x", "(1)x");
        // Before a character that is no code the backquote vanishes and the character stays text.
        row("`あ1", "あ1");
        // A backquote at the end is held back as pending, since its code may begin the next line.
        row("表`", "表", true);
        row("", "");
    }

    void codesAreToldFromText()
    {
        QFETCH(QString, line);
        bool pending = false;
        QTEST(parted(line, pending), "result");
        QTEST(pending, "pending");
    }

    void codesBecomeTextForReaders()
    {
        const QString line = "`rきょう`s今日は、`1良い`0`あ天気`a。";
        QCOMPARE(withoutCodes(readingsInBrackets(line)), "（きょう）今日は、良いあ天気。");
        QCOMPARE(withoutCodes(line), "きょう今日は、良いあ天気。");
    }

    void stateRunsOnFromLineToLine()
    {
        CodeState state;
        // The second line ends on an open backquote, the empty line keeps it, and the 2 of the
        // last line completes it. Then `s ends the reading, so both flags are false again.
        for (const char *line : {"`1赤い", "`rよみ`", "", "2青`sい"})
            state = stateAfter(QString(line), state);
        QCOMPARE(state, (CodeState{'2', false, false}));
        state = stateAfter(u"`rよみ`", state);
        QCOMPARE(state, (CodeState{'2', true, true}));
        QCOMPARE(stateAfter(u"", state), state);
    }
};

VARNEL_TEST(DisplayCodesTest)
#include "DisplayCodesTest.moc"
