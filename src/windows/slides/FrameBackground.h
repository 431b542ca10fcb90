#pragma once

#include <QImage>
#include <QString>

#include <optional>

/// The table of results for four players that comes with the program. Its file may be replaced by another.
extern const QString resultsBackground;
extern const QString whiteBackground;

/// False when it isn't there and can't be written.
bool saveResultsBackground();

/// A picture for slides, by the name that stands in the page. Nothing when there is no such file, a null one
/// when it holds no picture. The table of results and the white one are there without their files too.
std::optional<QImage> backgroundPicture(const QString &name);
