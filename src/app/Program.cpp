#include "app/Program.h"

#include "controls/Messages.h"
#include "platform/Fonts.h"
#include "platform/InstanceGuard.h"

#include <QApplication>
#include <QIcon>

int runVarnel(int argc, char *argv[], const Edition &edition)
{
    QApplication application(argc, argv);
    QApplication::setApplicationName(QStringLiteral("Varnel"));
    QApplication::setWindowIcon(QIcon(QLatin1StringView(edition.icon)));
    // The main window ends the program, whatever else is open.
    QApplication::setQuitOnLastWindowClosed(false);
    installFontSubstitutes();

    const InstanceGuard guard(QStringLiteral("Varnel"));
    return guard.otherCopyRuns() ? 1 : 0;
}
