#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "platform/ProgramFolder.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae_qb.h"
#include "text/TextFile.h"

class SlideEditorTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<QTemporaryDir> folder;
    std::unique_ptr<WholeProgram> program;

    QString file(const char *name) const { return folder->filePath(name); }

    /// The button asks for a file.
    static void press(QPushButton *button, const QString &fileName)
    {
        DialogAnswers answers;
        answers.fileName = fileName;
        button->click();
    }

    void load(const QStringList &script) const
    {
        saveLines(file("script.txt"), script);
        press(F_slide_editer->Button63, file("script.txt"));
    }

    QStringList saved(QPushButton *button) const
    {
        QFile::remove(file("saved.txt"));
        press(button, file("saved.txt"));
        return loadLines(file("saved.txt")).value_or(QStringList("nothing"));
    }
    QString script() const { return saved(F_slide_editer->Button66).join(u'|'); }

    static QString frame() { return F_slide_editer->RichEdit4->toPlainText(); }
    static QString contents() { return F_slide_editer->RichEdit8->toPlainText(); }
    /// What the audience reads.
    static QString slide() { return F_slide_mae_qb->display->text(); }

private slots:
    void init()
    {
        folder = std::make_unique<QTemporaryDir>();
        setProgramFolder(folder->path() + '/');
        program = std::make_unique<WholeProgram>();
        orvo2e->Button44->click();
        F_slide_editer->PageControl1->setCurrentWidget(F_slide_editer->TabSheet3);
    }
    void cleanup() { program.reset(); }

    void whatIsTypedIsSeenAndSaved()
    {
        TF_slide_editer &window = *F_slide_editer;
        load({"$設定$,1999,,", "/,00:00:01:000", "^今日[きょう]は", "/", "明日は"});
        QCOMPARE(window.Label11->text(), "script.txt");
        QCOMPARE(contents(), "0,1,^今日[きょう]は\n2,2,明日は\n4,●前ロール最後●");
        QCOMPARE(slide(), "今日\nきょう\nは");

        QTest::keyClick(window.RichEdit8, Qt::Key_Down);
        QCOMPARE(window.Label2->text(), "2");
        QTest::keyClick(window.RichEdit8, Qt::Key_F1); // there is no further page
        QCOMPARE(frame(), "明日は");
        window.RichEdit4->moveCursor(QTextCursor::End);
        QTest::keyClicks(window.RichEdit4, "a\r/\rb"); // on a page of its own
        QCOMPARE(slide(), "b");
        QCOMPARE(script(), "/,00:00:01:000|^今日[きょう]は|/|明日はa|/|b");
        QCOMPARE(window.Label98->text(), "saved.txt");

        window.close();
        orvo2e->Button44->click(); // the page in hand is there again
        QCOMPARE(slide(), "b");
    }

    void everyStepIsUndoneAndComesAgain()
    {
        const TF_slide_editer &window = *F_slide_editer;
        const auto press = [this, &window](Qt::Key key, int times) {
            for (int i = 0; i < times; ++i)
                QTest::keyClick(window.RichEdit4, key, Qt::ControlModifier);
            return script();
        };
        load({"/", "a"});
        window.Button87->click(); // "次に頁挿入"
        window.RichEdit4->insertPlainText("é");
        QTest::keyClicks(window.RichEdit4, "1,000");
        QCOMPARE(slide(), "e1，000");
        const QString written = script();
        QCOMPARE(press(Qt::Key_Z, 9), "/|a"); // the loaded text stays
        QCOMPARE(press(Qt::Key_Y, 9), written);
        QCOMPARE(press(Qt::Key_Z, 1), "/|a|/");

        window.Button4->click(); // "ﾛｰﾙ初期化"
        QTest::keyClicks(window.RichEdit4, "one\r/,0:0:2:0\rtwo\r/,00:00:03:000");
        QCOMPARE(script(), "/|one|/,0:0:2:0|two|/,00:00:03:000");
        load({"/", "the wrong file"});
        QCOMPARE(press(Qt::Key_Z, 1), "/|one|/,0:0:2:0|two|/,00:00:03:000");
    }

    void keysWriteTheMarks()
    {
        Roll &roll = *F_slide_editer->RichEdit4;
        roll.setPlainText("今日は\n晴れ");
        roll.moveCursor(QTextCursor::Start);
        roll.moveCursor(QTextCursor::Right, QTextCursor::KeepAnchor);
        roll.moveCursor(QTextCursor::Right, QTextCursor::KeepAnchor);
        QTest::keyClick(&roll, Qt::Key_F2);
        roll.insertPlainText("きょう");
        QTest::keyClick(&roll, Qt::Key_F3);
        QTest::keyClick(&roll, Qt::Key_F4);
        QCOMPARE(frame(), "<-★^今日[きょう]は,ルビ\n晴れ");
        QCOMPARE(slide(), "晴れ");
        roll.selectAll();
        QTest::keyClick(&roll, Qt::Key_F2);
        QVERIFY(program->messages().contains("行を超えて指定はできません。"));
        QCOMPARE(script(), "/|<-★^今日[きょう]は,ルビ|晴れ");
    }

    void pagesAreMovedAndBroughtBack()
    {
        TF_slide_editer &window = *F_slide_editer;
        window.Button74->click(); // nothing is there yet
        load({"/", "a", "/,00:00:09:000", "b"});
        window.Button75->click();
        window.Button76->click();
        window.Button87->click();
        QTest::keyClicks(window.RichEdit4, "new");
        QCOMPARE(script(), "/|a|/|new|/|a|/,00:00:09:000|b");
        QTest::keyClick(window.RichEdit8, Qt::Key_Down);
        window.Button100->click();
        QCOMPARE(frame(), "new\n<--以下が結合したページ-->/\na");
        window.Button74->click();
        QCOMPARE(script(), "/|a|/,00:00:09:000|b");
        QCOMPARE(slide(), "b");
        QTest::keyClick(window.RichEdit8, Qt::Key_Z, Qt::ControlModifier);
        QTest::keyClick(window.RichEdit8, Qt::Key_Z, Qt::ControlModifier);
        QCOMPARE(script(), "/|a|/|new|/|a|/,00:00:09:000|b");
        window.Button4->click();
        QCOMPARE(contents(), "0,●前ロール最後●");
    }

    void onlyWholeFilesAreWritten()
    {
        TF_slide_editer &window = *F_slide_editer;
        QCOMPARE(saved(window.Button86), QStringList("nothing"));
        load({"title", "/,00:00:01:000", "^今日[きょう]"});
        QCOMPARE(saved(window.Button86), QStringList("nothing")); // text before the first page
        QCOMPARE(window.Label1->text(), "保存なし");
        QCOMPARE(saved(window.Button105).size(), 26 + 6);

        load({"/,00:00:01:000", "^今日[きょう],2"});
        QCOMPARE(saved(window.Button86),
                 QStringList({"-^今日[きょう],clWhite,,0,0,640,480,,,,,,,00:00:01:000",
                              "今日,20,20,36,16711680,,,,,,ＭＳ Ｐゴシック,,,",
                              "きょう,o0,o-20,18,16711680,c,c,,,,,,,", "　,c,,36,16711680,c,c,,,,,,,"}));
        QCOMPARE(window.Label1->text(), "saved.txt");
        press(window.Button86, folder->filePath("no/such/folder"));
        press(window.Button63, folder->filePath("missing"));
        QCOMPARE(window.Label1->text() + window.Label11->text(), "saved.txtscript.txt");
        QCOMPARE(frame(), "^今日[きょう],2");
    }

    void formatsAreChosenSeenAndKept()
    {
        TF_slide_editer &window = *F_slide_editer;
        window.PageControl1->setCurrentWidget(window.TabSheet2);
        QVERIFY(slide().startsWith("先頭行の書式"));
        window.RadioButton86->click();
        window.RadioButton83->click();
        window.RadioButton71->click();
        window.Button109->click();
        QCOMPARE(window.Edit22->text(), ",clBlack,,853,0,170,768,,,,,,,");
        QVERIFY(window.Edit23->text().startsWith(",148,20,36,"));
        window.PageControl3->setCurrentWidget(window.TabSheet10);
        window.RadioButton63->click();              // "追加行"
        window.lineChoices->RadioButton12->click(); // red
        QVERIFY(window.Edit25->text().startsWith(",r1.5,20,36,clRed,"));

        const QStringList file = saved(window.Button31);
        QCOMPARE(file.size(), 68 + 3);
        QCOMPARE(file[9], "$設定$,1901,3,[簡単設定]表示機の解像度1024");
        const QString formats = window.Edit22->text() + window.Edit23->text() + window.Edit25->text();
        window.Button60->click(); // "リセット"
        QCOMPARE(window.Edit22->text(), ",clWhite,,0,0,640,480,,,");
        QVERIFY(!window.RadioButton86->isChecked());
        press(window.Button30, this->file("saved.txt"));
        QVERIFY(window.RadioButton86->isChecked() && window.RadioButton83->isChecked());
        QCOMPARE(QString(window.Edit22->text() + window.Edit23->text() + window.Edit25->text()).remove(','),
                 QString(formats).remove(','));

        // Cut off: what is there holds, the rest is as in the beginning.
        saveLines(this->file("saved.txt"), file.first(12) + QStringList{"$設定$,1411,7,", "$設定$,14"});
        press(window.Button30, this->file("saved.txt"));
        QCOMPARE(window.Edit22->text(), ",clWhite,,0,0,640,480,,,");
        QCOMPARE(window.Label120->text() + window.Label121->text(), "716711680");
        const MessageAnswers messages;
        press(window.Button30, this->file("missing.sh1"));
        QCOMPARE(messages.texts, QStringList("読み込めませんでした。\n" + this->file("missing.sh1")));
        QCOMPARE(window.Label44->text(), "saved.txt");
        QCOMPARE(window.Label120->text(), "7");
    }

    void timesAreWrittenAndFollowed()
    {
        TF_slide_editer &window = *F_slide_editer;
        load({"/,00:00:10:000", "a", "/", "b", "/", "c", "/"});
        QCOMPARE(window.Edit39->text(), "00:00:10:000");
        window.Button7->click();
        QVERIFY(program->messages().contains("「時間書き込み」が動いていません。"));
        window.Button6->click();
        QVERIFY(window.Button6->isHidden() && !window.Label191->isHidden());
        QTest::qWait(200);
        QTest::keyClick(window.Button7, Qt::Key_Space);
        QCOMPARE(slide(), "b");
        QTest::qWait(100);
        QTest::keyClick(window.Button7, Qt::Key_Space);
        QCOMPARE(script(), "nothing"); // it only ends the writing
        const QStringList written = script().split('|');
        QCOMPARE(written.size(), 7);
        QVERIFY2(written[2] >= "/,00:00:10:200" && written[2] < "/,00:00:11", qPrintable(written[2]));
        QVERIFY2(written[4] > written[2] && written[4] < "/,00:00:12", qPrintable(written[4]));
        window.Button7->click();
        QCOMPARE(script().split('|'), written);

        QTest::keyClick(window.RichEdit8, Qt::Key_Up);
        QTest::keyClick(window.RichEdit8, Qt::Key_Up);
        window.Button32->click();
        QVERIFY(!window.Label192->isHidden());
        QTRY_COMPARE(slide(), "c");
        QVERIFY(window.Label192->isHidden());
        QVERIFY(program->messages().contains("前ロールが終わった"));

        window.Button40->click(); // a minute later
        QCOMPARE(window.Edit31->text().first(5), "00:01");
        window.RadioButton60->click();
        QCOMPARE(script().split('|')[4], "/,");
        window.Edit31->setFocus();
        window.Edit31->selectAll();
        QTest::keyClicks(window.Edit31, "00:00:30:000");
        window.RichEdit8->setFocus();
        QCOMPARE(script().split('|')[4], "/,00:00:30:000");
        window.RadioButton60->click();
        QTest::keyClick(window.RichEdit8, Qt::Key_Up);
        window.Button32->click();
        QVERIFY(program->messages().contains("次のページに時間指定がない。"));
    }

    void theLayoutIsReadWhenTheEditorOpens()
    {
        TF_slide_editer &window = *F_slide_editer;
        window.resize(950, 720);
        window.CheckBox13->setChecked(true);
        window.Button15->click();
        const QString name = "自動読込表示設定ＳＥ.dp1";
        QCOMPARE(window.Label195->text(), name);
        QStringList lines = loadLines(folder->filePath(name)).value();
        QCOMPARE(lines.size(), 17);
        QVERIFY(lines[11].startsWith("010:true:「編集」"));
        window.CheckBox13->setChecked(false);
        lines[15] = "014:20:";
        saveLines(folder->filePath(name), lines << "016:x");
        orvo2e->Button44->click();
        QVERIFY(window.CheckBox13->isChecked());
        QVERIFY(window.RichEdit11->toPlainText().endsWith("016:x"));
        QCOMPARE(window.RichEdit4->font().pixelSize(), 27);
    }
};

VARNEL_TEST(SlideEditorTest)
#include "SlideEditorTest.moc"
