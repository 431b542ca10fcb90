/*
 * A script is edited as a user would do it, and its whole text, joined with "|", is compared after
 * the steps. Edits act on the page in hand, which goTo, insertPage, joinPage and paste move. Undo
 * and redo go through the same texts, so the expected steps depend on the exact order of the calls
 * before them.
 */
#include "TestMain.h"

#include "slides/ScriptText.h"

class ScriptTextTest : public QObject
{
    Q_OBJECT

    static QString text(const ScriptText &script) { return script.lines().join(u'|'); }

private slots:
    void whatIsTypedStandsOnThePageInHand()
    {
        // "/3拍子" begins no page, because a separator has to end the line or be followed by a
        // comma; so there are two pages.
        ScriptText script({"<-昔", "/", "a", "/,00:00:01:000", "b", "/3拍子"});
        QCOMPARE(script.linesBefore(), QStringList("<-昔"));
        QCOMPARE(script.pages().pages().size(), 2);
        QVERIFY(script.goTo(1) && !script.goTo(2));
        // Separators typed into a page split it, and the first part stays in hand.
        script.setLines({"B", "/", "c", "/,00:00:09:000", "d"});
        QCOMPARE(text(script), "<-昔|/|a|/,00:00:01:000|B|/|c|/,00:00:09:000|d");
        QCOMPARE(script.pages().current(), 1);
        script.setTime(2, "00:00:05:000");
        script.setTime(0, "");
        // There is no page 9, so nothing changes.
        script.setTime(9, "");
        QCOMPARE(text(script), "<-昔|/,|a|/,00:00:01:000|B|/,00:00:05:000|c|/,00:00:09:000|d");
    }

    void pagesComeGoAndAreUndone()
    {
        ScriptText script({"/", "a", "/,1", "b"});
        script.joinPage(); // there is none before the first
        script.insertPage();
        QCOMPARE(script.pages().current(), 1);
        script.setLines({"n"});
        script.setLines({"ne"});
        script.goTo(2);
        script.joinPage();
        // The joined page's own separator line is kept behind the mark, so its time isn't lost.
        QCOMPARE(text(script), "/|a|/|ne|<--以下が結合したページ-->/,1|b");
        QCOMPARE(script.pages().current(), 1);
        // Pasted pages go before the page in hand, and the first of them is then in hand.
        script.paste({{"/", {"x"}}, {"/", {"y"}}});
        QCOMPARE(script.pages().page().lines, QStringList("x"));
        QVERIFY(text(script).startsWith("/|a|/|x|/|y|/|ne|"));

        while (!script.pages().isEmpty())
            script.removePage();
        script.removePage();
        script.setLines({"from the start"});
        QCOMPARE(text(script), "/|from the start");

        QStringList steps;
        while (script.undo())
            steps.append(text(script));
        // Nine steps: the insertion, both setLines as one, the join, the paste, four removals and
        // the last setLines. Calls that changed nothing leave no step.
        QCOMPARE(steps.size(), 9);
        QCOMPARE(steps.first(2), QStringList({"", "/|a"}));
        QCOMPARE(steps.last(3), QStringList({"/|a|/|ne|/,1|b", "/|a|/|/,1|b", "/|a|/,1|b"}));
        while (script.redo())
            steps.removeLast();
        QVERIFY(steps.isEmpty() && text(script) == "/|from the start");
        script.undo();
        script.insertPage();
        // A new edit after an undo drops what could have been redone.
        QVERIFY(!script.redo());
    }

    void aSeparatorOfItsOwnIsKept()
    {
        ScriptText script;
        script.setSeparator("＊");
        script.setText({"/", "a", "＊,1", "b"});
        QCOMPARE(script.pages().pages().size(), 2);
        script.setTime(0, "2");
        // "/" still began a page, but setting its time writes the separator in use.
        QCOMPARE(text(script), "＊,2|a|＊,1|b");
    }

    void titles()
    {
        QCOMPARE(withoutReadings("^今日[きょう]は、^[x"), "今日は、");
        QCOMPARE(titleOf({"/", {"^今日[きょう],3", "晴れ,ルビ"}}), "^今日[きょう]晴れ");
        // Titles end after 50 characters: the "a" and 49 more.
        QCOMPARE(titleOf({"/", {"a" + QString(50, u'字')}}), "a" + QString(49, u'字'));
        QCOMPARE(titleOf({"/", {}}), "");
        const ScriptText script({"題", "$設定$,1", "/", "^今日[きょう]", "は", "/"});
        // The first number is the separator's line counted from 0 with the "$" line left out, the
        // second the page counted from 1. The closing entry carries the number of lines, 5.
        QCOMPARE(script.contents(true), QStringList({"1,1,^今日[きょう]は", "4,2,", "5,●前ロール最後●"}));
        QCOMPARE(script.contents(false).first(), "1,1,今日は");
    }
};

VARNEL_TEST(ScriptTextTest)
#include "ScriptTextTest.moc"
