/*
 * Gathers what the display needs to know from the controls of the main window, the pad and the
 * karaoke window, and packs it into plain structs. Nothing is kept between calls, so a changed
 * control counts from the next call on. Vertical writing outranks writing around, and both the row
 * options and the scroll mode rely on that through writesAround(). karaokeMarks() is the exception
 * among the readers: it may also move the caller's line.
 */
#include "stage/StageOptions.h"

#include "app/Unit1.h"
#include "operators/Pad_input.h"
#include "prerolls/Karaoke.h"
#include "text/Colours.h"

namespace {

/// "背景表示(JPG可）", on the frameless display and the second monitor only.
bool showsBackground()
{
    // isHidden() asks whether the page control itself was hidden. Unlike !isVisible(), it does not
    // become true merely because the main window is not showing.
    return orvo2e->CheckBox_qb_15->isChecked() &&
           (orvo2e->PageControl1->isHidden() || orvo2e->CheckBox_qb_38->isChecked());
}

RowOptions rowOptions()
{
    // The order matters: entry i here and entry i of the pictures below fill the same index of the
    // row options.
    const QLabel *colours[] = {orvo2e->Label_qb_c1, orvo2e->Label_qb_c2, orvo2e->Label_qb_c3,
                               orvo2e->Label_qb_c4, orvo2e->Label_qb_c5, orvo2e->Label_qb_c6,
                               orvo2e->Label_qb_c7, orvo2e->Label_qb_c8};
    const Canvas *pictures[] = {orvo2e->Image8,  orvo2e->Image9,  orvo2e->Image10, orvo2e->Image11,
                                orvo2e->Image12, orvo2e->Image13, orvo2e->Image14, orvo2e->Image15};
    RowOptions row;
    row.font = orvo2e->RichEdit2->font();
    row.textColour = orvo2e->RichEdit2->palette().color(QPalette::Text);
    row.vertical = writesVertically();
    row.outline = orvo2e->CheckBox_qb_9->isChecked();
    // toInt() gives 0 for an empty box or one that holds no number, here and for the other sizes
    // below.
    row.outlineWidth = orvo2e->Edit_qb_21->text().toInt();
    row.outlineColour = orvo2e->ColorDialog8.color;
    row.codes = orvo2e->CheckBox_qb_32->isChecked() && !writesAround();
    // The bound is the size of the palette, while the two arrays above hold eight entries each: a
    // larger palette needs more controls there as well.
    for (size_t i = 0; i < row.palette.size(); ++i) {
        row.palette[i] = colourFromNumber(colours[i]->text().toInt());
        row.pictures[i] = pictures[i]->image();
    }
    row.pictureWidth = orvo2e->Edit_qb_19->text().toInt();
    row.ruby = orvo2e->CheckBox_qb_34->isChecked();
    row.rubyPoints = orvo2e->Edit_qb_18->text().toInt();
    row.rubyShift = orvo2e->Edit_qb_31->text().toInt();
    row.rubyRaise = orvo2e->Edit_qb_22->text().toInt();
    return row;
}

} // namespace

WritingRules writingRules()
{
    WritingRules rules;
    rules.runOn = orvo2e->CheckBox8->isChecked();
    rules.marks = orvo2e->CheckBox50->isChecked();
    // With the box off, fixedColumns keeps its default. With it on, the column rules carry their
    // own copy of runOn, so that rules.runOn has to be set before this.
    if (orvo2e->CheckBox_sub_45->isChecked())
        rules.fixedColumns = ColumnRules{.columns = orvo2e->Edit_sub_20->text().toInt(),
                                         .kinsoku = orvo2e->CheckBox_sub_1->isChecked(),
                                         .runOn = rules.runOn};
    return rules;
}

DisplayOptions displayOptions()
{
    DisplayOptions options;
    options.row = rowOptions();
    options.backgroundColour = orvo2e->RichEdit2->palette().color(QPalette::Base);
    // Without a background, the picture and the stretching stay at their defaults; the colour
    // above is set in either case.
    if (showsBackground()) {
        // "メインウィンドの「枠なし」画面に表示する。": the pad's drawing takes the place of the picture.
        const bool padIsBehind = Fpad_input->CheckBox4->isChecked();
        // The choice of the picture also decides the stretching: Image3 is stretched, the pad's
        // drawing is not.
        options.backgroundPicture = padIsBehind ? Fpad_input->Image1->image() : orvo2e->Image3->image();
        options.stretchBackground = !padIsBehind;
    }
    return options;
}

ScrollMode scrollMode()
{
    // The first match wins. With CheckBox84 and CheckBox87 both on the result is still, and
    // writing around gives atOnce whatever CheckBox87 says.
    if (orvo2e->CheckBox84->isChecked())
        return ScrollMode::still;
    if (writesAround())
        return ScrollMode::atOnce;
    return orvo2e->CheckBox87->isChecked() ? ScrollMode::jump : ScrollMode::smooth;
}

// KaraokeLine belongs to the caller. While a mark is on, it is not less than firstRow afterwards:
// 3 with a firstRow of 5 is stored as 5. With both marks off it is left as it was.
KaraokeMarks karaokeMarks(int &KaraokeLine, int firstRow)
{
    KaraokeMarks marks;
    marks.bar = Fkaraoke->CheckBox58->isChecked();
    marks.characters = Fkaraoke->CheckBox2->isChecked();
    if (!marks.bar && !marks.characters)
        return marks;
    marks.row = KaraokeLine - firstRow;
    KaraokeLine = std::max(KaraokeLine, firstRow);
    marks.barColour = Fkaraoke->ColorDialog1.color;
    marks.barPercent = Fkaraoke->TrackBar1->value();
    marks.characterColour = Fkaraoke->ColorDialog2.color;
    marks.characterCount = Fkaraoke->Edit6->text().toInt();
    return marks;
}

// With both boxes ticked this is false, because vertical writing goes first.
bool writesAround()
{
    return orvo2e->CheckBox_qb_29->isChecked() && !writesVertically();
}

bool writesVertically()
{
    return orvo2e->CheckBox_qb_13->isChecked();
}

bool scrollsByHand()
{
    return orvo2e->CheckBox82->isChecked();
}

// The flag tells a typed 0 from a box without a number: "0" gives 0, an empty box gives nullopt.
std::optional<int> numberIn(const QLineEdit *box)
{
    bool isNumber = false;
    const int number = box->text().toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}
