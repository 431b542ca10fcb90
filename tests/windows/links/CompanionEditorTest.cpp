/*
 * Lets a QLocalServer take the place of the companion editor. Ticking CheckBox_qg_21 makes the
 * program connect to it, and captions then arrive as Send commands, each ended by a zero byte. The
 * server has to listen before the box is ticked; if there is none, or if it goes away, the box
 * unticks itself.
 */
#include "WholeProgram.h"

#include "input/Input.h"

#include <QLocalServer>
#include <QLocalSocket>

class CompanionEditorTest : public QObject
{
    Q_OBJECT

private slots:
    // On Unix a local server with a plain name puts its socket into the temporary folder. With a
    // folder of its own the test can't meet an editor that really runs.
    void init() { qputenv("TMPDIR", sockets.path().toLocal8Bit()); }

    void everyCaptionReachesTheEditor()
    {
        QLocalServer editor;
        QVERIFY(editor.listen("Quillpost"));
        const WholeProgram program;
        orvo2e->CheckBox_qg_21->setChecked(true);
        QVERIFY(editor.waitForNewConnection(5000));
        QLocalSocket *macros = editor.nextPendingConnection();

        orvo2e->CheckBox73->setChecked(true); // what goes to all groups comes back
        orvo2e->input->SendCaption("班");
        orvo2e->CheckBox73->setChecked(false);
        orvo2e->stage->ShowCaptionLine({"受信)][Quit()]", 1, CaptionSource::lan});
        orvo2e->input->SendCaption("自分");
        orvo2e->input->SendCaption("");
        orvo2e->CheckBox8->setChecked(false); // "空行のみ改行"
        orvo2e->input->SendCaption("行");
        // A ")" or "]" in a caption becomes a full-width one, so the text can't end its Send and
        // start a Quit. 班 is absent because CheckBox73 was on when it was sent. The empty caption
        // is a line break, and with CheckBox8 off 行 gets one too.
        const QByteArray expected =
            toCp932("[Send(受信）］[Quit(）］)]|[Send(自分)]|[Send(\r\n)]|[Send(行\r\n)]|");
        QVERIFY(QTest::qWaitFor([&] { return macros->bytesAvailable() >= expected.size(); }));
        QCOMPARE(macros->readAll().replace('\0', '|'), expected);

        delete macros;
        // Deleting the socket closes the connection, and the program has to notice that without
        // sending anything.
        QVERIFY(QTest::qWaitFor([] { return !orvo2e->CheckBox_qg_21->isChecked(); }));
    }

    void aMissingEditorIsReported()
    {
        const WholeProgram program;
        orvo2e->CheckBox_qg_21->setChecked(true);
        QVERIFY(QTest::qWaitFor([] { return !orvo2e->CheckBox_qg_21->isChecked(); }));
        QVERIFY(program.messages().contains("Quillpost.exeが見つかりません。"));
    }

private:
    QTemporaryDir sockets;
};

VARNEL_TEST(CompanionEditorTest)
#include "CompanionEditorTest.moc"
