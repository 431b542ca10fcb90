/*
 * Paints slide pages onto an off-screen sheet and shows that on the stage's screen in place of the
 * captions. show() checks a page, takes over the screen, keeps the present state in "before",
 * moves the window and lets drawShown() paint. draw() then puts the sheet on the display, scaled
 * and centred, with the film on top. To draw a page again, fitAgain() and showAgain() first return
 * to "before", so nothing is painted over its own result. A new caption gives the screen back
 * unless fillsFrames() holds.
 */
#include "slides/SlideDisplay.h"

#include "controls/WhenDone.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "settings/Settings.h"
#include "slides/FrameBackground.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "text/TextFile.h"

#include <QPainter>
#include <QScreen>
#include <QtConcurrent>

#include <algorithm>

namespace {

using enum PageField;

// Of a page on a display of another size.
constexpr int longestSide = 4096;
constexpr qreal largestZoom = 4;

QColor captionBackground()
{
    return orvo2e->RichEdit2->palette().color(QPalette::Base);
}

QImage pictureOf(const QString &name)
{
    return backgroundPicture(name).value_or(QImage());
}

/// Where the page wants the window. Nothing when a side is no number.
std::optional<QRect> wantedPlace(const SlideFields<PageField> &page, const QRect &otherwise)
{
    const QRect screens = orvo2e->screen()->virtualGeometry();
    bool areNumbers = true;
    const auto side = [&](PageField field, int otherwise, int lowest, int highest) {
        bool isNumber = true;
        // An empty field takes the present value. Text that is no number turns the whole place
        // down, whatever the other sides say.
        const int number = page[field].isEmpty() ? otherwise : page[field].toInt(&isNumber);
        areNumbers &= isNumber;
        return std::clamp(number, lowest, highest);
    };
    const int width = side(WindowWidth, otherwise.width(), 1, screens.width());
    const int height = side(WindowHeight, otherwise.height(), 1, screens.height());
    // At least one row and column stay on the screens: with screens from 0 to 1919 and a width of
    // 800, left may go from -799 to 1919.
    const QRect place(side(WindowLeft, otherwise.left(), screens.left() - width + 1, screens.right()),
                      side(WindowTop, otherwise.top(), screens.top() - height + 1, screens.bottom()), width,
                      height);
    return areNumbers ? std::optional(place) : std::nullopt;
}

QString readableText(const QStringList &lines)
{
    QStringList texts;
    for (const QString &line : lines) {
        const SlideFields<LineField> fields(line);
        // Lines with a picture width are left out of the readable text.
        if (fields[LineField::PictureWidth].isEmpty())
            texts.append(fields[LineField::LineText]);
    }
    return texts.join(u'\n');
}

} // namespace

SlideDisplay::SlideDisplay() : slides(pictureOf), tables(pictureOf)
{
    const auto giveWay = [this] {
        if (!fillsFrames())
            returnToCaptions();
    };
    Stage &stage = *orvo2e->stage;
    connect(&stage, &Stage::captionReceived, this, giveWay);
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, giveWay);
    connect(&film, &SlideFilm::pictureChanged, this, [this] {
        if (orvo2e->stage->screen.shows(*this))
            orvo2e->stage->screen.redraw();
    });
    fitsSoon.setSingleShot(true);
    fitsSoon.setInterval(100); // somebody may still be drawing the window larger
    connect(&fitsSoon, &QTimer::timeout, this, &SlideDisplay::fitAgain);
    // Each signal starts the 100 ms anew, so a window being dragged is fitted once, after it has
    // come to rest.
    for (const auto change : {&Screen::resized, &Screen::framelessChanged})
        connect(&stage.screen, change, &fitsSoon, qOverload<>(&QTimer::start));
}

