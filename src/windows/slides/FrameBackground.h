#pragma once

#include <QImage>
#include <QString>

#include <optional>

/// The table of results for four players that comes with the program. Its file may be replaced by another.
extern const QString resultsBackground;

/// False when it isn't there and can't be written.
bool saveResultsBackground();

/// A picture for slides, by the name that stands in the page. Nothing when there is no such file, a null one
/// when it holds no picture. The table of results is there without its file too.
std::optional<QImage> backgroundPicture(const QString &name);
