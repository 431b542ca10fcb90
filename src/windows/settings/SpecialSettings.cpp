/*
 * Builds the settings that need more than a plain control. Each function returns a Setting, a pair
 * of callbacks: write gives the text for the settings file, read takes such a text and says
 * whether it was a usable value. Many start from a ready-made kind such as number, tick, colour or
 * shown and then wrap or replace one callback. A setting without read is only written, one without
 * write is only read. The callbacks work on the global windows, so those must exist when the
 * callbacks run.
 */
#include "settings/SpecialSettings.h"

#include "controls/Appearance.h"
#include "controls/WindowPlace.h"
#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "main/WindowColours.h"
#include "operators/Pad_input.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "prerolls/CorrectionPageRules.h"
#include "prerolls/Karaoke.h"
#include "prerolls/RollFiles.h"
#include "prerolls/Temp_mae_qa.h"
#include "settings/SettingsSending.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "stage/CodePalette.h"
#include "stage/PictureFiles.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "stage/Sub_disp.h"
#include "team/InputGroup.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Colours.h"
#include "text/Cp932.h"
#include "text/WireText.h"

namespace {

/// A display without a frame keeps its form, whatever comes.
Setting unlessFrameless(Setting setting)
{
    // The old read is copied into the new one, because setting.read itself is being replaced. On a
    // frameless display the value is skipped but true is returned, so the line doesn't count as
    // unreadable.
    setting.read = [read = setting.read](const QString &value) {
        return orvo2e->stage->frameless.isOn() || read(value);
    };
    return setting;
}

/// Something more happens when the setting is read as on.
Setting andWhenOn(Setting setting, const QString &on, const std::function<void()> &then)
{
    // The action follows the setting's own read, so it finds the control already changed. It runs
    // each time the on word is read, even if the control was on before. The word must be of the
    // same pair as the wrapped setting uses: onOff.on with onOff, for example.
    setting.read = [=, read = setting.read](const QString &value) {
        const bool isValue = read(value);
        if (value == on)
            then();
        return isValue;
    };
    return setting;
}

// Text and background share this code: the member pointer names the colour in
// InputBox::conversionColours, and the role names the palette entry that is written while no valid
// colour is set there.
Setting conversionColour(QColor InputBox::ConversionColours::*colour, QPalette::ColorRole role)
{
    return {.write =
                [=] {
                    // While the input method colours the text itself, that is the colour of a selection.
                    const QColor own = InputBox::conversionColours.*colour;
                    const QColor shown = own.isValid() ? own : orvo2e->RichEdit1->palette().color(role);
                    return Setting::Value{QString::number(numberFromColour(shown))};
                },
            .read =
                [=](const QString &value) {
                    // Read as unsigned and then turned into an int, so 4294967295 arrives as -1.
                    // Text that is no number leaves the colour alone and returns false.
                    bool isNumber = false;
                    const uint number = value.toUInt(&isNumber);
                    if (isNumber)
                        InputBox::conversionColours.*colour = colourFromNumber(int(number));
                    return isNumber;
                }};
}

} // namespace

/// An acceleration that goes on now is no setting.
Setting scrollStep()
{
    return number([] { return orvo2e->stage->captions.scroll.BaseScrollStep(); },
                  [](int pixels) {
                      // An acceleration under way is ended before the new base step goes into its
                      // box.
                      orvo2e->stage->captions.endAcceleration();
                      orvo2e->Edit9->setText(QString::number(pixels));
                  });
}

Setting personsMode()
{
    return unlessFrameless(number([] { return int(orvo2e->inputPanel->InputPersonsMode); },
                                  [](int persons) {
                                      // The mode is set through its radio button, so whatever
                                      // hangs on the button follows. Any number other than
                                      // DisplayOnly and OnePerson selects RadioButton4.
                                      QRadioButton *mode =
                                          persons == InputPanel::DisplayOnly ? orvo2e->RadioButton13
                                          : persons == InputPanel::OnePerson ? orvo2e->RadioButton5
                                                                             : orvo2e->RadioButton4;
                                      mode->setChecked(true);
                                  }));
}

Setting wordProcessorScreen()
{
    return unlessFrameless(number([] { return int(orvo2e->stage->wordProcessor.WordProcessorScreenOn()); },
                                  [](int on) {
                                      WordProcessorScreen &screen = orvo2e->stage->wordProcessor;
                                      // The screen can only be opened by a toggle, so its state is
                                      // asked first: a second "on" would otherwise close it. Any
                                      // number but 0 means on.
                                      if (!on)
                                          screen.CloseWordProcessorScreen();
                                      else if (!screen.WordProcessorScreenOn())
                                          screen.ToggleWordProcessorScreen();
                                  }));
}