void SlideDisplay::show(const SlidePage &page, SlideSequence &sequence, bool again)
{
    const Fields fields(page.spec);
    const QRect home = place.home();
    // The window of the last page is the starting point only while home is unchanged. If home has
    // moved, the sequence starts from there again.
    const QRect window = sequence.display.home == home ? sequence.display.window : home;
    const std::optional<QRect> wanted = wantedPlace(fields, window);
    const QString mode = fields[EraseMode];
    // Everything that can turn a page down is checked before anything changes, so a refused page
    // leaves the display, the film and the sequence as they were.
    if (!wanted || !(slideColour(mode) || mode == u"stay" || mode.isEmpty()))
        return AddMessageLog(QStringLiteral("スライドのページ指示が読めません。\n") + page.spec);

    // Has to come before the copy: it may drop the old sheet and take the ground from the
    // captions, and "before" must hold that state to be worth returning to.
    takeOver();
    before = now;
    sequence.displayBefore = sequence.display;
    QString notice;
    // As many commas as greatestLength make one field more than that. The page is shown all the
    // same; of several notices the last one found is told.
    const auto hasTooManyFields = [](const QString &line) { return line.count(u',') >= greatestLength; };
    if (hasTooManyFields(page.spec) || std::any_of(page.lines.begin(), page.lines.end(), hasTooManyFields))
        notice = QStringLiteral("カンマが多すぎる行があります!");
    if (!film.follow(page, again))
        notice = QStringLiteral("動画の位置が読めません。\n") + page.spec;
    // A page that pauses the film leaves the window where it is.
    if (fields[MovieAction] != u"pause") {
        sequence.display.home = home;
        sequence.display.window = place.moveTo(*wanted);
    }
    // drawShown() reads both, and so does fitAgain() later. The sequence is only pointed to, so it
    // has to live until another is shown or clear() is called.
    shown = page;
    shownOf = &sequence;
    if (const std::optional<QString> unreadable = drawShown())
        notice = QStringLiteral("スライドの次の行から表示できません。\n") + *unreadable;
    if (!notice.isEmpty())
        AddMessageLog(notice);
}

std::optional<QString> SlideDisplay::drawShown()
{
    const Fields fields(shown.spec);
    if (fields[MovieAction] == u"pause") // when this page changes, only this one is taken back
        return shownOf->painter.draw(SlidePage(), now.sheet);
    // "stay" needs a sheet to stay on. After a take-over there is none, and the page begins on an
    // erased one.
    const bool stays = fields[EraseMode] == u"stay" && !now.sheet.isNull();
    SlideSequence::Display &display = shownOf->display;
    // An empty or unreadable field gives 0 and keeps the size an earlier page of the sequence has
    // set.
    if (const int width = fields[WindowWidth].toInt(); width > 0)
        display.page.setWidth(width);
    if (const int height = fields[WindowHeight].toInt(); height > 0)
        display.page.setHeight(height);
    if (const std::optional<QRgb> colour = slideColour(fields[EraseMode])) {
        display.ground = QColor(*colour);
        if (shown.lines.isEmpty()) // "白消去": a table stands on it too
            tables.display.ground = display.ground;
    }
    // A page that stays keeps the measures of the sheet it is added to, or old and new lines would
    // no longer fit together. A size it names is kept for the next erased page.
    fitPage(stays ? now.page : display.page);
    if (stays) {
        fitSheet();
    } else {
        now.ground = display.ground.isValid() ? display.ground : captionBackground();
        erase();
    }
    drawBackground(fields[BackgroundPicture]);
    shownText = readableText(shown.lines);
    orvo2e->stage->screen.redraw();
    return shownOf->painter.draw(shown, now.sheet);
}

void SlideDisplay::fitAgain()
{
    // Several signals may report one change, and a display of unchanged size needs no new drawing.
    if (!shownOf || !orvo2e->stage->screen.shows(*this) || now.display == orvo2e->stage->screen.size())
        return;
    // The page is undone in both the display and the painter before it is drawn afresh at the new
    // size. "before" itself stays as it is, so this can be repeated.
    now = before;
    shownOf->painter.takeBack();
    drawShown();
}

void SlideDisplay::showAgain(const SlidePage &page, SlideSequence &sequence)
{
    now = before;
    sequence.takeBack();
    // The last argument tells the film that this is the same page once more.
    show(page, sequence, true);
}

void SlideDisplay::clear()
{
    film.close();
    takeOver();
    fitPage({});
    erase();
    // From here on fitAgain() has no page to draw.
    shownOf = nullptr;
}

void SlideDisplay::erase()
{
    // The old sheet is dropped first; otherwise fitSheet() would keep it or copy its contents into
    // the new one.
    now.sheet = {};
    fitSheet();
    shownText.clear();
    orvo2e->stage->screen.setMargins(now.ground);
    orvo2e->stage->screen.redraw();
}

void SlideDisplay::draw(QImage &picture)
{
    QPainter brush(&picture);
    const QRectF whole(QPoint(), picture.deviceIndependentSize());
    const QRectF sheet(now.corner, now.sheet.deviceIndependentSize() * now.zoom);
    if (!sheet.contains(whole))
        brush.fillRect(whole, now.ground);
    // Only a shrunken sheet is smoothed. From zoom 1 upwards fitSheet() has already given it the
    // pixels of the display.
    brush.setRenderHint(QPainter::SmoothPixmapTransform, now.zoom < 1);
    brush.drawImage(sheet, now.sheet);
    // The film is drawn in the measures of the page, with the origin at the page's corner.
    brush.translate(now.corner);
    brush.scale(now.zoom, now.zoom);
    film.draw(brush);
}

