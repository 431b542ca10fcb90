/*
 * Turns what each slide page says about films into orders for the player, and paints the film over
 * the page. Pages come in through follow(), the operator's buttons through press(); both set
 * whether the film is shown, covered or only a box, and draw() goes by these. An empty
 * LastMovieFile means that no film is open, and then pages and buttons change nothing. The last
 * order is kept in action, so that a page shown again doesn't repeat it.
 */
#include "slides/SlideFilm.h"

#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "slides/FramePage.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae_qb.h"

#include <QFileInfo>
#include <QPainter>

#include <algorithm>

namespace {

using enum PageField;

constexpr int farthest = 10000; ///< pixels; no display reaches so far

/// "作成・修正"
bool isBeingEdited()
{
    return F_slide_mae_qb->TabSheet1->isVisible();
}

/// What other PCs show plays also while somebody works on a page of her own.
bool showsBoxFor(const SlidePage &page)
{
    // The test for an empty roll has to stand before roll.page(), which is asked only when there
    // are pages.
    const bool isInHand =
        isBeingEdited() && !F_slide_mae_qb->roll.isEmpty() && F_slide_mae_qb->roll.page() == page;
    const bool editorWantsFrames = F_slide_editer->isVisible() && F_slide_editer->CheckBox6->isChecked();
    // "動画の再生指示の時、枠のみ表示"
    return isInHand || F_slide_mae_qb->CheckBox6->isChecked() || editorWantsFrames;
}

} // namespace

SlideFilm::SlideFilm()
{
    connect(&player, &FilmPlayer::pictureCame, this, [this] {
        ownSize = player.picture().size();
        emit pictureChanged();
    });
    connect(&player, &FilmPlayer::wasNoFilm, this,
            [this] { fail(QStringLiteral("動画ではないファイルを\n再生しようとしました。")); });
    // The notice is put together before fail() runs, because close() empties LastMovieFile.
    connect(&player, &FilmPlayer::brokeOff, this,
            [this] { fail(QStringLiteral("動画を再生できなくなりました。\n") + LastMovieFile); });
}

bool SlideFilm::follow(const SlidePage &slide, bool again)
{
    const SlideFields<PageField> page(slide.spec);
    const QString name = page[MovieFile];
    // A page that names the open film again lets it play on. After a file that wasn't found
    // LastMovieFile is empty, so the next page with that name tries once more.
    if (!name.isEmpty() && name != LastMovieFile)
        open(name);
    if (LastMovieFile.isEmpty())
        return true;

    // Naming a film or giving it an order counts as speaking of it; a place alone doesn't.
    const bool speaksOfIt = !name.isEmpty() || !page[MovieAction].isEmpty();
    // Pages that run by themselves, or stood over it before captions hid it, are its subtitles. A table of
    // results needs its whole room, as captions do.
    hasSubtitles =
        !speaksOfIt && !isFramePage(slide) && (hasSubtitles || !isCovered || !page[PageTime].isEmpty());
    // This has to come after hasSubtitles, which is worked out from the old isCovered. A page
    // without a time that follows a visible film sets hasSubtitles, so the film stays. After a
    // table both are turned round, and the next page without a time leaves the film covered.
    setCovered(!speaksOfIt && !hasSubtitles);
    // A box lasts only as long as pages say "play". Emptying action makes the next order count as
    // new, even on a page that is shown again.
    if (isBox && page[MovieAction] != u"play") {
        isBox = false;
        action.clear();
        setShown(false);
    }
    // A wrong number ends the page here, before any order reaches the player; a newly named film
    // is open by then.
    if ((!name.isEmpty() || page[MovieAction] == u"play") && !takePlace(page))
        return false;
    if (!again && player.isAtEnd())
        act(QStringLiteral("stop"), false); // its last picture would cover this page
    // While a page with "pause" is edited, action is already "pause", so the film isn't toggled at
    // each change.
    if (!again || page[MovieAction] != action)
        act(page[MovieAction], showsBoxFor(slide));
    return true;
}

