/*
 * An exam is fed line by line with the moment each line was finished, and every step returns what
 * to record, what to show and which marker was found. Stars at the end of a line switch between
 * the parts, so the object carries the part, the time of the last line and the count of characters
 * from call to call. The result's file names and contents depend on whether there is a key.
 */
#include "TestMain.h"

#include "text/LogCipher.h"
#include "typing/Exam.h"
#include "typing/ExamResult.h"

class ExamTest : public QObject
{
    Q_OBJECT

    const QDateTime start{QDate(2024, 3, 9), QTime(23, 58, 0)};

private slots:
    void theWholeExamIsRecorded()
    {
        Exam exam;
        QStringList record;
        QStringList shown;
        const auto type = [&](double second, const QString &line) {
            const Exam::Step step = exam.finishLine(line, start.addMSecs(qint64(second * 1000)), "12");
            record += step.record;
            shown += step.shown;
            return step.marker;
        };
        // Lines before the first marker are not recorded, nor are those after the last.
        QCOMPARE(type(0, "試験の前"), Exam::Marker::None);
        QCOMPARE(type(1, "-試験1開始-   ★"), Exam::Marker::First);
        // Three kanji and kana, three letters at a half and the full stop make 5.5. With the 3 of
        // the next line that is 8.5, recorded as (8).
        type(5.4, "今日はabc。"); // 5 and a half characters
        type(156, "次の行");      // over midnight
        QCOMPARE(type(157, "★★"), Exam::Marker::Second);
        type(256.5, "二");
        QCOMPARE(type(260, "★★★"), Exam::Marker::End);
        QCOMPARE(type(261, "試験の後"), Exam::Marker::None);

        const QString rule(18, u'-');
        // The times are seconds since the line before, rounded: 5.4 - 1 = 4.4 gives 004, and 156 -
        // 5.4 = 150.6 gives 151. The end is 260 seconds after 23:58:00, thus 00:02:20 on the next
        // day.
        QCOMPARE(record, QStringList({rule,
                                      "受験番号:12",
                                      rule,
                                      "---2024/03/09-23:58:01---",
                                      "000,-試験1開始-   ★",
                                      "004,今日はabc。",
                                      "151,次の行",
                                      "(8)",
                                      "",
                                      "",
                                      "",
                                      "【改ページ】",
                                      "",
                                      rule,
                                      "受験番号:12",
                                      rule,
                                      "000,★★",
                                      "100,二",
                                      "(1)",
                                      "---2024/03/10-00:02:20---"}));
        QCOMPARE(shown, QStringList({"", "---　試験1開始　---", "", "", "---　1終了・2開始　---", "", "",
                                     "---　試験2終了　---", "", ""}));
    }

    void partsMayBeMissing()
    {
        Exam exam;
        // Ending without any beginning still gives a count for both parts. As there is no
        // candidate's number, the head with the rules is left out.
        QCOMPARE(exam.finishLine("★★★", start, {}).record,
                 QStringList({"(0)", "(0)試験2入力なし", "---2024/03/09-23:58:00---"}));
        QCOMPARE(exam.finishLine("★★", start, {}).record, QStringList({"(0)試験1入力なし", "000,★★"}));
        // The same exam can begin again: one star starts a new first part, and the 3 characters
        // belong to it alone.
        exam.finishLine("★", start, {});
        exam.finishLine("一二三", start, {});
        QCOMPARE(exam.finishLine("★★★", start, {}).record.first(2), QStringList({"(3)", "(0)試験2入力なし"}));
    }

    void resultsAreKeptForTheExaminer()
    {
        const ExamResult secret{"1/2", start, "鍵"};
        // "/" can't stand in a file name and becomes "_". With a key the names carry the
        // candidate's number and say that the file is enciphered; without one neither is there.
        QCOMPARE(secret.recordFileName(), "★1_2 2024_03_09-23_58_00表出結果【暗号化】.txt");
        QCOMPARE(secret.displayFileName(), "1_2 2024_03_09-23_58_00表示文【暗号化】.txt");
        // The empty line in the middle must survive enciphering too.
        QCOMPARE(decipherLines(secret.fileLines({"一", "", "二"}), "鍵").lines,
                 QStringList({"一", "", "二"}));

        const ExamResult open{"12", start, {}};
        QCOMPARE(open.recordFileName(), "2024_03_09-23_58_00表出結果.txt");
        QCOMPARE(open.fileLines({"一"}), QStringList({"一"}));
    }
};

VARNEL_TEST(ExamTest)
#include "ExamTest.moc"
