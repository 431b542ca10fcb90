/*
 * Builds the full set of windows and walks through it, checking their number, first and last
 * place, titles, arrows and the names that a screen reader announces. Nothing is shown, so the
 * checks concern only what construction has set up.
 */
#include "app/Windows.h"
#include "TestMain.h"
#include "controls/UpDown.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"

class WindowsTest : public QObject
{
    Q_OBJECT

private slots:
    void thirtyHiddenWindowsInOrder()
    {
        const Windows windows;
        // A window added or removed changes this number; the main window must stay first and
        // F_DLL_main last.
        QCOMPARE(windows.all().size(), 30U);
        QCOMPARE(windows.all().front().get(), static_cast<QWidget *>(orvo2e));
        QCOMPARE(windows.all().back().get(), static_cast<QWidget *>(F_DLL_main));
        for (const auto &window : windows.all()) {
            QVERIFY(window->isHidden());
            QVERIFY(!window->windowTitle().isEmpty());
            // Every pair of arrows found its edit box; that for the speaker's colour holds no number.
            for (const UpDown *arrows : window->findChildren<UpDown *>())
                QVERIFY2(!arrows->buddyName().isEmpty() || arrows == orvo2e->UpDown8,
                         qPrintable(arrows->objectName()));
        }
    }

    void aScreenReaderTellsWhatEachBoxIsFor()
    {
        const Windows windows;
        // Gathers all the boxes without a name first, so that one failure lists every one of them.
        QStringList nameless;
        for (const auto &window : windows.all()) {
            for (const QLineEdit *box : window->findChildren<QLineEdit *>()) {
                // Qt gives the prefix qt_ to edit boxes inside its own widgets, such as that of a
                // spin box, and these are passed over.
                if (box->accessibleName().isEmpty() && !box->objectName().startsWith("qt_"))
                    nameless += window->objectName() + '.' + box->objectName();
            }
        }
        QCOMPARE(nameless.join(" "), QString());
    }
};

VARNEL_TEST(WindowsTest)
#include "WindowsTest.moc"
