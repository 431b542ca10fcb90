#pragma once

#include <QImage>

#include <optional>

/// A picture file that the operator has chosen. The picture is null when the file holds none that the display
/// can show.
struct ChosenPicture
{
    QString name; ///< without its folder
    QImage picture;
};

/// Nothing when the operator cancelled.
std::optional<ChosenPicture> choosePictureFile();

class Stage;

/// The buttons that load and clear pictures for the display: the two backgrounds, and those of the codes `a
/// to `h.
void followPictureButtons(Stage &stage);
