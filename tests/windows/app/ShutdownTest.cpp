/*
 * Checks what is saved when the program ends and that a failed save does not stop the rest. Each
 * test gets fresh windows with two lines on the stage. exitFiles() tells what would be written,
 * without writing it, and shutDown() does the whole work, which is judged by its message, by a
 * socket and by the file on disk.
 */
#include "TestMain.h"

#include "app/ExitFiles.h"
#include "app/Msg_box.h"
#include "app/Shutdown.h"
#include "app/Unit1.h"
#include "app/Windows.h"
#include "controls/Messages.h"
#include "platform/ProgramFolder.h"
#include "records/Log_viewer1.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/LogCipher.h"
#include "text/TextFile.h"

class ShutdownTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        windows = std::make_unique<Windows>();
        orvo2e->stage->AddLines({"一行目", "二行目"});
        orvo2e->CheckBox39->setChecked(true);
    }

    // Releases the old windows first; otherwise init() would build the new set while the old one
    // still exists.
    void cleanup() { windows.reset(); }

    void theDisplayIsKeptPlainOrEnciphered()
    {
        const QStringList plain = exitFiles().at(0).lines;
        QCOMPARE(plain.first(), QString("文先頭　"));
        QCOMPARE(plain.last(), QString("---Ｖａｒｎｅｌ終了時自動保存---"));
        QVERIFY(plain.contains("二行目"));

        orvo2e->CheckBox34->setChecked(true);
        // Deciphering with the text of Edit2 gives back just the two stage lines, without the
        // opening and closing lines of the plain form.
        const DecipheredLog log = decipherLines(exitFiles().at(0).lines, orvo2e->Edit2->text());
        QCOMPARE(log.status, LogCipherStatus::Read);
        QCOMPARE(log.lines, QStringList({"一行目", "二行目"}));
    }

    void untouchedNotesAreNotWritten()
    {
        orvo2e->CheckBox81->setChecked(true);
        // The tick alone adds no second entry; the notes must also have been edited.
        QCOMPARE(exitFiles().size(), 1u);
        Flog_viewer1->RichEdit8->insertPlainText("3");
        QCOMPARE(exitFiles().at(1).ending, QString("pcﾒﾓﾘｰﾙ.doc"));
    }

    void whatCannotBeWrittenKeepsNothingFromHappening()
    {
        F_msg_box->CheckBox2->setChecked(true);
        const QString folder = ProgramFolder();
        // This names a folder that does not exist, so that every save fails.
        setProgramFolder(folder + "gone");
        // Port 0 lets the system pick a free one. The socket must be open here, or finding it
        // closed later would prove nothing.
        QVERIFY(orvo2e->team->transport.socket(Service::Monitor).open(QHostAddress::LocalHost, 0));

        MessageAnswers shown;
        shutDown();
        QCOMPARE(shown.texts.size(), 1); // one notice names them all
        QVERIFY(shown.texts[0].contains("メッセージ.txt"));
        QVERIFY(!orvo2e->team->transport.socket(Service::Monitor).isOpen());

        setProgramFolder(folder);
        shutDown();
        const QStringList written = QDir(folder).entryList({"*メッセージ.txt"});
        QCOMPARE(written.size(), 1);
        QVERIFY(
            loadLines(folder + written[0])->contains("【-注意-①】現場のパソコンで表示番号が飛んだ回数⇒0"));
    }

private:
    std::unique_ptr<Windows> windows;
};

VARNEL_TEST(ShutdownTest)
#include "ShutdownTest.moc"
