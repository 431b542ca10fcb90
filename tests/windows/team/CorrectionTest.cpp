/*
 * Plays an operator who stops the display, edits its text in RichEdit2 and sends the result, while
 * captions go on arriving. Captions and corrections come in through hear(), keys and input method
 * events change the text, and shown() gives the last rows. What goes out to the other members is
 * read with takeSent(). Button12 steps through the modes by clicks, so its label tells a test
 * where it stands.
 */
#include "WholeProgram.h"

#include "input/Input.h"
#include "main/InputPanel.h"
#include "team/Wa_stop_moni.h"

namespace {

/// What the audience sees, the rows parted by "/".
QString shown()
{
    // Counts back from the end of the text and not from the scroll position, so the result does
    // not depend on a scroll that is still running.
    const DisplayBuffer &text = orvo2e->stage->text();
    QStringList rows;
    for (int row = text.rowCount() - orvo2e->stage->captions.scroll.DisplayLineCount(); row < text.rowCount();
         ++row)
        rows.append(text.row(row));
    return rows.join(u'/');
}

void type(Qt::Key key, int times = 1)
{
    for (int i = 0; i < times; ++i)
        QTest::keyClick(orvo2e->RichEdit2, key);
}

/// As the input method does it.
void type(const QString &text)
{
    QInputMethodEvent typed;
    typed.setCommitString(text);
    QApplication::sendEvent(orvo2e->RichEdit2, &typed);
}

} // namespace

/// An operator corrects what stands on the display.
class CorrectionTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> team;

