/*
 * Drives the whole program's settings windows by texts, clicks and direct calls, then checks the
 * boxes, the messages and the files that result. A value goes from a box through Button21 or
 * saveAs() into a line "number:value:description", and back into a box through Button20 or load().
 * The windows are reached through globals such as orvo2e, so they are only valid while the
 * WholeProgram of the current test lives. Files lie in ProgramFolder() and outlast a call of
 * init() inside a test, which the first test relies on.
 */
#include "settings/SettingsFiles.h"
#include "settings/Settings.h"

#include "WholeProgram.h"
#include "controls/Dialogs.h"
#include "operators/Moni8_qa.h"
#include "options/QuietOptions.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Genkou_mae.h"
#include "settings/SettingsText.h"
#include "settings/StartupSettings.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "text/TextFile.h"

#include <QFileInfo>

class SettingsFilesTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        // The old program has to be gone before the next is built. make_unique alone would
        // construct the second while the first still holds the shared window globals.
        program.reset();
        program = std::make_unique<WholeProgram>();
    }
    void cleanup() { program.reset(); }

    void aSavedFileMakesAnotherPcTheSame()
    {
        // The file name set here answers the file dialogs as long as this object lives, so
        // Button20 further down gets the same file as Button21.
        DialogAnswers answers;
        answers.fileName = ProgramFolder() + "会場.dp9";
        orvo2e->Edit8->setText("4");
        orvo2e->Edit1->setText("波の音");
        orvo2e->Edit30->setText("会場");
        orvo2e->RadioButton8->setChecked(true); // "Ｃ班"
        orvo2e->Edit78->setText("13:00 ");
        orvo2e->Button21->click();
        QCOMPARE(orvo2e->Label67->text(), "会場.dp9");
        QVERIFY(
            WholeProgram::messages().endsWith("だけになります。\nＦ８キーで、入力文をくくる時の文字列１"));
        // The mask picks the read bits of group and others, so the owner's own rights don't matter
        // here.
        QCOMPARE(QFileInfo(answers.fileName).permissions() & (QFile::ReadGroup | QFile::ReadOther), 0);
        const QStringList lines = *loadLines(answers.fileName);
        // "Ｃ班" is stored as 3 and RadioButton7 gives 2 in the start file, so the groups count from
        // 1. The host name has to come last.
        QCOMPARE(lines.mid(lines.size() - 3),
                 QStringList({"00801:0:チャンネル(「保存」ボタンの時のみ保存)",
                              "00802:3:班(「保存」ボタンの時のみ保存)",
                              "00166:会場:自分のパソコンのホスト名（最後に書く）"}));
        // A new program starts with its defaults, so the values checked below can only come from
        // the file.
        init();
        orvo2e->Button20->click();
        QCOMPARE(orvo2e->Edit8->text(), "4");
        QCOMPARE(orvo2e->Edit1->text(), "波の音");
        QCOMPARE(orvo2e->Edit30->text(), "会場");
        QVERIFY(orvo2e->RadioButton8->isChecked() && optionsSpeak());
    }

    void aLoadHidesNothingThatWasThereWhenTheFileWasSaved()
    {
        ApplyUserLevel(UserLevel::Basic); // as the program starts
        const QStringList lines = orvo2e->settings->text.WriteDisplaySettings();
        orvo2e->settings->text.ApplyDisplaySettings(lines);
        QVERIFY(!orvo2e->preRolls->isHidden());
    }

    void aFileOfAnotherProgramChangesNothing()
    {
        DialogAnswers answers;
        answers.fileName = ProgramFolder() + "原稿.txt";
        // The second line alone would be a valid setting of 9 rows. Without the settings header in
        // front the whole file is refused, and Edit8 stays at 6.
        saveLines(answers.fileName, {"こんにちは", "00004:9:行数"});
        orvo2e->Button20->click();
        QCOMPARE(orvo2e->Edit8->text(), "6");
        QCOMPARE(orvo2e->Label67->text(), "読み込み無し");
        QVERIFY(WholeProgram::messages().contains("バージョンが違います"));
    }

    void theStartFileKeepsTheNameOfThePc()
    {
        orvo2e->Edit30->setText("入力３");
        orvo2e->Button66->click();
        QCOMPARE(savedOwnName(), "入力３");
        QVERIFY(!loadLines(startupSettingsPath())->contains("802:1:班")); // channel 1, Ａ班: nothing to keep
        orvo2e->RadioButton7->setChecked(true);
        orvo2e->Button66->click();
        QVERIFY(loadLines(startupSettingsPath())->contains("802:2:班"));
        orvo2e->Edit30->setText("入力４");
        // Called directly, without a click: the name typed since the last save has to get in as
        // well.
        orvo2e->settings->files.saveForStart();
        QCOMPARE(savedOwnName(), "入力４");
    }

    void aPartnerReachesOnlySettingsFiles()
    {
        SettingsFiles &files = orvo2e->settings->files;
        const QString rules = ProgramFolder() + "自動読込訂正前ロール.txt";
        // A known line is put in first, so that an overwritten rules file would show.
        saveLines(rules, {"前,後,0,"});
        files.saveAs("自動読込訂正前ロール.txt");
        QCOMPARE(*loadLines(rules), QStringList("前,後,0,"));
        files.saveAs("../外.dp9");
        QVERIFY(!QFileInfo::exists(ProgramFolder() + "../外.dp9"));

        files.saveAs("送信で保存.dp9");
        // The second save meets the file of the first. Edit8 is then set to 3, so the 6 after the
        // load shows that the file was read back.
        files.saveAs("送信で保存.dp9");
        orvo2e->Edit8->setText("3");
        files.load("送信で保存.dp9");
        QCOMPARE(orvo2e->Edit8->text(), "6");
        files.load("無い.dp9");
        QVERIFY(WholeProgram::messages().contains("指定されたファイルが無い"));

        // A hundred new names leave fewer than ten files, and the refusal is reported once instead
        // of for each name.
        for (int number = 0; number < 100; ++number)
            files.saveAs(QString("続けて%1.dp9").arg(number));
        QVERIFY(QDir(ProgramFolder()).entryList({"続けて*"}).size() < 10);
        QCOMPARE(WholeProgram::messages().count("保存しませんでした"), 1);
    }

    void aFileThatNamesItselfIsReadOnce()
    {
        // The two files name each other, and the first also names itself. 中.dp9 is read where it
        // is named and sets 2 rows and a spacing of 90; its way back to 輪.dp9 is not followed.
        // Then the last line of 輪.dp9 sets 70, which therefore wins.
        saveLines(ProgramFolder() + "輪.dp9",
                  {settingsHeader.toString(), "617:輪.dp9", "617:中.dp9", "5:70:行間"});
        saveLines(ProgramFolder() + "中.dp9",
                  {settingsHeader.toString(), "4:2:行数", "5:90:行間", "617:輪.dp9"});
        orvo2e->settings->files.load("輪.dp9");
        QCOMPARE(orvo2e->Edit8->text(), "2");
        QCOMPARE(orvo2e->Edit12->text(), "70");
        QVERIFY(optionsSpeak());
    }

    void theDefaultsComeBack()
    {
        finishStartup();
        orvo2e->Edit_sub_20->setText("11");
        orvo2e->stage->setColours(Qt::white, Qt::black);
        Fmoni8_qa->show();
        orvo2e->Button43->click(); // "定型スライド前ロール"
        F_slide_mae_qb->display->show({"-,clRed", {}});
        orvo2e->Button67->click(); // the question is answered with "いいえ"
        QCOMPARE(orvo2e->Edit_sub_20->text(), "11");
        // From here to the end of the test questions are answered with yes. Declared earlier, it
        // would spoil the check of the refused reset above.
        const MessageAnswers yes;
        orvo2e->CheckBox87->setChecked(true); // "グリッチ": no file keeps it
        orvo2e->Button67->click();
        QVERIFY(!orvo2e->CheckBox87->isChecked());
        QCOMPARE(orvo2e->Edit_sub_20->text(), "26");
        QCOMPARE(orvo2e->RichEdit2->palette().color(QPalette::Base), QColor(Qt::white));
        QVERIFY(Ftabletennis1->isHidden() && Ftabletennis2->isHidden());
        QVERIFY(orvo2e->stage->screen.shows(orvo2e->stage->captions));
        QVERIFY(Fmoni8_qa->isHidden() && orvo2e->CheckBox67->isChecked() && optionsSpeak());
        QCOMPARE(orvo2e->frameGeometry().size(), QSize(640, 480));
        QCOMPARE(orvo2e->Label67->text(), "初期値に戻した");

        // Also of a window that was small.
        Fgenkou_mae->show();
        // The layout gets its events first, as the panel heights are only settled after them.
        QCoreApplication::processEvents();
        QVERIFY(Fgenkou_mae->Panel7->height() > 40 && Fgenkou_mae->Panel1->height() > 100);
    }

private:
    std::unique_ptr<WholeProgram> program;
};

VARNEL_TEST(SettingsFilesTest)
#include "SettingsFilesTest.moc"
