/*
 * Receives the lines sent for correction and passes them to the places the options name: the input
 * caret, the display, the pre-roll or, if none of these is chosen, the palette. A second corrector
 * takes no lines itself and only checks that they arrive through the link. Writers get a contact
 * message when their lines wait, when the palette closes, or when no first corrector answers. The
 * flags and the set of senders keep these messages from being repeated for every line.
 */
#include "correction/PaletteLines.h"

#include "correction/Kakunin.h"
#include "correction/Palette.h"
#include "correction/PaletteMirror.h"
#include "correction/PaletteOptions.h"
#include "input/Input.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/Temp_mae_qa.h"
#include "records/InputRecord.h"
#include "stage/Stage.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

constexpr int timeToLink = 5000; // ms

/// "パレット受信文を前ﾛｰﾙ1へ転送"
bool goesToPreRoll()
{
    return orvo2e->CheckBox120->isChecked();
}

/// "パレット受信文を直接表示する"
bool goesToDisplay()
{
    return orvo2e->CheckBox122->isChecked();
}

/// "入力部カーソル位置に挿入"
bool goesToInput()
{
    return orvo2e->CheckBox123->isChecked();
}

/// "他のVarnelの確認修正パレットへも送信(自分のパレットにも入れる)"
bool sharesRecognisedSpeech()
{
    return F_DLL_main->CheckBox5->isChecked();
}

// The transport gets this as the condition for Service::Palette. It leaves out the question of the
// second corrector, who must still hear the lines to notice that the first one is missing.
bool hearsLines()
{
    return Fkakunin->isVisible() || goesToPreRoll() || goesToDisplay() || goesToInput() ||
           sharesRecognisedSpeech();
}

/// "ﾊﾟﾚｯﾄ連動", "連動時の主修正者": the others get the lines from the palette of the first corrector.
bool isSecondCorrector()
{
    return linksPalettes() && !orvo2e->CheckBox31->isChecked();
}

// Looks for a part of the text, not the whole: the last box can hold several lines, and a line may
// have "J/" in front.
bool isInPalette(const QString &text)
{
    const auto boxes = Fkakunin->boxes();
    return std::any_of(boxes.begin(), boxes.end(),
                       [&text](const InputBox *box) { return box->text().contains(text); });
}

bool takesLines()
{
    return !isSecondCorrector() && hearsLines();
}

} // namespace

PaletteLines::PaletteLines(Palette &palette) : palette(palette)
{
    orvo2e->team->transport.handle(
        Service::Palette, [this](const ReceivedText &received) { receive(received); }, hearsLines);
    followDisplay();
    connect(&linkWait, &Timer::timeout, this, &PaletteLines::tellOfMissingCorrector);
    for (const InputBox *box : Fkakunin->boxes()) {
        // A change in any box shows that the link works. It ends the wait and allows a new notice
        // the next time.
        connect(box, &InputBox::edited, this, [this] {
            linkWait.stop();
            knowsOfMissingCorrector = false;
        });
    }
    Fkakunin->installEventFilter(this);
    connect(orvo2e, &Torvo2e::endBegins, this,
            [this] { hasWriters = false; }); // they hear that this PC leaves
}

bool PaletteLines::eventFilter(QObject *watched, QEvent *event)
{
    // A spontaneous event comes from the window system, as when the window is minimised; that does
    // not end the correction.
    if (event->type() == QEvent::Hide && !event->spontaneous())
        tellOfEnd();
    return QObject::eventFilter(watched, event);
}

/// Whoever has sent lines to the palette would go on and see none of them.
void PaletteLines::tellOfEnd()
{
    // The window no longer counts as visible here, so takesLines() is true only if another option
    // still takes the lines. The flag is cleared in either case and set again by the next line
    // received.
    if (!std::exchange(hasWriters, false) || takesLines())
        return;
    AddMessageLog(
        QStringLiteral("確認修正パレットを閉じたので、他のパソコンからパレットに送られる文は届きません。"));
    orvo2e->team->contacts.SendContactMessage(
        QStringLiteral("【-注意-■修正終了■】%1の確認修正パレットが閉じたので、そこへ送る文は届きません。")
            .arg(ownMemberName()));
}

