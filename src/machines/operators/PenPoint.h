#pragma once

#include <QPoint>
#include <QString>

#include <optional>

/// Where the pen of the handwriting pad is, and whether it draws on its way there. Drawings travel point by
/// point, as one number each.
struct PenPoint
{
    QPoint at;
    bool draws;

    /// Points outside have no number.
    static bool canTravel(QPoint point);
};

QString penPointText(const PenPoint &point);
std::optional<PenPoint> penPointFrom(const QString &text);
