/*
 * Turns slider movements, keys and the partner's messages into one place of the colour, kept as
 * KaraokeLine and the slider's value. goTo() only sets the slider; its valueChanged signal runs
 * followPosition(), which sends the place, changes the line at either end and repaints. Commands
 * for another line go through beginLine(). Moves from the partner take the same paths, and send()
 * passes nothing on unless sending is ticked.
 */
#include "prerolls/KaraokeRemote.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "prerolls/KaraokeEntry.h"
#include "stage/Stage.h"
#include "team/Team.h"

#include <QKeyEvent>

#include <algorithm>

namespace {

/// Where the colour stops. The same on displays of any height, however far they have scrolled.
int endOfLyrics()
{
    return orvo2e->stage->captions.scroll.ScrollTarget();
}

} // namespace

KaraokeRemote::KaraokeRemote(KaraokePage karaokePage) : page(std::move(karaokePage))
{
    page.position->installEventFilter(this);
    connect(page.position, &QSlider::valueChanged, this, &KaraokeRemote::followPosition);
    connect(page.sends, &QCheckBox::toggled, this, &KaraokeRemote::chooseSending);
    connect(page.receives, &QCheckBox::toggled, this, &KaraokeRemote::chooseReceiving);
    orvo2e->team->transport.handle(
        page.service, [this](const ReceivedText &received) { receive(received.text()); },
        [this] { return page.receives->isChecked() && !page.sends->isChecked(); });
}

void KaraokeRemote::goTo(int position)
{
    page.position->setValue(position);
}

/// No move names a line. So the colour goes down until it stops, and is counted back from there.
void KaraokeRemote::bringPartnerAlong()
{
    if (!page.sends->isChecked())
        return;
    constexpr int highestDisplay = 50; // rows
    // The partner's moveLine() stops one line past the end of its lyrics, so surplus steps change
    // nothing there.
    for (int row = 0; row < highestDisplay; ++row)
        tellPartner(nextLineWord.toString());
    const ScrollingCaptions &captions = orvo2e->stage->captions;
    // With the end at 10 and KaraokeLine at 8, rows 11, 10 and 9 give three steps up, from 11 to
    // 8. These go through tellPartner(), not send(), so moved is not emitted for them.
    for (int row = endOfLyrics() + 1; row > std::max(captions.KaraokeLine, captions.scroll.firstRow()); --row)
        tellPartner(previousLineWord.toString());
    tellPartner(QString::number(std::max(1, page.position->value()))); // 0 is the line before
}

bool KaraokeRemote::eventFilter(QObject * /*slider*/, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonRelease)
        ignoresMouse = false;
    else if (event->type() == QEvent::MouseMove)
        return ignoresMouse;
    else if (event->type() == QEvent::KeyPress) {
        const auto *pressed = static_cast<QKeyEvent *>(event);
        if (pressed->modifiers() & (Qt::AltModifier | Qt::ControlModifier))
            return false;
        press(pressed->key(), pressed->modifiers() & Qt::ShiftModifier);
        return true;
    }
    return false;
}

void KaraokeRemote::press(int key, bool fast)
{
    // setValue() keeps to the slider's range, so a step too far lands on its end and
    // followPosition() changes the line.
    if (key == Qt::Key_Down)
        nextLine();
    else if (key == Qt::Key_Up)
        previousLine();
    else if (key == Qt::Key_Right)
        goTo(page.position->value() + page.keyStep(fast));
    else if (key == Qt::Key_Left)
        goTo(page.position->value() - page.keyStep(fast));
}

/// At either end of the line the song goes on in the one beside it.
void KaraokeRemote::followPosition(int position)
{
    send(QString::number(position));
    const bool atEnd = position == page.position->maximum();
    if (atEnd || position == page.position->minimum()) {
        moveLine(atEnd ? 1 : -1, endOfLyrics() + page.lead);
        QApplication::beep();
        ignoresMouse = page.position->isSliderDown();
        // On a slider from 0 to 100, going to 0 or 100 here would count as an end again and change
        // another line. The call runs followPosition() once more, nested, and that sends the new
        // place.
        goTo(atEnd ? 1 : 99);
    }
    repaint();
}

void KaraokeRemote::goToLine(int step)
{
    beginLine(step);
    send((step > 0 ? nextLineWord : previousLineWord).toString());
    if (page.page->isVisible())
        page.position->setFocus();
}

void KaraokeRemote::beginLine(int step)
{
    // The line after the newest may already be on its way into the display.
    moveLine(step, endOfLyrics() + 1);
    // No signal comes when the slider already stands at 1, hence the repaint of its own below.
    goTo(1);
    repaint();
}

void KaraokeRemote::moveLine(int step, int last)
{
    // With the first row at 3, a step up from 3 gives 2, and a further one stays at 2. The limit
    // below is applied last, so it wins if the two conflict.
    ScrollingCaptions &captions = orvo2e->stage->captions;
    captions.KaraokeLine =
        std::min(std::max(captions.KaraokeLine + step, captions.scroll.firstRow() - 1), last);
}

void KaraokeRemote::repaint() const
{
    // While captions come in, their next frame shows it.
    if (page.showsHere->isChecked() && !orvo2e->stage->captions.scroll.isRunning())
        orvo2e->stage->RedrawDisplay();
}

void KaraokeRemote::send(const QString &move)
{
    if (!page.sends->isChecked())
        return;
    // Without a designated partner tellPartner() drops the move silently.
    tellPartner(move);
    emit moved(move);
}

void KaraokeRemote::tellPartner(const QString &move) const
{
    Team &team = *orvo2e->team;
    if (team.partner.PartnerDesignated())
        team.transport.send(page.service, team.partner.PartnerAddress(),
                            team.transport.EncryptIfEnabled(page.service, move), page.failureTag);
}

void KaraokeRemote::receive(const QString &move)
{
    // Calls beginLine(), not goToLine(), so that a move from the partner does not take the
    // keyboard focus. Text that is neither a number nor one of the two words is ignored.
    bool isPlace = false;
    const int place = move.toInt(&isPlace);
    if (isPlace)
        goTo(place);
    else if (move == nextLineWord)
        beginLine(1);
    else if (move == previousLineWord)
        beginLine(-1);
}

void KaraokeRemote::chooseSending(bool on)
{
    if (!on)
        return;
    // Sending and receiving exclude each other. Unticking runs the other handler with false, which
    // returns at once, so the two don't chase each other.
    page.receives->setChecked(false);
    if (orvo2e->StartupReady && !orvo2e->team->partner.PartnerDesignated()) {
        page.sends->setChecked(false);
        AddMessageLog(page.noPartnerNotice);
    }
}

void KaraokeRemote::chooseReceiving(bool on)
{
    if (!on)
        return;
    page.sends->setChecked(false);
    // repaint() does nothing without this tick, so received moves would not be drawn.
    page.showsHere->setChecked(true);
}
