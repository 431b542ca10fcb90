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

void HeldCaptions::add(const QString &sender, const QString &caption)
{
    waiting.push_back({sender, caption});
    Fwa_stop_moni->Memo2->appendPlainText(caption);
}

void HeldCaptions::add(const QString &sender, EditWord word)
{
    waiting.push_back({sender, word});
    Fwa_stop_moni->Memo2->appendPlainText(u'$' + editWordText(word) + u'$');
}

void HeldCaptions::hold(bool on)
{
    holding = on;
    Fwa_stop_moni->Memo2->clear();
    for (const auto &[sender, what] : std::exchange(waiting, {})) {
        if (const EditWord *word = std::get_if<EditWord>(&what))
            EditCommands::carryOut(*word, sender);
        else
            orvo2e->stage->ShowHeldCaption(std::get<QString>(what));
    }
}
