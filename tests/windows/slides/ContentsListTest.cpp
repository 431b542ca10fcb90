/*
 * Fills the contents list from a small roll and checks which keys make it emit pageChosen, and
 * with which line. The window has to be exposed, active and on the right tab first, as the keys
 * only count with the focus in the list. A QSignalSpy collects the chosen lines while the caret
 * moves from the first line to the last.
 */
#include "WholeProgram.h"

#include "slides/ContentsList.h"
#include "slides/Slide_mae_qb.h"

#include <QSignalSpy>

class ContentsListTest : public QObject
{
    Q_OBJECT

private slots:
    void keysShowThePageOfTheMarkedLine()
    {
        const WholeProgram program;
        ContentsList &list = *F_slide_mae_qb->RichEdit3;
        F_slide_mae_qb->show();
        QVERIFY(QTest::qWaitForWindowExposed(F_slide_mae_qb));
        F_slide_mae_qb->activateWindow();
        F_slide_mae_qb->PageControl1->setCurrentIndex(1); // "作成・修正"
        F_slide_mae_qb->PageControl1->setCurrentWidget(F_slide_mae_qb->TabSheet2);
        QTRY_VERIFY(list.hasFocus());
        list.list(SlideRoll({"-一,x", "a", "-二", "-三", "b"}));
        // In front stands the index of the page's first line in the roll, then the page number.
        // "-二" is at index 2 and is page 2; the closing line carries 5, the length of the roll.
        QCOMPARE(list.lines(), (QStringList{"0,1,-一", "2,2,-二", "3,3,-三", "5,●前ロール最後●"}));

        QSignalSpy pages(&list, &ContentsList::pageChosen);
        QTest::keyClick(&list, Qt::Key_F1);
        QTest::keyClick(&list, Qt::Key_Up);
        QTest::keyClick(&list, Qt::Key_Down);
        QCOMPARE(list.textCursor().selectedText().trimmed(), "2,2,-二");
        QTest::keyClick(&list, Qt::Key_Shift); // alone it shows a page
        // Control is pressed and released by events of its own around the C, as on a keyboard.
        // Unlike Shift alone, this must not show a page.
        QTest::keyPress(&list, Qt::Key_Control);
        QTest::keyClick(&list, Qt::Key_C, Qt::ControlModifier);
        QTest::keyRelease(&list, Qt::Key_Control);
        QTest::keyClick(&list, Qt::Key_X);
        QTest::keyClick(&list, Qt::Key_Return);
        QTest::keyClick(&list, Qt::Key_End); // the last line stands for the end
        QCOMPARE(list.lineOfCaret(), 3);
        // The signal carries the line of the list, counted from 0, so 3 stands for the end of the
        // roll.
        QCOMPARE(QVariantList({pages[0][0], pages[1][0], pages[2][0], pages[3][0]}),
                 QVariantList({0, 1, 2, 3}));
        QCOMPARE(pages.size(), 4);
    }
};

VARNEL_TEST(ContentsListTest)
#include "ContentsListTest.moc"
