/*
 * Checks how the program works with its loadable libraries, in both directions. A test library is
 * copied into the program folder under the name that the program looks for, and what it is told
 * goes into a file that calls() reads and deletes. In the other direction say() makes the library
 * use one of the callbacks it was given, chosen by number. A library must be installed and opened
 * by the program before say() can reach it, and a bare calls() drops what was noted so far.
 */
#include "WholeProgram.h"

#include "app/Shutdown.h"
#include "input/Input.h"
#include "internet/Ip_list.h"
#include "links/Dll_main.h"
#include "operators/Renraku_qa.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Temp_mae_qa.h"

#include <dlfcn.h>

#include <thread>

class PlugInTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<QTemporaryDir> folder;
    // Comes after the folder, so it is destroyed before the folder with the libraries is deleted.
    std::unique_ptr<WholeProgram> program;

    static QString path(const QString &library) { return ProgramFolder() + library + ".so"; }
    static QString callsFile() { return ProgramFolder() + "calls"; }

    static void install(const QString &library, const char *stub = PLUG_IN)
    {
        // QFile::copy doesn't overwrite, so an older library of this name has to go first.
        QFile::remove(path(library));
        QVERIFY(QFile::copy(stub, path(library)));
    }

    /// What the libraries were told since the last call.
    static QStringList calls()
    {
        QFile file(callsFile());
        // No file means that the libraries were told nothing since the last call.
        if (!file.open(QIODevice::ReadOnly))
            return {};
        const QString text = fromCp932(file.readAll());
        file.remove();
        return text.split('\n', Qt::SkipEmptyParts);
    }

    /// The library calls back.
    static void say(const QString &library, int callback, const QByteArray &text)
    {
        // RTLD_NOLOAD finds the library only if the program has loaded it, so the callbacks used
        // here are those that the program handed over. It still counts as one more user; without
        // the dlclose below the library would stay loaded after the program let it go.
        void *loaded = dlopen(path(library).toLocal8Bit(), RTLD_NOW | RTLD_NOLOAD);
        QVERIFY(loaded);
        const auto call = reinterpret_cast<void (*)(int, const char *)>(
            dlsym(loaded, library == "ext_call" ? "sayInCall" : "say"));
        call(callback, text);
        dlclose(loaded);
        // What the callback sets off may be waiting in the event queue, so it is carried out
        // before the caller checks it.
        QCoreApplication::processEvents();
    }
    static void say(const QString &library, int callback, const QString &text)
    {
        say(library, callback, toCp932(text));
    }

