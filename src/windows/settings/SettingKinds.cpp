#include "settings/SettingKinds.h"

#include "controls/Appearance.h"
#include "controls/InputBox.h"
#include "controls/Panes.h"
#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "platform/Fonts.h"
#include "text/Colours.h"

#include <QCheckBox>
#include <QLineEdit>
#include <QRadioButton>
#include <QSlider>

#include <algorithm>
#include <memory>

namespace {

std::optional<int> wholeNumber(const QString &text)
{
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

/// No desktop is as wide as that.

/// For settings that make something of every text.
auto always(const std::function<void(const QString &)> &take)
{
    return [take](const QString &value) {
        take(value);
        return true;
    };
}

/// The last whole number that stood in the box.
std::shared_ptr<const QString> lastNumberOf(QLineEdit *box)
{
    auto last = std::make_shared<QString>(box->text());
    QObject::connect(box, &QLineEdit::textChanged, box, [last](const QString &text) {
        if (wholeNumber(text))
            *last = text;
    });
    return last;
}

Setting side(QWidget *window, int (QRect::*get)() const, void (*set)(QRect &, int))
{
    return ofLayout(number([=] { return (placeOnDesk(*window).*get)(); },
                           [=](int pixels) {
                               QRect place = placeOnDesk(*window);
                               set(place, std::clamp(pixels, -farthestPlace, farthestPlace));
                               setWindowPlace(*window, onDesk(place));
                           }));
}

Setting font(const StyledBoxes &styled, const std::function<QString(const QFont &)> &write,
             const std::function<bool(QFont &, const QString &)> &read)
{
    return {.write =
                [=] {
                    return Setting::Value{
                        write(styled.boxes.isEmpty() ? styled.font->font : styled.boxes[0]->font())};
                },
            .read =
                [=](const QString &value) {
                    bool isValue = true;
                    for (QWidget *box : styled.boxes) {
                        QFont changed = box->font();
                        isValue = read(changed, value);
                        box->setFont(changed);
                    }
                    if (styled.font)
                        isValue = read(styled.font->font, value);
                    if (styled.then)
                        styled.then();
                    return isValue;
                }};
}

/// Other bits of the style stay.
Setting fontStyle(const StyledBoxes &styled, const QString &word, bool (QFont::*get)() const,
                  void (QFont::*set)(bool))
{
    return font(
        styled, [=](const QFont &font) { return (font.*get)() ? word : u'!' + word; },
        [=](QFont &font, const QString &value) {
            (font.*set)(value == word);
            return true;
        });
}

Setting boxColour(const StyledBoxes &styled, ColorDialog *dialog, QPalette::ColorRole role, int desktopNumber)
{
    const auto get = [=] {
        if (!styled.boxes.isEmpty())
            return styled.boxes[0]->palette().color(role);
        return dialog ? dialog->color : styled.font->color;
    };
    const auto set = [=](const QColor &colour) {
        for (QWidget *box : styled.boxes)
            setColour(box, role, colour);
        if (dialog)
            dialog->color = colour;
        if (styled.font && role == QPalette::Text)
            styled.font->color = colour;
        if (styled.then)
            styled.then();
    };
    const bool isChosen =
        styled.boxes.isEmpty() || styled.boxes[0]->palette().isBrushSet(QPalette::Active, role);
    return colour(get, set, isChosen ? numberFromColour(get()) : desktopNumber);
}

} // namespace

Setting ofLayout(Setting setting)
{
    setting.isLayout = true;
    return setting;
}

Setting tick(QCheckBox *box, const Words &words)
{
    return {.write =
                [=] {
                    const bool on = box->isChecked();
                    return Setting::Value{on ? words.on : words.off, on ? 0 : 1};
                },
            .read = always([=](const QString &value) { box->setChecked(value == words.on); })};
}

Setting text(QLineEdit *box)
{
    return {.write = [=] { return Setting::Value{box->text()}; },
            .read = always([=](const QString &value) { box->setText(value); })};
}

Setting text(InputBox *box)
{
    return {.write = [=] { return Setting::Value{box->text()}; },
            .read = always([=](const QString &value) { box->setText(value); })};
}

Setting number(QLineEdit *box)
{
    const std::shared_ptr<const QString> last = lastNumberOf(box);
    return {.write = [=] { return Setting::Value{*last}; },
            .read =
                [=](const QString &value) {
                    if (!wholeNumber(value))
                        return false;
                    box->setText(value);
                    return true;
                }};
}

Setting numberOrNothing(QLineEdit *box)
{
    Setting setting = number(box);
    setting.read = [=, read = setting.read](const QString &value) {
        if (!value.isEmpty())
            return read(value);
        box->clear();
        return true;
    };
    return setting;
}

Setting number(QSlider *slider)
{
    return number([=] { return slider->value(); }, [=](int value) { slider->setValue(value); });
}

Setting number(int &pixels)
{
    return number([&pixels] { return pixels; }, [&pixels](int value) { pixels = std::clamp(value, 0, 200); });
}

Setting number(const std::function<int()> &get, const std::function<void(int)> &set)
{
    return {.write = [=] { return Setting::Value{QString::number(get())}; },
            .read =
                [=](const QString &value) {
                    const std::optional<int> number = wholeNumber(value);
                    if (number)
                        set(*number);
                    return number.has_value();
                }};
}

Setting derived(const QWidget *widget, int (QWidget::*get)() const)
{
    return {.write = [=] { return Setting::Value{QString::number((widget->*get)())}; }};
}

Setting height(QWidget *window)
{
    return side(window, &QRect::height, [](QRect &place, int pixels) { place.setHeight(pixels); });
}

Setting width(QWidget *window)
{
    return side(window, &QRect::width, [](QRect &place, int pixels) { place.setWidth(pixels); });
}

Setting top(QWidget *window)
{
    return side(window, &QRect::top, [](QRect &place, int pixels) { place.moveTop(pixels); });
}

Setting left(QWidget *window)
{
    return side(window, &QRect::left, [](QRect &place, int pixels) { place.moveLeft(pixels); });
}

Setting pane(QWidget *pane)
{
    return number([=] { return paneSize(pane); },
                  [=](int pixels) { setPaneSize(pane, std::clamp(pixels, 0, farthestPlace)); });
}

Setting shown(QWidget *window, const Words &words)
{
    return {.write =
                [=] {
                    const bool on = window->isVisible();
                    return Setting::Value{on ? words.on : words.off, on ? 0 : 1};
                },
            .read = always([=](const QString &value) {
                value == words.on ? showWithoutKeys(*window) : hideInPlace(*window);
            }),
            .isLayout = true};
}

Setting choice(const QList<QRadioButton *> &buttons, QRadioButton *fallback)
{
    return {.write = [=]() -> std::optional<Setting::Value> {
                const auto chosen =
                    std::find_if(buttons.begin(), buttons.end(),
                                 [](const QRadioButton *button) { return button->isChecked(); });
                if (chosen == buttons.end())
                    return std::nullopt;
                return Setting::Value{QString::number(chosen - buttons.begin())};
            },
            .read =
                [=](const QString &value) {
                    const std::optional<int> number = wholeNumber(value);
                    if (!number)
                        return false;
                    if (QRadioButton *button = buttons.value(*number, fallback))
                        button->setChecked(true);
                    return true;
                }};
}

Setting colour(const std::function<QColor()> &get, const std::function<void(const QColor &)> &set, int first)
{
    // A colour of the desktop goes back as it came, though another number would show the same.
    struct Known
    {
        int number;
        QColor colour;
    };
    auto known = std::make_shared<Known>(Known{first, get()});
    return number([=] { return get() == known->colour ? known->number : numberFromColour(get()); },
                  [=](int value) {
                      set(colourFromNumber(value));
                      *known = {value, get()};
                  });
}

Setting colour(ColorDialog &dialog)
{
    return colour([&dialog] { return dialog.color; },
                  [&dialog](const QColor &chosen) { dialog.color = chosen; }, numberFromColour(dialog.color));
}

Setting fontName(const StyledBoxes &styled)
{
    return font(
        styled, [](const QFont &font) { return font.family(); },
        [](QFont &font, const QString &name) {
            font.setFamily(name);
            return true;
        });
}

Setting fontSize(const StyledBoxes &styled)
{
    return font(
        styled, [](const QFont &font) { return QString::number(pointsOf(font)); },
        [](QFont &font, const QString &value) {
            const std::optional<int> points = wholeNumber(value);
            if (points)
                font.setPixelSize(pixelsOfPoints(std::clamp(*points, 1, 999)));
            return points.has_value();
        });
}

Setting bold(const StyledBoxes &styled)
{
    return fontStyle(styled, QStringLiteral("fsbold"), &QFont::bold, &QFont::setBold);
}

Setting italic(const StyledBoxes &styled)
{
    return fontStyle(styled, QStringLiteral("fsItalic"), &QFont::italic, &QFont::setItalic);
}

Setting underlined(const StyledBoxes &styled)
{
    return fontStyle(styled, QStringLiteral("fsUnderline"), &QFont::underline, &QFont::setUnderline);
}

Setting textColour(const StyledBoxes &styled)
{
    return boxColour(styled, styled.textColour, QPalette::Text, windowTextNumber);
}

Setting background(const StyledBoxes &styled)
{
    return boxColour(styled, styled.background, QPalette::Base, windowColourNumber);
}
