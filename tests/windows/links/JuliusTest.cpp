/*
 * Walks through starting the recogniser and its bridge, from nothing installed up to a process
 * that runs. Small shell scripts in the program folder take the place of the real programs, a URL
 * handler collects the links that would open a browser, and MessageAnswers collects the texts of
 * message boxes. The steps within a test build on each other: a click gets as far as the files
 * installed so far allow.
 */
#include "WholeProgram.h"

#include "links/Dll_main.h"
#include "platform/ProgramFolder.h"
#include "team/Team.h"

#include <QDesktopServices>
#include <QDir>

class JuliusTest : public QObject
{
    Q_OBJECT

    QStringList opened;

    // The file is closed before it is made executable, as a script that is still open for writing
    // may not start. It ends up without write permission, so it has to be removed before the same
    // name is installed again.
    static void install(const QString &name, const QByteArray &script)
    {
        QDir().mkpath(QFileInfo(ProgramFolder() + name).path());
        QFile file(ProgramFolder() + name);
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(script);
        file.close();
        QVERIFY(file.setPermissions(QFile::ReadOwner | QFile::ExeOwner));
    }

public slots:
    // QDesktopServices calls this by its name, so it must remain a slot called "open". Among the
    // private slots QtTest would take it for a test.
    void open(const QUrl &url) { opened += url.toString(); }

private slots:
    void initTestCase() { QDesktopServices::setUrlHandler("https", this, "open"); }
    void cleanupTestCase() { QDesktopServices::unsetUrlHandler("https"); }

    void whatIsMissingIsToldAndCanBeHad()
    {
        const WholeProgram program;
        MessageAnswers messages;
        F_DLL_main->Button15->click();
        QVERIFY(messages.texts.takeFirst().contains("「ssr-kit-v4.4.2.1.zip」をダウンロードして"));
        // Without a host there is no link to open, so the messages name the key that is needed.
        QVERIFY(program.messages().contains("kitHost="));
        QCOMPARE(opened, QStringList());

        install("installation.ini", "[links]\nkitHost=kits.example\n");
        // Chooses the other kit: the name in the link now starts with lsr and not with ssr.
        F_DLL_main->RadioButton5->setChecked(true);
        F_DLL_main->Button15->click();
        QCOMPARE(opened,
                 QStringList("https://kits.example/projects/julius/downloads/68522/lsr-kit-v4.4.2.1.zip/"));
        QFile::remove(ProgramFolder() + "installation.ini");

        messages.texts.clear();
        // An empty file is enough to make the kit count as present, so the next thing that is
        // missing gets reported.
        install("lsr-kit-v4.4.2.1/julius", "");
        F_DLL_main->Button15->click();
        QVERIFY(
            messages.texts.takeFirst().startsWith("「Julius_lsr-kit-v4.4.2.1_run.bat」が見つかりません。"));
        // The script writes to a relative path, so "started" turns up in the program folder just
        // when the script was run from there. It runs as a process of its own, hence the polling
        // below.
        install("Julius_lsr-kit-v4.4.2.1_run.sh", "#!/bin/sh\npwd > started\n");
        F_DLL_main->Button15->click();
        QTRY_VERIFY(QFileInfo::exists(ProgramFolder() + "started"));
        QCOMPARE(messages.texts, QStringList());
    }

    void theBridgeToJuliusKeepsChannelOne()
    {
        WholeProgram program;
        program.addMember(1, "10.0.0.5", "佐藤");
        MessageAnswers messages;
        orvo2e->ComboBox2->setCurrentIndex(2);
        F_DLL_main->Button14->click();
        QVERIFY(messages.texts.takeFirst().startsWith("「Julius2Varnel.exe」　が見つかりません。"));
        install("Julius2Varnel", "no program");
        // The file is there but can't be executed, so this reaches the failed start and not the
        // missing file. The channel must then stay as it was, at index 2 and free to change.
        QFile(ProgramFolder() + "Julius2Varnel").setPermissions(QFile::ReadOwner);
        F_DLL_main->Button14->click();
        QVERIFY(program.messages().contains("「Julius2Varnel.exe」を起動できませんでした。"));
        QVERIFY(orvo2e->ComboBox2->isEnabled() && orvo2e->ComboBox2->currentIndex() == 2);
        QFile::remove(ProgramFolder() + "Julius2Varnel");
        install("Julius2Varnel", "#!/bin/sh\n");
        F_DLL_main->Button14->click();
        // After a successful start the box is set to channel one, index 0, and locked.
        QVERIFY(!orvo2e->ComboBox2->isEnabled() && orvo2e->ComboBox2->currentIndex() == 0);
        QVERIFY(orvo2e->team->channelSwitch.RecogniserBridgeStarted);
        program.takeSent();
        program.hear(Service::Inquiry, "channel,佐藤,3,10.0.0.5");
        QCOMPARE(program.takeSent(), QStringList()); // who asked for another one isn't told that it was taken
    }
};

VARNEL_TEST(JuliusTest)
#include "JuliusTest.moc"
