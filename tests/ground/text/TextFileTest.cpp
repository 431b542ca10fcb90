/*
 * Saves and loads text files on the real disk and checks that content survives foreign line ends
 * and encodings, failed writes and a killed process. Loading returns an optional, so an unreadable
 * file differs from an empty one, and the encoding has to be found from the bytes alone. The slots
 * that need pipes, size limits or fork run on Unix only. The last slot needs no file: it fixes how
 * times are written.
 */
#include "TestMain.h"

#include "platform/ProgramFolder.h"
#include "text/Cp932.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QStringEncoder>

#ifdef Q_OS_UNIX
#include <csignal>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>
#endif

class TextFileTest : public QObject
{
    Q_OBJECT

private slots:
    void linesComeBackFromAnyEditor()
    {
        const QString path = ProgramFolder() + "表.txt";
        // Blank lines at both ends must survive, and so must 表, whose second byte in code page 932
        // is a backslash.
        const QStringList lines = {"", "漢字 表", "", "end", ""};
        QVERIFY(saveLines(path, lines));
        QCOMPARE(loadLines(path), lines);

        QFile file(path);
        QVERIFY(file.open(QIODevice::WriteOnly));
        // LF, CR LF and a lone CR each end a line. The CR right after CR LF therefore ends an
        // empty one, which gives four lines.
        file.write("a\nb\r\n\rc");
        file.close();
        QCOMPARE(loadLines(path), QStringList({"a", "b", "", "c"}));

        QCOMPARE(linesOf("\xEF\xBB\xBF開会の挨拶\n10〜12時"), QStringList({"開会の挨拶", "10～12時"}));
        const QString speech = "開会の挨拶 1\r\n一　二\r\n";
        for (const auto encoding : {QStringConverter::Utf16LE, QStringConverter::Utf16BE}) {
            // Without a byte order mark the byte order has to be told from the content. The line
            // end after the last line adds no third, empty line.
            for (const auto mark : {QStringConverter::Flag::Default, QStringConverter::Flag::WriteBom}) {
                const QByteArray bytes = QStringEncoder(encoding, mark)(speech);
                QCOMPARE(linesOf(bytes), QStringList({"開会の挨拶 1", "一　二"}));
            }
        }
        QCOMPARE(linesOf("\xA4\xB3\xA4\xEC\xA4\xAB\xA4\xE9\xBB\xCF\xA4\xE1\xA4\xEB\xA1\xA3"),
                 QStringList("これから始める。"));                              // EUC-JP
        QCOMPARE(linesOf("\x1B$B$3$l$+$i\x1B(B 1"), QStringList("これから 1")); // ISO-2022-JP
        // The first could be a letter of UTF-8, the first two EUC-JP.
        const QStringList shortWords = {"ﾃｽ", "､ｱ､ｲ", "ﾊﾟｰﾄﾅ", "ﾃｽ表", "ﾃｽ〓"};
        for (const QString &word : shortWords)
            QCOMPARE(linesOf(toCp932(word)), QStringList(word));
    }

    void aFileThatCannotBeWrittenIsReported()
    {
        QVERIFY(!saveLines(ProgramFolder() + "no/folder.txt", {"a"}));
        QVERIFY(!loadLines(ProgramFolder() + "none.txt"));
#ifdef Q_OS_UNIX
        // Opening a pipe that nobody writes to would block for ever, so loading has to refuse it
        // instead of waiting.
        QCOMPARE(mkfifo(qPrintable(ProgramFolder() + "pipe.txt"), 0600), 0);
        QVERIFY(!loadLines(ProgramFolder() + "pipe.txt"));
        QFile::remove(ProgramFolder() + "pipe.txt");
#endif
    }

