/*
 * Checks what the program leaves behind when it ends. exitFiles builds the files from the present
 * state of the windows, so the first tests change a control and ask again, without closing
 * anything. The last test calls shutDown itself while one folder after another becomes unusable,
 * and looks for the files, the notices and the closed socket. Every test starts with new windows,
 * two lines on the display and one option ticked.
 */
#include "TestMain.h"

#include "app/ExitFiles.h"
#include "app/Shutdown.h"
#include "app/Windows.h"
#include "controls/Messages.h"
#include "internet/EchoBack.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "options/Msg_box.h"
#include "platform/ProgramFolder.h"
#include "records/Log_viewer1.h"
#include "records/Records.h"
#include "slides/FormatPanel.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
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

    void cleanup() { windows.reset(); }

    void theDisplayIsKeptPlainOrEnciphered()
    {
        // The display is the first file. In plain form its lines stand between an opening and a
        // closing line.
        const QStringList plain = exitFiles().at(0).lines;
        QCOMPARE(plain.first(), QString("文先頭　"));
        QCOMPARE(plain.last(), QString("---Ｖａｒｎｅｌ終了時自動保存---"));
        QVERIFY(plain.contains("二行目"));

        orvo2e->CheckBox34->setChecked(true);
        // exitFiles is called again because the option has changed. The text of Edit2 is the key,
        // and only the two display lines come back, without the opening and closing ones.
        const DecipheredLog log = decipherLines(exitFiles().at(0).lines, orvo2e->Edit2->text());
        QCOMPARE(log.status, LogCipherStatus::Read);
        QCOMPARE(log.lines, QStringList({"一行目", "二行目"}));
    }

    void untouchedNotesAreNotWritten()
    {
        // The tick alone adds no file; the count stays at 1 until something is typed into the
        // notes, which then follow as the second file.
        orvo2e->CheckBox81->setChecked(true);
        QCOMPARE(exitFiles().size(), 1u);
        Flog_viewer1->RichEdit8->insertPlainText("3");
        QVERIFY(exitFiles().at(1).name.endsWith("pcﾒﾓﾘｰﾙ.doc"));
    }

    void slidesThatNobodySavedAreKept()
    {
        // The three changes below each add one file behind those already there, in the order
        // slide, editor, result, so they are found by counting on from this number.
        const size_t files = exitFiles().size();
        F_slide_mae_qb->panel->change(LineField::LineText, "題");
        F_slide_editer->RichEdit4->insertPlainText("字幕");
        Ftabletennis1->Edit50->setText("決勝");
        const std::vector<ExitFile> kept = exitFiles();
        QCOMPARE(kept.size(), files + 3);
        QVERIFY(kept[files].lines[1].startsWith("題,"));
        QCOMPARE(kept[files + 1].lines, QStringList({"/", "字幕"}));
        QVERIFY(kept[files + 2].name.endsWith("定型スライド前ロール.sl1"));
    }

    /// The folder goes, then the one for the user's data, then the home folder: a file is written wherever it
    /// can be, and what can't be written keeps nothing from happening.
    void aFileFindsAPlace()
    {
        const QTemporaryDir user;
        const QString folder = ProgramFolder();
        // The environment belongs to the whole process, so the old value is kept and put back at
        // the end.
        const QByteArray home = qgetenv("HOME");
        qputenv("HOME", QFile::encodeName(user.path()));
        qputenv("XDG_DATA_HOME", QFile::encodeName(user.path() + "/data"));
        // No such folder exists, so saving there has to fail and the next place is tried.
        setProgramFolder(folder + "gone");
        F_msg_box->CheckBox2->setChecked(true);
        // This number comes back at the end of a line in the saved messages, which proves that the
        // right contents were written.
        Fip_list->echoBack->lostPages = 2;
        // Port 0 lets the system pick a free one. The socket is opened only so that shutDown has
        // something to close, even though the first folder fails.
        QVERIFY(orvo2e->team->transport.socket(Service::Monitor).open(QHostAddress::LocalHost, 0));

        MessageAnswers shown(false);
        shutDown();
        QCOMPARE(shown.texts.size(), 1); // one notice names them all
        QVERIFY(shown.texts[0].contains(user.path() + "/data") && shown.texts[0].contains("メッセージ.txt"));
        QVERIFY(!orvo2e->team->transport.socket(Service::Monitor).isOpen());

        // /dev/null is no folder, so nothing can be created below it. That leaves the home folder
        // as the last place.
        qputenv("XDG_DATA_HOME", "/dev/null");
        shutDown();
        const QStringList written = QDir(user.path()).entryList({"*メッセージ.txt"});
        QCOMPARE(written.size(), 1);
        QVERIFY(
            loadLines(user.filePath(written[0]))->contains("【-注意-⑤】ｴｺｰﾊﾞｯｸの受信番号が飛んだ総回数⇒2"));

        qputenv("HOME", "/dev/null");
        // The folder has to be valid again here, or the draft could not be saved. The signal of
        // its timer is sent by hand to spare the wait.
        setProgramFolder(folder);
        emit orvo2e->records->draft.nextSave.timeout();
        const auto drafts = [&folder] { return QDir(folder).entryList({"20*.txt"}).size(); };
        QTRY_COMPARE(drafts(), 1);
        // From here on all three places fail, and the notices have to say that nothing could be
        // saved.
        setProgramFolder(folder + "gone");
        shown.texts.clear();
        shutDown();
        QCOMPARE(shown.texts.filter("どこにも保存できませんでした").size(), 2);
        windows.reset();
        QCOMPARE(drafts(), 1); // it is all that is left
        qputenv("HOME", home);
        qunsetenv("XDG_DATA_HOME");
        // Later tests in the same process rely on this folder.
        setProgramFolder(folder);
    }

private:
    std::unique_ptr<Windows> windows;
};

VARNEL_TEST(ShutdownTest)
#include "ShutdownTest.moc"
