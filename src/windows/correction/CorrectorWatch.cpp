/*
 * Measures how long the corrector's PC stays silent after a line was sent to its palette, and
 * tells the typist when that takes too long. A caption sent while the palette option is on sets
 * the timer; a palette message from a known member or a caption by the corrector stops it. Until a
 * palette was heard, a caption by any writer counts as an answer.
 */
#include "correction/CorrectorWatch.h"

#include "controls/Messages.h"
#include "correction/PaletteOptions.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/Stage.h"
#include "team/MemberSlots.h"

#include <QApplication>

namespace {

constexpr int timeToShowBox = 3000; // ms
/// Older copies answer only what comes into a box: who corrects elsewhere is heard with the next caption.
constexpr int timeToCorrect = 30000; // ms

} // namespace

CorrectorWatch::CorrectorWatch()
{
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, [this](const QString &line) {
        if (typesForPalette() && line != emptyLine) // no palette takes that one
            awaitSign();
    });
    connect(orvo2e->stage.get(), &Stage::captionReceived, this, [this](const Caption &caption) {
        if (corrector == 0 || caption.writer == corrector)
            silence.stop();
    });
    connect(orvo2e->CheckBox21, &QCheckBox::toggled, this, [this] {
        silence.stop();
        hasTold = false;
    });
    connect(&silence, &Timer::timeout, this, &CorrectorWatch::tellOfSilence);
}

void CorrectorWatch::hearPalette(const QString &sender)
{
    const int slot = members().slotOf(sender);
    if (slot == 0)
        return;
    // The member heard last counts as the corrector from now on, so a second palette takes over
    // the role.
    corrector = slot;
    silence.stop();
    if (std::exchange(hasTold, false))
        AddMessageLog(QStringLiteral("修正者のパソコンが、また応答しています。"));
}

void CorrectorWatch::awaitSign()
{
    // A corrector who was heard and not yet reported silent gets 3 s; an unknown or reported one
    // gets 30 s.
    silence.setInterval(corrector != 0 && !hasTold ? timeToShowBox : timeToCorrect);
}

void CorrectorWatch::tellOfSilence()
{
    silence.stop();
    hasTold = true;
    const QString notice = QStringLiteral(
        "修正者のパソコンが応答しません。\n"
        "直接表示するには、「訂正」ページの「入力をパレットに送信する」のチェックを外します。");
    AddMessageLog(notice);
    if (QWidget *box = QApplication::focusWidget()) // the message window can be switched off
        showHint(*box, notice);
}
