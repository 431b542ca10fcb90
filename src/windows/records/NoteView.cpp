/*
 * Turns the caption display of the main window into something to scroll, mark and quote from. An
 * event filter on the display, its edit and the bookmark boxes sends keys to press(), clicks to
 * pressMouse() or useBookmark(), and wheel turns to UpDown9. The position of UpDown9 is the shared
 * state: it counts the rows shown, and showRows() moves the display to it. Quotations go from the
 * frame or the guide line through quote() to NotePage.
 */
#include "records/NoteView.h"

#include "controls/WindowFlags.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "records/Log_viewer1.h"
#include "records/NotePage.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"

#include <QMouseEvent>

namespace {

/// So many rows stand from the guide line down.
constexpr int guidedRows = 3;

/// The row of the text that stands right under the guide line.
int guidedRow()
{
    // The position counts rows, so at position 10 the last row shown is row 9, and rows 7, 8 and 9
    // stand below the guide line: 10 - 3 = 7. Below position 3 the result is negative, meaning
    // that no row is there yet.
    return orvo2e->UpDown9->position() - guidedRows;
}

} // namespace

NoteView::NoteView()
    : bookmarks{Bookmark{orvo2e->Edit27}, Bookmark{orvo2e->Edit28}, Bookmark{orvo2e->Edit29}},
      frame(new SelectionFrame)
{
    connect(orvo2e->CheckBox81, &QCheckBox::toggled, this, &NoteView::choose);
    connect(orvo2e->CheckBox82, &QCheckBox::toggled, this, &NoteView::stop);
    connect(orvo2e->UpDown9, &UpDown::positionChanged, this, &NoteView::showRows);
    connect(orvo2e->Button16, &QPushButton::clicked, this, [] { // "ノート表示"
        Flog_viewer1->pages->setCurrentWidget(Flog_viewer1->notePage);
        orvo2e->CheckBox81->setChecked(true);
        bringToFront(*Flog_viewer1);
    });
    for (QWidget *widget : std::initializer_list<QWidget *>{orvo2e->Edit26, orvo2e->Image1, orvo2e->Panel6,
                                                            orvo2e->Edit27, orvo2e->Edit28, orvo2e->Edit29})
        widget->installEventFilter(this);
}

void NoteView::choose(bool on)
{
    if (on) {
        for (QWidget *display : std::initializer_list<QWidget *>{orvo2e, orvo2e->Panel6})
            display->unsetCursor();
        changeOption(orvo2e->CheckBox9, false);       // "平行表示方式（通訳入力）"
        changeOption(orvo2e->CheckBox60, false);      // "「送」ボタン修正を使う"
        changeOption(orvo2e->CheckBox_sub_45, false); // "固定桁数で表示する"
        changeOption(orvo2e->CheckBox_qb_32, true);   // "文字色・行内画を表示する。"
    } else {
        orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
        // If scrolling was stopped, this also runs stop(false), which resets the palette colour.
        orvo2e->CheckBox82->setChecked(false);
        frame->clear();
    }
    orvo2e->Panel5->setVisible(on);
    placePalette();
}

void NoteView::placePalette()
{
    orvo2e->Panel5->adjustSize();
    // Keeps the palette 10 pixels from the top and right edges of the display.
    orvo2e->Panel5->move(orvo2e->Panel6->width() - orvo2e->Panel5->width() - 10, 10);
    orvo2e->Panel5->raise();
}

/// "停止(手動ｽｸﾛｰﾙ)"
void NoteView::stop(bool on)
{
    orvo2e->Panel5->setPalette(on ? QPalette(QColor(250, 199, 230)) : QPalette());
    // Scrolling by hand goes on from what is shown now, not from the position of an earlier stop.
    if (on)
        orvo2e->UpDown9->setPosition(orvo2e->stage->captions.scroll.ShownLineCount());
    else
        frame->clear();
    orvo2e->Edit26->setFocus();
}

void NoteView::showRows()
{
    // While the display runs by itself, changes of the position have no effect on it.
    if (!scrollsByHand())
        return;
    orvo2e->stage->captions.showUpTo(orvo2e->UpDown9->position());
    // Takes over the count that is really shown, which need not be the one asked for.
    orvo2e->UpDown9->setPosition(orvo2e->stage->captions.scroll.ShownLineCount());
    // The rows have moved under the frame, so it would enclose other text.
    frame->clear();
}

bool NoteView::eventFilter(QObject *watched, QEvent *event)
{
    // Handled before the test below, so that the palette keeps its place even while no notes are
    // taken.
    if (watched == orvo2e->Panel6 && event->type() == QEvent::Resize)
        placePalette();
    if (!takesNotes())
        return false;
    // Returning true keeps the event from the widget. That happens for keys that press() claims
    // and for the wheel while scrolling by hand; the rest is only observed.
    switch (event->type()) {
    case QEvent::KeyPress:
        return watched == orvo2e->Edit26 && press(*static_cast<QKeyEvent *>(event));
    case QEvent::KeyRelease:
        if (watched == orvo2e->Edit26 && static_cast<QKeyEvent *>(event)->key() == Qt::Key_Shift)
            showHand(false);
        return false;
    case QEvent::Wheel:
        if (!scrollsByHand())
            return false;
        // Each event moves one row, however far the wheel was turned. A turn away from the user is
        // positive and goes back, for example from position 10 to 9.
        if (const int turned = static_cast<QWheelEvent *>(event)->angleDelta().y(); turned != 0)
            orvo2e->UpDown9->setPosition(orvo2e->UpDown9->position() + (turned > 0 ? -1 : 1));
        return true;
    case QEvent::MouseButtonPress:
        if (watched == orvo2e->Image1)
            pressMouse(*static_cast<QMouseEvent *>(event));
        for (Bookmark &bookmark : bookmarks) {
            if (watched == bookmark.box)
                useBookmark(bookmark, *static_cast<QMouseEvent *>(event));
        }
        return false;
    case QEvent::MouseMove:
        if (watched == orvo2e->Image1 && frame->isDragging())
            frame->dragTo(static_cast<QMouseEvent *>(event)->position().toPoint());
        return false;
    case QEvent::MouseButtonRelease:
        frame->finish();
        if (watched != orvo2e->Panel6)
            orvo2e->Edit26->setFocus(); // the keys go there, whatever was clicked
        return false;
    default:
        return false;
    }
}

