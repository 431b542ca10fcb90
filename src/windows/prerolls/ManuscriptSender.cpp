/*
 * Enter in a manuscript box sends the current line, and the other keys move through its roll. For
 * each press of Enter, sendFrom() takes the text from the box, hands it to a Send function and
 * removes it from the box only when that function accepts it. Rolls B and C go straight to
 * sendRollCaption, while roll A picks its function through destination() each time. A roll moves
 * on only once its box is empty, so a line can go out in several pieces. The flag wasRead keeps
 * those pieces from having roll B read aloud again.
 */
#include "prerolls/ManuscriptSender.h"

#include "controls/InputBox.h"
#include "controls/LineView.h"
#include "correction/Kakunin.h"
#include "correction/PaletteLines.h"
#include "input/Input.h"
#include "input/InputOptions.h"
#include "input/UndoneCaption.h"
#include "links/RecognisedSpeech.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/ReadingAloud.h"
#include "prerolls/RollCaptions.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollSending.h"
#include "stage/Stage.h"

namespace {

using Target = AutoCorrection::Target;
using Send = bool (*)(const QString &text);

/// As if the speech recogniser had heard it: for practising its correction.
bool sendAsRecognised(const QString &text)
{
    placeSpeech(correctedSpeech(text));
    return true;
}

/// As if a typist had sent it for correction.
bool sendToPalette(const QString &text)
{
    // An empty line is not put on the palette but still counts as sent, so the roll can move past
    // it.
    if (!text.isEmpty())
        Fkakunin->lines->take(corrected(Target::ReceivedCaptions, text));
    return true;
}

// Speech takes precedence: when both options are on, the line goes to sendAsRecognised and not to
// the palette. It is asked anew for each line, so a changed option takes effect at the next Enter.
Send destination()
{
    if (manuscriptActsAsSpeech())
        return sendAsRecognised;
    return manuscriptGoesToPalette() ? sendToPalette : sendRollCaption;
}

/// Sends the line, or what stands before the caret. False when it was refused: then it stays.
bool sendFrom(ManuscriptRoll &roll, Send send)
{
    InputBox *box = roll.controls.box;
    // The length counts line breaks too. They are taken out only of the text that is sent, so
    // removeFirst() later cuts exactly the same stretch from the box. With "abcdef" and the caret
    // at 3, "abc" goes out and "def" stays.
    const qsizetype length = sendsOnlyBeforeCaret() ? box->textCursor().position() : box->text().size();
    if (!send(box->text().left(length).remove(u'\n')))
        return false;
    box->removeFirst(length);
    // "Enterで自動で進める桁数"
    box->setCaret(charactersInPlaces(box->text(), Fgenkou_mae->Edit_qg_2->text().toInt()));
    return true;
}

} // namespace

ManuscriptSender::ManuscriptSender(ManuscriptRolls &rolls, ReadingAloud &speech)
    : rolls(rolls), speech(speech)
{
    // The lambda holds a reference to the element of rolls, not a copy, so the rolls must outlive
    // this object and stay where they are.
    for (const auto &roll : rolls)
        connect(roll->controls.box, &InputBox::keyPressed, this,
                [this, &roll](int key) { press(*roll, key); });
    connect(rolls[0].get(), &ManuscriptRoll::lineChanged, this, [this] { wasRead = false; });
    connect(rolls[0]->controls.box, &InputBox::entered, this, &ManuscriptSender::SendManuscriptLineA);
    for (ManuscriptRoll *roll : {rolls[1].get(), rolls[2].get()}) {
        connect(roll->controls.box, &InputBox::entered, this, [roll] {
            // A rest in the box keeps the roll on its line, and the next Enter sends from that
            // rest.
            if (sendFrom(*roll, sendRollCaption) && roll->controls.box->text().isEmpty())
                roll->finishLine();
        });
    }
}

void ManuscriptSender::press(ManuscriptRoll &roll, int key)
{
    InputBox *box = roll.controls.box;
    const int page = roll.controls.before->rows();
    const auto move = [&roll](int lines) {
        const int line = roll.line() + lines;
        if (line >= 1 && line <= roll.lineCount())
            roll.goTo(line);
    };
    switch (key) {
    case Qt::Key_Up:
        return move(-1);
    case Qt::Key_Down:
        return move(1);
    case Qt::Key_PageUp:
        return move(-page);
    case Qt::Key_PageDown:
        return move(page);
    case Qt::Key_Escape:
        // Cutting instead of clearing leaves the line on the clipboard.
        box->selectAll();
        return box->cut();
    case Qt::Key_F9:
        // The next Enter sends it again, and no more.
        if (const std::optional<QString> caption = takeBack(*box, false))
            box->setCaret(sendsOnlyBeforeCaret() ? caption->size() : 0);
        return;
    case Qt::Key_F12:
        sendRollCaption({});
        return;
    default:
        return;
    }
}

bool ManuscriptSender::SendManuscriptLineA()
{
    ManuscriptRoll &rollA = *rolls[0];
    ManuscriptRoll &rollB = *rolls[1];
    // The flag is set before the line is sent, so roll B is read once per line of roll A, even
    // when the line is refused or goes out in pieces. With the option off, the flag is not
    // touched.
    if (readsManuscriptBAloud() && !std::exchange(wasRead, true))
        speech.read(rollB.controls.box->text());
    if (!sendFrom(rollA, destination()))
        return false;
    if (!rollA.controls.box->text().isEmpty())
        return true;
    // Roll B moves on together with roll A, so that its next line is the one that gets read.
    rollA.finishLine();
    if (readsManuscriptBAloud())
        rollB.finishLine();
    return true;
}
