/*
 * Keeps captions and edit words back while CheckBox85 is ticked and plays them out in order of
 * arrival when it is unticked. Both kinds stand in one list, waiting, so that an undo still
 * follows the caption it belongs to. Memo2 shows the same list as text.
 */
#include "team/HeldCaptions.h"

#include "main/Unit1.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "team/Wa_stop_moni.h"

HeldCaptions::HeldCaptions()
{
    QObject::connect(orvo2e->CheckBox85, &QCheckBox::toggled, orvo2e, [this](bool on) { hold(on); });
    // The log of the display is written then, and has everything that came.
    QObject::connect(orvo2e, &Torvo2e::endBegins, orvo2e, [] { orvo2e->CheckBox85->setChecked(false); });
}

void HeldCaptions::show(const Caption &caption)
{
    if (!holding)
        return orvo2e->stage->ShowCaptionLine(caption);
    // DisplayLines passes captions on by this signal, so the members behind a bridge get them
    // without delay.
    emit orvo2e->stage->captionReceived(caption); // nobody else has to wait
    add(Held(caption));
}

void HeldCaptions::add(const Held &held)
{
    waiting.push_back(held);
    Fwa_stop_moni->Memo2->appendPlainText(textOf(held));
}

void HeldCaptions::ChangeWords(const ParagraphChange &change)
{
    QStringList texts;
    // Goes from the newest entry back to the oldest, with the display itself last; prepend()
    // restores the order for the window.
    for (auto held = waiting.rbegin(); held != waiting.rend(); ++held) {
        if (Caption *caption = std::get_if<Caption>(&*held))
            caption->text = changed(caption->text, 0, change);
        texts.prepend(textOf(*held));
    }
    if (holding)
        Fwa_stop_moni->Memo2->setPlainText(texts.join(u'\n'));
    orvo2e->stage->ChangeWords(change);
}

QString HeldCaptions::textOf(const Held &held)
{
    if (const HeldWord *edit = std::get_if<HeldWord>(&held))
        return u'$' + editWordText(edit->word) + u'$';
    const QString &caption = std::get<Caption>(held).text;
    return caption.isEmpty() ? emptyLine.toString() : caption;
}

void HeldCaptions::hold(bool on)
{
    holding = on;
    Fwa_stop_moni->Memo2->clear();
    // The list is emptied before it is played out, so anything added meanwhile can't disturb the
    // loop.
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
