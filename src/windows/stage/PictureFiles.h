#pragma once

#include "controls/Dialogs.h"

#include <QImage>

#include <optional>

// Pictures for the display and the covers.

inline const FileKind pictureFiles{QStringLiteral("JPG,ビットマップ"), QStringLiteral("*.bmp *.jpg")};

/// For slides, which know a picture by its name alone.
inline const QString pictureFolderGuide =
    QStringLiteral("挿入画のファイルは、必ずＶａｒｎｅｌと\n同じフォルダーにある必要があります。\n\n"
                   "他のフォルダーの画も指定できますが、\n画を表示する事はできません。");

/// A picture file that the operator has chosen.
struct ChosenPicture
{
    QString name; ///< without its folder
    QImage picture;
};

/// Nothing when the operator cancelled, or chose a file that holds no picture.
std::optional<ChosenPicture> choosePictureFile(QWidget *parent);

/// A picture that a settings line names, from the program folder. Nothing when the file is missing; a null
/// picture when it is none that settings can name: they end in bmp, BMP, jpg or JPG.
std::optional<QImage> namedPicture(const QString &name);
