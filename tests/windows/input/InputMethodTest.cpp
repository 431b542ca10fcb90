/*
 * Plays an input method to the main input box: each step sends the half-converted text or the
 * committed word as an event, followed by the release of a key without its press. From these the
 * program has to learn the reading of a word, decide whether a committed word may send itself, and
 * count keys. Keys that the program handles itself, such as F1, go through press with both halves.
 */
#include "WholeProgram.h"

#include <QInputMethodEvent>

/// Words are typed in kana and converted. Of those keys the program sees only how they are let go.
class InputMethodTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    static void convert(int key, const QString &conversion, const QString &commit = {})
    {
        QInputMethodEvent event(conversion, {});
        event.setCommitString(commit);
        QApplication::sendEvent(orvo2e->RichEdit1, &event);
        QTest::keyRelease(orvo2e->RichEdit1, static_cast<Qt::Key>(key));
    }
    // Five keys for one word: two letters, two spaces that go from 蚊 on to 香, and Return, which
    // commits. The reading is か, the last kana before the first conversion.
    static void typeWord()
    {
        convert(Qt::Key_K, "ｋ");
        convert(Qt::Key_A, "か");
        convert(Qt::Key_Space, "蚊");
        convert(Qt::Key_Space, "香");
        convert(Qt::Key_Return, {}, "香");
    }
    static void press(Qt::Key key) { QTest::keyClick(orvo2e->RichEdit1, key); }

private slots:
    void init() { program = std::make_unique<WholeProgram>(); }
    void cleanup() { program.reset(); }

    void aReadingGoesToItsWord()
    {
        orvo2e->CheckBox59->setChecked(true); // "ルビにする（`r`sで囲う）"
        typeWord();
        press(Qt::Key_F1);
        // A second F1 must not add the reading again.
        press(Qt::Key_F1);
        QCOMPARE(orvo2e->RichEdit1->text(), "`rか`s香");
        orvo2e->CheckBox58->setChecked(true);   // "下の文字で入力読みを囲う"
        orvo2e->RadioButton1->setChecked(true); // "半ｶﾀｶﾅ"
        typeWord();
        press(Qt::Key_F1);
        QCOMPARE(orvo2e->RichEdit1->text(), "`rか`s香香（ｶ）");
        typeWord();
        // Escape empties the box and the reading is forgotten with the word, so F1 has nothing
        // left to write.
        press(Qt::Key_Escape);
        press(Qt::Key_F1);
        QCOMPARE(orvo2e->RichEdit1->text(), "");
    }

    void aSlipInHalfConvertedTextIsNoCorrection()
    {
        orvo2e->CheckBox63->setChecked(true); // "確定で自動的に表示する。"
        convert(Qt::Key_A, "かあ");
        // This shortens what is still being converted, not the line itself, so 香 still sends
        // itself when it is committed.
        convert(Qt::Key_Backspace, "か");
        convert(Qt::Key_Return, {}, "香");
        QCOMPARE(orvo2e->RichEdit1->text(), "");
        QVERIFY(WholeProgram::shown().contains("香"));

        convert(Qt::Key_Space, "蚊");
        // Escape during a conversion does hold the line back: 香 stays in the box for the operator
        // to finish.
        convert(Qt::Key_Escape, "か"); // as the option's notice says
        convert(Qt::Key_Return, {}, "香");
        QCOMPARE(orvo2e->RichEdit1->text(), "香");
    }

    void theMeasurementKnowsTheKeysOfTheInputMethod()
    {
        orvo2e->CheckBox74->setChecked(true);  // "入力技能判定パレット"
        orvo2e->CheckBox80->setChecked(false); // "行が継続する時は入れない"
        orvo2e->Edit31->setText("司会：");
        orvo2e->Button40->click();
        typeWord();
        QVERIFY(orvo2e->Label251->text().startsWith("入力秒□"));
        press(Qt::Key_Return);
        QCOMPARE(orvo2e->RichEdit1->text(), "司会：");
        QVERIFY(orvo2e->Label251->text().startsWith("入力秒数"));
        orvo2e->Button41->click();
        // The five keys of typeWord and the closing Return make 6, the two spaces are the 2
        // conversion keys, and 香 is the 1 conversion. The prefix 司会：, which the program writes,
        // adds nothing.
        QCOMPARE(orvo2e->Label164->text(), "キーストローク数:6");
        QCOMPARE(orvo2e->Label175->text(), "変換キーの数:2");
        QCOMPARE(orvo2e->Label188->text(), "変換の回数:1");
    }
};

VARNEL_TEST(InputMethodTest)
#include "InputMethodTest.moc"
