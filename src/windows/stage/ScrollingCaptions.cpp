/*
 * Shows the rows of the caption buffer as a page that scrolls. When the text changes, the wrapping
 * is first fitted to the screen, then the scroll clock learns how many rows there are, and a
 * redraw is asked for. While the clock runs, a one-shot timer calls tick, which advances the
 * clock, draws and sets the timer for the next frame. Drawing fits again and collects the visible
 * rows into a frame, which is kept for screen readers.
 */
#include "stage/ScrollingCaptions.h"

#include "display/RowLayout.h"
#include "display/WrapAround.h"
#include "main/Unit1.h"
#include "stage/Screen.h"
#include "stage/StageOptions.h"

ScrollingCaptions::ScrollingCaptions(Screen &screen, CaptionWriter &captions)
    : screen(screen), captions(captions)
{
    nextFrame.setSingleShot(true);
    nextFrame.setTimerType(Qt::PreciseTimer);
    connect(&nextFrame, &QTimer::timeout, this, &ScrollingCaptions::tick);
    followLook();
    connect(orvo2e->CheckBox82, &QCheckBox::toggled, this, &ScrollingCaptions::awaitNextFrame);
    showEnd();
}

/// An option that changes how captions look is seen at once.
void ScrollingCaptions::followLook()
{
    for (const QCheckBox *option :
         {orvo2e->CheckBox_qb_9, orvo2e->CheckBox_qb_13, orvo2e->CheckBox_qb_15, orvo2e->CheckBox_qb_29,
          orvo2e->CheckBox_qb_32, orvo2e->CheckBox_qb_34, orvo2e->CheckBox_qb_38, orvo2e->CheckBox82})
        connect(option, &QCheckBox::toggled, &screen, &Screen::redraw);
    for (const QLineEdit *box :
         {orvo2e->Edit_qb_18, orvo2e->Edit_qb_19, orvo2e->Edit_qb_21, orvo2e->Edit_qb_22, orvo2e->Edit_qb_31})
        connect(box, &QLineEdit::textChanged, &screen, &Screen::redraw);
}

void ScrollingCaptions::followText()
{
    fitToScreen();
    const int step = scroll.ScrollStep();
    scroll.follow(captions.buffer().rowCount(), scrollMode(), SmoothScroll::Clock::now());
    if (scroll.ScrollStep() != step)
        orvo2e->Edit9->setText(QString::number(scroll.ScrollStep()));
    awaitNextFrame();
    screen.redraw();
    if (takesNotes() && !scrollsByHand())
        orvo2e->Edit26->setText(QString::number(scroll.ShownLineCount()));
}

void ScrollingCaptions::followShorterText()
{
    fitToScreen();
    const int rows = captions.buffer().rowCount();
    // In still mode the display starts at the row of the newest caption, else the scroll adapts to
    // the smaller row count. If that leaves nothing but blanks from the top row on, the end of the
    // text comes back into view.
    if (const auto newest = captions.newestRow(); newest && scrollMode() == ScrollMode::still)
        scroll.showFrom(*newest, rows, SmoothScroll::Clock::now());
    else
        scroll.recede(rows);
    if (isEmpty())
        scroll.showEnd(rows, roomLeft());
    awaitNextFrame();
    screen.redraw();
}

void ScrollingCaptions::showEnd()
{
    fitToScreen();
    scroll.showEnd(captions.buffer().rowCount(), roomLeft());
    screen.redraw();
}

bool ScrollingCaptions::isEmpty() const
{
    const DisplayBuffer &text = captions.buffer();
    return text.textBetween(text.placeOfRow(scroll.firstRow()), text.end()).trimmed().isEmpty();
}

/// So many rows are still free since the display was cleared.
int ScrollingCaptions::roomLeft() const
{
    // With 10 lines and 3 rows since clearing, 7 are free; from 10 rows on, or when nothing was
    // cleared, it is 0.
    const int cleared = captions.buffer().clearedRows();
    const int rows = captions.buffer().rowCount() - cleared;
    return cleared > 0 ? std::max(0, scroll.DisplayLineCount() - rows) : 0;
}

void ScrollingCaptions::showUpTo(int row)
{
    scroll.showUpTo(row);
    screen.redraw();
}

void ScrollingCaptions::endAcceleration()
{
    const int step = scroll.ScrollStep();
    scroll.endAcceleration();
    if (scroll.ScrollStep() != step)
        orvo2e->Edit9->setText(QString::number(scroll.ScrollStep()));
}

void ScrollingCaptions::holdScroll()
{
    ScrollHeld = true;
    awaitNextFrame();
}

void ScrollingCaptions::releaseScroll()
{
    ScrollHeld = false;
    awaitNextFrame();
}