/// "入力位置を■◆で表示。"
Setting inputMarks()
{
    return unlessFrameless(tick(orvo2e->CheckBox50, onOff));
}

Setting inputText()
{
    Setting setting = text(orvo2e->RichEdit1);
    setting.read = [read = setting.read](const QString &value) {
        // If the box holds text, the || skips the inner read and the line still counts as read.
        return !orvo2e->RichEdit1->textWithConversion().isEmpty() || read(value);
    };
    return setting;
}

/// "「送」ボタン修正を使う"
Setting sendButton()
{
    Setting setting = tick(orvo2e->CheckBox60);
    setting.read = [read = setting.read](const QString &value) {
        // Taken before the read, since both states matter: the toggle needs the option on before
        // and after. A line that only now turns the option on leaves the screen as it is.
        const bool wasOn = correctsOnScreen();
        read(value);
        // On an open word-processor screen it counts as a press of its button.
        if (wasOn && correctsOnScreen() && orvo2e->stage->wordProcessor.WordProcessorScreenOn())
            orvo2e->stage->wordProcessor.ToggleWordProcessorScreen();
        return true;
    };
    return setting;
}

Setting conversionText()
{
    return conversionColour(&InputBox::ConversionColours::text, QPalette::HighlightedText);
}

Setting conversionBackground()
{
    return conversionColour(&InputBox::ConversionColours::background, QPalette::Highlight);
}

/// 0 for none, else the display code and one more.
Setting speakerColour()
{
    return number([] { return orvo2e->UpDown8->position(); },
                  [](int position) { orvo2e->UpDown8->setPosition(position); });
}

/// "ひらがな", "カタカナ", "半ｶﾀｶﾅ" are 3, 2 and 1.
Setting readingScript()
{
    return {
        .write =
            [] {
                // The second member of the value is 0 for hiragana, 1 for katakana and 2 for
                // half-width: script 3 gives 3 - 3 = 0, script 1 gives 3 - 1 = 2.
                const int script = writesReadingsInHiragana() ? 3 : orvo2e->RadioButton2->isChecked() ? 2 : 1;
                return Setting::Value{QString::number(script), 3 - script};
            },
        .read =
            [](const QString &value) {
                // Anything but "3" and "2" selects the half-width button, and the value always
                // counts as read.
                QRadioButton *button = value == u"3"   ? orvo2e->RadioButton3
                                       : value == u"2" ? orvo2e->RadioButton2
                                                       : orvo2e->RadioButton1;
                button->setChecked(true);
                return true;
            }};
}

Setting userLevel()
{
    Setting setting = choice({orvo2e->RadioButton14, orvo2e->RadioButton15, orvo2e->RadioButton16,
                              orvo2e->RadioButton17, orvo2e->RadioButton18},
                             orvo2e->RadioButton14);
    // Until a level is chosen, the main window shows what the second one has.
    setting.write = [write = setting.write] { return write().value_or(Setting::Value{QStringLiteral("1")}); };
    return setting;
}

Setting pageColour()
{
    return colour([] { return orvo2e->windowColours->formColour(); },
                  [](const QColor &colour) {
                      // The dialog gets the colour too, so that it holds the one in use.
                      // explanationColour writes to the same dialog, so the one read last stays in
                      // it.
                      orvo2e->ColorDialog4.color = colour;
                      orvo2e->windowColours->ApplyFormColour(colour);
                  },
                  buttonFaceNumber);
}

Setting pageTextColour()
{
    Setting setting = colour([] { return orvo2e->palette().color(QPalette::WindowText); },
                             [](const QColor &) {}, windowTextNumber);
    // Written for the file only. Without a read callback, a line with this setting changes nothing
    // here.
    setting.read = {};
    return setting;
}

Setting explanationColour()
{
    return colour([] { return orvo2e->windowColours->explanationColour(); },
                  [](const QColor &colour) {
                      orvo2e->ColorDialog4.color = colour;
                      orvo2e->windowColours->ApplyExplanationColour(colour);
                  },
                  numberFromColour(orvo2e->windowColours->explanationColour()));
}