void SlideDisplay::takeOver()
{
    Screen &screen = orvo2e->stage->screen;
    if (screen.shows(*this))
        return;
    // The settings and the background are taken from the captions before the slides replace them
    // on the screen.
    saveCaptionSettings();
    now.ground = captionBackground();
    now.sheet = {};
    screen.show(*this);
}

/// Slides change none of them. Whoever has tried others meanwhile can load the file.
/// The disk may take its time; the page doesn't wait for it.
void SlideDisplay::saveCaptionSettings()
{
    const DisplaySettings &settings = orvo2e->settings->text;
    const QString file = ProgramFolder() + QStringLiteral("リアル・スライド切替.dp9");
    const QStringList lines = orvo2e->CheckBox_qb_47->isChecked() // "表示ﾌﾗｯｼｭを防止"
                                  ? settings.WriteReducedDisplaySettings()
                                  : settings.WriteDisplaySettings();
    // The lines are gathered before and handed over as copies, so the other thread touches neither
    // window nor settings.
    const auto save = [file, lines] { return saveLines(file, lines); };
    whenDone(QtConcurrent::run(save), this, [file](bool isSaved) {
        if (!isSaved)
            AddMessageLog(QStringLiteral("保存できませんでした。\n") + file);
    });
}

/// The display may have moved to a larger or a sharper screen. What runs past the edge of the page is seen to
/// the edge of the display.
void SlideDisplay::fitSheet()
{
    const Screen &screen = orvo2e->stage->screen;
    // No painter takes less than 1.
    const qreal pixelRatio = std::max(1.0, screen.picture().devicePixelRatio() * now.zoom);
    // A page of 1000x500 on a display of 1200x500 has zoom 1 and gets a sheet of 1200x500, with
    // room for what runs past its right edge. Twice the page is the limit, which keeps the sheet
    // of a small page small.
    const QSizeF room = (QSizeF(now.display) / now.zoom).boundedTo(2 * now.page);
    const QSize pixels = (room.expandedTo(now.page) * pixelRatio).toSize();
    if (now.sheet.size() == pixels && now.sheet.devicePixelRatio() == pixelRatio)
        return;
    QImage fitting(pixels, QImage::Format_RGB32);
    fitting.setDevicePixelRatio(pixelRatio);
    fitting.fill(now.ground);
    // Drawn by its own pixel ratio, the old sheet keeps its size in page units when the ratio
    // changes.
    if (!now.sheet.isNull())
        QPainter(&fitting).drawImage(0, 0, now.sheet);
    now.sheet = fitting;
}

void SlideDisplay::returnToCaptions()
{
    Stage &stage = *orvo2e->stage;
    if (!stage.screen.shows(*this))
        return;
    stage.screen.setMargins(captionBackground());
    stage.screen.show(stage.captions);
    // The film is only covered here, not closed as in clear().
    film.setCovered(true);
    place.moveHome();
}

/// The window may have kept its own size, or the screen has no room for that of the page. Pages that never
/// say their size are made for the display as it is.
void SlideDisplay::fitPage(const QSize &size)
{
    now.display = orvo2e->stage->screen.size();
    // A size with either side missing counts as none and gives the display's own, with zoom 1. A
    // page of 1000x500 on 1920x1080 gets the smaller of 1.92 and 2.16; it fills 1920x960, and the
    // corner lies at (0, 60).
    now.page = size.isEmpty() ? now.display : size.boundedTo({longestSide, longestSide});
    now.zoom = std::min({qreal(now.display.width()) / now.page.width(),
                         qreal(now.display.height()) / now.page.height(), largestZoom});
    const QSize margins = now.display - (QSizeF(now.page) * now.zoom).toSize();
    now.corner = {margins.width() / 2, margins.height() / 2};
}

void SlideDisplay::drawBackground(const QString &name)
{
    if (name.isEmpty())
        return;
    // "同じ" repeats the last picture. A picture that can't be had leaves the sheet and the
    // remembered one untouched.
    if (name != u"同じ") {
        const QImage picture = pictureOf(name);
        if (picture.isNull())
            return;
        now.background = picture;
    }
    QPainter brush(&now.sheet);
    brush.setRenderHint(QPainter::SmoothPixmapTransform);
    // Until a page brings a picture, it is that of the captions.
    brush.drawImage(QRect(QPoint(), now.page),
                    now.background.isNull() ? orvo2e->Image3->image() : now.background);
}

void SlideDisplay::EnterSlideDisplay()
{
    FramelessDisplay &frameless = orvo2e->stage->frameless;
    // The call below is a toggle, so with the frameless display already on it would switch it off.
    if (usesSecondMonitor() || takesNotes() || frameless.isOn())
        return;
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    frameless.ToggleFramelessDisplay();
}

void SlideDisplay::RestoreMainDisplay()
{
    film.close();
    returnToCaptions();
    orvo2e->stage->RestoreMainDisplay();
}
