/*
 * Shows what the members type, one row for each slot, and works the attention buttons. Text comes
 * in through showTyping(); the change of the box then scrolls it to its end, may reorder the rows
 * and may show a group line. A slot number stays with its controls, while the order alone says
 * where the row stands, and placeRows() turns that into geometry. The font and background of
 * RichEdit1 are the settings for the other rows. The main window must exist before the constructor
 * runs.
 */
#include "operators/Moni8_qa.h"

#include "controls/Appearance.h"
#include "controls/Panes.h"
#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "input/InputOptions.h"
#include "main/Unit1.h"
#include "network/RemoteCommand.h"
#include "operators/Attention.h"
#include "operators/RowRelay.h"
#include "options/MessageLog.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

TFmoni8_qa *Fmoni8_qa = nullptr;

namespace {

// The panels as they are at first.
constexpr int buttonsWidth = 67;
constexpr int namesWidth = 64;

constexpr int gapBelowRow = 4;
constexpr int tallestButton = 24;
/// Frame and margins of a name box.
constexpr int roomBesideName = 10;
/// The names by themselves take at most this part of the window.
constexpr int namesShare = 4;

/// Lines that begin with the group's mark are for everybody in it.
bool isGroupLine(const QString &text)
{
    const QString mark = orvo2e->Edit45->text();
    // Without this test an empty mark would make each text a group line, since every string starts
    // with an empty one.
    return !mark.isEmpty() && text.startsWith(mark);
}

} // namespace

TFmoni8_qa::TFmoni8_qa()
{
    setupUi(this);
    // The position in this table is the slot less one: row(1) is the first line, and row(0) or
    // row(9) throws.
    rows = {{
        {Edit36, RichEdit1, Button3, Button4, Button19},
        {Edit37, RichEdit2, Button5, Button6, Button20},
        {Edit38, RichEdit3, Button7, Button8, Button21},
        {Edit39, RichEdit4, Button9, Button10, Button22},
        {Edit81, RichEdit5, Button11, Button12, Button23},
        {Edit82, RichEdit6, Button13, Button14, Button24},
        {Edit83, RichEdit7, Button15, Button16, Button25},
        {Edit84, RichEdit8, Button17, Button18, Button26},
    }};
    setFont(FontDialog1.font);
    // Has to come before LayoutMonitorRows(), which copies this font to all rows.
    RichEdit1->setFont(FontDialog1.font);
    // Whoever clicks here goes on typing where the caret is.
    setWindowFlag(Qt::WindowDoesNotAcceptFocus);
    setPaneSize(Panel3, buttonsWidth);
    setPaneSize(Panel1, namesWidth);
    connectControls();
    LayoutMonitorRows();
}

// Defined here, where RowRelay is a complete type; the header only declares it, and the unique_ptr
// has to delete it.
TFmoni8_qa::~TFmoni8_qa() = default;

void TFmoni8_qa::begin()
{
    relay = std::make_unique<RowRelay>();
    // "モニターの表示方法": "８人モニター". A long line is read where it is being typed.
    orvo2e->CheckBox56->setChecked(true);
}

