#include "display/Outline.h"

#include <QPainter>

#include <algorithm>
#include <cmath>
#include <vector>

namespace {

using Line = std::vector<uchar>;

/// How much each pixel is covered, line by line.
std::vector<Line> coverage(const QImage &picture)
{
    std::vector<Line> mask(size_t(picture.height()), Line(size_t(picture.width())));
    for (int y = 0; y < picture.height(); ++y) {
        const auto *pixels = reinterpret_cast<const QRgb *>(picture.constScanLine(y));
        std::transform(pixels, pixels + picture.width(), mask[size_t(y)].begin(),
                       [](QRgb pixel) { return uchar(qAlpha(pixel)); });
    }
    return mask;
}

void addDarker(Line &line, const Line &other)
{
    for (size_t x = 0; x < line.size(); ++x)
        line[x] = std::max(line[x], other[x]);
}

/// Lets each covered pixel cover its neighbours on the left and on the right.
void widen(Line &line, Line &former)
{
    former.swap(line);
    line.resize(former.size());
    const size_t last = former.size() - 1;
    for (size_t x = 1; x < last; ++x)
        line[x] = std::max({former[x - 1], former[x], former[x + 1]});
    line[0] = std::max(former[0], former[std::min<size_t>(1, last)]);
    line[last] = std::max(former[last], former[last - std::min<size_t>(1, last)]);
}

} // namespace

void drawOutline(QImage &picture, int width, const QColor &colour)
{
    if (picture.isNull() || width < 1)
        return;
    // Every covered pixel grows to a disc. A disc is a stack of bars: the bar at a distance of dy lines is
    // reach(dy) pixels long to either side. The mask is widened pixel by pixel, and each line is laid over
    // those lines for which it has just the right reach.
    const auto reach = [&](int dy) { return int(std::sqrt((width + 0.5) * (width + 0.5) - dy * dy)); };
    const std::vector<Line> mask = coverage(picture);
    const int height = picture.height();
    std::vector<Line> rim(mask.size(), Line(size_t(picture.width())));
    Line spare;
    for (int y = 0; y < height; ++y) {
        Line line = mask[size_t(y)];
        if (std::all_of(line.begin(), line.end(), [](uchar covered) { return covered == 0; }))
            continue;
        int widened = 0;
        for (int dy = width; dy >= 0; --dy) {
            for (; widened < reach(dy); ++widened)
                widen(line, spare);
            if (y - dy >= 0)
                addDarker(rim[size_t(y - dy)], line);
            if (y + dy < height)
                addDarker(rim[size_t(y + dy)], line);
        }
    }

    QImage outline(picture.size(), picture.format());
    outline.setDevicePixelRatio(picture.devicePixelRatio());
    const QRgb full = colour.rgb();
    for (int y = 0; y < height; ++y) {
        auto *pixels = reinterpret_cast<QRgb *>(outline.scanLine(y));
        std::transform(rim[size_t(y)].begin(), rim[size_t(y)].end(), pixels,
                       [&](uchar covered) { return qPremultiply((full & RGB_MASK) | uint(covered) << 24); });
    }
    QPainter(&outline).drawImage(0, 0, picture);
    picture = outline;
}