/// Pages that say nothing else of the film have numbers here too.
bool SlideFilm::takePlace(const SlideFields<PageField> &page)
{
    // The sides start from the present place, so a page may give only some of them. Left "-20000"
    // becomes -10000 and width "-5" becomes 0, which stands for the film's own width. Text that is
    // no number, or too large for an int, returns false before MovieRect is touched.
    int left = MovieRect.left(), top = MovieRect.top();
    int width = MovieRect.width(), height = MovieRect.height();
    for (const auto &[field, side] : {std::pair(MovieLeft, &left), std::pair(MovieTop, &top),
                                      std::pair(MovieWidth, &width), std::pair(MovieHeight, &height)}) {
        bool isNumber = true;
        if (const QString text = page[field]; !text.isEmpty())
            *side =
                std::clamp(text.toInt(&isNumber), side == &left || side == &top ? -farthest : 0, farthest);
        if (!isNumber)
            return false;
    }
    MovieRect = QRect(left, top, width, height);
    return true;
}

// The old film is closed even when the new file doesn't exist. The name is kept only once the file
// is found, so follow() stops early for a missing one.
void SlideFilm::open(const QString &name)
{
    close();
    const QFileInfo file(fileInProgramFolder(name));
    if (!file.isFile()) {
        if (isBeingEdited())
            AddMessageLog(QStringLiteral("動画ファイルが見つかりません。\n"
                                         "動画ファイルは、Varnelと同じフォルダーにある必要があります。\n"
                                         "ファイル名に「,」や「é」などの文字は使えません。\n"
                                         "この警告文が出るは、「作成・修正」ページだけです。\n"
                                         "表示の時は、動画ファイルが無くても単に表示しないだけです。"));
        return;
    }
    LastMovieFile = name;
    player.open(file.filePath());
}

void SlideFilm::fail(const QString &notice)
{
    close();
    AddMessageLog(notice);
}

// MovieRect survives, so the next film takes the same place unless its page gives another.
// pictureChanged() is emitted only when the film was shown.
void SlideFilm::close()
{
    player.close();
    action.clear();
    LastMovieFile.clear();
    ownSize = {};
    if (!isShown)
        return;
    setShown(false);
    emit pictureChanged();
}

// An empty order keeps the last one in action. With onlyBox the player gets no order at all.
// "pause" and "prev" leave it as it is whether the film is shown.
void SlideFilm::act(const QString &wanted, bool onlyBox)
{
    if (wanted.isEmpty())
        return;
    action = wanted;
    if (action == u"play") {
        setShown(true);
        isBox = onlyBox;
        if (!isBox)
            player.order(FilmOrder::Play);
    } else if (action == u"stop") {
        setShown(false);
        player.forgetPicture();
        player.order(FilmOrder::Stop);
    } else if (action == u"pause") {
        player.order(FilmOrder::PauseOrGoOn);
    } else if (action == u"prev") {
        player.order(FilmOrder::Rewind);
    }
}

// Any button, even the one for stopping, uncovers the film and replaces the box by its picture.
// The page's own order stays in action, so showing that page again doesn't give it anew.
void SlideFilm::press(FilmOrder button)
{
    if (LastMovieFile.isEmpty())
        return;
    setShown(true);
    setCovered(false);
    isBox = false;
    player.order(button);
    emit pictureChanged();
}

// Shown follows from orders, covered from what else is on the display. The player is seen only
// when both allow it, so each setter has to work out the two together.
void SlideFilm::setShown(bool shown)
{
    isShown = shown;
    player.setSeen(isShown && !isCovered);
}

void SlideFilm::setCovered(bool covered)
{
    isCovered = covered;
    player.setSeen(isShown && !isCovered);
}

// Width and height are replaced separately, without keeping the proportions: 0 x 240 with a film
// of 640 x 360 gives 640 x 240.
QRect SlideFilm::frame() const
{
    return {MovieRect.topLeft(), QSize(MovieRect.width() > 0 ? MovieRect.width() : ownSize.width(),
                                       MovieRect.height() > 0 ? MovieRect.height() : ownSize.height())};
}

void SlideFilm::draw(QPainter &painter) const
{
    if (!isShown || isCovered)
        return;
    if (!isBox) {
        if (!player.picture().isNull())
            painter.drawImage(frame(), player.picture());
        return;
    }
    QRect box = frame();
    QFont font = painter.font();
    font.setPixelSize(21);
    painter.setFont(font);
    // setSize() keeps the upper left corner, so the substitute box stands where the film will.
    if (box.isEmpty()) // nobody knows yet how large the film is
        box.setSize({320, 240});
    painter.setPen(Qt::red);
    painter.setBrush(Qt::white);
    painter.drawRect(box);
    painter.setPen(Qt::black);
    painter.drawText(box, Qt::AlignCenter, QFileInfo(LastMovieFile).fileName());
}
