#pragma once

#include "controls/Dialogs.h"

#include <QImage>

#include <optional>

// Pictures for the display and the covers.

inline const FileKind pictureFiles{QStringLiteral("JPG,ビットマップ"), QStringLiteral("*.bmp *.jpg")};

/// A picture file that the operator has chosen.
struct ChosenPicture
{
    QString name; ///< without its folder
    QImage picture;
};

/// Nothing when the operator cancelled, or chose a file that holds no picture.
std::optional<ChosenPicture> choosePictureFile();

/// A picture that a settings line names, from the program folder. Nothing when the file is missing; a null
/// picture when it is none that settings can name: they end in bmp, BMP, jpg or JPG.
std::optional<QImage> namedPicture(const QString &name);
