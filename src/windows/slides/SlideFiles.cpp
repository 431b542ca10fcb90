#include "slides/SlideFiles.h"
#include "controls/WindowFile.h"

namespace {

WindowFile slideFile(QWidget *window, QLabel *name)
{
    return {
        window, name, QStringLiteral("スライド.sl1"), {QStringLiteral("スライド"), QStringLiteral("*.sl1")}};
}

} // namespace

std::optional<SlideRoll> openSlides(QWidget *window, QLabel *name)
{
    std::optional<QStringList> lines = slideFile(window, name).openRoll();
    if (!lines)
        return {};
    tellSizeOfLongRoll(*lines);
    // The first line begins a page whatever it says. Behind another page and on the wire only "-" does.
    if (!lines->isEmpty() && !IsPageSpecLine(lines->first()))
        lines->first().prepend(u'-');
    return SlideRoll(*lines);
}

bool saveSlides(const SlideRoll &roll, QWidget *window, QLabel *name)
{
    return slideFile(window, name).save([&roll] { return roll.lines(); });
}
