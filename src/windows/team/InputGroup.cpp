#include "team/InputGroup.h"

#include "app/Unit1.h"

#include <algorithm>

int GroupNumber()
{
    const std::array buttons{orvo2e->RadioButton6, orvo2e->RadioButton7,  orvo2e->RadioButton8,
                             orvo2e->RadioButton9, orvo2e->RadioButton10, orvo2e->RadioButton11};
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        if (buttons[i]->isChecked())
            return int(i) + 1;
    }
    // The box begins with Ｇ班, which also stands for a text that names no group.
    return 7 + std::max(0, orvo2e->ComboBox1->findText(orvo2e->ComboBox1->currentText()));
}