/// Each corrector leaves the lines to the first one, but nobody is that.
void PaletteLines::tellOfMissingCorrector()
{
    linkWait.stop();
    // One notice is enough until a box is edited again, however many lines arrive meanwhile.
    if (std::exchange(knowsOfMissingCorrector, true))
        return;
    const QString notice = QStringLiteral(
        "【-注意-■修正不可■】「連動時の主修正者」がいないので、確認修正パレットに送る文は届きません。");
    AddMessageLog(notice);
    orvo2e->team->contacts.SendContactMessage(notice);
}

/// "遠隔フォロー用に表示文を入れる": a corrector at home reads in the palette what the audience reads.
void PaletteLines::followDisplay()
{
    // The option is asked for at each caption, so switching it takes effect without connecting
    // anew.
    const auto push = [this](const QString &caption) {
        if (paletteFollowsDisplay() && !caption.isEmpty())
            palette.PushLineToPalette(caption);
    };
    connect(orvo2e->stage.get(), &Stage::captionReceived, this,
            [push](const Caption &caption) { push(caption.text); });
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, [push](const QString &caption) {
        if (orvo2e->StartupReady && preventsDrops() && caption != emptyLine)
            push(caption);
    });
}

void PaletteLines::receive(const ReceivedText &received)
{
    // What another password has enciphered is no line.
    const bool isReadable = !received.bytes.isEmpty() || !enciphersTraffic();
    const QString text = received.text();
    if (!isReadable || text == emptyLine)
        return;
    if (isSecondCorrector()) {
        // If the line is already there, its edit is over and nothing would stop the timer: after 5
        // s a first corrector who is at work would be reported missing.
        if (!isInPalette(text)) // the link can be faster
            linkWait.setInterval(timeToLink);
        return;
    }
    // Set only past the check above, so a second corrector who closes the palette sends no message
    // about it.
    hasWriters = true;
    recordFrom(received.sender, QStringLiteral("（確認修正パレット受信）") + text);
    take(corrected(AutoCorrection::Target::PaletteTexts, text), received.sender);
    // Needed after each line, since one that goes to the display or the queue edits no box and the
    // typist's CorrectorWatch would hear nothing.
    PaletteMirror::giveSignOfLife();
}

void PaletteLines::take(const QString &text, const QString &sender)
{
    // "受信文の行頭に「J/」追加"
    const QString line = Fkakunin->CheckBox2->isChecked() ? QStringLiteral("J/") + text : text;
    // Only a line from a program on this PC is passed on; one from another PC is not. An empty
    // sender gives a null address, which is no loopback, so such lines stay here as well.
    if (sharesRecognisedSpeech() && sharesInput() && QHostAddress(sender).isLoopback())
        orvo2e->team->SendToPartnerPalettes(line);
    if (goesToInput())
        Input::InsertAtInputCaret(line);
    if (goesToDisplay()) {
        // What is too long for a caption waits there until the operator has shortened it.
        if (const QString refused = orvo2e->input->SendAsTyped(line); !refused.isEmpty())
            orvo2e->RichEdit1->setText(refused);
    }
    if (goesToPreRoll())
        Ftemp_mae_qa->Memo4->appendPlainText(line);
    // Several places can get the same line. With the input caret and the pre-roll both chosen it
    // goes to both, and the palette gets nothing.
    if (goesToInput() || goesToDisplay() || goesToPreRoll())
        return;
    // True means that the queue is empty, so the next time the palette is full each writer is told
    // again.
    if (palette.take(line))
        told.clear();
    else
        tellOfWaiting(line, sender);
}

void PaletteLines::tellOfWaiting(const QString &line, const QString &sender)
{
    AddMessageLog(QStringLiteral("確認修正パレットが一杯です。次の文は、枠が空くまで待ちます。\n") + line);
    // The log above gets every waiting line, the contact message goes out once for each sender.
    // Lines of this PC have no sender and are only logged.
    if (sender.isEmpty() || told.contains(sender))
        return;
    told.insert(sender);
    const MemberTable table = members();
    const int slot = table.slotOf(sender);
    // Slot 0 means that the sender is not in the member table; then the address stands in for the
    // name.
    orvo2e->team->contacts.SendContactMessage(
        QStringLiteral("【-注意-■修正待ち■】確認修正パレットが一杯なので、%1の文は枠が空くまで待っています。")
            .arg(slot ? table[slot].name : sender));
}
