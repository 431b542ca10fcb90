/*
 * Turns the numbers in the option boxes into settings of the scroll, and works out numbers that
 * fit the display. The methods that fit lines do not set the scroll themselves: they write into
 * the boxes, whose textChanged leads to takeNumbers, which hands everything on and redraws.
 * Resizing, a new font and the fitting options start this path. What counts as room for lines
 * depends on the writing direction.
 */
#include "stage/LineFit.h"

#include "controls/NumberBoxes.h"
#include "display/RowLayout.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "platform/Fonts.h"
#include "stage/Screen.h"
#include "stage/ScrollingCaptions.h"
#include "stage/StageOptions.h"

#include <QFontMetrics>

namespace {

/// "行数・行間を自動調整", once the start is over.
bool fitsLines()
{
    return fitsLinesByItself() && optionsSpeak();
}

/// "桁数自動計算（枠なし画面で計算）", which only lines of fixed length need.
bool fitsColumns()
{
    return fitsColumnsByItself() && hasFixedColumns() && optionsSpeak();
}

int lineHeight()
{
    return rowHeight(displayOptions().row);
}

// QLineEdit emits textChanged only if the text differs, so writing the same number again sets
// nothing in motion.
void write(QLineEdit *box, int number)
{
    box->setText(QString::number(number));
}

std::pair<QString, QString> chosenLines()
{
    return {orvo2e->Edit8->text(), orvo2e->Edit12->text()};
}

std::pair<QString, QString> chosenReadings()
{
    return {orvo2e->Edit_qb_18->text(), orvo2e->Edit_qb_22->text()};
}

/// Writes the two numbers into their boxes, which hand them on.
void chooseLines(int count, int pitch)
{
    // takeNumbers runs after each write that changes a box, so in between the scroll has the new
    // count with the old pitch.
    write(orvo2e->Edit8, std::max(1, count));
    write(orvo2e->Edit12, std::max(1, pitch));
}

} // namespace

LineFit::LineFit(Screen &screen, ScrollingCaptions &captions)
    : screen(screen), captions(captions), readingsThatFit(chosenReadings())
{
    orvo2e->RichEdit2->installEventFilter(this);
    for (QLineEdit *box :
         {orvo2e->Edit8, orvo2e->Edit9, orvo2e->Edit11, orvo2e->Edit12, orvo2e->Edit43, orvo2e->Edit44})
        connect(box, &QLineEdit::textChanged, this, &LineFit::takeNumbers);
    connect(orvo2e->CheckBox5, &QCheckBox::toggled, this, [this] { // "スクロール速度自動加速"
        this->captions.endAcceleration();
        takeNumbers();
    });
    takeNumbers();

    connect(orvo2e->CheckBox67, &QCheckBox::toggled, this, &LineFit::AutoFitDisplay);
    connect(orvo2e->CheckBox19, &QCheckBox::toggled, this, &LineFit::AutoFitDisplay);
    connect(orvo2e->CheckBox_sub_1, &QCheckBox::toggled, this, &LineFit::AutoFitDisplay);
    const auto fitRows = [this] {
        if (fitsLines())
            fitLines();
    };
    for (const QLineEdit *box : {orvo2e->Edit_qb_21, orvo2e->Edit_qb_22}) // the room of outlines and readings
        connect(box, &QLineEdit::textChanged, this, fitRows);
    connect(orvo2e->CheckBox_qb_9, &QCheckBox::toggled, this, fitRows);
    connect(&screen, &Screen::resized, this, [this] {
        write(orvo2e->Edit18, orvo2e->width());
        write(orvo2e->Edit19, orvo2e->height());
        if (fitsColumns())
            AutoColumnCount();
        if (orvo2e->CheckBox_qb_44->isChecked()) // "ウィンドリサイズ時に行数を自動調整する。"
            AutoFitDisplay();
        // The desktop gives a window its size some time after its frame is gone.
        if (fillsWindow())
            FitDisplayToWindow();
    });
    connect(orvo2e->Button9, &QPushButton::clicked, this, [this] {
        // Unticking runs AutoFitDisplay through toggled, so the pitch has to be worked out
        // afterwards.
        orvo2e->CheckBox67->setChecked(false);
        PitchFromLineCount();
    });
    // "１行づつ送る"
    connect(orvo2e->Button83, &QPushButton::clicked, this,
            [] { orvo2e->Edit9->setText(orvo2e->Edit12->text()); });
}

bool LineFit::eventFilter(QObject *, QEvent *event)
{
    if (event->type() == QEvent::FontChange)
        fitReadings();
    return false;
}

