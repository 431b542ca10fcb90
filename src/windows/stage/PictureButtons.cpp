/*
 * Connects the buttons that choose or clear background pictures and the pictures of the codes.
 * Every action runs through one helper, which redraws the display afterwards. A background is
 * handed over as the dialog loaded it, while a code picture has to be found again by its name.
 */
#include "stage/PictureButtons.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/BackgroundPictures.h"
#include "stage/CodePalette.h"
#include "stage/PictureFiles.h"
#include "stage/Stage.h"

#include <QPainter>
#include <QPainterPath>

namespace {

/// "内蔵矢印": points at what stands beside it.
QImage arrow()
{
    QImage picture(320, 240, QImage::Format_RGB32);
    picture.fill(Qt::white);
    // Starts at the tip and runs round the outline, which mirrors itself at y = 120: 30 goes with
    // 210, and 85 with 155.
    QPainterPath path(QPointF(300, 120));
    for (const QPointF corner : {QPointF(180, 30), QPointF(180, 85), QPointF(20, 85), QPointF(20, 155),
                                 QPointF(180, 155), QPointF(180, 210)})
        path.lineTo(corner);
    path.closeSubpath();
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.fillPath(path, Qt::red);
    return picture;
}

void chooseBackground(int which)
{
    // A cancelled dialog changes neither the picture nor the check box.
    if (const std::optional<ChosenPicture> chosen = choosePictureFile(orvo2e)) {
        setBackgroundPicture(which, chosen->picture, chosen->name);
        orvo2e->CheckBox_qb_15->setChecked(true); // "背景表示(JPG可）"
    }
}

void chooseCodePicture(int index)
{
    const std::optional<ChosenPicture> chosen = choosePictureFile(orvo2e);
    if (!chosen)
        return;
    // Settings files and the other PCs know the picture by its name alone.
    const std::optional<QImage> picture = namedPicture(chosen->name);
    // If nothing is found by that name, the label and the picture stay as they were.
    if (!picture) {
        AddMessageLog(QStringLiteral("ファイルが見つかりません。\n\n"
                                     "画ファイルはＶａｒｎｅｌと同じフォルダーに置く必要があります。\n\n"
                                     "他のフォルダーは参照はできますが、読み込みできません。"));
        return;
    }
    codePictureNames().at(index)->setText(chosen->name);
    if (!picture->isNull())
        codePictures().at(index)->setImage(*picture);
}

} // namespace

void followPictureButtons(Stage &stage)
{
    // The stage is the context object, so the connections end with it and the captured reference
    // is not used after that. The redraw follows a cancelled choice as well.
    const auto follow = [&stage](const QPushButton *button, auto act) {
        QObject::connect(button, &QPushButton::clicked, &stage, [&stage, act] {
            act();
            stage.RedrawDisplay();
        });
    };
    const Torvo2e &w = *orvo2e;
    follow(w.Button_qb_41, [] { chooseBackground(1); });
    follow(w.Button_qb_94, [] { chooseBackground(2); });
    follow(w.Button_qb_95, [] { clearBackgroundPicture(1); });
    follow(w.Button_qb_96, [] { clearBackgroundPicture(2); });
    follow(w.Button_qb_93, [] {
        setBackgroundPicture(1, arrow(), QStringLiteral("内蔵矢印"));
        orvo2e->CheckBox_qb_15->setChecked(true);
    });
    follow(w.Button_qb_50, [&stage] { stage.ClearInlinePictures(); });
    // The position of a button is the index into codePictureNames and codePictures, so the order
    // counts.
    const std::array buttons{w.Button_qb_37, w.Button_qb_38, w.Button_qb_40, w.Button_qb_42,
                             w.Button_qb_51, w.Button_qb_54, w.Button_qb_63, w.Button_qb_64};
    for (int i = 0; i < int(buttons.size()); ++i)
        follow(buttons[i], [i] { chooseCodePicture(i); });
}
