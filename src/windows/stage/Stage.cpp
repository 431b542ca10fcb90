/*
 * Takes in captions, typing and corrections and brings them to the display. A change of the text
 * goes to the caption writer first, then to the scrolling captions, which wrap and scroll, and
 * then out as textChanged. Changes in the line of one writer pass through changeLineOf, which
 * corrects the scroll position when that line isn't at the end. OwnLineLast carries over between
 * calls and helps to decide what may be undone. The constructor gives the screen its captions
 * before it connects options and sets colours.
 */
#include "stage/Stage.h"

#include "controls/Appearance.h"
#include "display/WrapAround.h"
#include "input/InputOptions.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"
#include "slides/FramePage.h"
#include "stage/CodePalette.h"
#include "stage/DisplayMouse.h"
#include "stage/DisplayRules.h"
#include "stage/LookButtons.h"
#include "stage/PictureButtons.h"
#include "stage/SecondMonitor.h"
#include "stage/StageOptions.h"
#include "stage/Transparency.h"
#include "team/TeamOptions.h"

#include <QClipboard>

struct Stage::Listeners
{
    Stage &stage;
    SecondMonitor secondMonitor{stage};
    DisplayMouse mouse{stage};
    LookButtons look{stage};
    Transparency transparency{stage.screen};
};

Stage::Stage() : listeners(new Listeners{*this})
{
    screen.show(captions);
    const auto takeRules = [this] { captionWriter.setRules(writingRules()); };
    for (QCheckBox *option : {orvo2e->CheckBox8, orvo2e->CheckBox50, orvo2e->CheckBox_sub_45,
                              orvo2e->CheckBox_sub_1, orvo2e->CheckBox9})
        connect(option, &QCheckBox::toggled, this, takeRules);
    connect(orvo2e->Edit_sub_20, &QLineEdit::textChanged, this, takeRules);
    takeRules();

    orvo2e->RichEdit2->setFont(orvo2e->FontDialog1.font);
    setColours(Qt::black, Qt::white);
    followDisplayRules(*this);
    ClearInlinePictures();
    followPictureButtons(*this);
}

Stage::~Stage() = default;

// Tells listeners first, with the text as it came, then shows it. ShowHeldCaption does the same
// without this signal.
void Stage::ShowCaptionLine(const Caption &caption)
{
    emit captionReceived(caption);
    ShowHeldCaption(caption);
}

void Stage::ShowHeldCaption(const Caption &caption)
{
    OwnLineLast = false;
    Caption shown = caption;
    if (fillsFrames())
        shown.text = framedTextFrom(caption.text).text; // who reads the record doesn't know the keys
    if (shown.text.isEmpty() && !caption.text.isEmpty())
        return; // it only empties a frame
    addCaption(shown);
    // An empty caption still goes to the display, but the clipboard and the roll keep what they
    // have.
    if (caption.text.isEmpty())
        return;
    if (orvo2e->CheckBox24->isChecked()) // "受信文をコピー"
        QGuiApplication::clipboard()->setText(caption.text + u'\n');
    if (keepsCaptionsInRoll3())
        Ftemp_mae_qa->Memo5->appendPlainText(caption.text);
}

void Stage::ShowOwnCaption(const QString &text)
{
    OwnLineLast = true;
    addCaption({text});
}

void Stage::addCaption(const Caption &caption)
{
    int brokenAt = 0;
    changeLineOf(caption.writer, [&] { brokenAt = captionWriter.add(caption, topRow()); });
    if (brokenAt)
        AddMessageLog(QStringLiteral("4000Byte以上になったので改行しました。%1").arg(brokenAt));
    textGrew();
}

std::optional<QString> Stage::UndoOwnLine()
{
    // "他の人の入力もＵｎｄｏの対象にする"; in parallel there is only the own line to undo.
    if (!OwnLineLast && !orvo2e->CheckBox11->isChecked() && !writingRules().parallel)
        return {};
    std::optional<QString> caption = captionWriter.newest();
    if (!caption)
        return {};
    // When the own sending is heard, this call leaves the text alone and just emits the signal;
    // undoing here as well could take back two captions.
    if (hearsOwnSending()) {
        emit undoForEveryone();
        return caption;
    }
    undoCaption(0);
    emit undoForMembers();
    return caption;
}