private slots:
    void init()
    {
        team = std::make_unique<WholeProgram>();
        // A child widget counts as visible in Qt once its window is shown, and the tests check the
        // visibility of buttons.
        orvo2e->show();
        // "$改行$" is the line break, so three lines stand on the display. The め in the second is
        // the error that gets mended.
        for (const char *caption : {"一行目", "$改行$", "二行め", "$改行$", "三行目"})
            team->hear(Service::Display, caption);
    }
    void cleanup() { team.reset(); }

    void captionsWaitWhileAnErrorIsMended()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox60->setChecked(true); // "「送」ボタン修正を使う"
        orvo2e->Button12->click();
        QCOMPARE(orvo2e->Button12->text(), "止");
        QVERIFY(orvo2e->RichEdit2->isVisible() && orvo2e->Button14->isVisible());
        orvo2e->Button12->click();
        QCOMPARE(orvo2e->Button12->text(), "動");

        // These wait until the correction is sent. The undo acts on the waiting ones and takes
        // 消える, which leaves です。, a line break and 二つ with の行.
        team->hear(Service::Display, "です。");
        team->hear(Service::Display, "消える");
        team->hear(Service::Undo, "undo");
        team->hear(Service::Display, "$改行$");
        team->hear(Service::Display, "二つ\nの行");
        QVERIFY(shown().endsWith("一行目/二行め/三行目◆"));
        // From the end of 三行目 up to the second line, to its end, and め is replaced by 目.
        type(Qt::Key_Up);
        type(Qt::Key_End);
        type(Qt::Key_Backspace);
        type("目");
        QVERIFY(shown().endsWith("一行目/二行目/三行目◆"));

        orvo2e->Button14->click(); // "送"
        QCOMPARE(orvo2e->Button12->text(), "止");
        QVERIFY(Fwa_stop_moni->Memo2->document()->isEmpty());
        QVERIFY2(shown().endsWith("一行目/二行目/三行目です。/二つ/の行◆"), qPrintable(shown()));
        // The rows leave through the outbox over time, so it must be empty before the sent ones
        // are compared.
        QTRY_VERIFY(orvo2e->team->transport.outbox.isEmpty());
        // All six rows go out, the empty one as "$null$", and the last text marks the end of the
        // correction.
        QCOMPARE(team->takeSent().join(' ').remove("10.0.0.5:6713 "),
                 "$null$ 一行目 二行目 三行目です。 二つ の行 ＜エラー＞行数違い！");
    }

    void whoHasMissedCaptionsIsAskedBeforeTheyLeaveAllDisplays()
    {
        MessageAnswers answers(false);
        // Tells whether the click sent a correction to the members, going by the port 6713 of its
        // datagrams.
        const auto sends = [this] {
            orvo2e->Button14->click(); // "送"
            return !team->takeSent().filter(":6713 ").isEmpty();
        };
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox60->setChecked(true); // "「送」ボタン修正を使う"
        orvo2e->Button12->click();
        orvo2e->stage->wordProcessor.noteGap();
        QVERIFY(!sends());
        // As many line breaks as the display has rows push out all that stood there at the gap.
        // The next sending therefore asks no second question.
        for (int row = 0; row < orvo2e->stage->captions.scroll.DisplayLineCount(); ++row)
            team->hear(Service::Display, "$改行$");
        QVERIFY(sends());
        QCOMPARE(answers.texts.size(), 1);
    }

    void captionsAreNotBuriedUnderACorrection()
    {
        for (const char *line : {"一行目", "$null$", "二行目"})
            team->hear(Service::DisplayCorrection, line);
        // Comes between the lines of a correction and its end mark. It has to be joined to 二行目
        // when the correction is shown, not overwritten by it.
        team->hear(Service::Display, "です。");
        team->hear(Service::DisplayCorrection, "＜エラー＞行数違い！");
        QCOMPARE(shown(), "///一行目//二行目です。◆");

        team->hear(Service::DisplayCorrection, "終わりが届かない");
        // Just over two seconds without an end mark. The unfinished correction is dropped by then,
        // so the next one shows 三行目 alone.
        QTest::qWait(2010);
        for (const char *line : {"三行目", "＜エラー＞行数違い！"})
            team->hear(Service::DisplayCorrection, line);
        QCOMPARE(shown(), "/////三行目◆");
    }

    void whatWasClearedIsNotCorrected()
    {
        team->addMember(1, "10.0.0.5", "PC5");
        team->hear(Service::Undo, "cls");
        team->hear(Service::Display, "新しい話");
        orvo2e->CheckBox60->setChecked(true);
        orvo2e->Button12->click();
        orvo2e->Button14->click();
        QTRY_VERIFY(orvo2e->team->transport.outbox.isEmpty());
        // Five rows are sent as empty and the sixth holds the new caption. The three lines from
        // init() must not come back on other displays.
        QCOMPARE(team->takeSent().join(' ').remove("10.0.0.5:6713 "),
                 "$null$ $null$ $null$ $null$ $null$ 新しい話 ＜エラー＞行数違い！");
    }

    void nothingGoesOnWaitingUnseen()
    {
        const std::function<void()> waysOut[] = {
            [] { orvo2e->Button13->click(); },               // "再"
            [] { orvo2e->CheckBox60->setChecked(false); },   // "「送」ボタン修正を使う"
            [] { orvo2e->RadioButton13->setChecked(true); }, // "表示用"
            [] { emit orvo2e->endBegins(); }                 // the log has it
        };
        for (const auto &leave : waysOut) {
            // Ticked in each turn, because one of the ways out unticks it.
            orvo2e->CheckBox60->setChecked(true);
            while (orvo2e->Button12->text() != "動")
                orvo2e->Button12->click();
            team->hear(Service::Display, "です。");
            QVERIFY(!shown().endsWith("です。◆"));
            leave();
            QVERIFY(shown().endsWith("です。◆"));
            // Starts a new row. Without it the text would still end in です。 from this turn and the
            // check before leave() would fail in the next.
            team->hear(Service::Display, "$改行$");
        }
    }

    void captionsJoinTheTextThatIsBeingEdited()
    {
        orvo2e->Button12->click();
        orvo2e->Button12->click();
        QCOMPARE(orvo2e->Button12->text(), "ワ"); // no correction that others would see
        orvo2e->RichEdit2->setFocus();
        // The cursor goes between 行 and 目. です。 is added at the end without moving it, so の and the
        // line break still land there: 三行の, then 目です。, which 続き continues.
        type(Qt::Key_Left, 1);
        team->hear(Service::Display, "です。");
        type("の");
        type(Qt::Key_Return);
        team->hear(Service::Display, "続き");
        QVERIFY2(shown().endsWith("三行の/目です。続き◆"), qPrintable(shown()));
        orvo2e->RichEdit2->undo(); // takes back what was typed, never what came in
        QVERIFY(shown().endsWith("続き◆"));

        orvo2e->RichEdit2->selectAll();
        type(Qt::Key_Delete);
        // Text that was deleted in the editor stays deleted when the next caption comes in.
        team->hear(Service::Display, "新しい");
        QCOMPARE(orvo2e->RichEdit2->text(), "新しい");
        QVERIFY(shown().endsWith("新しい◆"));
    }

    void aSelectedErrorGoesIntoTheInputBox()
    {
        orvo2e->CheckBox52->setChecked(true); // "Ｆ７キーを訂正キーにする。"
        orvo2e->Button12->click();
        // Selects from the end of the last line back to its start, which is 三行目. The key then
        // quotes the selection and leaves the second brackets empty for the right words.
        QTest::keyClick(orvo2e->RichEdit2, Qt::Key_Home, Qt::ShiftModifier);
        type(Qt::Key_F7);
        QCOMPARE(orvo2e->RichEdit1->text(), "訂正：↑の「三行目」は「」です。");
    }
};

VARNEL_TEST(CorrectionTest)
#include "CorrectionTest.moc"
