#include "display/Outline.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

namespace {

/// How much each pixel of a line is covered.
using Line = std::vector<uchar>;

void addDarker(Line::iterator line, Line::const_iterator other, size_t pixels)
{
    std::transform(other, other + std::ptrdiff_t(pixels), line, line,
                   [](uchar one, uchar another) { return std::max(one, another); });
}

/// Lets each covered pixel cover its neighbours on the left and on the right.
void widen(Line &line, Line &former)
{
    former = line;
    addDarker(line.begin() + 1, former.cbegin(), line.size() - 1);
    addDarker(line.begin(), former.cbegin() + 1, line.size() - 1);
}

/// What lies behind the text is seen as far as the text lets it through.
void layBehind(QRgb *text, const Line &rim, const std::array<QRgb, 256> &shades)
{
    for (size_t x = 0; x < rim.size(); ++x) {
        if (rim[x] > 0 && qAlpha(text[x]) < 255)
            text[x] += shades[rim[x] * (255u - uint(qAlpha(text[x]))) / 255];
    }
}

} // namespace

void drawOutline(QImage &picture, int width, const QColor &colour)
{
    if (picture.isNull() || width < 1)
        return;
    std::array<QRgb, 256> shades;
    for (size_t covered = 0; covered < shades.size(); ++covered)
        shades[covered] = qPremultiply((colour.rgb() & RGB_MASK) | QRgb(covered) << 24);

    // Every covered pixel grows to a disc. A disc is a stack of bars: the bar at a distance of dy lines is
    // reach(dy) pixels long to either side. The line is widened pixel by pixel, and laid over those lines for
    // which it has just the right reach. A line is finished, and its place free for another one, when all
    // that reach it have been.
    const auto reach = [&](int dy) { return int(std::sqrt((width + 0.5) * (width + 0.5) - dy * dy)); };
    const size_t pixels = size_t(picture.width());
    Line line(pixels);
    Line spare(pixels);
    std::vector<Line> rims(size_t(2 * width + 1), Line(pixels));
    const auto rimOf = [&](int y) -> Line & { return rims[size_t(y + width) % rims.size()]; };
    const auto textOf = [&](int y) { return reinterpret_cast<QRgb *>(picture.scanLine(y)); };
    for (int y = 0; y < picture.height() + width; ++y) {
        if (y < picture.height()) {
            const QRgb *text = textOf(y);
            std::transform(text, text + pixels, line.begin(),
                           [](QRgb pixel) { return uchar(qAlpha(pixel)); });
            const bool isEmpty =
                std::all_of(line.begin(), line.end(), [](uchar covered) { return covered == 0; });
            for (int dy = width, widened = 0; dy >= 0 && !isEmpty; --dy) {
                for (; widened < reach(dy); ++widened)
                    widen(line, spare);
                addDarker(rimOf(y - dy).begin(), line.cbegin(), pixels);
                addDarker(rimOf(y + dy).begin(), line.cbegin(), pixels);
            }
        }
        Line &finished = rimOf(y - width);
        if (y >= width)
            layBehind(textOf(y - width), finished, shades);
        std::fill(finished.begin(), finished.end(), uchar(0));
    }
}
