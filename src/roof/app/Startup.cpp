/*
 * Gives the main window its first state in two steps, with the timer startupDelay between them.
 * prepareMainWindow works before the window is shown: it sets boxes, pages and colours and hangs
 * helpers on the window. finishStartup runs on the timeout, places the standard windows side by
 * side and fills the stage. Both steps reach the windows through global pointers, so these must be
 * set first.
 */
#include "app/Startup.h"

#include "app/KeysAfterClosing.h"
#include "app/Program.h"
#include "app/WindowHomes.h"
#include "controls/Panes.h"
#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "display/DisplayOptions.h"
#include "input/Fkey_memo_qa.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "main/UserLevel.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "options/Msg_box.h"
#include "prerolls/Genkou_mae.h"
#include "records/RecordOptions.h"
#include "settings/Settings.h"
#include "stage/CodePalette.h"
#include "stage/Stage.h"

#include <QFontDatabase>

namespace {

// Colours and palette are paired by position, so design.palette needs an entry for each one of
// codeColours().
void fillPalette()
{
    const RowOptions design;
    const auto colours = codeColours();
    for (std::size_t i = 0; i < colours.size(); ++i)
        setColourOf(colours[i], design.palette[i]);
}

void placeStandardWindows()
{
    // Left, top, width and height fit together before onDesk: the main window ends at 303 + 705 =
    // 1008, where Ffkey_memo_qa begins, and at 2 + 480 = 482, where Fmoni8_qa begins.
    const std::pair<QWidget *, QRect> places[] = {
        {orvo2e, {303, 2, 705, 480}},         {Fmoni8_qa, {303, 482, 705, 90}},
        {Fgenkou_mae, {6, 326, 294, 245}},    {Ffkey_memo_qa, {1008, 2, 254, 329}},
        {Frenraku_qa, {1008, 329, 255, 239}},
    };
    for (const auto &[window, place] : places) {
        setWindowPlace(*window, onDesk(place));
        // Beside a small screen the projector can stand: the audience sees nothing of the operators' talk.
        if (window == orvo2e || reachesOtherScreen(windowPlace(*window), deskScreen()))
            bringIntoView(*window, *QGuiApplication::primaryScreen());
        window->setWindowState(Qt::WindowNoState);
        showWithoutKeys(*window); // who is typing already goes on
    }
    if (orvo2e->frameGeometry().height() < 480) // a small screen
        orvo2e->stage->lineFit.FitDisplayToWindow();
}

/// In letters that such a PC can draw.
void askForFont()
{
    if (QFontDatabase::families(QFontDatabase::Japanese).isEmpty())
        AddMessageLog(QStringLiteral("This PC has no Japanese font. Install one (on Debian: fonts-ipafont) "
                                     "and start Varnel again."));
}

} // namespace

void prepareMainWindow(const Edition &edition)
{
    orvo2e->CheckBox125->setChecked(edition.readsResults);
    setPageShown(orvo2e->TabSheet7, enciphersExamResults());
    orvo2e->GroupBox38->setVisible(orvo2e->CheckBox125->isChecked());

    orvo2e->move(deskScreen().topLeft());
    orvo2e->resize(640, 480);
    orvo2e->RichEdit1->setFocus();
    orvo2e->RichEdit27->setPlainText(QStringLiteral("モニター部"));
    fillPalette();
    F_msg_box->prepare();
    // The main window is the parent of both helpers and deletes them with itself, so no pointer is
    // kept.
    new WindowHomes(orvo2e);
    new KeysAfterClosing(orvo2e);
    followUserLevel();
    askForFont();
    orvo2e->settings->defaults.remember();

    QObject::connect(&orvo2e->startupDelay, &Timer::timeout, orvo2e, &finishStartup);
    orvo2e->startupDelay.setInterval(5000);
}

void finishStartup()
{
    // Stopped first, so that a repeating timer cannot run all this again.
    orvo2e->startupDelay.stop();
    orvo2e->CheckBox5->setChecked(true); // the scroll may always catch up
    placeStandardWindows();
    orvo2e->CheckBox12->setChecked(true);
    orvo2e->stage->setColours(Qt::white, Qt::black);
    orvo2e->stage->AddLines({QStringLiteral("「★」で「試験1」開始"), QStringLiteral("「★★」で「試験1」終了"),
                             QStringLiteral("　同時に、「試験2」開始"),
                             QStringLiteral("「★★★」で「試験2」終了"), QString()});
    // Set after the boxes above are ticked: those ticks are the program's own and need no
    // explanation.
    orvo2e->StartupReady = true;
    bringToFront(*orvo2e);
    orvo2e->inputPanel->focusInput();
}