    void aNewFileReplacesNone()
    {
        const QString path = ProgramFolder() + "ログ.txt";
        QCOMPARE(saveNewFile(path, {"1"}), path);
        // The first free number is taken, beginning with 2, and the path really used is returned.
        QCOMPARE(saveNewFile(path, {"2"}), ProgramFolder() + "ログ_2.txt");
        QCOMPARE(saveNewFile(path, {"3"}), ProgramFolder() + "ログ_3.txt");
        QCOMPARE(loadLines(path), QStringList("1"));
        // A missing folder is no taken name: the answer is an empty string, not a search through
        // further numbers.
        QCOMPARE(saveNewFile(ProgramFolder() + "no/folder.txt", {"a"}), QString());
    }

#ifdef Q_OS_UNIX
    void onAFullDiskTheOldFileStays()
    {
        const QString path = ProgramFolder() + "full.txt";
        QVERIFY(saveLines(path, {"old"}));
        rlimit unlimited;
        getrlimit(RLIMIT_FSIZE, &unlimited);
        // A limit on file size plays the full disk: 100 lines of "new" with their line ends need
        // at least 400 bytes, but only 100 may be written. The hard limit stays as it was, so that
        // the soft one can be raised again.
        const rlimit full{.rlim_cur = 100, .rlim_max = unlimited.rlim_max};
        // By default this signal would end the process; ignored, it lets the write fail with an
        // error.
        const auto otherwise = std::signal(SIGXFSZ, SIG_IGN);
        setrlimit(RLIMIT_FSIZE, &full);
        const bool saved = saveLines(path, QStringList(100, "new"));
        // Limit and signal are put back before anything is checked, because a failing QVERIFY
        // leaves the slot at once and later tests would inherit them.
        setrlimit(RLIMIT_FSIZE, &unlimited);
        std::signal(SIGXFSZ, otherwise);
        QVERIFY(!saved);
        QCOMPARE(loadLines(path), QStringList("old"));
    }

    /// However a program ends, in the middle of whatever save: the file is one of its versions.
    void aKilledProgramLeavesAWholeFile()
    {
        const QString path = ProgramFolder() + "killed.txt";
        // Every line carries the version's number, so a file mixed from two versions cannot pass
        // the comparison.
        const auto version = [](int number) {
            return QStringList(2000, QString("%1番目の字幕です。").arg(number));
        };
        QElapsedTimer clock;
        clock.start();
        QVERIFY(saveLines(path, version(0)));
        // The time of one save sets the scale for the waits below, on a fast disk as on a slow
        // one.
        const int once = int(clock.elapsed()) + 5;
        int saves = 0;
        for (int kill = 0; kill < 20 || (saves == 0 && kill < 60); ++kill) { // a busy disk gets more time
            const pid_t saver = fork();
            if (saver == 0) {
                for (int number = saves + 1; number <= saves + 1000; ++number)
                    saveLines(path, version(number));
                // Leaves without the clean-up of the test program, which belongs to the parent.
                _exit(0);
            }
            // The wait shifts from round to round: with once at 10, round 7 waits 10 * (2 + 2) - 7
            // = 33 ms. From round 20 on, reached only if no save was seen, it is 400 ms and more.
            QTest::qWait(kill < 20 ? once * (2 + kill % 5) - kill : 20 * kill); // in whatever part of a save
            ::kill(saver, SIGKILL);
            ::waitpid(saver, nullptr, 0);
            // The saver has been waited for, so nothing writes any more. The number before 番 in
            // the first line tells which version all 2000 lines must match.
            const QStringList lines = loadLines(path).value();
            const int number = lines.value(0).section(u'番', 0, 0).toInt();
            QCOMPARE(lines, version(number));
            // The next child counts on from here, so its versions differ from what the file
            // already holds.
            saves = number;
        }
        QVERIFY(saves > 0); // they had begun
    }
#endif

    void timesAreWrittenAsRecordsNeedThem()
    {
        // Single digits and 7 ms show the padding: recordTime writes 7 where paddedTime writes
        // 007.
        const QDateTime time(QDate(2024, 3, 9), QTime(9, 5, 3, 7));
        QCOMPARE(recordTime(time.time()), "9:5:3:7");
        QCOMPARE(paddedTime(time.time()), "09:05:03:007");
        QCOMPARE(fileStamp(time), "2024_03_09-09_05_03");
        QCOMPARE(recordDate(time), "2024/03/09-09:05:03");
    }
};

VARNEL_TEST(TextFileTest)
#include "TextFileTest.moc"
