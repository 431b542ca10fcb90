/*
 * Turns six strips of the two input windows red when a line has waited too long or grown too long,
 * and emits overdue for the wait. follow judges the box each time it is called, and reset ends
 * both the wait and the colour.
 */
#include "input/InputWarnings.h"

#include "controls/NumberBoxes.h"
#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "text/Cp932.h"

namespace {

/// "赤表示する" or "自動的にEnterし、表示" of "時間で流す"
bool watchesTime()
{
    return orvo2e->CheckBox15->isChecked() || entersByItself();
}

} // namespace

InputWarnings::InputWarnings()
{
    connect(&patience, &Timer::timeout, this, [this] {
        // Stopping first makes it one signal for each wait; a later follow can start a new one.
        patience.stop();
        show(true);
        emit overdue();
    });
    // "赤表示する" by time
    connect(orvo2e->CheckBox15, &QCheckBox::toggled, this, [this](bool on) {
        if (!on)
            reset();
    });
    // "赤表示する。" by length
    connect(orvo2e->CheckBox51, &QCheckBox::toggled, this, [this](bool on) {
        if (!on)
            show(false);
    });
}

// More typing doesn't restart a running wait. An unreadable number of seconds counts as 15, 0
// becomes 1 and 5000 becomes 3600.
void InputWarnings::follow(const InputBox *box)
{
    if (isUntouched(box)) {
        reset();
        return;
    }
    // The time runs from the line's first character.
    if (watchesTime() && !patience.isRunning())
        patience.setInterval(std::clamp(numberIn(orvo2e->Edit16).value_or(15), 1, 3600) * 1000);
    if (orvo2e->CheckBox51->isChecked()) // "赤表示する。"
        show(isLong(box));
}

void InputWarnings::reset()
{
    patience.stop();
    show(false);
}

bool InputWarnings::isLong(const InputBox *box)
{
    // The limit itself already warns: at 40, a line of 40 bytes is long and one of 39 is not.
    return byteLength(box->text()) >= std::max(numberIn(orvo2e->Edit21).value_or(40), 1);
}

void InputWarnings::show(bool warning)
{
    for (QWidget *strip : {orvo2e->Panel1, orvo2e->Panel23, orvo2e->Panel22, Fsub_input_qa->Panel1,
                           Fsub_input_qa->Panel2, Fsub_input_qa->Panel3}) {
        // A fresh palette drops the red of an earlier warning.
        QPalette colours;
        if (warning)
            colours.setColor(QPalette::Window, Qt::red);
        strip->setPalette(colours);
        strip->setAutoFillBackground(warning);
    }
}