private slots:
    void init()
    {
        folder = std::make_unique<QTemporaryDir>(); // a library can stay loaded by its path
        setProgramFolder(folder->path());
        qputenv("PLUG_IN_CALLS", callsFile().toLocal8Bit());
        program = std::make_unique<WholeProgram>();
    }
    void cleanup() { program.reset(); }

    // The name of a row is also the name of the library. The closing word is what that library
    // reports when its window is closed.
    void eachIsOpenedAndClosedOnce_data()
    {
        QTest::addColumn<QString>("button");
        QTest::addColumn<QString>("closingWord");
        QTest::newRow("ext_cam") << "Button2"
                                 << "webcamクローズ";
        QTest::newRow("ext_cam_net") << "Button6"
                                     << "cam_netクローズ";
        QTest::newRow("ext_cam_in") << "Button3"
                                    << "cam_inクローズ";
        QTest::newRow("ext_page") << "Button4"
                                  << "httpクローズ";
        QTest::newRow("ext_bra") << "Button5"
                                 << "braクローズ";
        QTest::newRow("ext_brb") << "Button7"
                                 << "brbクローズ";
        QTest::newRow("ext_voice") << "Button10"
                                   << "s2tクローズ";
    }
    void eachIsOpenedAndClosedOnce()
    {
        QFETCH(QString, button);
        QFETCH(QString, closingWord);
        const QString name = QTest::currentDataTag();
        // The camera libraries open just under certain conditions; this setting together with
        // index 10 meets them.
        Fip_list->CheckBox48->setChecked(true); // "リモート接続で通信する。"
        Fip_list->ComboBox2->setCurrentIndex(10);
        auto *start = F_DLL_main->findChild<QPushButton *>(button);

        const MessageAnswers messages;
        start->click();
        QTRY_COMPARE(messages.texts, QStringList(name + ".dllがありません"));

        install(name);
        // The first click opens the library, and the second shows it again as it is already open.
        // After the library has reported that it was closed, the third one opens it anew: new,
        // show, new.
        start->click();
        start->click();
        say(name, 0, closingWord);
        start->click();
        const QString show = name + "_show ";
        QCOMPARE(calls(), QStringList({show + "new", show + "show", show + "new"}));
        shutDown();
        // The library is told to close before it is released. Destroying the program afterwards
        // must not tell it again.
        QCOMPARE(calls(), QStringList({show + "close", "released "}));
        program.reset();
        QCOMPARE(calls(), QStringList());
    }

    void whatALibraryLacksKeepsNoCaption()
    {
        const MessageAnswers messages;
        // These can be loaded but lack functions that the program looks up, so the failure comes
        // after loading.
        install("ext_bra", BARE_PLUG_IN);
        install("ext_call", BARE_PLUG_IN);
        F_DLL_main->Button5->click();
        F_DLL_main->Button1->click();
        QTRY_COMPARE(messages.texts.size(), 2);
        QVERIFY(messages.texts.contains("関数ext_bra_SetFuncMainAppが見つからない"));
        QVERIFY(messages.texts.contains("関数Modelessが見つからない"));
        // The library can't take the caption, but the display still has to show both.
        orvo2e->input->SendCaption("一");
        orvo2e->input->SendCaption("二");
        QVERIFY(program->shown().contains("一二"));
        QCOMPARE(messages.texts.size(), 2); // not in the middle of a caption
        // Two captions failed and one message appears, after both of them are done.
        QTRY_COMPARE(messages.texts.mid(2), QStringList("関数ext_bra_sndmsgが見つからない"));
    }

    void aVoiceCallCarriesCaptionsBothWays()
    {
        F_DLL_main->Button1->click();
        QVERIFY(program->messages().contains("【通話DLL】ext_call.dllがありません"));
        install("ext_call");
        Fip_list->CheckBox6->setChecked(true); // "インターネットのみで通信する。"
        // The library is there now, so it is the internet mode that prevents the call. It has to
        // be off before the next attempt.
        F_DLL_main->Button1->click();
        QVERIFY(program->messages().contains("ExtCallはIPアドレスリストと同時には使えません。"));
        Fip_list->CheckBox6->setChecked(false);
        program->addMember(1, "10.0.0.5", "佐藤");
        F_DLL_main->Button1->click();
        program->takeSent();

        orvo2e->input->SendCaption("自分");
        orvo2e->input->SendCaption("");
        program->hear(Service::Display, "受信");
        program->hear(Service::Undo, "undo");
        QTest::keyClick(orvo2e->RichEdit1, 'a');
        // An empty caption travels as the word $改行$, while captions, corrections and typed keys go
        // to functions of their own.
        QCOMPARE(calls(),
                 QStringList({"Modeless window", "sub_voxa_sendmessage 自分", "sub_voxa_sendmessage $改行$",
                              "sub_voxa_sendmessage 受信", "sub_voxa_undo $undo$", "sub_voxa_monitor a"}));
        program->takeSent();

        say("ext_call", 0, QString("お知らせ"));
        QVERIFY(program->messages().contains("【通話DLL】お知らせ"));
        // Callback 1 passes a text on to the members without showing it here.
        say("ext_call", 1, QString("皆へ"));
        QCOMPARE(program->takeSent(), QStringList("10.0.0.5:6711 皆へ"));
        QVERIFY(!program->shown().contains("皆へ"));
        // While this is on, captions from the call are held back. Switching it off must bring them
        // in, with $改行$ turned into a line break and not shown as a word.
        orvo2e->CheckBox85->setChecked(true); // the operator corrects the display
        say("ext_call", 2, QString("$改行$"));
        say("ext_call", 2, QString("通話から"));
        QVERIFY(!program->shown().contains("通話から"));
        orvo2e->CheckBox85->setChecked(false);
        QVERIFY(program->shown().contains("通話から") && !program->shown().contains("改行"));
        // Callback 3 takes back the last caption here and tells the member to do the same.
        say("ext_call", 3, QString("$del$"));
        QVERIFY(!program->shown().contains("通話から"));
        QCOMPARE(program->takeSent(), QStringList("10.0.0.5:6723 del"));
        say("ext_call", 3, QString("$全部$"));
        say("ext_call", 4, QString("入力中"));
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "入力中");
        QCOMPARE(program->takeSent(), QStringList());
        QCOMPARE(calls(), QStringList()); // nothing goes back to where it came from
        shutDown();
        // The end of the call has to be told while the library is still loaded, so VoxaEnd comes
        // before the release.
        QCOMPARE(calls(), QStringList({"VoxaEnd ", "released "}));
    }

    void aCameraIsForThoseWhoWorkElsewhere()
    {
        install("ext_cam");
        install("ext_cam_net");
        Fip_list->CheckBox48->setChecked(true);
        // Index 9 must still be refused and 10 accepted, so the two calls check both sides of the
        // limit.
        Fip_list->ComboBox2->setCurrentIndex(9); // the last room
        F_DLL_main->Button2->click();
        QVERIFY(program->messages().contains("WebCam機能は遠隔の時のみ使用できます。"));
        QCOMPARE(calls(), QStringList());
        Fip_list->ComboBox2->setCurrentIndex(10); // the keeper of a bridge
        F_DLL_main->Button2->click();
        // While one camera library is open, the buttons of the other two are hidden.
        QVERIFY(!F_DLL_main->Button2->isHidden() && F_DLL_main->Button3->isHidden() &&
                F_DLL_main->Button6->isHidden());
        calls();

        program->addMember(2, "10.0.0.5", "佐,藤");
        // Eight addresses and then eight names make 16 fields with 15 commas. Slot 2 therefore
        // fills fields 2 and 10. The comma within the name becomes a full-width one, as it would
        // otherwise move the fields after it.
        const QString partners = "ext_cam_sndip ,10.0.0.5,,,,,,,,佐，藤,,,,,,";
        QCOMPARE(calls().last(), partners);
        say("ext_cam", 0, QString("アドレス要求"));
        QCOMPARE(calls(), QStringList(partners));
        Fip_list->CheckBox48->setChecked(false);
        say("ext_cam", 0, QString("アドレス要求"));
        // Without the remote connection the 16 fields are still there, but empty.
        QCOMPARE(calls(), QStringList("ext_cam_sndip " + QString(15, ',')));

        program->hear(Service::Inquiry, "60,佐藤,3,4,10.0.0.5");
        QCOMPARE(calls(), QStringList({"ext_cam_sndleaderip 10.0.0.5", "ext_cam_sousa 60,3,4"}));
        QVERIFY(program->messages().contains("webcam.DLLへ60,3,4コマンドを出した。"));
        program->hear(Service::Inquiry, "48,佐藤,,10.0.0.5");
        QVERIFY(program->messages().contains("ext_cam_net.dllが起動されていません。"));

        Fip_list->Edit1->setText("203.0.113.5");
        say("ext_cam", 0, QString("cam_inズーム位置,1,2,3,4"));
        // The program's own address is put between the second and the third number.
        QCOMPARE(Fip_list->Edit70->text(), "1,2,203.0.113.5,3,4");
        // Nothing, nothing but commas, nine values where four belong, half of a two-byte
        // character, and a million bytes that are no text. None of them may change the position
        // above.
        for (const QByteArray &nonsense :
             {QByteArray(), QByteArray(100000, ','), toCp932("cam_inズーム位置,9,9,9,9,9,9,9,9,9"),
              QByteArray("\x81"), QByteArray(1000000, '\xFF')})
            say("ext_cam", 0, nonsense);
        QCOMPARE(Fip_list->Edit70->text(), "1,2,203.0.113.5,3,4");
        say("ext_cam", 0, QString("webcamクローズ"));
        QVERIFY(!F_DLL_main->Button3->isHidden() && !F_DLL_main->Button6->isHidden());
    }

    void thePageForBrowsersGetsWhatItAsksFor()
    {
        QCheckBox *serves = orvo2e->CheckBox116; // "httpｻｰﾊﾞｰで送信(文字バケする時)"
        install("ext_page");
        serves->setChecked(true);
        QCOMPARE(calls().mid(0, 2), QStringList({"ext_page_show new", "ext_page_show wait_off"}));
        say("ext_page", 0, QString("IPアドレス要求"));
        QCOMPARE(calls(), QStringList("ext_page_sndmsg_ip 10.0.0.1"));
        // The lines of the settings are divided by colons, so a colon within the password could
        // shift what follows it.
        orvo2e->Edit1->setText("秘:密");
        say("ext_page", 0, QString("表示設定要求"));
        // calls() splits at line ends, so the lines of this one message are joined again.
        const QString settings = calls().join('\n').remove('\r');
        QVERIFY(settings.startsWith("ext_page_sndmsg_setting 999:"));
        // The entry for the password is there, but its value is left empty.
        QVERIFY(settings.contains("\n00807::「暗号化通信」のパスワード\n") && !settings.contains("密:"));
        QVERIFY(settings.contains("\n00801:0:"));
        QVERIFY(settings.endsWith("\n00166:表示:自分のパソコンのホスト名（最後に書く）"));
        orvo2e->input->SendCaption("字幕です");
        QVERIFY(calls().join("").contains("字幕です"));
        serves->setChecked(false);
        // The library is told to stop sending before it is told to close.
        QCOMPARE(calls().filter("_show"), QStringList({"ext_page_show soushin_off", "ext_page_show close"}));
        serves->setChecked(true);
        // Now the library closes by itself, and the program has to untick both boxes to match.
        say("ext_page", 0, QString("httpクローズ"));
        QVERIFY(!serves->isChecked() && !orvo2e->CheckBox88->isChecked());
        QCOMPARE(F_DLL_main->Edit2->text(), "httpクローズ");
    }

    void otherSystemsGetCaptionsAndMessages()
    {
        const MessageAnswers messages;
        F_DLL_main->Button8->click();
        QCOMPARE(messages.texts, QStringList("Brg dllを表示してください。"));
        install("ext_bra");
        install("ext_brb");
        F_DLL_main->Button5->click();
        F_DLL_main->Button7->click();
        program->addMember(1, "10.0.0.5", "佐藤");
        calls();
        program->hear(Service::Display, "受信");
        QCOMPARE(calls(), QStringList({"ext_bra_sndmsg 1受信", "ext_brb_sndmsg 1受信"}));
        say("ext_bra", 0, QString("braクローズ"));
        F_DLL_main->CheckBox1->setChecked(true); // "IPを追加"
        program->hear(Service::Display, "受信");
        orvo2e->input->SendCaption("");
        program->hear(Service::Contact, "交代？");
        Frenraku_qa->PostContactMessage("はい");
        QCOMPARE(
            calls(),
            QStringList({"ext_brb_sndmsg 110.0.0.5       受信", "ext_brb_sndmsg 110.0.0.1       $改行$",
                         "ext_brb_sndmsg 210.0.0.5       交代？", "ext_brb_sndmsg 210.0.0.1       はい"}));
        say("ext_brb", 1, QString("あちら\nから"));
        // The line break within the message becomes a space, so the message stays on one line
        // behind its prefix.
        QVERIFY(Frenraku_qa->RichEdit2->toPlainText().endsWith("\nBRB/あちら から"));
    }

    void recognisedTextsLeaveTheTypedLineAlone()
    {
        const MessageAnswers messages;
        QCheckBox *toRoll = F_DLL_main->CheckBox2; // "前ロール1へ転送"
        toRoll->setChecked(true);
        // Without the library the box unticks itself again, and a message says why.
        QVERIFY(!toRoll->isChecked());
        QCOMPARE(messages.texts, QStringList("s2t dllを表示してください。"));
        install("ext_voice");
        F_DLL_main->Button10->click();
        calls();

        orvo2e->RichEdit1->setText("途中");
        const QString speech = QString("話").repeated(600); // more than two captions
        // It may speak on a thread of its own.
        std::thread([&speech] {
            void *loaded = dlopen(path("ext_voice").toLocal8Bit(), RTLD_NOW | RTLD_NOLOAD);
            reinterpret_cast<void (*)(int, const char *)>(dlsym(loaded, "say"))(1, toCp932(speech));
            dlclose(loaded);
        }).join();
        QTRY_VERIFY(program->shown().contains(speech));
        // Recognised text must not pass through the line in which the operator is typing.
        QCOMPARE(orvo2e->RichEdit1->text(), "途中");

        // The library itself can turn the transfer on. That ticks the box, and it opens the
        // preroll window, where the next text goes.
        say("ext_voice", 0, QString("ロール1on"));
        QVERIFY(toRoll->isChecked() && Ftemp_mae_qa->CheckBox30->isChecked() && Ftemp_mae_qa->isVisible());
        say("ext_voice", 1, QString("直す文"));
        QVERIFY(Ftemp_mae_qa->RichEdit1->toPlainText().contains("直す文"));
        say("ext_voice", 0, QString("ロール1off"));
        // Both switches are reported back to the library, but the recognised text isn't.
        QCOMPARE(calls(), QStringList({"ext_voice_sndmsg 0ロール1on", "ext_voice_sndmsg 0ロール1off"}));
    }
};

VARNEL_TEST(PlugInTest)
#include "PlugInTest.moc"
