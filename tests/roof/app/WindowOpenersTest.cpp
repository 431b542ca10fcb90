/*
 * Opens windows by key, by button and by triggering their actions, and checks that they become
 * visible, lie on the screen, keep their size and give the focus to the right box. Each test
 * builds its own set of windows, which is destroyed when the test returns.
 */
#include "TestMain.h"

#include "app/WindowOpeners.h"
#include "app/Windows.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "prerolls/Karaoke.h"

#include <QScreen>

class WindowOpenersTest : public QObject
{
    Q_OBJECT

private slots:
    void keysOpenWindowsWhileSomeoneTypes()
    {
        const Windows windows;
        orvo2e->show();
        QVERIFY(QTest::qWaitForWindowActive(orvo2e));
        orvo2e->RichEdit1->setFocus();

        // The text box has the focus and sees the key first; the window has to open nevertheless.
        QTest::keyClick(orvo2e->RichEdit1, Qt::Key_8, Qt::ControlModifier);
        QVERIFY(Fmoni8_qa->isVisible());
        QTest::keyClick(orvo2e->RichEdit1, Qt::Key_K,
                        Qt::ControlModifier); // text boxes have a use for it too
        QVERIFY(Fkaraoke->isVisible());

        Fmoni8_qa->hide();
        // Without this tick the keys open nothing, but the button still does.
        orvo2e->CheckBox77->setChecked(false); // "ウィンドを開く"
        QTest::keyClick(orvo2e->RichEdit1, Qt::Key_8, Qt::ControlModifier);
        QVERIFY(!Fmoni8_qa->isVisible());
        orvo2e->Button45->click();
        QVERIFY(Fmoni8_qa->isVisible());
    }

    void aWindowComesOntoTheScreen()
    {
        const Windows windows;
        const QRect screen = orvo2e->screen()->geometry();
        // Only about 10 pixels of the window are left on the screen. Triggering the action has to
        // bring in the whole frame.
        Fmoni8_qa->move(screen.right() - 10, 20);
        Fmoni8_qa->show();
        orvo2e->hkey8nin1->trigger();
        QVERIFY(screen.contains(Fmoni8_qa->frameGeometry()));
    }

    void aWindowKeepsItsSizeWhenItComesToTheFront()
    {
        const Windows windows;
        orvo2e->showMaximized();
        QVERIFY(QTest::qWaitForWindowActive(orvo2e));
        QTest::keyClick(orvo2e->RichEdit1, Qt::Key_D, Qt::ControlModifier);
        QVERIFY(orvo2e->isMaximized());
        // Coming back from the minimised state must restore the maximised one, not the normal
        // size.
        orvo2e->showMinimized();
        orvo2e->hkey_main->trigger();
        QVERIFY(orvo2e->isMaximized() && !orvo2e->isMinimized());
    }

    void whoeverCorrectsTheDisplayGoesOnThere()
    {
        const Windows windows;
        orvo2e->show();
        QVERIFY(QTest::qWaitForWindowActive(orvo2e));
        orvo2e->CheckBox60->setChecked(true); // "「送」ボタン修正を使う"
        orvo2e->Button12->click();            // "ワ"
        // Each click switches between stopped and running. After the first, the keys belong in
        // RichEdit2, after the second in RichEdit1 again, and triggering the action has to respect
        // that.
        for (QWidget *typing : {orvo2e->RichEdit2, orvo2e->RichEdit1}) {
            orvo2e->Button12->click(); // "止", "動"
            orvo2e->hkey_main->trigger();
            QCOMPARE(QApplication::focusWidget(), typing);
        }
    }
};

VARNEL_TEST(WindowOpenersTest)
#include "WindowOpenersTest.moc"
