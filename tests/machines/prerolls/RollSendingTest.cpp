/*
 * Checks how sendFromRoll takes a caption from the line at the caret, hands it to a function and,
 * once that accepts it, marks or deletes it and moves the caret on, and how returnToRoll undoes
 * this. The helper put loads a text with its caret, send collects the captions in sent, and now
 * gives the text with the caret back as one string, so that states can be compared as they are
 * written in the tables.
 */
#include "TestMain.h"

#include "prerolls/RollSending.h"

#include <QTextBlock>
#include <QTextDocument>

/// A roll; "|" in its text is the caret.
class RollSendingTest : public QObject
{
    Q_OBJECT

    QTextDocument roll;
    QTextCursor caret;
    QStringList sent;
    bool accepts = true;

    void put(QString text)
    {
        // The text must contain a "|", since its place becomes the position of the caret.
        const qsizetype position = text.indexOf(u'|');
        roll.setPlainText(text.remove(u'|'));
        caret = QTextCursor(&roll);
        caret.setPosition(static_cast<int>(position));
        sent.clear();
    }
    QString now() const { return roll.toPlainText().insert(caret.position(), u'|'); }
    bool send(const RollSending &how)
    {
        return sendFromRoll(caret, how, [this](const QString &text) {
            // The caption is noted even when it is refused, so sent tells what was offered and not
            // what was taken.
            sent += text;
            return accepts;
        });
    }

private slots:
    // Qt Test calls this before each row, so the refusal at the end of one row does not reach the
    // next.
    void init() { accepts = true; }

    void sendsAndMovesOn_data()
    {
        QTest::addColumn<RollSending>("how");
        QTest::addColumn<QString>("before");
        QTest::addColumn<QStringList>("captions");
        QTest::addColumn<QString>("after");
        const auto row = [](const char *name, const RollSending &how, const QString &before,
                            const QStringList &captions, const QString &after) {
            QTest::newRow(name) << how << before << captions << after;
        };
        const RollSending line;
        row("whole line", line, "一\n二|つ\n三", {"二つ"}, "一\n二つ\n|三");
        // A line that begins with "<-" is passed over without being offered, and this still counts
        // as success.
        row("comment", line, "<-司|会\n一", {}, "<-司会\n|一");
        // Behind the last line a new one is made, so that the caret has somewhere to go.
        row("last line", line, "一|", {"一"}, "一\n|");
        row("deleted", {.deletesSent = true}, "一\n二|\n三", {"二"}, "一\n|三");
        row("last deleted", {.deletesSent = true}, "一\n二|", {"二"}, "一\n|");
        row("marked", {.mark = "■"}, "一|\n二", {"一"}, "■一\n|二");

        const RollSending part{.onlyBeforeCaret = true};
        // After the sent part is cut, the caret moves on by one full-width character, ready for
        // the next part.
        const RollSending cut{.onlyBeforeCaret = true, .deletesSent = true, .advance = 1};
        const RollSending piled{
            .onlyBeforeCaret = true, .deletesSent = true, .keepsInLineAbove = true, .advance = 1};
        row("part", part, "あい|う", {"あい"}, "あい|う");
        row("part cut", cut, "あ|いう", {"あ"}, "い|う");
        // Two half-width letters are as wide as one full-width character, so the caret passes
        // both.
        row("half-width", cut, "あ|abい", {"あ"}, "ab|い");
        // The width of one character would end in the middle of い, so the caret goes behind it.
        row("never half a character", cut, "あ|aいう", {"あ"}, "aい|う");
        // Nothing is left of the line, so the line goes too, and the caret stands at the start of
        // the next one without moving on.
        row("line used up", cut, "あ|\nい", {"あ"}, "|い");
        row("above", piled, "一\nあ|いう", {"あ"}, "一あ\nい|う");
        // There is no line above to take the sent text, so one is made.
        row("above the first", piled, "あ|いう", {"あ"}, "あ\nい|う");
        // Unlike with a plain cut, the used-up line stays as an empty one and the caret goes to
        // the line below.
        row("above, used up", piled, "あ\nい|\nう", {"い"}, "あい\n\n|う");
        // Sent text is not added to a comment, which would hide it; it gets a line of its own
        // beneath.
        row("above, behind a comment", piled, "<-司会\nあ|い", {"あ"}, "<-司会\nあ\nい|");
        // Nothing stands in front of the caret, so an empty caption is sent and the caret only
        // moves on.
        row("above, at the start", piled, "あ\n|いう", {""}, "あ\nい|う");
    }

    void sendsAndMovesOn()
    {
        QFETCH(RollSending, how);
        QFETCH(QString, before);
        put(before);
        QVERIFY(send(how));
        QTEST(sent, "captions");
        QTEST(now(), "after");

        if (sent.isEmpty())
            return; // a comment
        // Refused, nothing is deleted, marked or passed over.
        accepts = false;
        put(before);
        QVERIFY(!send(how));
        QCOMPARE(now(), before);
    }

    void whatComesBackIsSentAgainAsBefore_data()
    {
        QTest::addColumn<RollSending>("how");
        QTest::newRow("lines") << RollSending{.deletesSent = true};
        QTest::newRow("parts") << RollSending{.onlyBeforeCaret = true, .deletesSent = true, .advance = 1};
        QTest::newRow("piled") << RollSending{
            .onlyBeforeCaret = true, .deletesSent = true, .keepsInLineAbove = true, .advance = 1};
    }

    void whatComesBackIsSentAgainAsBefore()
    {
        QFETCH(RollSending, how);
        // Both texts hold an empty line, which has to survive being sent and returned like the
        // others.
        put(how.onlyBeforeCaret ? "前\nでは、|始め。\n次\n\n終わり"
                                : "前\n|一\n\n三\n四\n五\n六\n七\n八\n九");
        QStringList before;
        for (int i = 0; i < 8; ++i) {
            before += now();
            send(how);
        }
        // Undoing runs backwards, the last caption first. The two lists pair up from their ends,
        // so a round that sent nothing would put them out of step.
        while (!sent.isEmpty()) {
            returnToRoll(caret, how, sent.takeLast());
            QCOMPARE(now(), before.takeLast());
        }
    }

    void colourShowsWhatWasSent()
    {
        put("|一\n二");
        send({.colour = Qt::red});
        const auto colourOfLine = [this](int line) {
            return roll.findBlockByNumber(line).begin().fragment().charFormat().foreground().color();
        };
        QCOMPARE(colourOfLine(0), QColor(Qt::red));
        QVERIFY(colourOfLine(1) != QColor(Qt::red));
    }

    void theMarkOfASentLineIsNoText()
    {
        const RollSending how{.mark = "■", .colour = Qt::red};
        put("|■題\n二");
        send(how);
        caret.setPosition(0);
        send({}); // whether lines are marked now or not
        // The line's own ■ is text and is sent both times. After the first sending the line reads
        // ■■題, and only the added mark is left out, although the second call names no mark.
        QCOMPARE(sent, QStringList({"■題", "■題"}));
        QCOMPARE(now(), "■■題\n|二");
    }
};

VARNEL_TEST(RollSendingTest)
#include "RollSendingTest.moc"