// A box without a number leaves its setting in the scroll as it was.
void LineFit::takeNumbers()
{
    SmoothScroll &scroll = captions.scroll;
    const auto take = [&scroll](const QLineEdit *box, void (SmoothScroll::*set)(int)) {
        if (const std::optional<int> number = numberIn(box))
            (scroll.*set)(*number);
    };
    if (scrollMode() != ScrollMode::still) // there each caption chooses the number of lines
        take(orvo2e->Edit8, &SmoothScroll::setDisplayLineCount);
    take(orvo2e->Edit12, &SmoothScroll::setLinePitch);
    take(orvo2e->Edit9, &SmoothScroll::setScrollStep);
    take(orvo2e->Edit11, &SmoothScroll::setScrollInterval);
    take(orvo2e->Edit43, &SmoothScroll::setAccelThreshold);
    take(orvo2e->Edit44, &SmoothScroll::setAccelFactor);
    scroll.setAccelerates(orvo2e->CheckBox5->isChecked());
    // Needs the new pitch and step in the scroll. Edit10 is not watched, so this write does not
    // lead back here.
    write(orvo2e->Edit10, scroll.StepsPerLine());
    screen.redraw();
}

void LineFit::AutoFitDisplay()
{
    if (fitsColumns())
        AutoColumnCount();
    if (fitsLines())
        fitLines();
}

void LineFit::fitLines()
{
    // Room 500 and rows of 60 give 8 lines with 20 left over. Less room than one row gives 0,
    // which chooseLines raises to 1.
    chooseLines(roomForLines() / lineHeight(), lineHeight());
}

// With room 480 and rows 60 high, 6 lines get a pitch of 80. 10 lines would get 48, so their pitch
// becomes (480 - 60) / 9 = 46, and the last row ends at 9 * 46 + 60 = 474.
void LineFit::PitchFromLineCount()
{
    const int count = std::clamp(numberIn(orvo2e->Edit8).value_or(1), 1, roomForLines());
    const int pitch = roomForLines() / count;
    // Lines that stand closer than they are high leave the last one its room.
    chooseLines(count,
                pitch < lineHeight() && count > 1 ? (roomForLines() - lineHeight()) / (count - 1) : pitch);
    // The boxes have handed on the new pitch by now; a longer step is cut down to it.
    if (captions.scroll.ScrollStep() > captions.scroll.LinePitch())
        write(orvo2e->Edit9, captions.scroll.LinePitch());
}

void LineFit::FitDisplayToWindow()
{
    // Letters of 40 in a row of 50 take 60 each, so room 500 gives 8 lines. Without a frame a
    // ninth is tried: 500 / 9 = 55 still holds a row, so 9 lines stand 55 apart.
    int count = std::max(
        1, roomForLines() / std::max(lineHeight(), rowFont(orvo2e->RichEdit2->font()).pixelSize() * 3 / 2));
    if (screen.FramelessOn && roomForLines() / (count + 1) >= lineHeight())
        ++count; // closer together, nothing is left over at the edge
    chooseLines(count, roomForLines() / count);
    // Read back from the boxes after the write, so that fillsWindow notices if they hold another
    // text later.
    linesThatFit = chosenLines();
}

bool LineFit::fillsWindow() const
{
    return screen.FramelessOn && linesThatFit == chosenLines();
}

void LineFit::fitReadings()
{
    // Has to be asked before readingsThatFit is replaced. That happens even if the user's own
    // values stay, so boxes that hold the fitting values again later follow the font once more.
    // Letters of 36 points and 48 pixels give 18 and 20.
    const bool areChosen = chosenReadings() != readingsThatFit;
    const QFont letters = rowFont(orvo2e->RichEdit2->font());
    readingsThatFit = {QString::number(std::max(1, pointsOf(letters) / 2)),
                       QString::number(letters.pixelSize() * 5 / 12)}; // fonts leave some room above letters
    if (areChosen)
        return;
    orvo2e->Edit_qb_18->setText(readingsThatFit.first);
    orvo2e->Edit_qb_22->setText(readingsThatFit.second);
}

void LineFit::AutoColumnCount()
{
    const QFont font = orvo2e->RichEdit2->font();
    // Ten characters are measured together to lose less by rounding. If they take 480 of 1200
    // pixels, 25 fit, or 24 with kinsoku, which makes 48 columns at two for each full-width
    // character.
    const int tenCharacters = std::max(1, QFontMetrics(font).horizontalAdvance(QString(10, u'■')));
    int characters = (screen.size().width() - rowMargin) * 10 / tenCharacters;
    if (hasKinsokuInColumns())
        --characters; // closing punctuation may hang on at the end of a full line
    const int columns = std::max(1, characters) * 2;

    // The family name decides only what the log says; the count is already fixed.
    if (font.family().contains(u'Ｐ')) {
        AddMessageLog(QStringLiteral("プロポーショナルフォントとして桁数を調整します。"));
    } else {
        AddMessageLog(QStringLiteral("固定ピッチフォントとして桁数を調整します。"));
        AddMessageLog(QStringLiteral("フォント名：") + font.family());
    }
    AddMessageLog(QStringLiteral("自動調整桁数：%1").arg(columns));
    write(orvo2e->Edit_sub_20, columns);
}

int LineFit::roomForLines() const
{
    // Vertical lines stand side by side, so the width is their room. The least is 1, because
    // std::clamp in PitchFromLineCount needs an upper bound that is not below the lower one.
    return std::max(1, writesVertically() ? screen.size().width() : screen.size().height());
}
