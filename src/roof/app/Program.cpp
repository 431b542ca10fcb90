#include "app/Program.h"

#include "app/Startup.h"
#include "app/Windows.h"
#include "controls/Messages.h"
#include "links/Dll_main.h"
#include "links/SpeechLink.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "platform/EndRequest.h"
#include "platform/Fonts.h"
#include "platform/InstanceGuard.h"
#include "platform/SideProcess.h"
#include "team/Team.h"

#include <QApplication>
#include <QIcon>
#include <QLibraryInfo>
#include <QTranslator>

namespace {

/// Keeps the program running when a handler fails: a hall full of people reads its display.
class VarnelApplication : public QApplication
{
public:
    using QApplication::QApplication;

    bool notify(QObject *receiver, QEvent *event) override
    {
        try {
            return QApplication::notify(receiver, event);
        } catch (const std::exception &failure) {
            AddMessageLog(QStringLiteral("【警告】%1").arg(QString::fromLocal8Bit(failure.what())));
        } catch (...) {
            AddMessageLog(QStringLiteral("【警告】原因のわからないエラーが起きました。"));
        }
        return false;
    }
};

/// Asks whether a second copy is wanted. False when the user rather stops the start.
bool startsBesideAnotherCopy()
{
    if (askYesNo(QStringLiteral("もう起動されています。\nしばらく待つか、タスクバーを確認してください。\n"
                                "起動を中止する時は「はい」を、\n"
                                "Ｖａｒｎｅｌを同時に２つ起動する時は「いいえ」をクリックしてください。")))
        return false;
    showMessage(QStringLiteral(
        "Varnelを２つ起動する場合は、既に起動してあるVarnelを１チャンネル以外を指定してください。\n"
        "１チャンネルを指定してあると二重起動できません。\n\n"
        "パソコンの容量を超えて複数のVarnelを起動すると動作が不安定になります。\n"
        "複数起動を本番で使う場合は、必ずリハーサルして動作を確認してください。"));
    return true;
}

/// The system doesn't wait for answers. Where files went, its own log tells.
void endUnasked()
{
    static const MessageAnswers nobody(false);
    if (QWidget *question = QApplication::activeModalWidget())
        question->close();
    orvo2e->close();
    for (const QString &text : nobody.texts)
        qWarning().noquote() << text;
}

/// Where the desktop offers both, Qt takes Wayland as soon as another program has brought its plug-in along.
/// There no program places its windows, keeps one in front or calls one by its key.
void preferX11()
{
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM") && !qEnvironmentVariableIsEmpty("DISPLAY"))
        qputenv("QT_QPA_PLATFORM", "xcb;wayland");
}

} // namespace

int runVarnel(int argc, char *argv[], const Edition &edition)
{
    if (const std::optional<int> result = runSideJob(argc, argv))
        return *result;

    preferX11();
    QApplication::setDesktopSettingsAware(
        false); // the forms are laid out for the fonts of controls/Appearance
    VarnelApplication application(argc, argv);
    QApplication::setApplicationName(QStringLiteral("Varnel"));
    Q_INIT_RESOURCE(app); // a library's resources do not announce themselves
    QApplication::setWindowIcon(QIcon(QLatin1StringView(edition.icon)));
    // The main window ends the program, whatever else is open.
    QApplication::setQuitOnLastWindowClosed(false);
    installFontSubstitutes();
    QTranslator systemTexts; // of the dialogs for files, fonts and colours
    if (systemTexts.load(QStringLiteral("qtbase_ja"), QLibraryInfo::path(QLibraryInfo::TranslationsPath)))
        QApplication::installTranslator(&systemTexts);

    const InstanceGuard guard(QStringLiteral("Varnel"));
    if (guard.otherCopyRuns() && !startsBesideAnotherCopy())
        return 1;

    const Windows windows;
    const EndRequest endRequest;
    QObject::connect(&endRequest, &EndRequest::came, orvo2e, endUnasked);
    prepareMainWindow(edition);
    orvo2e->team->transport.openAll();
    F_DLL_main->speechLink->listen();
    orvo2e->show();
    QApplication::exec();
    return 0;
}
