#include "slides/FrameFormat.h"

#include "controls/Messages.h"
#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "slides/FrameBackground.h"
#include "slides/FrameBoxes.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "stage/PictureFiles.h"
#include "text/Colours.h"

#include <QFileInfo>

namespace {

WindowFile formatFile()
{
    return {Ftabletennis2,
            Ftabletennis2->Label117,
            QStringLiteral("定型スライド前ロール設定.tt1"),
            {QStringLiteral("定型スライド設定"), QStringLiteral("*.tt1")}};
}

/// Without one it's another kind of file.
bool hasSize(const QStringList &lines)
{
    for (const QString &side : {lines.value(1), lines.value(2)}) {
        bool isNumber = false;
        side.toInt(&isNumber);
        if (!isNumber) {
            showMessage(QStringLiteral("'%1' は整数ではありません").arg(side));
            return false;
        }
    }
    return true;
}

} // namespace

FrameFormat::FrameFormat()
{
    TFtabletennis2 &window = *Ftabletennis2;
    connect(window.Button63, &QPushButton::clicked, this, &FrameFormat::load);
    connect(window.Button62, &QPushButton::clicked, this, &FrameFormat::save);
    connect(window.Button61, &QPushButton::clicked, this, &FrameFormat::chooseBackground);
    connect(window.Button1, &QPushButton::clicked, this, &FrameFormat::makeBackgroundWhite);
    connect(window.Button59, &QPushButton::clicked, this, [&window] { // "フォント名"
        if (window.FontDialog1.execute(&window))
            window.Edit87->setText(window.FontDialog1.font.family());
    });
    connect(window.Button60, &QPushButton::clicked, this, [&window] { // "フォント色"
        if (window.ColorDialog1.execute(&window))
            window.Edit88->setText(QString::number(numberFromColour(window.ColorDialog1.color)));
    });
}

void FrameFormat::load()
{
    if (const std::optional<QStringList> lines = formatFile().open(hasSize))
        Ftabletennis1->frames->setFormat(*lines);
}

void FrameFormat::save()
{
    formatFile().save([] { return Ftabletennis1->frames->format(); });
}

void FrameFormat::chooseBackground()
{
    AddMessageLog(pictureFolderGuide);
    const std::optional<ChosenPicture> chosen = choosePictureFile(Ftabletennis2);
    if (!chosen)
        return;
    Ftabletennis2->Edit92->setText(chosen->name);
    Ftabletennis1->frames->showBackground();
    Ftabletennis1->Image3->setImage(chosen->picture);
}

void FrameFormat::makeBackgroundWhite()
{
    const QString path = programFile(whiteBackground);
    if (!QFileInfo::exists(path)) {
        if (!backgroundPicture(whiteBackground)->save(path))
            return showMessage(QStringLiteral("保存できませんでした。\n") + path);
        AddMessageLog(QStringLiteral("白の背景画「白背景.bmp」がフォルダーに見つからなかったため\n"
                                     "ファイルとして保存しました。"));
    }
    Ftabletennis2->Edit92->setText(whiteBackground);
    Ftabletennis1->frames->showBackground();
}