void TFmoni8_qa::connectControls()
{
    for (int slot = 1; slot <= monitorRowCount; ++slot) {
        const MonitorRow &row = this->row(slot);
        row.name->setAccessibleName(QStringLiteral("%1人目の名前").arg(slot));
        row.text->setAccessibleName(QStringLiteral("%1人目の入力").arg(slot));
        // The right button picks a colour in pressBox(), so no menu may open on it.
        row.name->setContextMenuPolicy(Qt::NoContextMenu);
        row.text->setContextMenuPolicy(Qt::NoContextMenu);
        row.name->installEventFilter(this);
        // Mouse presses on a text box arrive at its viewport, not at the box itself.
        row.text->viewport()->installEventFilter(this);
        connect(row.text, &QPlainTextEdit::textChanged, this, [this, slot] { takeChange(slot); });
        connect(row.name, &QLineEdit::textChanged, this, [this, name = row.name] {
            name->setToolTip(Qt::convertFromPlainText(name->text())); // it comes from another PC
            // A new text leaves the cursor at its end; a name too long for the box should show its
            // beginning.
            name->setCursorPosition(0);
            makeRoomForNames();
        });
        connect(row.attention, &QPushButton::clicked, this, [this, slot] { pressAttention(slot); });
    }
    for (QObject *panel : {Panel1, Panel2, Panel3})
        panel->installEventFilter(this);

    connect(Button1, &QPushButton::clicked, this, [this] {
        if (FontDialog1.execute(orvo2e))
            RichEdit1->setFont(FontDialog1.font);
        LayoutMonitorRows();
    });
    connect(Button2, &QPushButton::clicked, this, [this] {
        if (!ColorDialog1.execute(orvo2e))
            return;
        colourBox(*RichEdit1, ColorDialog1.color);
        ApplyMonitorColour();
    });
    connect(Button27, &QPushButton::clicked, this, &TFmoni8_qa::AttentionAllRows);
    connect(Button28, &QPushButton::clicked, this, &TFmoni8_qa::ReleaseAllRows);
    connect(CheckBox2, &QCheckBox::toggled, this, [this](bool on) {
        // While a row is held for moving, the option can't be turned on. Unchecking it comes back
        // here with false, and LayoutMonitorRows() then puts the held row back.
        if (on && heldRow)
            CheckBox2->setChecked(false);
        LayoutMonitorRows();
    });
    connect(CheckBox3, &QCheckBox::toggled, this, [this](bool on) {
        const QRect place = windowPlace(*this); // with its frame, whether it has one or not
        changeWindowFlag(*this, Qt::FramelessWindowHint, on);
        setWindowPlace(*this, place);
    });
    connect(orvo2e->Edit20, &QLineEdit::textChanged, this, [this](const QString &lines) {
        // The field is empty for a moment while a new number is typed; that would count as one
        // line and make the rows jump.
        if (!lines.isEmpty())
            LayoutMonitorRows();
    });
}

void TFmoni8_qa::showTyping(int slot, const QString &typed)
{
    const TypedTextView view{.hidesMarkers = CheckBox1->isChecked(),
                             .marksLineBreaks = orvo2e->CheckBox49->isChecked()};
    row(slot).text->setPlainText(view.shown(typed));
    // Comes after the box was filled, so receivers find the row already up to date.
    emit memberTyped(slot, typed);
}

void TFmoni8_qa::LayoutMonitorRows()
{
    const QFont font = RichEdit1->font();
    // Text that is no number counts as 0 and gives one line; 12 gives nine.
    const int lines = std::clamp(orvo2e->Edit20->text().toInt(), 1, 9);
    const int points = std::max(1, pointsOf(font));
    rowHeight = monitorRowHeight(lines, points);
    for (const MonitorRow &row : rows) {
        row.name->setFont(font);
        row.text->setFont(font);
        // One line slides along under its end; several lines wrap.
        row.text->setLineWrapMode(lines == 1 ? QPlainTextEdit::NoWrap : QPlainTextEdit::WidgetWidth);
        // Centres a single line in its row. With a row of 24, a frame of 1 and a line of 14, 24 -
        // 2 - 14 leaves 8, so the margin is 4. A font too tall for the row gets margin 0.
        const int spare = rowHeight - 2 * row.text->frameWidth() - QFontMetrics(font).lineSpacing();
        row.text->document()->setDocumentMargin(lines == 1 ? std::max(0, spare / 2) : 1);
    }
    // Reset before placeRows() reads it. A row held for moving is let go as well, since its old
    // place no longer counts.
    order = {};
    ShowAllMonitorRows();
    placeRows();
    makeRoomForNames();
}

void TFmoni8_qa::ApplyMonitorColour()
{
    // Overwrites the colours that single boxes got by a right click or from colourName().
    const QColor background = RichEdit1->palette().color(QPalette::Base);
    for (const MonitorRow &row : rows) {
        colourBox(*row.name, background);
        colourBox(*row.text, background);
    }
}

void TFmoni8_qa::colourName(int slot, const QColor &colour)
{
    colourBox(*row(slot).name, colour);
}

void TFmoni8_qa::plainNames()
{
    for (const MonitorRow &row : rows)
        colourBox(*row.name, RichEdit1->palette().color(QPalette::Base));
}

void TFmoni8_qa::ShowAllMonitorRows()
{
    heldRow = 0;
    for (int slot = 1; slot <= monitorRowCount; ++slot)
        setRowVisible(slot, true);
}

bool TFmoni8_qa::eventFilter(QObject *watched, QEvent *event)
{
    switch (event->type()) {
    case QEvent::Resize:
        // Name boxes and text viewports are watched too, so the setGeometry() calls in placeRows()
        // lead back here. That ends by itself, because a box that already has its size gets no
        // further Resize.
        placeRows();
        break;
    case QEvent::MouseButtonPress:
        return takePress(watched, static_cast<QMouseEvent &>(*event));
    default:
        break;
    }
    return false;
}

