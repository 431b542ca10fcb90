/*
 * Paints the operator's windows in one background colour and one text colour, leaving out three
 * windows of the stage. The current choice is not stored: it is read back from the palettes of the
 * main window and its Label34, and a new colour is compared with that. The constructor collects
 * the labels that have the first explanation colour, so it has to run before another text colour
 * is applied.
 */
#include "main/WindowColours.h"

#include "controls/Appearance.h"
#include "main/Unit1.h"
#include "stage/Cover_1st.h"
#include "stage/Cover_2nd.h"
#include "stage/Sub_disp.h"

namespace {

const QColor firstExplanationColour(0, 128, 0);

QWidgetList operatorWindows()
{
    // Asked anew for each change, so windows created since the last one are painted too.
    QWidgetList windows = QApplication::topLevelWidgets();
    windows.removeIf([](const QWidget *window) {
        return !window->isWindow() || window == Fcover_1st || window == Fcover_2nd || window == Fsub_disp;
    });
    return windows;
}

QColor textColour(const QWidget *widget)
{
    return widget->palette().color(QPalette::Active, QPalette::WindowText);
}

/// What can't be chosen now stays grey.
void setTextColour(QWidget *widget, const QColor &colour)
{
    QPalette palette = widget->palette();
    for (const auto group : {QPalette::Active, QPalette::Inactive})
        palette.setColor(group, QPalette::WindowText, colour);
    widget->setPalette(palette);
}

} // namespace

WindowColours::WindowColours()
{
    for (const QWidget *window : operatorWindows()) {
        for (QLabel *label : window->findChildren<QLabel *>()) {
            if (textColour(label) == firstExplanationColour)
                explanations.append(label);
        }
    }
    const auto choose = [this](const QPushButton *button, QColor (WindowColours::*present)() const,
                               void (WindowColours::*apply)(const QColor &)) {
        // The slot uses this object at each click, so it must live as long as the buttons can be
        // pressed.
        QObject::connect(button, &QPushButton::clicked, orvo2e, [this, present, apply] {
            orvo2e->ColorDialog4.color = (this->*present)();
            if (orvo2e->ColorDialog4.execute(orvo2e))
                (this->*apply)(orvo2e->ColorDialog4.color);
        });
    };
    choose(orvo2e->Button_qb_69, &WindowColours::formColour, &WindowColours::ApplyFormColour); // "背景色"
    choose(orvo2e->Button_qb_70, &WindowColours::explanationColour,
           &WindowColours::ApplyExplanationColour); // "説明文色"
}

void WindowColours::ApplyFormColour(const QColor &colour)
{
    if (colour == formColour())
        return;
    for (QWidget *window : operatorWindows())
        setColour(window, QPalette::Window, colour);
}

void WindowColours::ApplyExplanationColour(const QColor &colour)
{
    if (colour == explanationColour())
        return;
    // Windows come before labels, because a label with a text colour of its own doesn't take that
    // of its window. Choosing blue turns both blue; choosing (0, 128, 0) gives the windows the
    // application's text colour and only the collected labels the green.
    for (QWidget *window : operatorWindows())
        setTextColour(window, colour == firstExplanationColour
                                  ? QApplication::palette().color(QPalette::WindowText)
                                  : colour);
    for (QLabel *label : std::as_const(explanations))
        setTextColour(label, colour);
}

QColor WindowColours::formColour() const
{
    return orvo2e->palette().color(QPalette::Window);
}

QColor WindowColours::explanationColour() const
{
    return textColour(orvo2e->Label34);
}
