/*
 * Tests the correction rules written in a roll, where a line such as 犬,猫 replaces the first word
 * by the second. Captions reach the display by typing, from the network or from a roll, and each
 * of these roads has its own option that applies the rules. The other tests cover the count
 * written back into a rule, the moment a rule being edited takes effect, and roll lines that are
 * too long.
 */
#include "WholeProgram.h"

#include "controls/Messages.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/RollCaptions.h"
#include "prerolls/Temp_mae_qa.h"

class AutoCorrectionTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    static void type(const QString &text)
    {
        orvo2e->RichEdit1->setText(text);
        QTest::keyClick(orvo2e->RichEdit1, Qt::Key_Return);
    }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        WholeProgram::addMember(1, "10.0.0.5", "二人目");
        Ftemp_mae_qa->RichEdit2->setPlainText("犬,猫");
        program->takeSent();
    }
    void cleanup() { program.reset(); }

    // The road number is an index into the array of functions in the test, so the rows and that
    // array must keep the same order.
    void everyRoadPassesTheRulesWhenChosen_data()
    {
        QTest::addColumn<int>("target");
        QTest::addColumn<int>("road");
        using enum AutoCorrection::Target;
        QTest::newRow("typed") << int(TypedText) << 0;
        QTest::newRow("received") << int(ReceivedCaptions) << 1;
        QTest::newRow("roll") << int(RollLines) << 2;
    }

    void everyRoadPassesTheRulesWhenChosen()
    {
        QFETCH(int, target);
        QFETCH(int, road);
        const std::function<void()> roads[] = {
            [] { type("犬"); },
            [] { WholeProgram::hear(Service::Display, "犬"); },
            [] { SendTemplateLine("犬"); },
        };
        // The first pass runs with the option off and must show the word unchanged; only then is
        // the option set and the same road taken again.
        roads[road]();
        QVERIFY2(WholeProgram::shown().contains("犬"), qPrintable(WholeProgram::shown()));
        const MessageAnswers answers(false); // "ロール2を消去しますか？"
        AutoCorrection::optionOf(AutoCorrection::Target(target))->setChecked(true);
        roads[road]();
        QVERIFY2(WholeProgram::shown().contains("猫"), qPrintable(WholeProgram::shown()));
    }

    void countsAndReports()
    {
        Ftemp_mae_qa->CheckBox37->setChecked(true);            // "訂正回数追記"
        Ftemp_mae_qa->CheckBox39->setChecked(true);            // "訂正時ﾒｯｾｰｼﾞWへ表示"
        Ftemp_mae_qa->RichEdit2->moveCursor(QTextCursor::End); // somebody is about to add to the rule
        QCOMPARE(Ftemp_mae_qa->corrections->ApplyAutoCorrection("狼と犬と犬"), "狼と猫と猫");
        // The count is added behind the caret, which stays at 3, right after 犬,猫. Whoever is
        // typing there is not moved.
        QCOMPARE(Ftemp_mae_qa->RichEdit2->textCursor().position(), 3);
        // Two words were replaced, but the count is 1: it rises once for a corrected caption, not
        // for each word.
        QCOMPARE(Ftemp_mae_qa->RichEdit2->toPlainText(), "犬,猫,1,");
        QVERIFY(WholeProgram::messages().contains(
            "【ﾛｰﾙ2の1行】犬,猫,1,\n【訂正前】狼と犬と犬\n【訂正後】狼と猫と猫"));
    }

    void aRuleWaitsUntilItIsWritten()
    {
        Roll *roll = Ftemp_mae_qa->RichEdit2;
        const auto shown = [] { return Ftemp_mae_qa->corrections->ApplyAutoCorrection("犬とab"); };
        roll->moveCursor(QTextCursor::End);
        QTest::keyClick(roll, Qt::Key_Return);
        // The new rule a,x is typed key by key and has no effect yet. Taken half written, "a,"
        // would already delete every a, and "ab" would be shown as "b".
        for (const char key : {'a', ',', 'x'}) {
            QTest::keyClick(roll, key);
            QCOMPARE(shown(), "猫とab");
        }
        // Leaving the line with the caret completes the rule, and a becomes x.
        QTest::keyClick(roll, Qt::Key_Up);
        QCOMPARE(shown(), "猫とxb");

        QInputMethodEvent converted;
        converted.setCommitString("又");
        roll->moveCursor(QTextCursor::EndOfBlock);
        QApplication::sendEvent(roll, &converted);
        // The first rule now reads 犬,猫又 but is still being edited. It rests altogether, so 犬 is
        // not even replaced by the old 猫, while the rule in the other line goes on working.
        QCOMPARE(shown(), "犬とxb");
        // Losing the focus counts as leaving the line, though the caret has not moved.
        QFocusEvent elsewhere(QEvent::FocusOut);
        QApplication::sendEvent(roll, &elsewhere);
        QCOMPARE(shown(), "猫又とxb");
    }

    void aRefusedRollLineIsReported()
    {
        // Two limits are tested apart: 300 full-width characters exceed the limit in characters
        // with just 600 bytes, while 1024 plain letters reach the limit in bytes.
        QVERIFY(!SendTemplateLine(QString(300, u'あ')));
        QVERIFY(WholeProgram::messages().contains("全角256字以上"));
        QVERIFY(!SendTemplateLine(QString(1024, u'a')));
        QVERIFY(WholeProgram::messages().contains("１０２４バイト以上"));
        QVERIFY(program->takeSent().isEmpty());
    }
};

VARNEL_TEST(AutoCorrectionTest)
#include "AutoCorrectionTest.moc"
