/*
 * One measurement of a quarter of an hour serves as the common ground, and the slots change single
 * numbers in it to reach the limits at which points are given or taken. Measurements become
 * figures with a value and points; the points add up to the score, and the reports put score and
 * figures into words. A figure or score may be missing when there is nothing to reckon it from,
 * and the reports have to cope with that.
 */
#include "TestMain.h"

#include "typing/SkillReport.h"

namespace {

/// Fifteen minutes of one operator: 1800 characters in 100 captions.
Measurement quarterOfAnHour()
{
    Measurement measured;
    measured.seconds = 900;
    // Two bytes make one character, so 3600 stands for 1800.
    measured.shownBytes = 3600;
    measured.counts.enters = 100;
    measured.counts.enterBytes = 3600;
    measured.counts.inputSeconds = 720;
    measured.counts.keystrokes = 3000;
    measured.counts.conversionKeys = 20;
    measured.counts.conversions = 8;
    return measured;
}

} // namespace

class SkillReportTest : public QObject
{
    Q_OBJECT

private slots:
    void figuresAndPoints()
    {
        const Measurement measured = quarterOfAnHour();
        const auto figures = skillFigures(measured, {});
        QList<int> values;
        QList<int> points;
        for (const SkillFigure &figure : figures) {
            // -1 stands for a figure that has no value.
            values << figure.value.value_or(-1);
            points << figure.points;
        }
        // Speeds, efficiency, share, pauses, undone, corrected, interval, length, conversions.
        QCOMPARE(values, QList<int>({138, 120, 120, 60, 100, 13, 0, 0, 9, 18, 40}));
        QCOMPARE(points, QList<int>({98, 0, -13, 1, 0, 0, 0, 0, 2, 0, 0}));
        // 98 - 13 + 1 + 2 = 88.
        QCOMPARE(skillScore(figures), 88);
        QVERIFY(skillReport(measured, {}).contains("基準レベルです。目標レベルを目指してください。"));
        QVERIFY(practiceResult(measured, {}).contains("入力技能点:88点"));
    }

    void criteria_data()
    {
        QTest::addColumn<int>("kind");
        QTest::addColumn<bool>("onePerson");
        QTest::addColumn<std::function<void(Measurement &)>>("change");
        QTest::addColumn<int>("points");
        using Change = std::function<void(Measurement &)>;
        const auto row = [](const char *name, SkillFigure::Kind kind, bool onePerson, int points,
                            Change change) {
            QTest::newRow(name) << int(kind) << onePerson << change << points;
        };
        // The bytes shown are enlarged until the operator's own part is the wanted percentage: for
        // 80 they are 3600 * 100 / 80 = 4500.
        for (const auto &[percent, points] : {std::pair(44, -2), {45, 0}, {74, 0}, {75, 0}, {80, -5}})
            row(qPrintable(QString("share %1").arg(percent)), SkillFigure::Share, false, points,
                [percent = percent](Measurement &m) { m.shownBytes = m.ownBytes() * 100 / percent; });
        row("pauses of two", SkillFigure::PauseRate, false, -10,
            [](Measurement &m) { m.counts.inputSeconds = 299; });
        // More input seconds than the test lasted must not cost points.
        row("more work than time", SkillFigure::PauseRate, true, 0,
            [](Measurement &m) { m.counts.inputSeconds = 2000; });
        // 1800 over 3050 keys is 59 percent, just below the 60 that earned a point above.
        row("few keys", SkillFigure::KeystrokeEfficiency, true, 0,
            [](Measurement &m) { m.counts.keystrokes = 3050; });
        for (const auto &[conversions, points] : {std::pair(25, 0), {20, -1}, {60, 1}})
            row(qPrintable(QString("conversions %1").arg(conversions)), SkillFigure::ConversionEfficiency,
                true, points, [conversions = conversions](Measurement &m) {
                    m.counts.conversionKeys = 100;
                    m.counts.conversions = conversions;
                });
        // 1800 characters in 72 captions are 25 each, against 18 before.
        row("long captions", SkillFigure::CharactersPerCaption, true, -5,
            [](Measurement &m) { m.counts.enters = 72; });
        // The screen shows 1800 characters, 120 a minute, of which this operator entered 1500, or
        // 100 a minute.
        row("two at 120 and 100", SkillFigure::Speed, false, 0, [](Measurement &m) {
            m.counts.enterBytes = 3000;
            m.counts.inputSeconds = 690;
        });
    }

    void criteria()
    {
        QFETCH(int, kind);
        QFETCH(bool, onePerson);
        QFETCH(std::function<void(Measurement &)>, change);
        Measurement measured = quarterOfAnHour();
        change(measured);
        // The kind is used as an index, so the figures must come in the order of the enumeration.
        QTEST(skillFigures(measured, {.onePerson = onePerson})[kind].points, "points");
    }

    void whatCannotBeReckonedIsNoResult()
    {
        Measurement measured = quarterOfAnHour();
        // Without input seconds no speed can be divided out, so the report says that no judgement
        // is possible and adds a warning.
        measured.counts.inputSeconds = 0;
        const QStringList report = skillReport(measured, {});
        QVERIFY(report.contains("入力技能点:判定不能"));
        QVERIFY(report.contains("【警告】実入力秒数が0秒以下です。"));
        QVERIFY(!report.join("").contains("入力速度点")); // there is no speed to compare with

        measured = {};
        measured.counts.enterBytes = 2;
        // Nothing but one character: for several operators there is no score, while the practice
        // result shows 0 points.
        QVERIFY(!skillScore(skillFigures(measured, {.onePerson = false})));
        QVERIFY(practiceResult(measured, {}).contains("入力技能点:0点"));
    }

    void practiceFollowsTheOperator()
    {
        InputCounts counts;
        counts.enters = 10;
        counts.enterBytes = 600;
        counts.inputSeconds = 100;
        // 300 characters in 100 seconds alone would be 180 a minute; more than the bare input time
        // goes into the reckoning.
        QCOMPARE(practiceSpeed(counts), 152);
        QVERIFY(!practiceSpeed({}));
    }

    void shortTestsGetNoRating()
    {
        Measurement measured = quarterOfAnHour();
        // Exactly ten minutes still counts as too short; the notice is gone one second later.
        measured.seconds = 600;
        QVERIFY(skillReport(measured, {}).join("").contains("入力時間が10分に満たない"));
        measured.seconds = 601;
        QVERIFY(!skillReport(measured, {}).join("").contains("入力時間が10分に満たない"));
    }
};

VARNEL_TEST(SkillReportTest)
#include "SkillReportTest.moc"
