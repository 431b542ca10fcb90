/*
 * Offers ready-made changes to the formats of a script, as groups of radio buttons and as buttons
 * for the place of the slide. A click doesn't change formats here: it emits chosen() with a
 * function that the receiver applies to its formats. choices() turns the checked buttons into
 * numbers for a file, and show() marks them again from such numbers without emitting chosen(). The
 * table in allGroups() is the base for all of this.
 */
#include "slides/PresetButtons.h"

#include "slides/ScriptPresets.h"
#include "slides/Slide_editer.h"

#include <algorithm>

namespace {

// These numbers hold blue in the highest of three bytes: 16711680 is 0xFF0000, which would be red
// in the common RGB order.
const QString blue = QStringLiteral("16711680");
const QString green = QStringLiteral("32768");
const QString white = QStringLiteral("clWhite");
const QString black = QStringLiteral("clBlack");

QSize screenSize()
{
    // With none of the three larger sizes checked, the answer is 640 by 480, even if no button of
    // the group is checked at all.
    const TF_slide_editer &w = *F_slide_editer;
    return w.RadioButton69->isChecked()   ? QSize(800, 600)
           : w.RadioButton86->isChecked() ? QSize(1024, 768)
           : w.RadioButton85->isChecked() ? QSize(1280, 1024)
                                          : QSize(640, 480);
}

} // namespace

PresetButtons::PresetButtons() : groups(allGroups())
{
    for (const Group &group : groups) {
        for (const Preset &preset : group.presets) {
            // The handlers keep references into groups. It is const and lives as long as this
            // object, so they stay valid; a vector that grew later would break them.
            connect(preset.button, &QRadioButton::clicked, this, [this, &group, &preset] {
                // The first group is known by its address, so the resolution has to stay first in
                // the table.
                if (&group == &groups.front()) // the slides begin anew
                    std::for_each(groups.begin() + 1, groups.end(), uncheck);
                // Comes after the unchecking, so that a receiver that asks for choices() gets the
                // new state.
                emit chosen(preset.change);
            });
        }
    }
    followPlaces();
}

std::vector<PresetButtons::Group> PresetButtons::allGroups()
{
    const TF_slide_editer &w = *F_slide_editer;
    // The returned functions run after this one has ended, so they hold copies of their values.
    const auto resolution = [](int width, int height) {
        return [=](ScriptFormats &formats) { setResolution(formats, {width, height}); };
    };
    const auto kind = [](CaptionKind kind) {
        return [=](ScriptFormats &formats) { setCaptionKind(formats, kind); };
    };
    const auto size = [](int points) {
        return [=](ScriptFormats &formats) { setTextSize(formats, points); };
    };
    const auto background = [](const QString &colour) {
        return [=](ScriptFormats &formats) { setBackground(formats, colour); };
    };
    const auto text = [](const QString &colour) {
        return [=](ScriptFormats &formats) { setTextColour(formats, colour); };
    };
    // Files hold the group number and the place of a button in its group, counted from 1: "1024"
    // is place 3 of group 1901. Moving an entry would change what saved choices mean; a new one
    // belongs at the end of its group.
    return {{1901,
             "表示機の解像度",
             {{w.RadioButton68, "640", resolution(640, 480)},
              {w.RadioButton69, "800", resolution(800, 600)},
              {w.RadioButton86, "1024", resolution(1024, 768)},
              {w.RadioButton85, "1280", resolution(1280, 1024)}}},
            {1902,
             "字幕の種類",
             {{w.RadioButton81, "[横]ルビ付き", kind(CaptionKind::RowsWithReadings)},
              {w.RadioButton82, "[横]ルビなし", kind(CaptionKind::Rows)},
              {w.RadioButton83, "[縦]ルビ付き", kind(CaptionKind::ColumnsWithReadings)},
              {w.RadioButton84, "[縦]ルビなし", kind(CaptionKind::Columns)}}},
            {1903,
             "文字大きさ",
             {{w.RadioButton79, "３６ポ", size(36)},
              {w.RadioButton80, "４８ポ", size(48)},
              {w.RadioButton78, "６０ポ", size(60)}}},
            {1904,
             "背景色 ",
             {{w.RadioButton70, "白", background(white)},
              {w.RadioButton71, "黒", background(black)},
              {w.RadioButton72, "青", background(blue)},
              {w.RadioButton73, "緑", background(green)}}},
            {1905,
             "文字色 ",
             {{w.RadioButton74, "白", text(white)},
              {w.RadioButton75, "黒", text(black)},
              {w.RadioButton76, "青", text(blue)},
              {w.RadioButton77, "緑", text(green)}}}};
}

/// "スライドの位置と大きさ": in twelfths of the screen.
void PresetButtons::followPlaces()
{
    const TF_slide_editer &w = *F_slide_editer;
    // A place is left, top, width and height. {6, 0, 6, 12} is the right half: on a screen of 1024
    // by 768 it begins at 512 and is 512 wide.
    const std::pair<const QPushButton *, QRect> places[] = {
        {w.Button70, {0, 0, 12, 12}},  {w.Button95, {0, 0, 6, 12}},  {w.Button73, {6, 0, 6, 12}},
        {w.Button101, {0, 0, 3, 12}},  {w.Button99, {9, 0, 3, 12}},  {w.Button110, {0, 0, 2, 12}},
        {w.Button109, {10, 0, 2, 12}}, {w.Button98, {0, 0, 12, 6}},  {w.Button102, {0, 0, 12, 3}},
        {w.Button96, {0, 6, 12, 6}},   {w.Button108, {0, 9, 12, 3}}, {w.Button112, {0, 6, 6, 6}},
        {w.Button111, {6, 6, 6, 6}},   {w.Button114, {0, 9, 6, 3}},  {w.Button113, {6, 9, 6, 3}},
        {w.Button116, {0, 9, 3, 3}},   {w.Button115, {9, 9, 3, 3}},
    };
    for (const auto &[button, place] : places) {
        // The place is copied into the handler, because the table is gone when the constructor
        // ends.
        connect(button, &QPushButton::clicked, this, [this, place = place] {
            // The screen size is asked when the change is applied, so it follows the resolution
            // that is checked then.
            emit chosen([place](ScriptFormats &formats) { setPlace(formats, screenSize(), place); });
        });
    }
}

QList<FormatFile::Choice> PresetButtons::choices() const
{
    QList<FormatFile::Choice> choices;
    for (const Group &group : groups) {
        for (int i = 0; i < int(group.presets.size()); ++i) {
            if (group.presets[i].button->isChecked())
                choices.append({group.number, i + 1, group.comment + group.presets[i].comment});
        }
    }
    return choices;
}

void PresetButtons::show(const QList<FormatFile::Choice> &choices) const
{
    for (const Group &group : groups) {
        // Unchecked first, so that a group without a choice in the list ends with no mark.
        uncheck(group);
        for (const FormatFile::Choice &choice : choices) {
            // Numbers from a file may not fit: an unknown group or a place such as 0 or 9 is
            // passed over.
            if (choice.group == group.number && choice.place >= 1 &&
                choice.place <= int(group.presets.size()))
                group.presets[choice.place - 1].button->setChecked(true);
        }
    }
}

void PresetButtons::uncheck(const Group &group)
{
    for (const Preset &preset : group.presets) {
        // Qt doesn't let the checked button of an exclusive group be unchecked by itself, so the
        // exclusiveness is lifted for a moment.
        preset.button->setAutoExclusive(false);
        preset.button->setChecked(false);
        preset.button->setAutoExclusive(true);
    }
}
