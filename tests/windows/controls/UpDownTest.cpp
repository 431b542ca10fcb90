/*
 * Checks that an UpDown and the line edit it is tied to follow each other in both directions. A
 * change may start from setPosition(), from the text, from a click on the arrows or from the Up
 * and Down keys in the edit. The position always keeps to 1 to 9, whereas the text may leave that
 * range.
 */
#include "controls/UpDown.h"
#include "TestMain.h"

#include <QLineEdit>

class UpDownTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        panel = std::make_unique<QWidget>();
        edit = new QLineEdit(QStringLiteral("6"), panel.get());
        edit->setObjectName(QStringLiteral("Edit8"));
        arrows = new UpDown(panel.get());
        // The edit is found by its object name, so it already has its name and shares the parent.
        arrows->setBuddyName(QStringLiteral("Edit8"));
        arrows->resize(16, 20);
        arrows->setMinimum(1);
        arrows->setMaximum(9);
    }

    void boxAndPositionStayInStep()
    {
        QCOMPARE(arrows->position(), 6);
        // Whoever listens to one of them already finds the other changed.
        connect(edit, &QLineEdit::textChanged, this, [this] { seen += arrows->position(); });
        connect(arrows, &UpDown::positionChanged, this, [this] { seen += edit->text().toInt(); });

        arrows->setPosition(8);
        QCOMPARE(edit->text(), QStringLiteral("8"));
        edit->setText(QStringLiteral("3"));
        QCOMPARE(arrows->position(), 3);
        // Each change calls both listeners once, and each reads the new value from the other side:
        // 8 twice, then 3 twice.
        QCOMPARE(seen, QList<int>({8, 8, 3, 3}));

        // What the user types stays as typed; the position keeps to its range.
        edit->setText(QStringLiteral("50"));
        QCOMPARE(arrows->position(), 9);
        edit->clear();
        // An empty box has no number, so the position stays at 9.
        QCOMPARE(arrows->position(), 9);
        QVERIFY(edit->text().isEmpty());
    }

    void arrowsAndKeysCount()
    {
        // The control is 20 high: y = 3 hits the upper arrow, y = 16 the lower.
        QTest::mouseClick(arrows, Qt::LeftButton, {}, QPoint(8, 3));
        QCOMPARE(edit->text(), QStringLiteral("7"));
        QTest::mouseClick(arrows, Qt::LeftButton, {}, QPoint(8, 16));
        QTest::keyClick(edit, Qt::Key_Down);
        QCOMPARE(edit->text(), QStringLiteral("5"));
        // A negative step turns the directions round, so Up goes from 5 to 4.
        arrows->setIncrement(-1);
        QTest::keyClick(edit, Qt::Key_Up);
        QCOMPARE(edit->text(), QStringLiteral("4"));
        edit->setText(QStringLiteral("1.5"));
        // The step starts from the text, not from the whole-number position: 1.5 - (-1) = 2.5.
        QTest::keyClick(edit, Qt::Key_Down);
        QCOMPARE(edit->text(), QStringLiteral("2.5"));
    }

private:
    std::unique_ptr<QWidget> panel;
    // The panel owns the edit and the arrows; init() replaces both together with it.
    QLineEdit *edit = nullptr;
    UpDown *arrows = nullptr;
    QList<int> seen;
};

VARNEL_TEST(UpDownTest)
#include "UpDownTest.moc"
