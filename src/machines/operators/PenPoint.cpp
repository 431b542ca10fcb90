/*
 * Packs a point and the state of the pen into one signed number, and unpacks it.
 */
#include "operators/PenPoint.h"

namespace {

constexpr int base = 10000;

bool fits(int coordinate)
{
    // Without 0 each number has a sign to carry; the largest, 99989998, fits an int.
    return coordinate > 0 && coordinate < base - 1;
}

} // namespace

bool PenPoint::canTravel(QPoint point)
{
    return fits(point.x()) && fits(point.y());
}

QString penPointText(const PenPoint &point)
{
    // (12, 345) becomes 120345 when drawing, else -120345.
    const int number = point.at.x() * base + point.at.y();
    return QString::number(point.draws ? number : -number);
}

std::optional<PenPoint> penPointFrom(const QString &text)
{
    const int number = text.toInt(); // 0 when it is none
    const PenPoint point{QPoint(std::abs(number / base), std::abs(number % base)), number > 0};
    return PenPoint::canTravel(point.at) ? std::optional(point) : std::nullopt;
}
