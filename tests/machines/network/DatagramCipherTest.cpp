/*
 * Checks that enciphered datagrams match fixed samples, come back unchanged, and give an empty
 * result if they can't be read. One const cipher serves several tests, so no call may depend on an
 * earlier one.
 */
#include "TestMain.h"

#include "network/DatagramCipher.h"
#include "text/Cp932.h"

class DatagramCipherTest : public QObject
{
    Q_OBJECT

    const DatagramCipher cipher{toCp932("海辺の小径を歩く白い猫達")};

private slots:
    void matchesTheOtherCopies_data()
    {
        QTest::addColumn<QString>("plain");
        QTest::addColumn<QByteArray>("enciphered");
        // These pairs fix the form that is sent: Base64 of as many bytes as the plain text has.
        // The 12 bytes of こんにちは。 give 16 characters.
        QTest::newRow("nothing") << "" << QByteArray("");
        QTest::newRow("one byte") << "a" << QByteArray("Ig==");
        QTest::newRow("ASCII") << "$end$" << QByteArray("gLWQJl4=");
        QTest::newRow("Japanese") << "こんにちは。" << QByteArray("08P6S43TOmyC1Tcj");
    }

    void matchesTheOtherCopies()
    {
        QFETCH(QString, plain);
        QFETCH(QByteArray, enciphered);
        QCOMPARE(cipher.encrypt(toCp932(plain)), enciphered);
        QCOMPARE(fromCp932(cipher.decrypt(enciphered)), plain);
    }

    void longTextsAndAnyPasswordComeBack()
    {
        const QByteArray text = toCp932(QString("長い字幕、abc。").repeated(300));
        // Passwords shorter and longer than usual, and one of no length, have to work for 4500
        // bytes of text.
        for (const QByteArray &password : {QByteArray("x"), QByteArray(), QByteArray(1000, 'p')}) {
            const DatagramCipher other(password);
            QCOMPARE(other.decrypt(other.encrypt(text)), text);
        }
    }

    void whatIsNoCipherTextBecomesEmpty()
    {
        // Wrong length, a foreign sign, bytes beyond ASCII and bare padding. The caller can't tell
        // these from an empty text.
        for (const char *text : {"abcde", "ab*d", "\x82\xA0\x82\xA2", "====", "A"})
            QCOMPARE(cipher.decrypt(text), QByteArray());
    }
};

VARNEL_TEST(DatagramCipherTest)
#include "DatagramCipherTest.moc"
