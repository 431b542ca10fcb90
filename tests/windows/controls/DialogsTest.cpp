/*
 * Checks what the dialogs hand back and what they remember for the next time. Colours are answered
 * through DialogAnswers, while the file dialog really opens and is filled in by a timer that runs
 * inside its event loop.
 */
#include "controls/Dialogs.h"
#include "TestMain.h"
#include "platform/ProgramFolder.h"

#include <QFileDialog>
#include <QLineEdit>
#include <QTimer>

class DialogsTest : public QObject
{
    Q_OBJECT

private slots:
    void keepWhatWasChosen()
    {
        ColorDialog colour{.color = Qt::white};
        DialogAnswers answers;
        answers.color = Qt::red;
        QVERIFY(colour.execute(nullptr));
        QCOMPARE(colour.color, QColor(Qt::red));

        // A refused dialog must leave the earlier red, although blue was on offer.
        answers.confirm = false;
        answers.color = Qt::blue;
        QVERIFY(!colour.execute(nullptr));
        QCOMPARE(colour.color, QColor(Qt::red));
    }

    void filesAreLookedForWhereTheLastOneWas()
    {
        const QTemporaryDir first;
        const QTemporaryDir other;
        setProgramFolder(first.path());
        QString beganIn;
        const auto choose = [&beganIn](const QString &file) {
            // This has to be queued before fileToSave() is called, since that call returns only
            // after the dialog closes.
            QTimer::singleShot(0, qApp, [&beganIn, file] {
                auto *dialog = qobject_cast<QFileDialog *>(QApplication::activeModalWidget());
                beganIn = dialog->directory().path();
                dialog->findChild<QLineEdit *>()->setText(file);
                // accept() is protected in QFileDialog but public in QDialog; being virtual, it
                // still runs the file dialog's own version.
                static_cast<QDialog *>(dialog)->accept();
            });
        };
        choose(other.filePath("記録"));
        // A name without an ending takes that of the proposed name, while "memo.md" below keeps
        // its own.
        QCOMPARE(fileToSave(nullptr, "入力文.txt"), other.filePath("記録.txt"));
        QCOMPARE(beganIn, first.path());
        choose("memo.md");
        QCOMPARE(fileToSave(nullptr, "入力文.txt"), other.filePath("memo.md"));
        QCOMPARE(beganIn, other.path());
    }
};

VARNEL_TEST(DialogsTest)
#include "DialogsTest.moc"
