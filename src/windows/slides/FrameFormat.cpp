#include "slides/FrameFormat.h"

#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "slides/FrameBackground.h"
#include "slides/FrameBoxes.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"
#include "stage/PictureFiles.h"
#include "text/Colours.h"
#include "text/TextFile.h"

#include <QFileInfo>

namespace {

const QString usualName = QStringLiteral("定型スライド前ロール設定.tt1");
const FileKind formatFiles{QStringLiteral("定型スライド設定"), QStringLiteral("*.tt1")};

/// Without them it's another kind of file.
std::optional<QString> unreadableSize(const QStringList &lines)
{
    for (const QString &side : {lines.value(1), lines.value(2)}) {
        bool isNumber = false;
        side.toInt(&isNumber);
        if (!isNumber)
            return side;
    }
    return {};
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
    const QString path = fileToOpen(Ftabletennis2, usualName, formatFiles);
    if (path.isEmpty())
        return;
    const std::optional<QStringList> lines = loadLines(path);
    if (!lines)
        return showMessage(QStringLiteral("フォーマットを読み込めませんでした。\n") + path);
    if (const std::optional<QString> text = unreadableSize(*lines))
        return showMessage(QStringLiteral("'%1' は整数ではありません").arg(*text));
    Ftabletennis1->frames->setFormat(*lines);
    Ftabletennis2->Label117->setText(QFileInfo(path).fileName());
}

void FrameFormat::save()
{
    const QString path = fileToSave(Ftabletennis2, usualName, formatFiles);
    if (saveOrTell(path, Ftabletennis1->frames->format()))
        Ftabletennis2->Label117->setText(QFileInfo(path).fileName());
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
    const QString path = ProgramFolder() + whiteBackground;
    if (!QFileInfo::exists(path)) {
        if (!backgroundPicture(whiteBackground)->save(path))
            return showMessage(QStringLiteral("保存できませんでした。\n") + path);
        AddMessageLog(QStringLiteral("白の背景画「白背景.bmp」がフォルダーに見つからなかったため\n"
                                     "ファイルとして保存しました。"));
    }
    Ftabletennis2->Edit92->setText(whiteBackground);
    Ftabletennis1->frames->showBackground();
}
