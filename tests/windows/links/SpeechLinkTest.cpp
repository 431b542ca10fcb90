/*
 * Plays the speech recogniser against the running program: a local socket sends it sentences, and
 * the tests look at the captions, the input box and the messages that follow. A message is two
 * header lines, the sentence in CP932 and a closing zero byte. init points the program folder and
 * the runtime folder at a temporary directory, starts the program, lets it listen and connects.
 * The tests then speak through say, and waitFor adds a last sentence as a fence, since a stream
 * keeps its order. The later tests turn to the socket file itself and to starting and ending the
 * recogniser's process.
 */
#include "WholeProgram.h"

#include "input/Input.h"
#include "links/Dll_main.h"
#include "links/SpeechLink.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Temp_mae_qa.h"

#include <QLocalServer>
#include <QLocalSocket>

class SpeechLinkTest : public QObject
{
    Q_OBJECT

    QTemporaryDir sockets;
    std::unique_ptr<WholeProgram> program;
    std::unique_ptr<QLocalSocket> recogniser;

    QString ownSocket() const { return sockets.filePath("test_windows_links.socket"); }
    void say(const QString &sentence, const char *place = "DdeServerConv1\nDdeServerItem1\n")
    {
        // The zero byte ends the message. Appended as a char it counts towards the length of the
        // array, so it is really sent.
        recogniser->write(place + toCp932(sentence) + '\0');
    }
    /// All that was said before is heard then.
    void waitFor(const QString &last)
    {
        say(last);
        // On failure this macro leaves waitFor alone; the calling test runs on to its next check.
        QTRY_VERIFY_WITH_TIMEOUT(program->shown().contains(last), 20000);
    }

private slots:
    void init()
    {
        // XDG_RUNTIME_DIR is expected to have mode 0700, open to its owner alone.
        QFile::setPermissions(sockets.path(), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        setProgramFolder(sockets.path());
        // Both folders are set before the program is made and listens; otherwise its socket would
        // not be found at ownSocket().
        qputenv("XDG_RUNTIME_DIR", sockets.path().toLocal8Bit());
        program = std::make_unique<WholeProgram>();
        program->addMember(1, "10.0.0.5", "佐藤");
        QVERIFY(F_DLL_main->speechLink->listen());
        recogniser = std::make_unique<QLocalSocket>();
        recogniser->connectToServer(ownSocket());
        QVERIFY(recogniser->waitForConnected());
        // Drops what was sent so far, so that a test compares just its own captions.
        program->takeSent();
    }
    void cleanup()
    {
        recogniser.reset();
        program.reset();
    }

    void sentencesBecomeCaptions()
    {
        orvo2e->RichEdit1->setText("田中：");
        // What follows the line break is dropped: only "同じ。" goes out, with the "田中：" waiting in
        // the input box before it. The same sentence said again is a caption of its own. An empty
        // sentence, another item in the header or no header at all gives none.
        say("同じ。\r\n二行目");
        say("同じ。");
        say("");
        say("よそ", "DdeServerConv1\nDdeServerItem2\n");
        say("よそ", "");
        waitFor("終わり。");
        QCOMPARE(program->takeSent(), QStringList({"10.0.0.5:6711 田中：同じ。", "10.0.0.5:6711 同じ。",
                                                   "10.0.0.5:6711 終わり。"}));
        QCOMPARE(orvo2e->RichEdit1->text(), QString());
        // Whoever is quick to leave was heard too.
        say("最後");
        // Qt first writes out what is pending and then disconnects, so the program finds both the
        // sentence and the end of the connection.
        recogniser->disconnectFromServer();
        QTRY_VERIFY(program->shown().contains("最後"));
    }

    void theOperatorChoosesWhereTheyGo()
    {
        // A line "wrong,right" is a replacement: "誤り" arrives as "正り" in the input box, in the
        // palette and at the member.
        Ftemp_mae_qa->RichEdit2->setPlainText("誤,正");
        Ftemp_mae_qa->CheckBox35->setChecked(true); // "Goolge音声入力"
        F_DLL_main->CheckBox3->setChecked(true);    // "認識文を前ロール1へ転送"
        F_DLL_main->CheckBox4->setChecked(true);    // "認識文を入力部カーソル位置に挿入"
        F_DLL_main->CheckBox6->setChecked(true);    // "他のVarnelの確認修正パレットへも送信"
        QVERIFY(Ftemp_mae_qa->isVisible());
        orvo2e->RichEdit1->setText("前後");
        orvo2e->RichEdit1->setCaret(1);
        program->takeSent();
        say("誤り");
        // The caret stood at 1, between the two characters. Two characters go in there, and it
        // ends behind them at 3.
        QTRY_COMPARE(orvo2e->RichEdit1->text(), "前正り後");
        QCOMPARE(orvo2e->RichEdit1->textCursor().position(), 3);
        QVERIFY(Ftemp_mae_qa->RichEdit1->toPlainText().contains("正り"));
        // Both ports pass the filter, so this also shows that no caption went to 6711 while the
        // sentence went to the palettes on 6730.
        QCOMPARE(program->takeSent().filter(QRegularExpression(":67(11|30) ")),
                 QStringList("10.0.0.5:6730 正り"));

        // 510 characters are 1020 bytes in CP932. "四字" adds 4 and just fits; "五" would make 1026,
        // so it replaces the full text and the operator is told.
        orvo2e->RichEdit1->setText(QString("あ").repeated(510));
        say("四字"); // 1024 bytes
        QTRY_COMPARE(orvo2e->RichEdit1->text().size(), 512);
        say("五");
        QTRY_COMPARE(orvo2e->RichEdit1->text(), "五");
        QVERIFY(program->messages().contains("1024バイトを超えたので、"));
    }

    void nothingOfAFloodIsLost()
    {
        orvo2e->CheckBox8->setChecked(false); // "空行のみ改行"
        QStringList said;
        for (int i = 0; i < 300; ++i)
            said += QString("10.0.0.5:6711 文%1。").arg(i);
        for (const QString &line : said)
            say(line.section(' ', 1));
        const QString speech = QString("長").repeated(5000);
        say(speech);
        // The operator's keys come through meanwhile.
        QTest::qWait(100);
        // After 100 ms the last of the 300 sentences must still be waiting: the program takes them
        // in portions and returns to its event loop in between.
        QVERIFY(!program->shown().contains("文299。"));
        waitFor("終わり。");
        const QStringList sent = program->takeSent().filter(":6711 ");
        QCOMPARE(sent.first(said.size()), said);
        // The long speech may arrive in several captions; joined without their addresses they must
        // give it back complete and in order.
        QCOMPARE(sent.mid(said.size()).replaceInStrings("10.0.0.5:6711 ", "").join(""), speech + "終わり。");

        // The replacement doubles the sentence: 300 characters become 600, or 1200 bytes. It is
        // then found in the input box, with as many characters as were said.
        Ftemp_mae_qa->RichEdit2->setPlainText("長,長い");
        Ftemp_mae_qa->CheckBox42->setChecked(true); // "入力部入力文、サブ入力W、確認修正ﾊﾟﾚｯﾄ入力文"
        say(QString(300, u'長')); // too much for a caption then
        QTRY_COMPARE(orvo2e->RichEdit1->text().size(), 300);
    }

    void whoNeverEndsASentenceIsSentAway()
    {
        // Without a zero byte the program would have to store without end, so it closes the
        // connection instead.
        recogniser->write(QByteArray(200000, 'x'));
        QTRY_COMPARE(recogniser->state(), QLocalSocket::UnconnectedState);
    }

    void theFirstCopyKeepsTheLink()
    {
        // The program from init is still listening on the same name, so a second link must be
        // refused and not take the socket over.
        SpeechLink second;
        QVERIFY(!second.listen());
        // After a crash the file is there, and nobody behind it.
        program.reset();
        // A plain file at the socket's path plays the remains of a crash; listen has to get past
        // it.
        QFile leftBehind(ownSocket());
        QVERIFY(leftBehind.open(QIODevice::WriteOnly));
        leftBehind.close();
        program = std::make_unique<WholeProgram>();
        QVERIFY(F_DLL_main->speechLink->listen());
        // On Linux connecting needs write permission on the socket file, so group and others must
        // not have it.
        QCOMPARE(QFile::permissions(ownSocket()) & (QFile::ReadGroup | QFile::WriteGroup | QFile::WriteOther),
                 QFile::Permissions());
    }

    void theRecogniserEndsWithTheProgram()
    {
        F_DLL_main->Button12->click();
        QVERIFY(program->messages().contains("「Varnel_s2t_Chrome.exe」を起動できませんでした。"));
        // Here the program is found without the ".exe". The script writes its arguments to a file
        // in its working directory, which must therefore be the program folder.
        QFile script(ProgramFolder() + "Varnel_s2t_Chrome");
        QVERIFY(script.open(QIODevice::WriteOnly));
        script.write("#!/bin/sh\nprintf '%s' \"$*\" > argument\n");
        // Linux does not execute a file that is still open for writing.
        script.close();
        script.setPermissions(QFile::ReadOwner | QFile::ExeOwner);
        F_DLL_main->Button12->click();
        QFile argument(ProgramFolder() + "argument");
        // The shell creates the file empty before printf fills it, so its size is awaited and not
        // its existence.
        QTRY_VERIFY(argument.size() > 0);
        QVERIFY(argument.open(QIODevice::ReadOnly));
        // The recogniser is told the name of the program's socket, without folder and ending.
        QCOMPARE(argument.readAll(), "test_windows_links");

        QLocalServer helper;
        QVERIFY(helper.listen(sockets.filePath("Varnel_s2t_Chrome.socket")));
        // At its end the program connects to the recogniser's own socket and sends "$close$" in
        // the same form as a sentence.
        emit orvo2e->endBegins();
        QVERIFY(helper.waitForNewConnection(1000));
        QLocalSocket *link = helper.nextPendingConnection();
        // Data that is already there raises no further readyRead, so waiting alone could time out.
        QVERIFY(link->bytesAvailable() > 0 || link->waitForReadyRead(1000));
        QCOMPARE(link->readAll(), QByteArray("DdeServerConv1\nDdeServerItem1\n$close$") + '\0');
    }
};

VARNEL_TEST(SpeechLinkTest)
#include "SpeechLinkTest.moc"
