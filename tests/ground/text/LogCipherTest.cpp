/*
 * Enciphers lists of lines under a password and reads them back, with a status that tells why a
 * log could not be read. One slot sends random lines through many keys, one fixes the exact cipher
 * text, and the rest cover earlier forms, altered files and input too short to be checked.
 * Deciphering needs the key and the form that the lines were written with; the newest form is used
 * when none is named.
 */
#include "TestMain.h"

#include "text/Cp932.h"
#include "text/LogCipher.h"

#include <QRandomGenerator>

namespace {

/// Lines of every kind of character that a caption can hold.
QStringList randomLines(QRandomGenerator &random, int count)
{
    // Each of these characters is a single QChar, so picking by index cannot split one.
    const QString characters = "abcXYZ019,:. !~｡ｱﾞあいんアヴヶ漢字表ソ能、。「」　①㈱髙～〓ΑωⅣ凜熙";
    QStringList lines;
    for (int i = 0; i < count; ++i) {
        QString line;
        // The length runs from 0 to 39, so empty lines turn up among the others.
        for (int length = random.bounded(40); length > 0; --length)
            line += characters[random.bounded(characters.size())];
        lines += line;
    }
    return lines;
}

} // namespace

class LogCipherTest : public QObject
{
    Q_OBJECT

private slots:
    void everyKeyGivesTheTextBack()
    {
        // The fixed seed gives the same lines in every run, so a failure can be repeated.
        QRandomGenerator random(7);
        for (const QString key :
             {"", "a", "ab", "abcdef", "abcdefghijklmn", "鶴亀", "共通試験の鍵ですよMorvak"}) {
            for (const int count : {1, 2, 3, 7, 60}) {
                const QStringList lines = randomLines(random, count);
                const QStringList cipher = encipherLines(lines, key);
                QCOMPARE(cipher.size(), lines.size());
                // The file holds text that a text editor can read and write.
                for (const QString &line : cipher)
                    QCOMPARE(asCp932(line), line);
                const DecipheredLog read = decipherLines(cipher, key);
                QCOMPARE(read.status, LogCipherStatus::Read);
                QCOMPARE(read.lines, lines);
            }
        }
        QVERIFY(encipherLines({}, "key").isEmpty());
        // Lines without characters have nothing to garble, so their number and emptiness survive
        // even another key. Only the lines are compared here, not the status.
        QCOMPARE(decipherLines(encipherLines({"", ""}, ""), "Qorzem").lines, QStringList({"", ""}));
    }

    /// Files outlive versions of the program: what was written once must stay readable.
    void filesKeepTheirForm()
    {
        const QStringList lines = {"受験番号:12", "", "003,今日は晴れです。", "---2024/03/09-14:05:06---"};
        // The lengths 7, 0, 12 and 25 come out as 0, 12, 25 and 8: the first line has moved to the
        // end and gained one character.
        QCOMPARE(encipherLines(lines, "鶴亀"),
                 QStringList({"", "奧7Ηよ贈涓ヌyaよサ,", "o4,7g/ak77g:2h9h72/-gn8a5", "〉8.豎陪2窄榜"}));
    }

    void earlierFormsAreRead()
    {
        // With these keys the newest form shifts this one line as the earlier forms always did.
        const QStringList lines = {"0123 9:45"};
        const QStringList second = encipherLines(lines, "I");
        QCOMPARE(decipherLines(second, "I", LogCipherForm::Second).status, LogCipherStatus::Read);
        QCOMPARE(decipherLines(second, "I", LogCipherForm::Second).lines, lines);
        const QStringList first = encipherLines(lines, "9");
        QCOMPARE(decipherLines(first, "9", LogCipherForm::First).lines, lines);
        // Read in the wrong form, the same lines are reported as failed instead of being passed
        // off as text.
        QCOMPARE(decipherLines(first, "9", LogCipherForm::Second).status, LogCipherStatus::CheckFailed);
    }

    void wrongPasswordsAndChangedFilesAreNoticed()
    {
        const QStringList cipher = encipherLines({"最初の行", "二行目 abc", "三行目"}, "password");
        // Which status a wrong password leads to is left open; it just must not be Read.
        QVERIFY(decipherLines(cipher, "passwort").status != LogCipherStatus::Read);

        for (qsizetype i = 0; i < cipher.size(); ++i) {
            QStringList changed = cipher;
            // The replacement always differs from what stood there, so every round really changes
            // one character. Each line has its turn, which shows that the check covers them all.
            changed[i][1] = changed[i][1] == u'あ' ? u'い' : u'あ';
            QCOMPARE(decipherLines(changed, "password").status, LogCipherStatus::CheckFailed);
        }

        const auto statusOf = [](const QString &line) { return decipherLines({line}, "").status; };
        QCOMPARE(decipherLines({}, "").status, LogCipherStatus::NoCheckLine);
        // A single line has to serve as the check line itself. One character is too short for that
        // and counts like an empty file; longer lines fail at a later step, each with its own
        // status.
        QCOMPARE(statusOf("a"), LogCipherStatus::NoCheckLine);
        QCOMPARE(statusOf("abc"), LogCipherStatus::NoCheckCharacter);
        QCOMPARE(statusOf("漢字"), LogCipherStatus::WrongCheckCharacter);
        QCOMPARE(statusOf("①"), LogCipherStatus::ForeignCheckCharacter);
        QCOMPARE(statusOf("〓"), LogCipherStatus::CheckFailed);
    }
};

VARNEL_TEST(LogCipherTest)
#include "LogCipherTest.moc"