void NoteView::pressMouse(const QMouseEvent &event)
{
    if (event.button() == Qt::RightButton) {
        frame->clear();
        // Toggling the box runs stop(), so the right button both stops the display and lets it go
        // on.
        orvo2e->CheckBox82->toggle();
    } else if (event.button() == Qt::LeftButton) {
        // A frame can be drawn only while the display is stopped; a plain click removes it.
        if (event.modifiers().testFlag(Qt::ShiftModifier) && scrollsByHand())
            frame->begin(event.position().toPoint());
        else
            frame->clear();
    }
}

void NoteView::showHand(bool on)
{
    if (on)
        orvo2e->Panel6->setCursor(Qt::PointingHandCursor);
    else
        orvo2e->Panel6->unsetCursor();
}

/// Whether the key belongs to the notes.
bool NoteView::press(const QKeyEvent &event)
{
    const bool shift = event.modifiers().testFlag(Qt::ShiftModifier);
    // The press of Shift itself need not carry the modifier yet, so the key is tested as well.
    if (scrollsByHand() && (shift || event.key() == Qt::Key_Shift))
        showHand(true);
    switch (event.key()) {
    case Qt::Key_F1:
        if (scrollsByHand() && shift)
            AddMessageLog(QStringLiteral("シフトキーを押しながらF1キーを押すことはできません。"));
        else if (scrollsByHand())
            quote();
        // Claimed even when nothing was quoted, so that F1 does not reach the edit.
        return true;
    case Qt::Key_F2:
        if (const std::optional<MarkedText> marked = frame->markedText())
            mark(*marked, Flog_viewer1->notes->colourCode());
        frame->clear();
        return true;
    case Qt::Key_F3:
        return true;
    case Qt::Key_Escape:
        // Without a frame, Escape jumps to the newest row. With one, it marks the text again
        // without a colour code.
        if (!frame->isShown())
            orvo2e->UpDown9->setPosition(orvo2e->stage->text().rowCount());
        else if (const std::optional<MarkedText> marked = frame->markedText())
            mark(*marked, {});
        frame->clear();
        return true;
    default:
        return false;
    }
}

/// The view stays where it is, whatever becomes of the text.
void NoteView::mark(const MarkedText &marked, const QString &colourCode)
{
    const MarkedLines lines = markedLines(orvo2e->stage->text(), marked, colourCode);
    // Read before the correction, because replacing the lines may change what is shown.
    const int shown = orvo2e->stage->captions.scroll.ShownLineCount();
    orvo2e->stage->CorrectLines(lines.first, lines.last, lines.text);
    orvo2e->stage->captions.showUpTo(shown);
}

/// What F1 quotes: the marked text, or what stands below the guide line.
std::optional<MarkedText> NoteView::quotedText() const
{
    if (frame->isShown())
        return frame->markedText();
    const DisplayBuffer &text = orvo2e->stage->text();
    if (guidedRow() < 0 || guidedRow() >= text.rowCount())
        return {};
    // Clips at the end of the text: with the guided row 7 and only 9 rows, min(10, 9) - 1 gives 8,
    // so rows 7 and 8 are quoted.
    const int last = std::min(guidedRow() + guidedRows, text.rowCount()) - 1;
    return MarkedText{guidedRow(), 0, last, text.row(last).size()};
}

void NoteView::quote()
{
    NotePage &note = *Flog_viewer1->notes;
    if (Flog_viewer1->CheckBox3->isChecked()) // "ノート最後に追加"
        note.goToEnd();
    // The number is the position at which the quoted row stands under the guide line. A frame that
    // begins in row 7 gives "【10】", and F1 in the note later sets position 10, which guidedRow()
    // turns back into 7.
    note.addReference(frame->isShown() ? frame->firstRow() + guidedRows : orvo2e->UpDown9->position());
    if (const std::optional<MarkedText> quoted = quotedText()) {
        // The lines are taken before mark() below alters the rows to which the marked range
        // refers.
        for (const QString &line : quotation(orvo2e->stage->text(), *quoted))
            note.addQuotation(line);
        if (Flog_viewer1->CheckBox8->isChecked()) // "表示の元文に色"
            mark(*quoted, note.colourCode());
        note.show();
    }
    frame->clear();
}

void NoteView::useBookmark(Bookmark &bookmark, const QMouseEvent &event)
{
    if (event.button() != Qt::LeftButton)
        return;
    if (event.modifiers().testFlag(Qt::ShiftModifier)) {
        // Shift and click sets the bookmark, a plain click returns to it. Set at position 20 it
        // keeps row 17, and the return adds the 3 rows again to reach 20.
        bookmark.row = guidedRow();
        bookmark.box->setText(withoutCodes(orvo2e->stage->text().row(bookmark.row)));
    } else if (bookmark.box->text().isEmpty()) {
        AddMessageLog(QStringLiteral("栞がセットされていません。  "));
    } else {
        orvo2e->UpDown9->setPosition(bookmark.row + guidedRows);
    }
}