Setting splitterColour(const QList<QWidget *> &splitters)
{
    Setting setting = colour([=] { return splitters[0]->palette().color(QPalette::Window); },
                             [=](const QColor &colour) {
                                 // One number colours all splitters. The list is captured by
                                 // value, so it outlives the caller's, but the widgets themselves
                                 // must stay alive.
                                 for (QWidget *splitter : splitters)
                                     setColour(splitter, QPalette::Window, colour);
                             },
                             0);
    // Without write the colour is taken from a settings text but never put into one.
    setting.write = {};
    return setting;
}

Setting codePicture(QLabel *name, Canvas *picture)
{
    return {.write = [=] { return Setting::Value{name->text()}; },
            .read =
                [=](const QString &value) {
                    // Three outcomes: one of these two words gives a null image, which empties the
                    // canvas; a picture that is found replaces the old one; a name without a
                    // picture changes neither label nor canvas. All three return true.
                    const bool isEmpty = value == u"消去" || value == u"読込無し";
                    const std::optional<QImage> image = isEmpty ? QImage() : namedPicture(value);
                    if (image) {
                        name->setText(value);
                        picture->setImage(*image);
                        orvo2e->stage->RedrawDisplay();
                    }
                    return true;
                }};
}

Setting codeColour(QLabel *label, QWidget *button)
{
    return colour([=] { return colourOf(label); },
                  [=](const QColor &colour) {
                      setColourOf(label, colour);
                      // The button is optional: codeColour may be called with the label alone.
                      if (button)
                          setColour(button, QPalette::WindowText, colour);
                  },
                  label->text().toInt());
}

Setting coverPicture()
{
    return {.write = [] { return Setting::Value{orvo2e->Label265->text()}; },
            .read =
                [](const QString &value) {
                    // The name is stored before the picture is looked for, so the label holds it
                    // even if the file is missing. The missing file is then reported through
                    // replyMissingFile, to the partner if there is one. A null image leaves Image7
                    // as it is.
                    orvo2e->Label265->setText(value);
                    if (value == u"読み込み無し")
                        return true;
                    const std::optional<QImage> image = namedPicture(value);
                    if (!image)
                        replyMissingFile();
                    else if (!image->isNull())
                        orvo2e->Image7->setImage(*image);
                    return true;
                }};
}

Setting coverAddress()
{
    // Static, so the lambdas can use it without a capture and it is still there when they run
    // later.
    static const QString web = QStringLiteral("http://");
    return {.write =
                [] {
                    const QString address = orvo2e->Edit_qb_16->text();
                    // The seven characters of the prefix shrink to one "*", and read puts them
                    // back. The second member tells the two forms apart: 0 for the shortened
                    // address, 1 for one written as it stands.
                    return address.startsWith(web) ? Setting::Value{u'*' + address.mid(web.size()), 0}
                                                   : Setting::Value{address, 1};
                },
            .read =
                [](const QString &value) {
                    orvo2e->Edit_qb_16->setText(value.startsWith(u'*') ? web + value.mid(1) : value);
                    return true;
                }};
}

Setting secondMonitor(int (QRect::*get)() const, void (QRect::*set)(int), QLineEdit *box)
{
    return ofLayout(number([=] { return (Fsub_disp->place().*get)(); },
                           [=](int pixels) {
                               // Only the side that the setter changes is new; the rectangle is
                               // fetched afresh each time, so sides read from earlier lines are
                               // kept. The window gets the value held within farthestPlace on both
                               // sides, the box the number as read.
                               QRect place = Fsub_disp->place();
                               (place.*set)(std::clamp(pixels, -farthestPlace, farthestPlace));
                               Fsub_disp->setPlace(place);
                               box->setText(QString::number(pixels));
                           }));
}

Setting secondMonitorShown()
{
    Setting setting = shown(Fsub_disp);
    // Writes whether the window is wanted, which is asked of the window itself instead of its
    // present visibility.
    setting.write = [] { return Setting::Value{Fsub_disp->isWanted() ? trueFalse.on : trueFalse.off}; };
    return setting;
}

Setting karaokeShown()
{
    // Raised each time "on" is read, so a window that was already open comes to the front as well.
    return andWhenOn(shown(Fkaraoke, onOff), onOff.on, [] { Fkaraoke->raise(); });
}

Setting subInputShown()
{
    return andWhenOn(shown(Fsub_input_qa, onOff), onOff.on, [] {
        Fsub_input_qa->raise();
        // The list names its type because the two members may be pointers to different widget
        // classes.
        for (QWidget *widget : std::initializer_list<QWidget *>{orvo2e->Panel6, orvo2e->Image2})
            widget->setCursor(Qt::ArrowCursor);
    });
}

