/*
 * Checks that lines are collected per sender: taking one sender's batch hands out its lines in the
 * order of adding, empties it and leaves the other batch alone.
 */
#include "TestMain.h"

#include "network/LineBatches.h"

class LineBatchesTest : public QObject
{
    Q_OBJECT

private slots:
    void twoSendersDoNotMix()
    {
        LineBatches batches;
        batches.add("a", "801:1:");
        batches.add("b", "801:2:");
        batches.add("a", "802:3:");
        QCOMPARE(batches.take("a"), QStringList({"801:1:", "802:3:"}));
        QCOMPARE(batches.take("a"), QStringList());
        QCOMPARE(batches.take("b"), QStringList("801:2:"));
    }
};

VARNEL_TEST(LineBatchesTest)
#include "LineBatchesTest.moc"
