/*
 * Recolours the program's windows in one palette role, either the background or the text on it.
 * The two buttons ask for a colour and pass it to the matching function, which others may also
 * call directly.
 */
#include "app/WindowColours.h"

#include "app/Cover_1st.h"
#include "app/Cover_2nd.h"
#include "app/Unit1.h"
#include "controls/Look.h"
#include "operators/Sub_disp.h"

namespace {

void colourWindows(QPalette::ColorRole role, const QColor &colour)
{
    // Reaches the windows that exist at this moment; one created later keeps its own colours.
    for (QWidget *window : QApplication::topLevelWidgets()) {
        // What the audience sees keeps the colours chosen for it.
        const bool isForAudience = window == Fcover_1st || window == Fcover_2nd || window == Fsub_disp;
        if (window->isWindow() && !isForAudience)
            setColour(window, role, colour);
    }
}

} // namespace

void followColourButtons()
{
    // Both buttons use the same dialog, so its colour is the last one chosen with either. A
    // cancelled dialog changes nothing.
    const auto choose = [](const QPushButton *button, void (*apply)(const QColor &)) {
        QObject::connect(button, &QPushButton::clicked, orvo2e, [apply] {
            if (orvo2e->ColorDialog4.execute(orvo2e))
                apply(orvo2e->ColorDialog4.color);
        });
    };
    choose(orvo2e->Button_qb_69, ApplyFormColour);        // "背景色"
    choose(orvo2e->Button_qb_70, ApplyExplanationColour); // "説明文色"
}

void ApplyFormColour(const QColor &colour)
{
    colourWindows(QPalette::Window, colour);
}

void ApplyExplanationColour(const QColor &colour)
{
    colourWindows(QPalette::WindowText, colour);
}