void TFmoni8_qa::placeRows()
{
    const RowButtonWidths buttons = rowButtonWidths(Panel3->width());
    const int buttonHeight = std::min(rowHeight, tallestButton);
    for (int slot = 1; slot <= monitorRowCount; ++slot) {
        const MonitorRow &row = this->row(slot);
        // With a row height of 24 a row takes 28, so place 2 begins at 56.
        const int top = order.placeOf(slot) * (rowHeight + gapBelowRow);
        row.name->setGeometry(0, top, Panel1->width(), rowHeight);
        row.text->setGeometry(0, top, Panel2->width(), rowHeight);
        row.request->setGeometry(0, top, buttons.partner, buttonHeight);
        row.partner->setGeometry(buttons.partner, top, buttons.partner, buttonHeight);
        // The two buttons before it are equally wide: with 20 each, this one begins at 40.
        row.attention->setGeometry(2 * buttons.partner, top, buttons.attention, buttonHeight);
    }
    // Counts hidden rows too, so the areas keep their height while a row is held: eight rows of 28
    // make 224.
    for (QWidget *area : {ButtonRows, NameRows, TextRows})
        area->setFixedHeight(monitorRowCount * (rowHeight + gapBelowRow));
    // Only after all boxes have their new size, since that changes which part of a text is
    // visible.
    for (int slot = 1; slot <= monitorRowCount; ++slot)
        showEnd(slot);
}

void TFmoni8_qa::setRowVisible(int slot, bool visible)
{
    const MonitorRow &row = this->row(slot);
    const MemberSlot member = memberSlot(slot);
    row.name->setVisible(visible);
    row.text->setVisible(visible);
    row.attention->setVisible(visible);
    // Asks isHidden() and not isVisible(), which would also be false while the window around the
    // member's button is closed.
    row.request->setVisible(visible && !member.request->isHidden());
    row.partner->setVisible(visible && !member.partner->isHidden());
}

void TFmoni8_qa::makeRoomForNames()
{
    int wanted = namesWidth;
    for (const MonitorRow &row : rows)
        wanted =
            std::max(wanted, row.name->fontMetrics().horizontalAdvance(row.name->text()) + roomBesideName);
    // In a window 400 wide the names get at most 100, even if one needs 130. The pane is only
    // widened here, so a shorter name doesn't make it jump back.
    wanted = std::min(wanted, width() / namesShare);
    if (wanted > paneSize(Panel1))
        setPaneSize(Panel1, wanted);
}

void TFmoni8_qa::takeChange(int slot)
{
    showEnd(slot);
    if (CheckBox2->isChecked())
        raiseTypingRows();
    showGroupLine(row(slot).text->toPlainText());
}

void TFmoni8_qa::showEnd(int slot)
{
    if (!orvo2e->CheckBox56->isChecked())
        return;
    QPlainTextEdit &text = *row(slot).text;
    text.moveCursor(QTextCursor::End);
    text.ensureCursorVisible();
}

void TFmoni8_qa::raiseTypingRows()
{
    // One bit more than there are rows, so that the slot itself is the index; bit 0 stays clear.
    std::bitset<monitorRowCount + 1> idle;
    for (int slot = 1; slot <= monitorRowCount; ++slot)
        idle[slot] = isIdle(row(slot).text->toPlainText());
    order.raiseTyping(idle);
    placeRows();
}

void TFmoni8_qa::hideFinishedGroupLine()
{
    // The line stays as long as one row still holds a group line, whichever member wrote it.
    if (std::none_of(rows.begin(), rows.end(),
                     [](const MonitorRow &row) { return isGroupLine(row.text->toPlainText()); }))
        orvo2e->RichEdit11->hide();
}

void TFmoni8_qa::showGroupLine(const QString &text)
{
    // "モニター部の上に表示", "２人入力", "入力班内のみ連絡"
    if (!orvo2e->CheckBox112->isChecked() || !typesInPair() || !contactsGroupOnly() || !isGroupLine(text))
        return;
    orvo2e->RichEdit11->setVisible(true);
    orvo2e->RichEdit11->setPlainText(text);
}