Setting padShown()
{
    // The pad starts empty whenever "on" is read, also if it was open already.
    return andWhenOn(shown(Fpad_input), trueFalse.on, [] { Fpad_input->ClearPadImages(); });
}

Setting slidesShown()
{
    return andWhenOn(shown(F_slide_mae_qb), trueFalse.on,
                     [] { orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1); });
}

// The callbacks keep a reference to the dialog, so it must outlive the setting. Its colour is
// stored first and the roll refreshed afterwards, so that the roll can take up the new one.
Setting slideRollColour(ColorDialog &dialog)
{
    return colour([&dialog] { return dialog.color; },
                  [&dialog](const QColor &chosen) {
                      dialog.color = chosen;
                      F_slide_mae->RefreshActiveRoll();
                  },
                  numberFromColour(dialog.color));
}

Setting correctionTarget(AutoCorrection::Target target)
{
    // The option is ticked first, then its rules are loaded; reading "off" only clears the tick
    // and loads nothing.
    return andWhenOn(tick(AutoCorrection::optionOf(target)), trueFalse.on,
                     [target] { loadRulesFor(target); });
}

Setting correctionBackSide()
{
    return andWhenOn(tick(Ftemp_mae_qa->CheckBox38), trueFalse.on, loadBackSide);
}

Setting wordList()
{
    return andWhenOn(tick(Ftemp_mae_qa->CheckBox48), trueFalse.on,
                     [] { Ftemp_mae_qa->files->loadWordList(); });
}

Setting scheduledContact()
{
    Setting setting = tick(Frenraku_qa->CheckBox2);
    // Writes "off" even while the box is ticked, so a saved or sent text doesn't carry the tick
    // along.
    setting.write = [] { return Setting::Value{trueFalse.off}; };
    return setting;
}

Setting mainTitle()
{
    return {.write = [] {
        // The title goes through CP932 and back, so characters which that code page lacks are
        // already replaced in the written text.
        return Setting::Value{fromCp932(ReplaceInvalidBytes(toCp932(orvo2e->windowTitle())))};
    }};
}

Setting unused()
{
    // Keeps the entry's place in the file with a fixed word; there is nothing to read back.
    return {.write = [] { return Setting::Value{QStringLiteral("未使用")}; }};
}

Setting channel()
{
    return {.read = [](const QString &value) {
        bool isNumber = false;
        const int channel = value.toInt(&isNumber);
        if (!isNumber)
            return false;
        // A number outside 0 to 12 is reported in the log and returns true, since the line itself
        // was readable; text that is no number returns false.
        if (channel < 0 || channel > 12) {
            AddMessageLog(QStringLiteral("チャンネルの指定が間違っています：") + value);
            return true;
        }
        if (orvo2e->team->channelSwitch.RecogniserBridgeStarted)
            AddMessageLog(
                QStringLiteral("Julius2Varnelを起動後はチャンネルを変えられません。今CH:%1　指示CH:%2")
                    .arg(orvo2e->ComboBox2->currentIndex() + 1)
                    .arg(channel + 1));
        // 12 wraps round to index 0, while 5 stays 5.
        const int index = channel % 12;
        // A combo box signals no change when it is set to the index it already has, so the channel
        // is then changed by a direct call.
        if (index == orvo2e->ComboBox2->currentIndex())
            orvo2e->team->ChangeChannel();
        else
            orvo2e->ComboBox2->setCurrentIndex(index);
        return true;
    }};
}

Setting inputGroup()
{
    return {.read = [](const QString &value) {
        // An empty value leaves the group as it is and counts as read.
        if (value.isEmpty())
            return true;
        bool isNumber = false;
        const int group = value.toInt(&isNumber);
        chooseGroup(group);
        return isNumber;
    }};
}

Setting ownName()
{
    return {.read = [](const QString &value) {
        // Only a name that differs brings the notice and the partner page, where the operator
        // finds the buttons to press. The box is filled in either case.
        if (value != ownMemberName()) {
            AddMessageLog(QStringLiteral(
                "このパソコンの「名前」が変わりました。\n新しい名前を他のパソコンに表示するために\n"
                "「パートナー」ページで次の操作をしてください。\n\n"
                "１）「お休み」ボタンを押す\n２）「メンバーを捜す」ボタンを押す。"));
            orvo2e->PageControl1->setCurrentWidget(orvo2e->partner);
        }
        orvo2e->Edit30->setText(value);
        return true;
    }};
}
