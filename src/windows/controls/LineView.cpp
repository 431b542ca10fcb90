#include "controls/LineView.h"

#include <QScrollBar>
#include <QTextBlock>

#include <algorithm>

LineView::LineView(QWidget *parent) : QPlainTextEdit(parent)
{
    setReadOnly(true);
    setLineWrapMode(NoWrap);
    setCenterOnScroll(true); // any line can stand at the upper edge
    setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    setFocusPolicy(Qt::NoFocus);
    document()->setDocumentMargin(0);
    setBackgroundRole(QPalette::Base); // also above the lines
    setAutoFillBackground(true);
}

void LineView::showUpTo(int count)
{
    line = count;
    atLowerEdge = true;
    place();
}

void LineView::showFrom(int count)
{
    line = count;
    atLowerEdge = false;
    place();
}

int LineView::lineHeight() const
{
    return std::max(1, qRound(blockBoundingRect(document()->firstBlock()).height()));
}

int LineView::rows() const
{
    return contentsRect().height() / lineHeight();
}

void LineView::place()
{
    if (atLowerEdge) {
        const int shown = std::min(rows(), line);
        setViewportMargins(0, contentsRect().height() - shown * lineHeight(), 0, 0);
        verticalScrollBar()->setValue(line - shown);
    } else {
        verticalScrollBar()->setValue(line);
    }
}

void LineView::resizeEvent(QResizeEvent *event)
{
    QPlainTextEdit::resizeEvent(event);
    place();
}
