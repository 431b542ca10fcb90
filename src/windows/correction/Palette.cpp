#include "correction/Palette.h"

#include "app/Unit1.h"
#include "correction/Kakunin.h"
#include "input/Input.h"
#include "text/Cp932.h"

namespace {

/// So many bytes of several lines can share the last box.
constexpr int lastBoxBytes = 253;

/// "遠隔フォロー用に表示文を入れる": the palette shows what the audience reads.
bool followsDisplay()
{
    return orvo2e->CheckBox101->isChecked();
}

/// "ﾊﾟﾚｯﾄ連動": the boxes of all palettes hold the same, so no line moves up.
bool isLinked()
{
    return orvo2e->CheckBox30->isChecked();
}

} // namespace

Palette::Palette() : boxes(Fkakunin->boxes())
{
}

bool Palette::take(const QString &line)
{
    takeWaiting();
    InputBox *last = boxes.back();
    if (InputBox *free = freeBox()) {
        free->setText(line);
    } else if (waiting.isEmpty() && byteLength(last->text()) + byteLength(line) <= lastBoxBytes) {
        const int caret = last->textCursor().position();
        last->setText(last->text() + line);
        last->setCaret(caret); // the corrector may be writing there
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

InputBox *Palette::freeBox() const
{
    const auto free = std::find_if(boxes.begin(), boxes.end(),
                                   [](const InputBox *box) { return box->textWithConversion().isEmpty(); });
    return free == boxes.end() ? nullptr : *free;
}

void Palette::PushLineToPalette(const QString &line)
{
    setTexts(texts().mid(1) << line);
}

void Palette::send(int box)
{
    const QString refused = orvo2e->input->SendAsTyped(boxes.at(box)->text());
    if (followsDisplay())
        return;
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
    if (boxes.at(box) != boxes.back() && !isLinked())
        CompactPaletteBoxes();
    takeWaiting();
}

/// Closes one gap.
void Palette::CompactPaletteBoxes()
{
    QStringList lines = texts();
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
