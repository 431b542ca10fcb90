#include "records/SelectionFrame.h"

#include "display/RowLayout.h"
#include "main/Unit1.h"
#include "stage/CodePalette.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"

#include <QPainter>

namespace {

int pitch()
{
    return orvo2e->stage->captions.scroll.LinePitch();
}

/// The character of a row of the text that stands at so many pixels from the left.
qsizetype columnAt(int row, int x)
{
    const DisplayBuffer &text = orvo2e->stage->text();
    return characterAt(x, {text.row(row), text.codesAt(row), 0, {}}, displayOptions().row);
}

} // namespace

SelectionFrame::SelectionFrame() : QWidget(orvo2e->Panel6)
{
    setAttribute(Qt::WA_TransparentForMouseEvents);
    hide();
}

void SelectionFrame::begin(QPoint place)
{
    SelectionStart = SelectionEnd = place;
    SelectionShown = SelectionDragging = true;
    setGeometry(orvo2e->Image1->geometry());
    stackUnder(orvo2e->Panel5);
    show();
    update();
}

void SelectionFrame::dragTo(QPoint place)
{
    SelectionEnd = place;
    update();
}

void SelectionFrame::clear()
{
    SelectionShown = SelectionDragging = false;
    hide();
}

int SelectionFrame::firstRow() const
{
    return orvo2e->stage->captions.scroll.firstRow() + SelectionStart.y() / pitch();
}

std::optional<MarkedText> SelectionFrame::markedText() const
{
    const int rows = orvo2e->stage->text().rowCount();
    const int first = firstRow();
    const int last = orvo2e->stage->captions.scroll.firstRow() + SelectionEnd.y() / pitch();
    if (!SelectionShown || rowFrames().isEmpty() || last < 0 || first >= rows)
        return {};
    // A frame may reach beyond the text.
    MarkedText marked{.lastRow = rows - 1, .endColumn = orvo2e->stage->text().row(rows - 1).size()};
    if (first >= 0) {
        marked.firstRow = first;
        marked.firstColumn = columnAt(first, SelectionStart.x());
    }
    if (last < rows) {
        marked.lastRow = last;
        marked.endColumn =
            columnAt(last, SelectionEnd.x()) + 1; // the character that it ends in belongs to it
    }
    return marked;
}

QList<QRect> SelectionFrame::rowFrames() const
{
    const int first = SelectionStart.y() / pitch();
    const int last = SelectionEnd.y() / pitch();
    QList<QRect> frames;
    for (int row = first; row <= last; ++row) {
        const int left = row == first ? SelectionStart.x() : 4;
        const int right = row == last ? SelectionEnd.x() : width() - 10;
        if (left < right)
            frames += QRect(left, row * pitch(), right - left, pitch());
    }
    return frames;
}

void SelectionFrame::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    QColor colour = colourOf(codeColours().front());
    painter.setPen(QPen(colour, 4));
    colour.setAlpha(60);
    painter.setBrush(colour);
    for (const QRect &frame : rowFrames())
        painter.drawRect(frame.adjusted(2, 2, -2, -2));
}
