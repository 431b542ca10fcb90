#include "WholeProgram.h"

#include "controls/InputBox.h"
#include "controls/LineView.h"
#include "controls/Messages.h"
#include "correction/Kakunin.h"
#include "links/Dll_main.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/ManuscriptRoll.h"
#include "text/TextFile.h"

#include <QClipboard>
#include <QStandardPaths>

class ManuscriptTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;
    QTemporaryDir folder;

    static ManuscriptRoll &roll(int number) { return *Fgenkou_mae->manuscripts[number]; }
    static QString boxText() { return Fgenkou_mae->RichEdit9->text(); }
    static QStringList lines(int count)
    {
        QStringList lines;
        for (int i = 1; i <= count; ++i)
            lines.append(QString("%1行目の原稿").arg(i));
        return lines;
    }
    static void press(Qt::Key key) { QTest::keyClick(Fgenkou_mae->RichEdit9, key); }
    // Asks the view for the block just inside its top left corner, so it tells what is really
    // scrolled into sight.
    static QString firstVisible(const LineView *view)
    {
        return view->cursorForPosition({1, 1}).block().text();
    }
    static QString lastVisible(const LineView *view)
    {
        return view->cursorForPosition({1, view->viewport()->height() - 2}).block().text();
    }
    QStringList captions()
    {
        QStringList captions;
        for (const QString &sent : program->takeSent().filter(":6711 "))
            captions.append(sent.section(u' ', 1));
        return captions;
    }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        program->addMember(1, "10.0.0.5", "PC5");
        Fgenkou_mae->resize(900, 600);
        Fgenkou_mae->show();
        roll(0).setLines(lines(30));
        // Emptied last, so that whatever starting the program and filling the roll sent doesn't
        // count in the test.
        program->takeSent();
    }
    // make_unique in init builds the new program before the assignment drops the old one; without
    // this reset two of them would exist for a moment around the same global windows.
    void cleanup() { program.reset(); }

    void theLinesAroundTheCurrentOneStayInStep()
    {
        for (const int line : {1, 2, 25, 30}) {
            roll(0).goTo(line);
            QCOMPARE(boxText(), QString("%1行目の原稿").arg(line));
            QCOMPARE(Fgenkou_mae->Edit46->text(), QString::number(line));
            QCOMPARE(lastVisible(Fgenkou_mae->Memo6), QString("%1: %1行目の原稿").arg(line));
            QCOMPARE(firstVisible(Fgenkou_mae->Memo5),
                     line == 30 ? QString() : QString("%1: %1行目の原稿").arg(line + 1));
        }
        Fgenkou_mae->resize(900, 2000); // more than there are lines
        QCOMPARE(firstVisible(Fgenkou_mae->Memo5), QString());
        Fgenkou_mae->resize(900, 333);
        QCOMPARE(lastVisible(Fgenkou_mae->Memo6), QString("30: 30行目の原稿"));
        press(Qt::Key_Up);
        QCOMPARE(roll(0).line(), 29);
        press(Qt::Key_Down);
        press(Qt::Key_Down);
        QCOMPARE(roll(0).line(), 30);
        press(Qt::Key_PageUp);
        QCOMPARE(roll(0).line(), 30 - Fgenkou_mae->Memo6->rows());
        QCOMPARE(Fgenkou_mae->RichEdit9->textCursor().position(), 0);
    }

    void enterSendsTheLineAndGoesOn()
    {
        roll(0).goTo(29);
        for (int i = 0; i < 3; ++i)
            press(Qt::Key_Return);
        QCOMPARE(captions(), QStringList({"29行目の原稿", "30行目の原稿", "$改行$"}));
        QCOMPARE(roll(0).line(), 30);

        roll(0).setLines({QString(300, u'長'), "次"});
        press(Qt::Key_Return); // too long for any display: it stays
        QCOMPARE(boxText().size(), 300);
        press(Qt::Key_Escape);
        QCOMPARE(QGuiApplication::clipboard()->text().size(), 300);
        QCOMPARE(captions(), QStringList());
    }

    void onlyWhatStandsBeforeTheCaretIsSent()
    {
        Fgenkou_mae->Edit_qg_2->setText("1");
        QVERIFY(orvo2e->CheckBox53->isChecked()); // "カーソルより前の文を送る。"
        roll(0).setLines({"あいうえお", "次"});
        Fgenkou_mae->RichEdit9->setCaret(3);
        press(Qt::Key_Return);
        QCOMPARE(boxText(), QString("えお"));
        // F9 puts "あいう" back in front of "えお" with the caret behind it, so Return sends the same
        // three characters again. After that the caret stands behind one character, and "えお" takes
        // two presses.
        press(Qt::Key_F9);
        press(Qt::Key_Return);
        QCOMPARE(captions(), QStringList({"あいう", "あいう"}));
        press(Qt::Key_Return);
        press(Qt::Key_Return);
        QCOMPARE(captions(), QStringList({"え", "お"}));
        QCOMPARE(boxText(), QString("次"));
    }

    void anUndoneCaptionComesBackIntoTheBox()
    {
        orvo2e->RichEdit1->setText("打ちかけ");
        press(Qt::Key_Return);
        press(Qt::Key_F9);
        QCOMPARE(boxText(), QString("1行目の原稿2行目の原稿"));
        QCOMPARE(orvo2e->RichEdit1->text(), QString("打ちかけ"));
    }

    void filesAreLoadedAddedAndSavedWithNumbers()
    {
        DialogAnswers answers;
        answers.fileName = folder.filePath("a.txt");
        QVERIFY(saveLines(answers.fileName, lines(3)));
        Fgenkou_mae->Button48->click();
        Fgenkou_mae->CheckBox1->setChecked(true);
        Fgenkou_mae->Button48->click();
        QVERIFY(Fgenkou_mae->Panel12->isVisible() && !Fgenkou_mae->Panel10->isVisible());
        QCOMPARE(roll(1).lineCount(), 6);

        Fgenkou_mae->CheckBox15->setChecked(true); // "いろいろ": B
        QVERIFY(!Fgenkou_mae->CheckBox14->isChecked());
        Fgenkou_mae->Edit48->setText("500");
        Fgenkou_mae->Button38->click();
        QCOMPARE(roll(1).line(), 6);
        Fgenkou_mae->Button37->click();
        // Takes the eighth and ninth lines of the file: a " " and then the first line again with
        // its number, so the numbered copy comes below the six lines of the roll.
        QCOMPARE(loadLines(answers.fileName)->mid(7, 2), QStringList({" ", "1: 1行目の原稿"}));
        roll(1).find("目", {});
        roll(1).find("目", {});
        QCOMPARE(roll(1).line(), 2);
        roll(1).find("ない", {});
        QCOMPARE(roll(1).line(), 2);

        const MessageAnswers messages;
        answers.fileName = folder.filePath("missing.txt");
        Fgenkou_mae->Button48->click();
        QCOMPARE(messages.texts.size(), 1);
        QCOMPARE(roll(1).lineCount(), 6);
        Fgenkou_mae->Button5->click();
        QCOMPARE(Fgenkou_mae->Edit76->text(), QString("0"));
    }

    void linkedRollsStandOnTheSameLine()
    {
        program->hear(Service::PreRoll, "7");
        QCOMPARE(roll(0).line(), 1);
        Fgenkou_mae->CheckBox9->setChecked(true);
        Fgenkou_mae->CheckBox10->setChecked(true);
        program->hear(Service::PreRoll, "7");
        QCOMPARE(roll(0).line(), 7);
        for (const QString &noise : {QString("31"), QString("0"), QString("-3"), QString(" 8"), QString("８"),
                                     QString("8行"), QString(), QString(5000, u'9')})
            program->hear(Service::PreRoll, noise);
        QCOMPARE(roll(0).line(), 7);
        // Following a heard number sends nothing; an answer here could make linked programs call
        // each other back and forth.
        QCOMPARE(program->takeSent(), QStringList());
        press(Qt::Key_Down);
        QCOMPARE(program->takeSent().filter("6740"), QStringList("10.0.0.5:6740 8"));
        Fgenkou_mae->CheckBox18->setChecked(true); // B
        press(Qt::Key_Down);
        QCOMPARE(program->takeSent().filter("6740"), QStringList());
    }

    void linesCanGoToThoseWhoPractiseCorrecting()
    {
        Fgenkou_mae->CheckBox4->setChecked(true); // "確認修正パレットへ1行づつ流す"
        // Each Return goes on to the next line, so the number in the text shows the route taken: 1
        // to the correction window, 2 out as a caption, 3 into the input box.
        press(Qt::Key_Return);
        QCOMPARE(Fkakunin->RichEdit1->text(), QString("1行目の原稿"));
        QCOMPARE(captions(), QStringList());
        Fgenkou_mae->CheckBox6->setChecked(true); // "Chrom音声入力の代わりに流す"
        QVERIFY(!Fgenkou_mae->CheckBox4->isChecked());
        press(Qt::Key_Return);
        F_DLL_main->CheckBox4->setChecked(true); // "認識文を入力部カーソル位置に挿入"
        press(Qt::Key_Return);
        QCOMPARE(captions(), QStringList("2行目の原稿"));
        QCOMPARE(orvo2e->RichEdit1->text(), QString("3行目の原稿"));
    }

    void charactersFlowOneByOne()
    {
        roll(0).setLines({"あい", "う"});
        Fgenkou_mae->Edit1->setText("0"); // nothing would ever flow
        QCOMPARE(Fgenkou_mae->UpDown1->position(), 100);
        Fgenkou_mae->Edit1->setText("5000"); // 1000 is the most
        Fgenkou_mae->Button3->click();
        QTRY_VERIFY(!Fgenkou_mae->nextDue.isRunning());
        const QStringList sent = captions();
        QCOMPARE(QString(sent.join(QString())).remove("$改行$"), QString("あいう"));
        QVERIFY(!orvo2e->CheckBox53->isChecked());
    }

    void aScheduledSpeechKeepsItsTimes()
    {
        roll(0).setLines({"一", "二", "三"});
        // Roll 1 holds the times for the lines of roll 0. The distances from the first time count
        // here: 0, 100 and 300 ms after the start.
        roll(1).setLines({"10:00:00:000", "10:00:00:100", "10:00:00:300"});
        Fgenkou_mae->CheckBox2->setChecked(true);
        QVERIFY(Fgenkou_mae->CheckBox2->isChecked() && Fgenkou_mae->RadioButton5->isChecked());
        QElapsedTimer clock;
        // Started before the click, so elapsed() can't come out shorter than the real distance.
        // The limits below are 100 and 300 ms less one; being late on a slow machine passes, being
        // early doesn't.
        clock.start();
        Fgenkou_mae->Button3->click();
        QCOMPARE(captions(), QStringList("一"));
        QTRY_VERIFY(program->shown().contains("二"));
        QVERIFY(clock.elapsed() >= 99);
        QTRY_VERIFY(program->shown().contains("三"));
        QVERIFY(clock.elapsed() >= 299);
        QVERIFY(!Fgenkou_mae->nextDue.isRunning() && !Fgenkou_mae->CheckBox2->isChecked());
    }

    void badSchedulesAreRefused_data()
    {
        QTest::addColumn<QStringList>("schedule");
        QTest::addColumn<QString>("notice");
        QTest::newRow("short") << QStringList{"0:0:0:0"} << "行数が違います";
        QTest::newRow("order") << QStringList{"0:0:0:0", "0:0:5:0", "0:0:4:0"}
                               << "順番が間違えています。\n 3行目";
        QTest::newRow("midnight") << QStringList{"23:59:59:0", "24:0:0:0", "0:0:1:0"}
                                  << "ファイルが間違えています。\n 2行目";
        QTest::newRow("number") << QStringList{"開始", "0:0:1:0", "0:0:2:0"}
                                << "ファイルが間違えています。\n 1行目";
    }
    void badSchedulesAreRefused()
    {
        QFETCH(QStringList, schedule);
        QFETCH(QString, notice);
        roll(0).setLines(lines(3));
        roll(1).setLines(schedule);
        Fgenkou_mae->CheckBox2->setChecked(true);
        QVERIFY(!Fgenkou_mae->CheckBox2->isChecked());
        QVERIFY2(program->messages().contains(notice), qPrintable(program->messages()));
    }

    void byTheClockNothingInThePastIsSent()
    {
        roll(0).setLines({"一", "二"});
        roll(1).setLines({"0:0:0:0", "0:0:0:1"});
        Fgenkou_mae->CheckBox2->setChecked(true);
        Fgenkou_mae->Edit2->setText("2");
        Fgenkou_mae->Edit3->setText("360");
        Fgenkou_mae->CheckBox3->click(); // by the clock: that was last night
        QVERIFY(Fgenkou_mae->CheckBox3->isChecked() && Fgenkou_mae->Edit2->text() == "0");
        Fgenkou_mae->Edit2->setText("5"); // a delay is for the other way
        QVERIFY(!Fgenkou_mae->CheckBox3->isChecked() && Fgenkou_mae->Edit2->text() == "5");
        Fgenkou_mae->CheckBox3->click();
        Fgenkou_mae->Button3->click();
        QVERIFY(program->messages().contains("現在時刻より前の時刻が指定されています。今："));
        QVERIFY(!Fgenkou_mae->nextDue.isRunning() && !Fgenkou_mae->CheckBox3->isChecked());
        QCOMPARE(captions(), QStringList());
    }

    void rollBIsReadAlong()
    {
        const MessageAnswers messages;
        if (QStandardPaths::findExecutable("open_jtalk").isEmpty()) {
            Fgenkou_mae->CheckBox7->setChecked(true);
            QVERIFY(!Fgenkou_mae->CheckBox7->isChecked());
            QVERIFY(messages.texts.value(0).startsWith("SofTalk.exeが見つかりません。"));
        }
        const QString program = ProgramFolder() + "softalk/SofTalk.exe";
        const QString heard = ProgramFolder() + "heard";
        QVERIFY(QDir(ProgramFolder()).mkpath("softalk"));
        QFile script(program);
        QVERIFY(script.open(QIODevice::WriteOnly));
        // A shell script takes the place of the speech program and appends the number of its
        // arguments and the first one to a file. The count shows whether a text came through as
        // one argument.
        script.write("#!/bin/sh\nprintf '%s|%s\\n' \"$#\" \"$1\" >> '" + heard.toUtf8() + "'\n");
        script.close();
        QVERIFY(script.setPermissions(QFile::ReadOwner | QFile::ExeOwner));
        const auto said = [&heard] {
            QFile file(heard);
            return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
        };

        Fgenkou_mae->CheckBox7->setChecked(true);
        QVERIFY(Fgenkou_mae->RadioButton4->isChecked());
        QTRY_VERIFY(said().startsWith("1|/W:softalkで"));
        // The script appends, so the greeting has to go before the next text is compared as a
        // whole.
        QFile::remove(heard);
        // Quotes, something like a second switch, a command substitution and an apostrophe: split
        // at spaces or run through a shell, this wouldn't arrive unchanged with a count of 1.
        const QString nasty = "\"いいえ\" /X:1 $(touch x) 'a";
        roll(0).setLines({"一", "二"});
        roll(1).setLines({nasty, "に"});
        press(Qt::Key_Return);
        QTRY_COMPARE(said(), "1|/W:" + nasty + '\n');
        QCOMPARE(roll(1).line(), 2);
        QDir(ProgramFolder() + "softalk").removeRecursively();
    }
};

VARNEL_TEST(ManuscriptTest)
#include "ManuscriptTest.moc"
