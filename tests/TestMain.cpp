/*
 * Runs the registered test classes one after another in one process and returns the sum of their
 * results, so 0 means success.
 */
#include "TestMain.h"

#include "platform/Fonts.h"
#include "platform/ProgramFolder.h"
#include "platform/SideProcess.h"

#include <QGuiApplication>
#ifdef QT_WIDGETS_LIB
#include <QApplication>
using Application = QApplication;
#else
using Application = QGuiApplication;
#endif

std::vector<MakeTest> &registeredTests()
{
    // Built on first use, because VARNEL_TEST calls this from static initialisers, whose order
    // across files is not fixed.
    static std::vector<MakeTest> tests;
    return tests;
}

int main(int argc, char *argv[])
{
    // A process started for a side job ends here, before an application object or a test exists.
    if (const std::optional<int> result = runSideJob(argc, argv))
        return *result;
    const Application application(argc, argv);
    installFontSubstitutes();
    const QTemporaryDir folder; // no test reads or writes beside the program
    setProgramFolder(folder.path());
    int failures = 0;
    for (const MakeTest &make : registeredTests())
        failures += QTest::qExec(make().get(), argc, argv);
    return failures;
}
