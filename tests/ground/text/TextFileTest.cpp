#include "TestMain.h"

#include "platform/ProgramFolder.h"
#include "text/TextFile.h"
#include "text/Times.h"

class TextFileTest : public QObject
{
    Q_OBJECT

private slots:
    void linesComeBackFromAnyEditor()
    {
        const QString path = ProgramFolder() + "表.txt";
        const QStringList lines = {"", "漢字 表", "", "end", ""};
        QVERIFY(saveLines(path, lines));
        QCOMPARE(loadLines(path), lines);

        QFile file(path);
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write("a\nb\r\n\rc");
        file.close();
        QCOMPARE(loadLines(path), QStringList({"a", "b", "", "c"}));
    }

    void aFileThatCannotBeWrittenIsReported()
    {
        QVERIFY(!saveLines(ProgramFolder() + "no/folder.txt", {"a"}));
        QVERIFY(!loadLines(ProgramFolder() + "none.txt"));
    }

    void timesAreWrittenAsRecordsNeedThem()
    {
        const QDateTime time(QDate(2024, 3, 9), QTime(9, 5, 3, 7));
        QCOMPARE(recordTime(time.time()), "9:5:3:7");
        QCOMPARE(paddedTime(time.time()), "09:05:03:007");
        QCOMPARE(fileStamp(time), "2024_03_09-09_05_03");
        QCOMPARE(recordDate(time), "2024/03/09-09:05:03");
    }
};

VARNEL_TEST(TextFileTest)
#include "TextFileTest.moc"
