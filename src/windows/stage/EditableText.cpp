/*
 * Carries changes between the box RichEdit2 and the text of the stage, in both directions, while
 * the box is open. News from the stage arrives in followDisplay, which replaces characters in the
 * box; typing arrives in takeEdit, which hands the changed lines to the stage. Both narrow the
 * work down with differenceTo, and the flags opened and following keep a change from running back
 * to where it came from.
 */
#include "stage/EditableText.h"

#include "controls/NewestLine.h"
#include "display/RowLayout.h"
#include "main/Unit1.h"
#include "stage/Stage.h"

#include <QScopedValueRollback>

#include <algorithm>

namespace {

/// The lines in which the box and the display differ; of both at least one.
struct Difference
{
    int first = 0;
    int lastInBox = 0;
    int lastOnDisplay = 0;
    bool any = true;
};

// Skips equal lines from the top, then from the bottom, and leaves at least one line on each side.
// With a, b, c, d in the box and a, x, d on the display, first is 1, lastInBox 2 and lastOnDisplay
// 1: b and c stand against x.
Difference differenceTo(const DisplayBuffer &display)
{
    const QTextDocument *box = orvo2e->RichEdit2->document();
    Difference difference{0, box->blockCount() - 1, display.lineCount() - 1};
    QTextBlock line = box->firstBlock();
    const int common = std::min(difference.lastInBox, difference.lastOnDisplay);
    for (; difference.first < common && line.text() == display.line(difference.first); line = line.next())
        ++difference.first;
    line = box->lastBlock();
    while (std::min(difference.lastInBox, difference.lastOnDisplay) > difference.first &&
           line.text() == display.line(difference.lastOnDisplay)) {
        --difference.lastInBox;
        --difference.lastOnDisplay;
        line = line.previous();
    }
    difference.any =
        difference.lastInBox != difference.lastOnDisplay || line.text() != display.line(difference.first);
    return difference;
}

QString boxLines(int first, int last)
{
    QStringList lines;
    QTextBlock line = orvo2e->RichEdit2->document()->findBlockByNumber(first);
    for (; first <= last; ++first, line = line.next())
        lines.append(line.text());
    return lines.join(u'\n');
}

} // namespace

EditableText::EditableText(Stage &stage) : stage(stage)
{
    orvo2e->RichEdit2->setAccessibleName(QStringLiteral("ワープロ画面"));
    orvo2e->RichEdit2->setCursorWidth(3); // beside such large characters
    // The frame already takes part of the distance, so only the rest becomes margin.
    orvo2e->RichEdit2->document()->setDocumentMargin(rowMargin - orvo2e->RichEdit2->frameWidth());
    keepNewestLineInView(*orvo2e->RichEdit2);
    connect(&stage, &Stage::textChanged, this, &EditableText::followDisplay);
    connect(orvo2e->RichEdit2, &InputBox::edited, this, &EditableText::takeEdit);
    connect(orvo2e->RichEdit2, &InputBox::entered, orvo2e->RichEdit2,
            [] { orvo2e->RichEdit2->insertPlainText(QStringLiteral("\n")); });
}

void EditableText::open()
{
    // Has to come first, as followDisplay does nothing while the box counts as closed.
    opened = true;
    followDisplay();
    orvo2e->RichEdit2->moveCursor(QTextCursor::End);
    orvo2e->RichEdit2->show();
    orvo2e->RichEdit2->raise();
}

void EditableText::close()
{
    // Must precede the emptying of the box, which would otherwise count as an edit and clear the
    // display.
    opened = false;
    orvo2e->RichEdit2->hide();
    orvo2e->RichEdit2->setText({});
}

void EditableText::followDisplay()
{
    if (!opened || following)
        return;
    const Difference difference = differenceTo(stage.text());
    if (!difference.any)
        return;
    // Until this function returns, takeEdit ignores what the replacement below sets off.
    const QScopedValueRollback guard(following, true);
    InputBox *box = orvo2e->RichEdit2;
    const QString before = boxLines(difference.first, difference.lastInBox);
    const QString after =
        stage.text().textBetween({difference.first, 0}, stage.text().endOf(difference.lastOnDisplay));
    // The caret may stand in the last line while captions join it.
    const auto [old, now] = std::mismatch(before.begin(), before.end(), after.begin(), after.end());
    // With "abc" in the box and "abcde" on the display this is 3: nothing is removed, "de" is
    // inserted, and a caret further up stays put.
    const qsizetype same = old - before.begin();
    // A line break counts as one position in the document, as it does in the joined text, so the
    // offset fits across lines.
    box->replace(box->document()->findBlockByNumber(difference.first).position() + same, before.size() - same,
                 after.mid(same));
}

void EditableText::takeEdit()
{
    if (!opened || following)
        return;
    const Difference difference = differenceTo(stage.text());
    if (difference.any)
        stage.CorrectLines(difference.first, difference.lastOnDisplay,
                           boxLines(difference.first, difference.lastInBox));
}
