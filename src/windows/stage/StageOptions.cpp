/*
 * Turns the ticks, numbers and colours of the windows into the plain structures that writing,
 * drawing and scrolling work from. Nothing is stored here: a call reads the widgets as they stand,
 * so a changed option counts from the next call on, and whoever kept an older result has to ask
 * again. The larger functions build on small ones that read a check box or two. The windows must
 * exist before a call.
 */
#include "stage/StageOptions.h"

#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "operators/Pad_input.h"
#include "prerolls/Karaoke.h"
#include "slides/Tabletennis1.h"
#include "stage/CodePalette.h"

namespace {

/// "背景表示(JPG可）", on the frameless display and the second monitor only.
bool showsBackground()
{
    // isHidden() asks whether the pages themselves were hidden, not whether they can be seen: a
    // minimised main window doesn't count as the frameless display.
    return orvo2e->CheckBox_qb_15->isChecked() && (orvo2e->PageControl1->isHidden() || usesSecondMonitor());
}

RowOptions rowOptions()
{
    const auto colours = codeColours();
    const auto pictures = codePictures();
    RowOptions row;
    row.font = orvo2e->RichEdit2->font();
    row.textColour = orvo2e->RichEdit2->palette().color(QPalette::Text);
    row.vertical = writesVertically();
    row.outline = orvo2e->CheckBox_qb_9->isChecked();
    // toInt() gives 0 for an empty field or one that holds no number, here and for the sizes
    // below.
    row.outlineWidth = orvo2e->Edit_qb_21->text().toInt();
    row.outlineColour = orvo2e->ColorDialog8.color;
    row.codes = showsCodes() && !writesAround();
    // Colour and picture of a code share one index, so both lists need at least as many entries as
    // row.palette.
    for (size_t i = 0; i < row.palette.size(); ++i) {
        row.palette[i] = colourOf(colours[i]);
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
    rules.runOn = breaksOnlyAtEmptyLine();
    // Parallel writing needs run-on text: with CheckBox9 ticked and CheckBox8 not, rules.parallel
    // is false although writesInParallel() is true.
    rules.parallel = rules.runOn && writesInParallel();
    rules.marks = marksWritingPlace();
    if (hasFixedColumns())
        rules.fixedColumns = ColumnRules{.columns = orvo2e->Edit_sub_20->text().toInt(),
                                         .kinsoku = hasKinsokuInColumns(),
                                         .runOn = rules.runOn};
    return rules;
}

DisplayOptions displayOptions()
{
    DisplayOptions options;
    options.row = rowOptions();
    options.backgroundColour = orvo2e->RichEdit2->palette().color(QPalette::Base);
    if (showsBackground()) {
        // The pad's drawing takes the place of the picture.
        const bool padIsBehind = showsPadBehindCaptions();
        options.backgroundPicture = padIsBehind ? Fpad_input->Image1->image() : orvo2e->Image3->image();
        options.stretchBackground = !padIsBehind;
    }
    return options;
}

ScrollMode scrollMode()
{
    // The first that applies wins: with CheckBox84 and CheckBox87 both ticked the captions stand
    // still, and wrapping around beats the choice between jump and smooth.
    if (orvo2e->CheckBox84->isChecked())
        return ScrollMode::still;
    if (writesAround())
        return ScrollMode::atOnce;
    return orvo2e->CheckBox87->isChecked() ? ScrollMode::jump : ScrollMode::smooth;
}

KaraokeMarks karaokeMarks(int &KaraokeLine, int firstRow)
{
    KaraokeMarks marks;
    marks.bar = Fkaraoke->CheckBox58->isChecked();
    marks.characters = Fkaraoke->CheckBox2->isChecked();
    // With both marks off the caller's KaraokeLine stays as it is.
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

bool writesAround()
{
    // Vertical writing wins: with both boxes ticked this is false, so scrollMode() goes on to
    // CheckBox87 and rowOptions() leaves the codes on if they are wanted.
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

bool writesInParallel()
{
    return orvo2e->CheckBox9->isChecked();
}

bool hasFixedColumns()
{
    return orvo2e->CheckBox_sub_45->isChecked();
}

bool usesSecondMonitor()
{
    return orvo2e->CheckBox_qb_38->isChecked();
}

bool takesNotes()
{
    return orvo2e->CheckBox81->isChecked();
}

bool fillsFrames()
{
    return Ftabletennis1->CheckBox4->isChecked();
}

bool breaksOnlyAtEmptyLine()
{
    return orvo2e->CheckBox8->isChecked();
}

bool marksWritingPlace()
{
    return orvo2e->CheckBox50->isChecked();
}

bool fitsColumnsByItself()
{
    return orvo2e->CheckBox19->isChecked();
}

bool fitsLinesByItself()
{
    return orvo2e->CheckBox67->isChecked();
}

bool hasKinsokuInColumns()
{
    return orvo2e->CheckBox_sub_1->isChecked();
}

bool showsCodes()
{
    return orvo2e->CheckBox_qb_32->isChecked();
}

bool exchangesRuby()
{
    return orvo2e->CheckBox46->isChecked();
}

bool showsReadingsInBrackets()
{
    return Fsub_input_qa->CheckBox2->isChecked();
}

bool showsInputProgress()
{
    return orvo2e->CheckBox83->isChecked();
}

bool correctsOnScreen()
{
    return orvo2e->CheckBox60->isChecked();
}

bool showsPadBehindCaptions()
{
    return Fpad_input->CheckBox4->isChecked();
}

bool isSetUpAsDisplay()
{
    return orvo2e->RadioButton19->isChecked();
}
