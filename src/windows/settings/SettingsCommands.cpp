/*
 * Builds the table of numbered lines, 600 to 626, whose reading makes this PC act. The small
 * helpers wrap a plain function into a Setting that has only a read function, adding a test for
 * "true", for visible captions or for a designated partner. The functions after them do the work,
 * mostly on the main window, its stage and the cover. None of the entries can write, so a command
 * leaves no line of its own when the settings become a text. Requests for values are answered
 * through sendSettings with lines in the form number:value:description.
 */
#include "settings/SettingsCommands.h"

#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "main/Unit1.h"
#include "operators/DrawingHold.h"
#include "operators/Pad_input.h"
#include "options/MessageLog.h"
#include "platform/Fonts.h"
#include "platform/ProgramFolder.h"
#include "settings/Settei_soushin.h"
#include "settings/Settings.h"
#include "settings/SettingsSending.h"
#include "settings/SpecialSettings.h"
#include "stage/BackgroundPictures.h"
#include "stage/Cover_1st.h"
#include "stage/PictureFiles.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/Team.h"

#include <QApplication>
#include <QFileInfo>
#include <QTimer>

using namespace std::chrono_literals;

namespace {

// Reports success whatever run made of the value. A command that ignores its value, or finds
// nothing to do, therefore still counts as read.
Setting command(const std::function<void(const QString &)> &run)
{
    return {.read = [run](const QString &value) {
        run(value);
        return true;
    }};
}

// An empty write function is what marks a setting as only read. The parameter is a copy, so the
// caller's own Setting keeps its write.
Setting onlyRead(Setting setting)
{
    setting.write = {};
    return setting;
}

/// Does nothing for any value but "true".
Setting whenTrue(const std::function<void()> &run)
{
    return command([run](const QString &value) {
        // The comparison is exact: "True" or "1" runs nothing, yet the line is accepted, as
        // command() returns true for it.
        if (value == trueFalse.on)
            run();
    });
}

/// On its page, or over the whole window, whatever page is hidden then.
bool showsCaptions()
{
    return orvo2e->stage->frameless.isOn() || orvo2e->PageControl1->currentWidget() == orvo2e->TabSheet1;
}

/// As a function key of a PC that only displays.
Setting displayKey(const std::function<void()> &press)
{
    // The page is looked at when the line is read, not when the table is built. With another page
    // open the key press is dropped, not kept for later.
    return whenTrue([press] {
        if (showsCaptions())
            press();
    });
}

/// The partner asked for something of this PC.
Setting answer(const std::function<QStringList()> &lines)
{
    // The lines are made only once a partner is designated, and anew for each request, so they
    // hold the values of that moment.
    return whenTrue([lines] {
        if (orvo2e->team->partner.PartnerDesignated())
            sendSettings(lines());
    });
}

QStringList displaySize()
{
    // The closing 608 is itself a command of the table below: the PC that reads it works out its
    // line pitch from the line count. It has to stay behind the width, line count, font size and
    // columns that it builds on.
    return {QStringLiteral("001:%1:メインウィンドの幅").arg(windowPlace(*orvo2e).width()),
            QStringLiteral("004:%1:マニュアル調整の表示行数").arg(orvo2e->Edit8->text()),
            QStringLiteral("009:%1:表示部のフォントサイズ").arg(pointsOf(orvo2e->RichEdit2->font())),
            QStringLiteral("822:%1:１行の桁数(822)").arg(orvo2e->Edit_sub_20->text()),
            QStringLiteral("608:true:行数から行間を調整するのボタン")};
}

QStringList displayPlace()
{
    // Asked for once, so that all four numbers belong to the same place. Here the pitch goes out
    // as a value in 005, where displaySize() leaves it to be worked out by 608.
    const QRect place = placeOnDesk(*orvo2e);
    return {QStringLiteral("000:%1:ウィンドウの高さ").arg(place.height()),
            QStringLiteral("001:%1:メインウィンドの幅").arg(place.width()),
            QStringLiteral("002:%1:メインウィンドの縦位置").arg(place.top()),
            QStringLiteral("003:%1:メインウィンドの横位置").arg(place.left()),
            QStringLiteral("004:%1:マニュアル調整の表示行数").arg(orvo2e->Edit8->text()),
            QStringLiteral("005:%1:マニュアル調整の行間").arg(orvo2e->Edit12->text()),
            QStringLiteral("009:%1:表示部のフォントサイズ").arg(pointsOf(orvo2e->RichEdit2->font()))};
}

QStringList linePitch()
{
    // The answer to 610 is a 611 line. Whoever reads it gets the pitch into Edit14 of
    // Fsettei_soushin; its own pitch in Edit12 stays as it is.
    return {QStringLiteral("611:%1:マニュアル調整の行間").arg(orvo2e->Edit12->text())};
}

void redrawForNewLook()
{
    orvo2e->stage->captions.endAcceleration();
    orvo2e->stage->lineFit.AutoFitDisplay(); // letters of another size fill other columns
    // The columns are fitted whatever page is open, but the display is fitted to the window only
    // while captions can be seen.
    if (showsCaptions())
        orvo2e->stage->lineFit.FitDisplayToWindow();
}

void coverInFront(const QString &value)
{
    // Unlike whenTrue(), any other value acts too: it takes the cover out of the front.
    const bool on = value == trueFalse.on;
    // Changing a window flag makes Qt hide the window, so its visibility is noted first and given
    // back afterwards. Raising comes last, when the window stands again.
    const bool isShown = Fcover_1st->isVisible();
    Fcover_1st->setWindowFlag(Qt::WindowStaysOnTopHint, on);
    standOverFullScreen(*Fcover_1st, *orvo2e, on);
    Fcover_1st->setVisible(isShown);
    (on ? static_cast<QWidget *>(Fcover_1st) : orvo2e)->raise();
}

void showBackground(const QString &name)
{
    // Tested before any file is looked for, so a picture with exactly this name can't be chosen.
    if (name == u"消去")
        return clearBackgroundPicture(1);
    // Two kinds of failure differ here: no value at all is answered as a missing file, while a
    // null image only puts the name into the label.
    const std::optional<QImage> picture = namedPicture(name);
    if (!picture)
        return replyMissingFile();
    // Drops the folders: for "pictures/a.jpg" the label gets "a.jpg".
    const QString shortName = QFileInfo(fileInProgramFolder(name)).fileName();
    if (picture->isNull()) // the audience keeps the one that it has
        orvo2e->Label232->setText(shortName);
    else
        setBackgroundPicture(1, *picture, shortName);
}

void takeCoverAddress(const QString &value)
{
    if (value.startsWith(u'*'))
        orvo2e->Edit_qb_16->setText(QStringLiteral("http://") + value.mid(1));
    else if (QFileInfo(fileInProgramFolder(value)).isFile())
        orvo2e->Edit_qb_16->setText(value);
    else
        replyMissingFile();
}

/// "移動量即変更"
Setting scrollStepAtOnce()
{
    return {.read = [step = scrollStep()](const QString &pixels) {
        // The step must be taken over before the speed changes, so the result is kept and returned
        // afterwards.
        const bool isNumber = step.read(pixels);
        orvo2e->stage->captions.scroll.changeSpeedNow();
        return isNumber;
    }};
}

void switchFrame()
{
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1); // another page may be hidden now
    orvo2e->stage->frameless.ToggleFramelessDisplay();
    if (usesSecondMonitor()) // the audience looks there, and somebody may be typing here
        return;
    orvo2e->Edit77->setFocus();
    // What was last used here would stay over the captions. Until then the desktop is busy with the frame.
    QTimer::singleShot(1s, orvo2e, [] {
        // activeWindow() is null while another program has the focus. The main window then stays
        // where it is and doesn't take the keyboard from that program.
        if (QApplication::activeWindow())
            orvo2e->activateWindow();
    });
}

