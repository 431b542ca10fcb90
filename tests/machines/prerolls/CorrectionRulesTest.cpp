/*
 * Checks the rules that rewrite captions. A rule is read from a line of fields parted by commas:
 * what to find, what to put there, how often it was used, and a remark. The function correct takes
 * lists of rules, applies them in order, each to what the one before left, and reports the rules
 * that changed something.
 */
#include "TestMain.h"

#include "prerolls/CorrectionRules.h"

class CorrectionRulesTest : public QObject
{
    Q_OBJECT

    static CorrectionRules rules(const QStringList &lines)
    {
        CorrectionRules result;
        for (const QString &line : lines)
            result.push_back(correctionRuleFrom(line));
        return result;
    }

private slots:
    void rulesRewriteTexts_data()
    {
        QTest::addColumn<QStringList>("lines");
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("corrected");
        const auto row = [](const char *name, const QStringList &lines, const QString &text,
                            const QString &corrected) { QTest::newRow(name) << lines << text << corrected; };
        row("every place", {"えーと,,,", "犬,猫"}, "えーと犬と犬えーと", "猫と猫");
        row("one after the other", {"甲,乙", "乙,丙"}, "甲", "丙");
        // The first rule has had its turn when the second one makes a 乙, so nothing turns that
        // into 丙.
        row("but not back", {"乙,丙", "甲,乙"}, "甲", "乙");
        // What was put in is not searched again by the same rule, or this one would go on for
        // ever.
        row("containing itself", {"はい,はいはい"}, "はい", "はいはい");
        // ■ stands for the start of the text and ◆ for its end, so only the first あの goes,
        // although the text then begins with another.
        row("start and end", {"■あの,", "です◆,です。"}, "あのあのです", "あのです。");
        row("in front and behind", {"■,「", "◆,」"}, "文", "「文」");
        // With nothing between the two marks, the rule fits only an empty text.
        row("only the whole text", {"■◆,空"}, "", "空");
        row("no comma deletes", {"<-注意"}, "まず<-注意です", "まずです");
        row("nothing to find", {"", ",何か"}, "文", "文");
        row("case and width", {"ABC,x"}, "abc ＡＢＣ ABC", "abc ＡＢＣ x");
        // A text that contains one of the marks is left alone by all rules, even by the plain one
        // for 文.
        row("a text with a mark", {"■,x", "文,y"}, "文◆", "文◆");
        row("more fields", {"a,b,3,理由,余り"}, "a", "b");
    }

    void rulesRewriteTexts()
    {
        QFETCH(QStringList, lines);
        QFETCH(QString, text);
        QTEST(correct(text, {rules(lines)}).text, "corrected");
    }

    void saysWhatEachRuleDid()
    {
        const CorrectionRules first = rules({"x,y", "犬,猫"});
        const CorrectionRules second = rules({"猫,虎"});
        // The rule for x found nothing and is not reported. The one for 犬 changed two places but
        // makes one entry, under its index 1 in list 0.
        const std::vector<AppliedRule> applied = correct("犬、犬", {first, second}).applied;
        QCOMPARE(applied.size(), 2U);
        QCOMPARE(applied[0].list, 0);
        QCOMPARE(applied[0].index, 1);
        QCOMPARE(applied[0].after, "猫、猫");
        QCOMPARE(applied[1].list, 1);
        QCOMPARE(applied[1].before, "猫、猫");
        QCOMPARE(applied[1].after, "虎、虎");
    }

    void rulesThatFeedOneAnotherEnd()
    {
        // Each rule turns two characters into five: 2, 5, 11, 26, 65 and so on. A thousand of them
        // would fill the memory if the growth had no limit.
        const CorrectionRules doubling = rules(QStringList(1000, "ああ,あああああ"));
        QVERIFY(correct("ああ", {doubling}).text.size() < 20000);
    }

    void rulesCount()
    {
        // The empty third field counts as zero, so two uses make it 2.
        CorrectionRule rule = correctionRuleFrom("犬,猫,,理由");
        rule.countOnce();
        rule.countOnce();
        QCOMPARE(rule.line(), "犬,猫,2,理由");
        CorrectionRule deletes = correctionRuleFrom("えー");
        deletes.countOnce();
        QCOMPARE(deletes.line(), "えー,,1,");
        QCOMPARE(deletes.shortLine(), "えー");
    }
};

VARNEL_TEST(CorrectionRulesTest)
#include "CorrectionRulesTest.moc"
