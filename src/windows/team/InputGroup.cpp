#include "team/InputGroup.h"

#include "main/Unit1.h"

#include <algorithm>

namespace {

constexpr int lastGroup = 26;

/// Those of the first groups. The others stand in a box.
std::array<QRadioButton *, 6> groupButtons()
{
    return {orvo2e->RadioButton6, orvo2e->RadioButton7,  orvo2e->RadioButton8,
            orvo2e->RadioButton9, orvo2e->RadioButton10, orvo2e->RadioButton11};
}

} // namespace

int GroupNumber()
{
    const auto buttons = groupButtons();
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        if (buttons[i]->isChecked())
            return int(i) + 1;
    }
    // The box begins with Ｇ班, which also stands for a text that names no group.
    return int(buttons.size()) + 1 +
           std::max(0, orvo2e->ComboBox1->findText(orvo2e->ComboBox1->currentText()));
}

void chooseGroup(int number)
{
    const auto buttons = groupButtons();
    const int firstInBox = int(buttons.size()) + 1;
    if (number > lastGroup) {
        buttons[0]->setChecked(true);
    } else if (number >= firstInBox) {
        orvo2e->ComboBox1->setCurrentIndex(number - firstInBox);
        orvo2e->RadioButton12->setChecked(true);
    } else if (number > 0) {
        buttons[number - 1]->setChecked(true);
    }
}
