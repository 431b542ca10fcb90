#pragma once

#include "controls/Dialogs.h"

#include <functional>
#include <optional>

class InputBox;
class QCheckBox;
class QLabel;
class QLineEdit;
class QRadioButton;
class QSlider;

// How the lines of the settings text are made of controls, and what reading one does to them. A control that
// is set here acts as if the operator had set it.

/// One setting of the program.
struct Setting
{
    struct Value
    {
        QString text;
        /// Which of the line's comments belongs to it.
        int comment = 0;
    };

    /// Missing: the setting is only read. Nothing: it has no line now.
    std::function<std::optional<Value>()> write = {};
    /// False when the value is none for this setting. Missing: the line is only written.
    std::function<bool(const QString &)> read = {};
    /// It says where windows stand, or which can be seen.
    bool isLayout = false;
};

Setting ofLayout(Setting setting);

/// The words of a setting that is on or off. Only the exact first one means on.
struct Words
{
    QString on;
    QString off;
};
inline const Words trueFalse{QStringLiteral("true"), QStringLiteral("false")};
inline const Words onOff{QStringLiteral("on"), QStringLiteral("off")};

Setting tick(QCheckBox *box, const Words &words = trueFalse);

Setting text(QLineEdit *box);
Setting text(InputBox *box);

/// While the box holds no whole number, its last one is written.
Setting number(QLineEdit *box);
/// The same for a box that makes something of an empty text.
Setting numberOrNothing(QLineEdit *box);
Setting number(QSlider *slider);
/// A distance between controls.
Setting number(int &pixels);
Setting number(const std::function<int()> &get, const std::function<void(int)> &set);
/// Follows from other settings: its line is for readers that need it.
Setting derived(const QWidget *widget, int (QWidget::*get)() const);

/// The place on the desk and the size of a window with its frame.
Setting height(QWidget *window);
Setting width(QWidget *window);
Setting top(QWidget *window);
Setting left(QWidget *window);
/// The height or width of a pane that the operator can drag.
Setting pane(QWidget *pane);

Setting shown(QWidget *window, const Words &words = trueFalse);

/// The number of the chosen button, from 0. Any other number chooses the fallback.
Setting choice(const QList<QRadioButton *> &buttons, QRadioButton *fallback = nullptr);

/// The colour that a dialog keeps.
Setting colour(ColorDialog &dialog);
/// The number is the one that stands for the colour until another is read.
Setting colour(const std::function<QColor()> &get, const std::function<void(const QColor &)> &set,
               int number);

/// Boxes that look alike, and the dialogs that keep what was chosen for them.
struct StyledBoxes
{
    QList<QWidget *> boxes = {};
    FontDialog *font = nullptr;
    ColorDialog *textColour = nullptr;
    ColorDialog *background = nullptr;
    /// After every change.
    std::function<void()> then = {};
};

Setting fontName(const StyledBoxes &styled);
Setting fontSize(const StyledBoxes &styled);
Setting bold(const StyledBoxes &styled);
Setting italic(const StyledBoxes &styled);
Setting underlined(const StyledBoxes &styled);
Setting textColour(const StyledBoxes &styled);
Setting background(const StyledBoxes &styled);