void refreshCover()
{
    // Without the tick the line is accepted and the cover keeps its picture.
    if (orvo2e->CheckBox_qb_31->isChecked()) // "画でカバー(JPEG可)"
        Fcover_1st->Image1->setImage(orvo2e->Image7->image());
}

} // namespace

// Check boxes and pens are fetched while the table is built, so orvo2e and Fpad_input must exist
// before this is called. The lambdas look their windows up again at each run.
std::vector<SettingsEntry> settingsCommands()
{
    const TFpad_input &pad = *Fpad_input;
    const auto choose = [](const QMap<QString, QRadioButton *> &pens) {
        return command([pens](const QString &value) {
            // A value that is no key gives a null pointer and leaves the chosen pen alone. Keys
            // are compared as text: for 622 both "3" and "04" choose nothing.
            if (QRadioButton *pen = pens.value(value))
                pen->setChecked(true);
        });
    };
    // 604 flips the box for any value, even "false", so sending it twice changes nothing in the
    // end; 605 sets the same box to the value given. 619 ignores its value as well. 617 can stand
    // in a file that is itself being loaded, which SettingsFiles guards against going round in
    // circles.
    return {
        {600, whenTrue(redrawForNewLook)},
        {601, command(coverInFront)},
        {602, command(showBackground)},
        {603, command(AddMessageLog)},
        {604, command([](const QString &) { orvo2e->CheckBox_qb_15->toggle(); })},
        {605, onlyRead(tick(orvo2e->CheckBox_qb_15))},
        {606, onlyRead(tick(orvo2e->CheckBox_qb_19))},
        {607, answer(displaySize)},
        {608, whenTrue([] { orvo2e->stage->lineFit.PitchFromLineCount(); })},
        {609, answer(displayPlace)},
        {610, answer(linePitch)},
        {611, command([](const QString &pitch) { Fsettei_soushin->Edit14->setText(pitch); })},
        {612, displayKey(switchFrame)},
        {613, displayKey([] { orvo2e->stage->ResetDisplayView(); })},
        {614, displayKey([] { orvo2e->stage->lineFit.FitDisplayToWindow(); })},
        {615, command([](const QString &name) { orvo2e->settings->files.saveAs(name); })},
        {616, whenTrue([] { orvo2e->settings->files.saveForStart(); })},
        {617, command([](const QString &name) { orvo2e->settings->files.load(name); })},
        {618, command(takeCoverAddress)},
        {619, command([](const QString &) { orvo2e->stage->RedrawDisplay(); })},
        {620, scrollStepAtOnce()},
        {621, whenTrue([] { Fpad_input->ClearPadImages(); })},
        {622, choose({{"1", pad.RadioButton6},
                      {"2", pad.RadioButton7},
                      {"4", pad.RadioButton8},
                      {"8", pad.RadioButton9},
                      {"16", pad.RadioButton10},
                      {"32", pad.RadioButton11},
                      {"64", pad.RadioButton12},
                      {"128", pad.RadioButton13}})},
        {623, choose({{"1", pad.RadioButton1},
                      {"2", pad.RadioButton2},
                      {"3", pad.RadioButton3},
                      {"4", pad.RadioButton4},
                      {"5", pad.RadioButton5},
                      {"6", pad.RadioButton14},
                      {"7", pad.RadioButton15},
                      {"8", pad.RadioButton16}})},
        {624, whenTrue([] { Fpad_input->hold->begin(); })},
        {625, whenTrue([] { Fpad_input->hold->end(); })},
        {626, whenTrue(refreshCover)},
    };
}
