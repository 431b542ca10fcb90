/*
 * Exchanges caret lines between the rolls of several PCs as plain decimal numbers counted from 0.
 * One group of radio buttons names the roll that leads, another the roll that follows, so the two
 * may differ.
 */
#include "prerolls/RollLink.h"

#include "main/Unit1.h"
#include "prerolls/Temp_mae_qa.h"
#include "team/GroupMail.h"
#include "team/Team.h"

#include <array>

namespace {

/// The roll whose button is chosen, 0 for none.
int chosen(const std::array<QRadioButton *, 3> &buttons)
{
    const auto button = std::find_if(buttons.begin(), buttons.end(),
                                     [](const QRadioButton *each) { return each->isChecked(); });
    // Position 0 in the array is roll 1, which leaves 0 free to mean that no button is chosen.
    return button == buttons.end() ? 0 : static_cast<int>(button - buttons.begin()) + 1;
}

void goAlong(const QString &text)
{
    const TFtemp_mae_qa &window = *Ftemp_mae_qa;
    const int number = chosen({window.RadioButton12, window.RadioButton13, window.RadioButton14});
    // A roll that is out of view does not follow.
    if (number == 0 || !window.isInView(number))
        return;
    Roll &roll = window.roll(number);
    bool isNumber = false;
    const uint line = text.toUInt(&isNumber);
    // The number comes from another PC, whose roll may be longer. toUInt refuses signs of minus
    // and other text; with 10 blocks, 0 to 9 are accepted and 10 is ignored.
    if (!isNumber || line >= uint(roll.blockCount()))
        return;
    roll.showLine(static_cast<int>(line));
    if (window.CheckBox21->isChecked()) { // "連動行反転→"
        roll.setFocus();
        roll.selectLine();
    }
}

} // namespace

void followLinks()
{
    orvo2e->team->transport.handle(
        Service::TemplateRollLink, [](const ReceivedText &received) { goAlong(received.text()); },
        [] { return Ftemp_mae_qa->isVisible() && Ftemp_mae_qa->CheckBox20->isChecked(); }); // "受"
    for (const QCheckBox *option : {Ftemp_mae_qa->CheckBox19, Ftemp_mae_qa->CheckBox20}) {
        QObject::connect(option, &QCheckBox::toggled, Ftemp_mae_qa, [](bool on) {
            // Either direction needs the service, so ticking one of the two boxes is enough to
            // open it; unticking does nothing here.
            if (on)
                orvo2e->team->transport.openWhenNeeded(Service::TemplateRollLink);
        });
    }
}

void sendLink(int roll, int line)
{
    const TFtemp_mae_qa &window = *Ftemp_mae_qa;
    // "送"
    if (!window.CheckBox19->isChecked() ||
        chosen({window.RadioButton9, window.RadioButton10, window.RadioButton11}) != roll)
        return;
    sendToMembers(orvo2e->team->transport, Service::TemplateRollLink, QString::number(line),
                  QStringLiteral("temp3"));
}