/// No caption is written where the audience can't see it: neither below the screen nor beside it.
void ScrollingCaptions::fitToScreen()
{
    const RowOptions row = displayOptions().row;
    // Vertical columns run down the screen and stand side by side, so on 640 x 480 a row is 480
    // long and 640 is the room for stacking.
    const QSize size = row.vertical ? screen.size().transposed() : screen.size();
    RowMeasure measure{
        .font = rowFont(row.font), .vertical = row.vertical, .codes = row.codes, .ruby = row.ruby};
    // "表示の右端で折り返さない。": lines that were broken elsewhere may fill the screen up to its edge.
    const int margins = orvo2e->CheckBox_sub_37->isChecked() ? rowMargin : 2 * rowMargin;
    measure.length = std::max(1, size.width() - margins);
    const int rowsBefore = captions.buffer().rowCount();
    // Asked before the wrapping changes the row count: a display that was filling from the top has
    // to go on so afterwards, with the new number of free rows.
    const bool fillsUp = roomLeft() > 0 && scroll.emptyRows() == roomLeft();
    captions.setWrapping(measure);
    // If 50 rows become 54, the clock is told of 4 more, which came from breaking lines and not
    // from new text.
    scroll.rewrapped(captions.buffer().rowCount() - rowsBefore);
    // A column hangs from its far edge, so the newest one too needs the whole distance.
    scroll.setRoom(size.height(), row.vertical ? scroll.LinePitch() : rowHeight(row));
    if (fillsUp && scroll.emptyRows() != roomLeft())
        scroll.showEnd(captions.buffer().rowCount(), roomLeft());
}

DisplayFrame ScrollingCaptions::frame()
{
    const DisplayBuffer &text = captions.buffer();
    const int lines = scroll.DisplayLineCount();
    DisplayFrame frame;
    if (writesAround()) {
        const WrapAroundPage page = wrapAroundPage(text.rowCount(), lines);
        for (const int line : page.lines)
            frame.rows.append(text.visibleRow(line));
        frame.rules.append(page.rule);
        return frame;
    }
    // One row more than the display has, for the one that slides in: 5 lines take rows 0 to 5.
    for (int row = 0; row <= lines; ++row)
        frame.rows.append(scrollsByHand() ? text.row(scroll.firstRow() + row) // a reader may go back to it
                                          : text.visibleRow(scroll.firstRow() + row));
    frame.lastComesIn = true;
    frame.start = text.codesAt(scroll.firstRow());
    frame.offset = scroll.offset();
    if (scrollsByHand())
        frame.rules.append(lines - 3);
    frame.karaoke = karaokeMarks(KaraokeLine, scroll.firstRow());
    return frame;
}

void ScrollingCaptions::draw(QImage &picture)
{
    fitToScreen();
    DisplayOptions options = displayOptions();
    options.row.pixelRatio = picture.devicePixelRatio();
    options.linePitch = scroll.LinePitch();
    if (picture.hasAlphaChannel()) // "表示部背景色でクロマキーする"
        options.backgroundColour = Qt::transparent;
    shown = frame();
    renderer.draw(options, shown, picture);
}

QString ScrollingCaptions::text() const
{
    // While nothing moves, the row that comes in next is out of sight.
    const bool waits = shown.lastComesIn && shown.offset == 0;
    // The bool counts as 1, so at rest the last of 6 rows is left out, while in motion all 6 are
    // read.
    return shown.rows.mid(0, shown.rows.size() - waits).join(u'\n');
}

void ScrollingCaptions::tick()
{
    // Whole rows and offset together, in pixels. When the count goes from 10 to 11 and the offset
    // from 38 to 2 at a pitch of 40, that is 438 to 442, a move of 4; the offset alone would seem
    // to jump back.
    const auto way = [this] { return scroll.ShownLineCount() * scroll.LinePitch() + scroll.offset(); };
    const int before = way();
    const bool moved = scroll.advance(SmoothScroll::Clock::now());
    if (const int pixels = way() - before; pixels > 0 && !writesVertically())
        emit movedUp(pixels);
    // The clock goes on while another exhibit is shown, but nothing is drawn then.
    if (moved && screen.shows(*this)) {
        screen.draw();
        QTimer::singleShot(1, this, &ScrollingCaptions::paintAhead); // when this frame stands on the screen
    }
    awaitNextFrame();
}

void ScrollingCaptions::paintAhead()
{
    const DisplayBuffer &text = captions.buffer();
    // The frame already took the row below the display, so this is the one after it.
    if (const int row = scroll.firstRow() + scroll.DisplayLineCount() + 1; row < text.rowCount())
        renderer.paintAhead(text.visibleRow(row));
}

void ScrollingCaptions::awaitNextFrame()
{
    const auto now = SmoothScroll::Clock::now();
    if (ScrollHeld || scrollsByHand())
        scroll.pause();
    else
        scroll.start(now);
    // Rounded up, since a timer in whole milliseconds could otherwise fire before the frame is
    // due: 16.2 ms become 17.
    if (scroll.isRunning())
        nextFrame.start(std::chrono::ceil<std::chrono::milliseconds>(scroll.nextFrame(now) - now));
    else
        nextFrame.stop();
}
