/*
 * Moves lines through the six boxes. A new line takes a free box, joins the last box or waits in a
 * queue; sending or erasing a line closes the gap and lets the queue move in. The box in hand is
 * held back from new lines while its corrector has emptied it and still has the focus there.
 */
#include "correction/Palette.h"

#include "controls/Messages.h"
#include "correction/Kakunin.h"
#include "correction/PaletteOptions.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "text/Cp932.h"

namespace {

/// So many bytes of several lines can share the last box.
constexpr int lastBoxBytes = 253;
constexpr int timeToCommit = 3000; // ms

} // namespace

Palette::Palette() : boxes(Fkakunin->boxes())
{
    for (const InputBox *box : boxes) {
        connect(box, &InputBox::keyPressed, this, [this, box] {
            if (!box->text().isEmpty())
                inHand = box;
        });
    }
}

// The queue gets the free boxes first, so lines keep their order. With 200 bytes in the last box a
// line of 53 still joins it, one of 54 waits.
bool Palette::take(const QString &line)
{
    takeWaiting();
    InputBox *last = boxes.back();
    if (InputBox *free = freeBox()) {
        free->setText(line);
    } else if (waiting.isEmpty() && !isBeingRewritten(last) &&
               byteLength(last->text()) + byteLength(line) <= lastBoxBytes) {
        last->addAtEnd(line);
    } else {
        waiting.append(line);
    }
    return waiting.isEmpty();
}

void Palette::takeWaiting()
{
    while (!waiting.isEmpty() && freeBox())
        freeBox()->setText(waiting.takeFirst());
}

// The first free box from the top; null when there is none. Text still in conversion fills a box
// too.
InputBox *Palette::freeBox() const
{
    const auto free = std::find_if(boxes.begin(), boxes.end(), [this](const InputBox *box) {
        return box->textWithConversion().isEmpty() && !isBeingRewritten(box);
    });
    return free == boxes.end() ? nullptr : *free;
}

/// The corrector has deleted its line, and is still there.
bool Palette::isBeingRewritten(const InputBox *box) const
{
    return box == inHand && box == Fkakunin->focusWidget() && box->text().isEmpty();
}

void Palette::PushLineToPalette(const QString &line)
{
    // Dropping the first of six texts and adding one leaves six, as many as setTexts() reads.
    setTexts(texts().mid(1) << line);
}

void Palette::overwrite(int box, const QString &text)
{
    InputBox *written = boxes.at(box);
    // Must be asked before dropConversion() ends the conversion. For the next 3 s send() holds
    // back one Enter.
    if (written->isConverting())
        lostConversion.setRemainingTime(timeToCommit);
    // A box that another corrector has emptied would otherwise count as being rewritten here and
    // stay closed to new lines.
    if (written == inHand && text != written->text())
        inHand = nullptr;
    written->dropConversion();
    written->setText(text);
}

void Palette::send(int box)
{
    // The exchange leaves an expired timer behind, so the second Enter goes through even within
    // the 3 s.
    if (!std::exchange(lostConversion, {}).hasExpired())
        return showHint(*boxes.at(box),
                        QStringLiteral("他の修正者がこの枠を書き換えました。もう一度Enterで送ります。"));
    const QString refused = orvo2e->input->SendAsTyped(boxes.at(box)->text());
    if (paletteFollowsDisplay())
        return;
    // What was refused stays in the box for shortening; only a box that ends up empty is left.
    boxes.at(box)->setText(refused);
    if (refused.isEmpty())
        leave(box);
}

void Palette::erase(int box)
{
    boxes.at(box)->setText({});
    leave(box);
}

void Palette::leave(int box)
{
    // Without this the emptied box, which still has the focus, would not be free for
    // takeWaiting().
    inHand = nullptr;
    if (boxes.at(box) != boxes.back() && !linksPalettes())
        CompactPaletteBoxes();
    takeWaiting();
}

/// Closes one gap.
void Palette::CompactPaletteBoxes()
{
    QStringList lines = texts();
    // One pass carries the gap to the end: A, empty, C, D, E, F becomes A, C, D, E, F, empty. Of
    // two gaps side by side one would remain.
    for (qsizetype box = 0; box + 1 < lines.size(); ++box) {
        if (lines[box].isEmpty())
            lines.swapItemsAt(box, box + 1);
    }
    setTexts(lines);
}

QStringList Palette::texts() const
{
    QStringList all;
    for (const InputBox *box : boxes)
        all.append(box->text());
    return all;
}

/// Boxes that keep their text also keep their caret, and tell nobody.
void Palette::setTexts(const QStringList &texts)
{
    for (std::size_t box = 0; box < boxes.size(); ++box) {
        if (const QString &text = texts[static_cast<qsizetype>(box)]; boxes[box]->text() != text)
            boxes[box]->setText(text);
    }
}
