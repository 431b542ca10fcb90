/*
 * Sends the contents of the boxes to the members' monitors and, while palettes are linked, to the
 * other palettes, and writes what linked palettes send into the boxes here. Every edit goes to
 * both; keys and conversions go to the monitors, and to the link only if that option is on.
 * LinkWriting keeps a received text from being sent back.
 */
#include "correction/PaletteMirror.h"

#include "correction/Kakunin.h"
#include "correction/Palette.h"
#include "correction/PaletteMessage.h"
#include "correction/PaletteOptions.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "team/Team.h"

#include <QScopedValueRollback>
#include <QTimer>

namespace {

constexpr int timeToWriteAnew = 1000; // ms

/// "未確定も連動"
bool linksConversions()
{
    return orvo2e->CheckBox38->isChecked();
}

/// How an empty box was emptied.
QString erasedWith(int key)
{
    if (key == Qt::Key_Backspace)
        return erasedWithBackspace.toString();
    return key == Qt::Key_Escape ? erasedWithEscape.toString() : QString();
}

// Text still in conversion is included. Line breaks are taken out, so a box is always sent as a
// single line.
QString inOneLine(const InputBox *box)
{
    return box->textWithConversion().remove(u'\n');
}

} // namespace

PaletteMirror::PaletteMirror(Palette &palette) : palette(palette)
{
    int number = 0;
    // Counts from 1, as the messages do, while Palette counts from 0; receiveLink() converts.
    for (const InputBox *box : Fkakunin->boxes())
        follow(++number, box);
    orvo2e->team->transport.handle(
        Service::PaletteLink, [this](const ReceivedText &received) { receiveLink(received); }, linksPalettes);
}

void PaletteMirror::giveSignOfLife()
{
    const auto boxes = Fkakunin->boxes();
    // Repeats the last box as it stands, with no key, so a monitor that shows it sees no new text.
    SendPaletteMonitor(int(boxes.size()), boxes.back(), 0);
}

void PaletteMirror::follow(int number, const InputBox *box)
{
    connect(box, &InputBox::edited, this, [this, number, box] {
        SendPaletteMonitor(number, box, 0);
        SendPaletteLink(number, box);
    });
    const auto followKey = [this, number, box](int key) {
        SendPaletteMonitor(number, box, key);
        if (linksConversions())
            SendPaletteLink(number, box);
    };
    connect(box, &InputBox::keyReleased, this, followKey);
    // Conversions report no key, and 0 makes an empty box go out as empty text instead of an erase
    // mark.
    connect(box, &InputBox::conversionChanged, this, [followKey] { followKey(0); });
}

void PaletteMirror::SendPaletteMonitor(int number, const InputBox *box, int key)
{
    if (typesForPalette()) // somebody else corrects
        return;
    // The first line decides, so a box that holds nothing but a line break counts as erased too.
    const bool erased = box->textWithConversion().section(u'\n', 0, 0).isEmpty();
    const QString text = erased ? erasedWith(key) : inOneLine(box);
    sendToMembers(orvo2e->team->transport, Service::PaletteMonitor, paletteText({number, text}),
                  QStringLiteral("kakunin1"));
}

void PaletteMirror::SendPaletteLink(int number, const InputBox *box) const
{
    if (linksPalettes() && !LinkWriting)
        sendToMembers(orvo2e->team->transport, Service::PaletteLink, paletteText({number, inOneLine(box)}),
                      QStringLiteral("kakunin2"));
}

void PaletteMirror::receiveLink(const ReceivedText &received)
{
    const std::optional<PaletteLine> line = paletteLineFrom(received.text());
    if (!line)
        return;
    // overwrite() changes the box, which reports an edit at once. Without the guard
    // SendPaletteLink() would return the text to its sender, and the palettes would keep answering
    // each other. Monitors still get it. The guard ends with this method, so lines that
    // takeWaiting() brings in a second later do go to the link.
    const QScopedValueRollback guard(LinkWriting, true);
    palette.overwrite(line->box - 1, line->text);
    // Sent by the other corrector, or emptied to be written anew.
    if (line->text.isEmpty())
        QTimer::singleShot(timeToWriteAnew, &palette, &Palette::takeWaiting);
}
