#include "team/HeldCaptions.h"

#include "app/Unit1.h"
#include "app/Wa_stop_moni.h"
#include "stage/Stage.h"
#include "team/Team.h"

HeldCaptions::HeldCaptions()
{
    QObject::connect(orvo2e->CheckBox85, &QCheckBox::toggled, orvo2e, [this](bool on) { hold(on); });
    // The log of the display is written then, and has everything that came.
    QObject::connect(orvo2e, &Torvo2e::endBegins, orvo2e, [] { orvo2e->CheckBox85->setChecked(false); });
}

void HeldCaptions::add(const Caption &caption)
{
    waiting.emplace_back(caption);
    Fwa_stop_moni->Memo2->appendPlainText(caption.text.isEmpty() ? emptyLine.toString() : caption.text);
}

void HeldCaptions::add(EditWord word, int writer)
{
    waiting.emplace_back(HeldWord{word, writer});
    Fwa_stop_moni->Memo2->appendPlainText(u'$' + editWordText(word) + u'$');
}

void HeldCaptions::hold(bool on)
{
    holding = on;
    Fwa_stop_moni->Memo2->clear();
    for (const auto &held : std::exchange(waiting, {})) {
        if (const HeldWord *edit = std::get_if<HeldWord>(&held))
            EditCommands::carryOut(edit->word, edit->writer);
        else
            orvo2e->stage->ShowHeldCaption(std::get<Caption>(held));
    }
    if (on)
        return;
    // They have waited long enough.
    orvo2e->stage->captions.showEnd();
}