void Stage::UndoMemberLine(int writer)
{
    OwnLineLast = true;
    if (const int bytes = undoCaption(writer))
        emit memberCaptionUndone(bytes);
}

int Stage::undoCaption(int writer)
{
    std::optional<TakenBack> caption;
    changeLineOf(writer, [&] { caption = captionWriter.undo(writer); });
    // With nothing to take back, no signal goes out, and the 0 keeps UndoMemberLine silent too.
    if (!caption)
        return 0;
    textShrank();
    emit captionTakenBack();
    return caption->bytes;
}

void Stage::DeleteLastDisplayChar(int writer)
{
    changeLineOf(writer, [&] { captionWriter.deleteLastCharacter(writer); });
    textShrank();
}

void Stage::ClearDisplay()
{
    // Where captions run on, the next one begins in the top row, else it becomes the top row.
    const bool runsOn = writingRules().runOn && !writingRules().parallel;
    // The bool adds a row: after 12 rows, a caption that begins a new one is counted as the 13th.
    // Without wrap-around, 1 is passed when captions run on, and 0 otherwise.
    captionWriter.clear(
        writesAround() ? linesToClearPage(text().rowCount() + !runsOn, captions.scroll.DisplayLineCount())
                       : int(runsOn));
    captions.showEnd();
    emit textChanged();
}

void Stage::ShowTyping(int writer, const QString &typed)
{
    changeLineOf(writer, [&] { captionWriter.showTyping({typed, writer}, topRow()); });
    textGrew();
}

void Stage::EndTyping(int writer)
{
    changeLineOf(writer, [&] { captionWriter.endTyping(writer); });
    textGrew();
}

void Stage::AddLines(const QStringList &lines)
{
    captionWriter.addLines(lines);
    textGrew();
}

void Stage::ShowCorrectedLines(const QStringList &lines, TextPlace since)
{
    captionWriter.endTyping();
    // What was written after that place is saved and put back below the correction. The place may
    // lie behind the end if text was taken away since; then nothing is saved.
    const QString newer = text().textBetween(std::min(since, text().end()), text().end());
    // A whole display of empty rows separates the old lines from the correction: 5 rows for 5
    // lines.
    captionWriter.addLines(QStringList(captions.scroll.DisplayLineCount(), QString()));
    captionWriter.clear(0); // the next captions fill the rows that these leave free
    captionWriter.addLines(lines);
    // Replacing from end to end removes nothing and so appends.
    captionWriter.replace(text().end(), text().end(), newer);
    captions.showEnd();
    emit textChanged();
}

void Stage::ReplaceText(const QStringList &lines)
{
    captionWriter.setLines(lines);
    captions.showEnd();
    captions.KaraokeLine = captions.scroll.firstRow(); // where a song begins on the other displays
    emit textChanged();
}

void Stage::CorrectLines(int first, int last, const QString &lines)
{
    const int rows = text().rowCount();
    captionWriter.correct(first, last, lines);
    textChangedFrom(rows);
}

void Stage::ChangeWords(const ParagraphChange &change)
{
    captionWriter.endTyping(); // it comes back with the next key
    const int rows = text().rowCount();
    // Only words in sight change. Of 100 rows on 10 lines the first is 90, or 95 if 95 rows were
    // cleared.
    const int first = std::max(rows - captions.scroll.DisplayLineCount(), text().clearedRows());
    captionWriter.changeParagraphs(text().placeOfRow(first), change);
    textChangedFrom(rows);
}