void TFmoni8_qa::showCall(const QString &caller, bool toAll)
{
    // A second call before the first has ended must not save the title of the first as the quiet
    // one.
    if (quietTitle.isEmpty())
        quietTitle = windowTitle();
    setWindowTitle((toAll ? QStringLiteral("★全員！★【%1】") : QStringLiteral("★見て！★【%1】")).arg(caller));
    setColour(this, QPalette::Window, toAll ? Qt::yellow : Qt::red);
}

void TFmoni8_qa::endCall()
{
    // Taking the title out leaves quietTitle empty, so the next call saves it anew. A release
    // without a call leaves the title alone.
    if (!quietTitle.isEmpty())
        setWindowTitle(std::exchange(quietTitle, {}));
    setColour(this, QPalette::Window, orvo2e->palette().color(QPalette::Window));
}

void TFmoni8_qa::showMark(int slot, const QString &mark)
{
    // row(0) would throw.
    if (slot)
        row(slot).attention->setText(mark);
}

void TFmoni8_qa::pressAttention(int slot)
{
    const QString mark = row(slot).attention->text();
    const QString address = memberSlot(slot).address->text();
    // The text of the button is the state. A free member is called, and the mark stays until that
    // PC answers. A call that has arrived is released, and a caller's own call is ended here and
    // made known to all. With markCalled a press does nothing: somebody else is calling that
    // member.
    if (mark == markFree) {
        SendAttentionMark(address);
    } else if (mark == markReached) {
        SendAttentionClear(address);
    } else if (mark == markCalling) {
        showMark(slot, QString::fromUtf16(markFree));
        endCall();
        SendMarkChangeToAll(QString::fromUtf16(markFree));
    }
}

void TFmoni8_qa::AttentionAllRows()
{
    addTroubleLine(QStringLiteral("---注意喚起　全員送信---"));
    for (int slot = 1; slot <= monitorRowCount; ++slot) {
        // Rows without a name are passed over, and so are members already in a call.
        if (row(slot).attention->text() == markFree && !row(slot).name->text().isEmpty())
            SendAttentionToAll(memberSlot(slot).address->text());
    }
}

void TFmoni8_qa::ReleaseAllRows()
{
    addTroubleLine(QStringLiteral("---注意喚起「解除」全員送信---"));
    for (int slot = 1; slot <= monitorRowCount; ++slot) {
        const QString mark = row(slot).attention->text();
        // Releases members whom others have called as well as our own calls. Rows with markCalling
        // are left out: they call us, and their button ends that.
        if (mark == markReached || mark == markCalled)
            SendAttentionClear(memberSlot(slot).address->text());
    }
}

bool TFmoni8_qa::takePress(QObject *watched, const QMouseEvent &press)
{
    // These keys work on the whole monitor, wherever the press falls, so they are tested before
    // the boxes. With both held, Shift wins.
    if (press.modifiers() & Qt::ShiftModifier) {
        AttentionAllRows();
        return true;
    }
    if (press.modifiers() & Qt::ControlModifier) {
        ReleaseAllRows();
        return true;
    }
    for (int slot = 1; slot <= monitorRowCount; ++slot) {
        const MonitorRow &row = this->row(slot);
        if (watched == row.name || watched == row.text->viewport())
            return pressBox(watched == row.name ? static_cast<QWidget &>(*row.name) : *row.text, slot,
                            press.button());
    }
    // A press beside the boxes gives up the move of a held row.
    ShowAllMonitorRows();
    return false;
}

bool TFmoni8_qa::pressBox(QWidget &box, int slot, Qt::MouseButton button)
{
    if (button == Qt::RightButton) {
        if (ColorDialog2.execute(orvo2e))
            colourBox(box, ColorDialog2.color);
        return true;
    }
    // With this option the typing rows are raised by themselves, so none is moved by hand and the
    // box gets the press.
    if (CheckBox2->isChecked())
        return false;
    // The first press picks a row and hides it, the second names the row to change places with.
    // Pressing slot 2 and then slot 5 exchanges those two. The held row is hidden, so it can't be
    // chosen as its own partner.
    if (heldRow) {
        order.exchange(heldRow, slot);
        placeRows();
        ShowAllMonitorRows();
    } else {
        heldRow = slot;
        setRowVisible(slot, false);
    }
    // The press is used up, so the box doesn't move its caret or begin a selection.
    return true;
}

void TFmoni8_qa::colourBox(QWidget &box, const QColor &background)
{
    setColour(&box, QPalette::Base, background);
    // Worked out with each new background, so a box must get its background through here to keep
    // its text legible.
    setColour(&box, QPalette::Text, readableOn(background, FontDialog1.color));
}
