#include "controls/Dialogs.h"
#include "TestMain.h"

class DialogsTest : public QObject
{
    Q_OBJECT

private slots:
    void keepWhatWasChosen()
    {
        ColorDialog colour{.color = Qt::white};
        SaveDialog save{{.fileName = QStringLiteral("入力文.txt"), .extension = QStringLiteral("txt")}};
        DialogAnswers answers;
        answers.color = Qt::red;
        answers.fileName = QStringLiteral("/tmp/記録");
        QVERIFY(colour.execute(nullptr));
        QCOMPARE(colour.color, QColor(Qt::red));
        QVERIFY(save.execute(nullptr));
        QCOMPARE(save.fileName, QStringLiteral("/tmp/記録.txt"));

        answers.confirm = false;
        answers.color = Qt::blue;
        QVERIFY(!colour.execute(nullptr));
        QCOMPARE(colour.color, QColor(Qt::red));
    }
};

VARNEL_TEST(DialogsTest)
#include "DialogsTest.moc"
