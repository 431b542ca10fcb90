#pragma once

#include <QImage>

#include <optional>

/// A picture that a settings line names, from the program folder. Nothing when the file is missing; a null
/// picture when it is none that settings can name: they end in bmp, BMP, jpg or JPG.
std::optional<QImage> namedPicture(const QString &name);
