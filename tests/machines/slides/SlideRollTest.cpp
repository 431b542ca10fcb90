/*
 * A roll is built from plain lines, with "-" at the start of each further page, and is then
 * changed around the page in hand. Titles are strung together so that the order of the pages can
 * be read from one short word. Where the page in hand ends up after each change is what callers
 * depend on.
 */
#include "TestMain.h"

#include "slides/SlideRoll.h"

class SlideRollTest : public QObject
{
    Q_OBJECT

    static QString titles(const SlideRoll &roll)
    {
        QString titles;
        for (const SlidePage &page : roll.pages())
            titles += page.spec.sliced(1);
        return titles;
    }

private slots:
    void pagesComeAndGoAroundTheOneInHand()
    {
        const QStringList text{"-a", "1", "", "-b", "-c", "2"};
        SlideRoll roll(text);
        QCOMPARE(roll.lines(), text);
        QCOMPARE(roll.page(), (SlidePage{"-a", {"1", ""}}));
        QVERIFY(roll.goTo(1) && !roll.goTo(3) && !roll.goTo(-1));

        // New pages go before the page in hand, and that page stays in hand, now at index 3.
        roll.insert({{"-x", {}}, {"-y", {}}});
        QCOMPARE(titles(roll), "axybc");
        QCOMPARE(roll.page().spec, "-b");
        roll.store({"-B", {"3"}});
        roll.remove();
        // After a removal the next page is in hand, or the one before if there is none.
        QCOMPARE(roll.page().spec, "-c");
        roll.remove(); // the last one
        QCOMPARE(roll.page().spec, "-y");
        roll.append({"-z", {}});
        QCOMPARE(titles(roll), "axyz");
        // An appended page is taken in hand at once.
        QCOMPARE(roll.current(), 3);

        for (int page = 0; page < 4; ++page)
            roll.remove();
        QVERIFY(roll.isEmpty() && roll.current() == -1 && roll.page() == SlidePage());
        // On an empty roll storing and removing do nothing.
        roll.store({"-lost", {}});
        roll.remove();
        QVERIFY(roll.isEmpty());
        roll.insert({{"-a", {}}});
        QCOMPARE(roll.current(), 0);
    }

    void theFirstLineBeginsAPage()
    {
        QCOMPARE(SlideRoll({"text", "-a"}).pages(), (QList<SlidePage>{{"text", {}}, {"-a", {}}}));
    }
};

VARNEL_TEST(SlideRollTest)
#include "SlideRollTest.moc"