void Stage::replaceBeginning(int lines, const QStringList &replacement)
{
    const int rows = text().rowCount();
    captionWriter.replaceBeginning(lines, replacement.join(u'\n'));
    // If the text grows from 50 to 52 rows here, what follows lies 2 rows lower: the scroll is
    // told of 2, and the karaoke line goes from 20 to 22 to mark the same words.
    captions.scroll.rewrapped(text().rowCount() - rows);
    captions.KaraokeLine += text().rowCount() - rows;
    emit textChanged();
}

void Stage::SendCorrection()
{
    const QStringList lines = captionWriter.lastRows(captions.scroll.DisplayLineCount());
    captionWriter.forgetCaptions();
    captions.showEnd();
    emit linesCorrected(lines);
}

void Stage::ResetDisplayView()
{
    captions.endAcceleration();
    captions.showEnd();
}

void Stage::RestoreMainDisplay()
{
    if (frameless.isOn())
        frameless.ToggleFramelessDisplay();
    if (!screen.shows(captions)) {
        screen.show(captions);
        captions.showEnd();
    }
    lineFit.AutoFitDisplay();
}

void Stage::setFont(const QFont &font)
{
    // Measured in pixels before the new font is set, to have something to compare with. Another
    // typeface of the same size keeps the number of lines.
    const int size = QFontInfo(orvo2e->RichEdit2->font()).pixelSize();
    orvo2e->RichEdit2->setFont(font);
    orvo2e->FontDialog1.font = font;
    if (QFontInfo(font).pixelSize() != size)
        lineFit.fitLines();
    lineFit.AutoFitDisplay();
    ResetDisplayView();
}

void Stage::setColours(const QColor &textColour, const QColor &background)
{
    // Compared before the palette changes, or the two would be equal.
    const bool hasNewBackground = background != orvo2e->RichEdit2->palette().color(QPalette::Base);
    setColour(orvo2e->RichEdit2, QPalette::Text, textColour);
    setColour(orvo2e->RichEdit2, QPalette::Base, background);
    orvo2e->FontDialog1.color = orvo2e->ColorDialog7.color = textColour;
    orvo2e->ColorDialog1.color = background;
    screen.setMargins(background);
    RedrawDisplay();
    if (hasNewBackground)
        emit backgroundChanged();
}

void Stage::ClearInlinePictures()
{
    for (Canvas *picture : codePictures())
        picture->setImage({});
    for (QLabel *name : codePictureNames())
        name->setText(QStringLiteral("消去"));
    RedrawDisplay();
}

/// The oldest row that stays on the display when all that is written has come in.
int Stage::topRow() const
{
    const SmoothScroll &scroll = captions.scroll;
    // With 40 rows shown, a target of 43 and 10 lines, this is 33. It can be negative while there
    // is little text: 4 - 10 = -6.
    return std::max(scroll.ShownLineCount(), scroll.ScrollTarget()) - scroll.DisplayLineCount();
}

/// What is written at the end scrolls in. In the middle it can't.
void Stage::changeLineOf(int writer, const std::function<void()> &change)
{
    // If a writer in the middle adds a row, 30 become 31 and the scroll inserts 1; a removed row
    // gives -1. For a writer at the end nothing is passed on here, and the scroll learns of the
    // new rows when the caller goes on to textGrew or textShrank.
    const int rows = text().rowCount();
    change();
    if (!captionWriter.writesAtEnd(writer))
        captions.scroll.insertRows(text().rowCount() - rows);
}

void Stage::textGrew()
{
    captions.followText();
    emit textChanged();
}

void Stage::textShrank()
{
    const bool closesUp = orvo2e->CheckBox40->isChecked(); // "再描画する"
    // The display also closes up without the option when it doesn't scroll or when nothing is left
    // in sight, since it would otherwise stand there blank.
    if (closesUp || scrollMode() == ScrollMode::still || captions.isEmpty())
        captions.followShorterText();
    else // the lines stay where they are
        captions.followText();
    emit textChanged();
}

void Stage::textChangedFrom(int rowsBefore)
{
    // An equal row count goes through followText too, which fits and redraws.
    if (text().rowCount() < rowsBefore)
        captions.followShorterText();
    else
        captions.followText();
    emit textChanged();
}
