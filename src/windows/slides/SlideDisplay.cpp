#include "slides/SlideDisplay.h"

#include "app/Unit1.h"
#include "input/Input.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "settings/Settings.h"
#include "stage/BackgroundPictures.h"
#include "stage/PictureFiles.h"
#include "stage/Stage.h"
#include "text/TextFile.h"

#include <QPainter>
#include <QScreen>

namespace {

using enum PageField;

QString captionSettingsFile()
{
    return ProgramFolder() + QStringLiteral("リアル・スライド切替.dp9");
}

/// "表示ﾌﾗｯｼｭを防止": only the place and the look come back.
bool keepsLookOnly()
{
    return orvo2e->CheckBox_qb_47->isChecked();
}

QColor backgroundColour()
{
    return orvo2e->RichEdit2->palette().color(QPalette::Base);
}

QImage pictureOf(const QString &name)
{
    return namedPicture(name).value_or(QImage());
}

} // namespace

SlideDisplay::SlideDisplay() : painter(pictureOf)
{
    connect(orvo2e->stage.get(), &Stage::captionReceived, this, &SlideDisplay::returnToCaptions);
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, &SlideDisplay::returnToCaptions);
}

void SlideDisplay::show(const SlidePage &page)
{
    Screen &screen = orvo2e->stage->screen;
    if (!screen.shows(*this))
        takeOver();
    const SlideFields<PageField> fields(page.spec);
    if (fields[MovieAction] == u"pause")
        return;
    if (!placeWindow(fields) || !erase(fields[EraseMode]))
        return AddMessageLog(QStringLiteral("スライドのページ指示が読めません。\n") + page.spec);
    drawBackground(fields[BackgroundPicture]);
    if (const std::optional<QString> unreadable = painter.draw(page.lines, sheet))
        AddMessageLog(QStringLiteral("スライドの行が読めません。\n") + *unreadable);

    QStringList texts;
    for (const QString &line : page.lines)
        texts.append(line.section(u',', 0, 0));
    shownText = texts.join(u'\n');
    screen.redraw();
}

void SlideDisplay::draw(QImage &picture)
{
    QPainter(&picture).drawImage(0, 0, sheet);
}

/// The captions go as they are kept for their return.
void SlideDisplay::takeOver()
{
    const DisplaySettings &settings = orvo2e->settings->text;
    if (!saveLines(captionSettingsFile(), keepsLookOnly() ? settings.WriteReducedDisplaySettings()
                                                          : settings.WriteDisplaySettings()))
        AddMessageLog(QStringLiteral("保存できませんでした。\n") + captionSettingsFile());
    Screen &screen = orvo2e->stage->screen;
    const qreal pixelRatio = screen.picture().devicePixelRatio();
    const QSize size = orvo2e->screen()->size().expandedTo(screen.size());
    sheet = QImage((QSizeF(size) * pixelRatio).toSize(), QImage::Format_RGB32);
    sheet.setDevicePixelRatio(pixelRatio);
    sheet.fill(backgroundColour());
    screen.show(*this);
}

void SlideDisplay::returnToCaptions()
{
    if (!orvo2e->stage->screen.shows(*this))
        return;
    orvo2e->stage->screen.show(orvo2e->stage->captions);
    const std::optional<QStringList> lines = loadLines(captionSettingsFile());
    if (!lines)
        return;
    DisplaySettings &settings = orvo2e->settings->text;
    keepsLookOnly() ? settings.ApplyReducedDisplaySettings(*lines) : settings.ApplyDisplaySettings(*lines);
}

/// False when a side is no number.
bool SlideDisplay::placeWindow(const SlideFields<PageField> &page)
{
    const QSize most = orvo2e->screen()->virtualSize();
    QRect place(orvo2e->pos(), orvo2e->size());
    const auto take = [](const QString &field, int lowest, int highest, const auto &set) {
        bool isNumber = field.isEmpty();
        if (!isNumber)
            set(std::clamp(field.toInt(&isNumber), lowest, highest));
        return isNumber;
    };
    const bool isPlace =
        take(page[WindowLeft], -most.width(), most.width(), [&](int x) { place.moveLeft(x); }) &&
        take(page[WindowTop], -most.height(), most.height(), [&](int y) { place.moveTop(y); }) &&
        take(page[WindowWidth], 1, most.width(), [&](int width) { place.setWidth(width); }) &&
        take(page[WindowHeight], 1, most.height(), [&](int height) { place.setHeight(height); });
    if (isPlace && place != QRect(orvo2e->pos(), orvo2e->size())) {
        orvo2e->move(place.topLeft());
        orvo2e->resize(place.size());
    }
    return isPlace;
}

/// False when the mode is none.
bool SlideDisplay::erase(const QString &mode)
{
    if (mode == u"stay")
        return true;
    const std::optional<QRgb> colour = slideColour(mode);
    if (!colour && !mode.isEmpty())
        return false;
    if (colour) // the captions that follow stand on it too
        orvo2e->stage->setColours(orvo2e->RichEdit2->palette().color(QPalette::Text), QColor(*colour));
    sheet.fill(backgroundColour());
    return true;
}

void SlideDisplay::drawBackground(const QString &name)
{
    if (name.isEmpty())
        return;
    if (name != u"同じ") {
        const QImage picture = pictureOf(name);
        if (picture.isNull())
            return;
        background = picture;
    }
    QPainter brush(&sheet);
    brush.setRenderHint(QPainter::SmoothPixmapTransform);
    brush.drawImage(QRect(QPoint(), orvo2e->stage->screen.size()), background);
}
