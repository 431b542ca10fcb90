/*
 * Clicks through the form that holds the texts of the function keys and checks what textOf gives
 * for a key, after a save and a load and after files that have to be refused. DialogAnswers
 * supplies the file name and MessageAnswers collects the messages, so the tests can run without a
 * user. The form is shown before each test because Qt calls no child visible while its window is
 * hidden.
 */
#include "TestMain.h"
#include "app/Windows.h"
#include "controls/Messages.h"
#include "input/Fkey_memo_qa.h"
#include "main/Unit1.h"

class FkeyMemoTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<Windows> windows;
    // Lives as long as the test object and is removed with it, files included.
    QTemporaryDir folder;

    void write(const QString &path, const QByteArray &bytes)
    {
        // Opening for writing empties a former file, and the destructor closes this one, so the
        // form reads just these bytes afterwards.
        QFile file(path);
        QVERIFY(file.open(QIODevice::WriteOnly));
        file.write(bytes);
    }

private slots:
    void init()
    {
        windows = std::make_unique<Windows>();
        Ffkey_memo_qa->show();
    }
    void cleanup() { windows.reset(); }

    void rowsThatDoSomethingElseSayWhat()
    {
        // F1 inserts readings only when an option says so; F8 and F11 have their own work from the start.
        QVERIFY(Ffkey_memo_qa->Edit45->isVisible() && !Ffkey_memo_qa->Label5->isVisible());
        QVERIFY(!Ffkey_memo_qa->Edit62->isVisible() && Ffkey_memo_qa->Label1->isVisible());
        orvo2e->CheckBox59->setChecked(true); // "ルビにする（`r`sで囲う）"
        QVERIFY(!Ffkey_memo_qa->Edit45->isVisible() && Ffkey_memo_qa->Label5->isVisible());
    }

    void theMemoComesBackFromItsFile()
    {
        DialogAnswers answers;
        // Given without an ending; the label shows that saving adds .txt.
        answers.fileName = folder.filePath(QStringLiteral("昼の部"));
        Ffkey_memo_qa->Edit58->setText(QStringLiteral("  (拍手) "));
        Ffkey_memo_qa->Edit65->setText(QStringLiteral("`3司会："));
        Ffkey_memo_qa->CheckBox9->setChecked(true);
        QTest::mouseClick(Ffkey_memo_qa->Button1, Qt::LeftButton);
        QCOMPARE(Ffkey_memo_qa->Label164->text(), QStringLiteral("昼の部.txt"));

        // Emptied, so that the texts found below can come from the file alone.
        Ffkey_memo_qa->Edit58->clear();
        Ffkey_memo_qa->Edit65->clear();
        Ffkey_memo_qa->CheckBox9->setChecked(false);
        QTest::mouseClick(Ffkey_memo_qa->Button2, Qt::LeftButton);
        QCOMPARE(Ffkey_memo_qa->textOf(1)->text, QStringLiteral("-試験1開始-   ★"));
        // The blanks at both ends have to survive the file.
        QCOMPARE(Ffkey_memo_qa->textOf(4)->text, QStringLiteral("  (拍手) "));
        QVERIFY(!Ffkey_memo_qa->textOf(4)->emptiesBox);
        QCOMPARE(Ffkey_memo_qa->textOf(11)->text, QStringLiteral("`3司会："));
        QVERIFY(Ffkey_memo_qa->textOf(11)->emptiesBox);
        // These keys have no text to give, so callers must test the result before they read
        // through it.
        for (const int key : {0, 9, 10, 12})
            QVERIFY(!Ffkey_memo_qa->textOf(key));
    }

    void filesThatAreNoMemoChangeNothing()
    {
        DialogAnswers answers;
        MessageAnswers messages;
        const QString asItWas = Ffkey_memo_qa->Label164->text();
        // A memo has 18 lines. Cut by 3 bytes it has 17, with one more line break 19, and both are
        // refused.
        const QByteArray memo = QByteArray("a\r\n").repeated(18);
        answers.fileName = folder.filePath(QStringLiteral("bad.txt"));
        for (const QByteArray &bytes :
             {QByteArray(), memo.chopped(3), memo + "\r\n", QByteArray(5000, '\xff')}) {
            write(answers.fileName, bytes);
            QTest::mouseClick(Ffkey_memo_qa->Button2, Qt::LeftButton);
        }
        answers.fileName = folder.filePath(QStringLiteral("missing.txt"));
        QTest::mouseClick(Ffkey_memo_qa->Button2, Qt::LeftButton);
        // Four bad files and the missing one give one message each, 4 + 1 = 5; the save that fails
        // below makes it 6.
        QCOMPARE(messages.texts.size(), 5);
        answers.fileName = folder.filePath(QStringLiteral("no folder/memo.txt"));
        QTest::mouseClick(Ffkey_memo_qa->Button1, Qt::LeftButton);
        QCOMPARE(messages.texts.size(), 6);
        QCOMPARE(Ffkey_memo_qa->Label164->text(), asItWas);
        // A file taken in by halves would have left its "a" in the box.
        QVERIFY(Ffkey_memo_qa->Edit58->text().isEmpty());
    }
};

VARNEL_TEST(FkeyMemoTest)
#include "FkeyMemoTest.moc"
