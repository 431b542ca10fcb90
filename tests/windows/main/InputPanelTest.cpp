/*
 * Checks how the input panel of the main window changes its height, its boxes and the keyboard
 * focus with the number of persons who type, and that resizing the window returns to the first
 * tab. Each test makes the windows anew and prepares the main window before showing it.
 */
#include "TestMain.h"

#include "app/Program.h"
#include "app/Startup.h"
#include "app/Windows.h"
#include "main/Unit1.h"

class InputPanelTest : public QObject
{
    Q_OBJECT

private slots:
    void thePanelFitsThePersonsWhoType()
    {
        const Windows windows;
        prepareMainWindow(Edition{.icon = "", .readsResults = false});
        orvo2e->show();
        QCOMPARE(orvo2e->Panel1->height(), 51); // two rows of 24, and the padding
        // The second row begins below the first: 3 of padding and 24 of row.
        QCOMPARE(orvo2e->RichEdit1->pos(), QPoint(0, 27));
        QCOMPARE(orvo2e->Button13->height(), 27);

        orvo2e->RichEdit1->setFocus();
        QTest::mouseClick(orvo2e->Button13, Qt::LeftButton); // whoever has clicked types on
        QCOMPARE(orvo2e->focusWidget(), orvo2e->RichEdit1);

        orvo2e->RadioButton5->setChecked(true); // "１人入力"
        // One row is left, 24 and 3, and the input box moves up into it, beside what takes the
        // first 50 pixels.
        QCOMPARE(orvo2e->Panel1->height(), 27);
        QCOMPARE(orvo2e->RichEdit1->pos(), QPoint(50, 3));
        QVERIFY(!orvo2e->RichEdit27->isVisible());

        // An empty number must not make the panel jump; the last valid layout stays until "2" is
        // there.
        orvo2e->Edit96->clear(); // on the way to another number
        QCOMPARE(orvo2e->Panel1->height(), 27);
        orvo2e->Edit96->setText("2");
        QCOMPARE(orvo2e->Panel1->height(), 51);

        orvo2e->RadioButton13->setChecked(true); // "表示用"
        QVERIFY(!orvo2e->Panel1->isVisible());
        // With the panel hidden its input box cannot keep the focus, so this box takes it, or the
        // tab bar on another tab. Once typing is possible again, it returns to the input box.
        QCOMPARE(orvo2e->focusWidget(), orvo2e->Edit77);
        orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet2);
        QCOMPARE(orvo2e->focusWidget(), orvo2e->PageControl1->tabBar());
        orvo2e->RadioButton4->setChecked(true); // "２人入力"
        orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
        QCOMPARE(orvo2e->focusWidget(), orvo2e->RichEdit1);
    }

    void anotherSizeBringsTheCaptionsBack()
    {
        const Windows windows;
        prepareMainWindow(Edition{.icon = "", .readsResults = false});
        orvo2e->show();
        orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet2);
        orvo2e->resize(800, 600);
        QCOMPARE(orvo2e->PageControl1->currentWidget(), orvo2e->TabSheet1);
    }
};

VARNEL_TEST(InputPanelTest)
#include "InputPanelTest.moc"
