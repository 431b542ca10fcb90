/*
 * Checks that agreeing to clear a box removes only the text it held when the question came up,
 * whether that was two lines or nothing.
 */
#include "TestMain.h"

#include "controls/Clearing.h"

#include <QPlainTextEdit>
#include <QPushButton>
#include <QTimer>

class ClearingTest : public QObject
{
    Q_OBJECT

private slots:
    void whatArrivesBehindTheQuestionStays()
    {
        for (const QString &old : QStringList{"古い文\n二行目", ""}) {
            QPlainTextEdit box(old);
            // askToClear() blocks, so this zero timer fires inside the event loop of the question.
            QTimer::singleShot(0, &box, [&box] {
                box.appendPlainText("新しい文");
                box.appendPlainText("次の文");
                QApplication::activeModalWidget()->findChild<QPushButton *>()->click(); // "はい"
            });
            QVERIFY(askToClear(box, "消去しますか？"));
            QCOMPARE(box.toPlainText(), "新しい文\n次の文");
        }
    }
};

VARNEL_TEST(ClearingTest)
#include "ClearingTest.moc"
