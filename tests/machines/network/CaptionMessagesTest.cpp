/*
 * Checks the text forms in which captions, typed text, edit words and leave notices are sent. The
 * forms for captions are tested both ways, since what is read has to be written again as the same
 * text.
 */
#include "TestMain.h"

#include "network/CaptionMessages.h"

class CaptionMessagesTest : public QObject
{
    Q_OBJECT

private slots:
    void displayLines_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<int>("digit");
        QTest::addColumn<QTime>("startTime");
        QTest::addColumn<QString>("line");
        const QTime none, morning(9, 5, 3, 7);
        // -1 and an invalid QTime stand for a digit or time that is absent, matching the
        // value_or() calls in the test.
        QTest::newRow("plain") << "こんにちは。" << -1 << none << "こんにちは。";
        QTest::newRow("digit") << "1こんにちは。" << 1 << none << "こんにちは。";
        // $改行$ alone stands for an empty line, and is written again for one.
        QTest::newRow("time") << "09:05:03:007,$改行$" << -1 << morning << "";
        // The digit comes before the time, and only the comma right after the time is taken off;
        // later ones belong to the caption.
        QTest::newRow("both") << "009:05:03:007,10時、a,b" << 0 << morning << "10時、a,b";
        QTest::newRow("edit word") << "3$undx$" << 3 << none << "$undx$";
    }

    void displayLines()
    {
        QFETCH(QString, text);
        QFETCH(int, digit);
        QFETCH(QTime, startTime);
        QFETCH(QString, line);
        const DisplayLine parsed = displayLineFrom(text, digit >= 0, true);
        QCOMPARE(parsed.digit.value_or(-1), digit);
        QCOMPARE(parsed.startTime.value_or(QTime()), startTime);
        QCOMPARE(parsed.text, line);
        QCOMPARE(displayLineText(parsed), text);
    }

    void onlyARealStartTimeIsTakenOff()
    {
        // Text that is too short, has no time, names hour 25 or lacks a colon stays whole, with
        // nothing cut off its front.
        for (const char *text :
             {"", "13文字より長い、時刻の無い字幕です。", "25:00:00:000,a", "0905:03:007,a"})
            QCOMPARE(displayLineFrom(text, false, true).text, text);
        QCOMPARE(displayLineFrom("09:05:03:007,a", false, false).text, "09:05:03:007,a");
    }

    void otherForms()
    {
        QCOMPARE(typedTextText({"192.168.0.5", "a,b"}), "192.168.0.5,a,b");
        QCOMPARE(typedTextFrom("192.168.0.5,a,b").address, "192.168.0.5");
        // Split at the first comma, so typed text can contain more of them.
        QCOMPARE(typedTextFrom("192.168.0.5,a,b").text, "a,b");
        QCOMPARE(typedTextFrom("192.168.0.5").text, "");
        QCOMPARE(leaveText("192.168.0.5", "入力1"), "192.168.0.5,入力1,離脱");
        QCOMPARE(leaverFrom("192.168.0.5,入力1,離脱"), "192.168.0.5");
        QCOMPARE(editWordText(EditWord::Del), "del");
        QCOMPARE(editWordFrom("cls"), EditWord::Cls);
        // With true only the form between dollar signs counts, so a bare undo is refused below.
        QCOMPARE(editWordFrom("$undx$", true), EditWord::Undo);
        QVERIFY(!editWordFrom("undo "));
        QVERIFY(!editWordFrom("undo", true));
    }
};

VARNEL_TEST(CaptionMessagesTest)
#include "CaptionMessagesTest.moc"
