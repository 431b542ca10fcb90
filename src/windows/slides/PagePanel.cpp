/*
 * Connects the widgets of the slide window with the fields of a page and its lines, and adds
 * texts, pictures and films to what the base panel does. The constructor tells the base which
 * buttons and boxes belong to which field. Typing is stored at once and reported with edited(),
 * while chosen files go in through storeField() and a closing change(). show() fills the text
 * boxes after the base has taken the page, and showRest() adds the preview of a picture.
 */
#include "slides/PagePanel.h"

#include "controls/Dialogs.h"
#include "controls/TimedFlow.h"
#include "options/MessageLog.h"
#include "slides/Slide_mae_qb.h"
#include "stage/PictureFiles.h"

#include <QFileInfo>

namespace {

/// Below its title, a page of the usual size has room for so large a picture.
constexpr QSize roomForPicture(512, 384);

const FileKind films{QStringLiteral("動画"), QStringLiteral("*.avi *.wmv *.mpg *.mp4 *.mov")};

} // namespace

PagePanel::PagePanel(TF_slide_mae_qb &w) : FormatPanel(*w.lineChoices, *w.pageChoices, w.Label53), window(w)
{
    using enum PageField;
    pauseNotices.insert(pauseNotices.end(), {w.Label54, w.Label55});
    offer(MovieFile, {{w.RadioButton50, ""}, {w.RadioButton51, "", {{w.Edit32}}}});
    offer(MovieAction, {{w.RadioButton52, ""},
                        {w.RadioButton42, "play"},
                        {w.RadioButton44, "stop"},
                        {w.RadioButton43, "pause"},
                        {w.RadioButton45, "prev"}});
    offer(MovieLeft, {{w.RadioButton53, ""}, {w.RadioButton54, "", {{w.Edit33, "0"}}}}, std::nullopt);
    offer(MovieTop, {{w.RadioButton55, ""}, {w.RadioButton56, "", {{w.Edit34, "0"}}}}, std::nullopt);
    offer(MovieHeight, {{w.RadioButton57, ""}, {w.RadioButton47, "", {{w.Edit35, "0"}}}}, std::nullopt);
    offer(MovieWidth, {{w.RadioButton58, ""}, {w.RadioButton49, "", {{w.Edit36, "0"}}}}, std::nullopt);
    offer(PageTime, {{w.RadioButton60, ""}, {w.RadioButton62, "", {{w.Edit31, noPageTime}}}}, noPageTime);
    offer(LineField::PictureWidth,
          {{w.RadioButton35, ""}, {w.RadioButton34, "", {{w.Edit20, "100"}, {w.Edit21, "100"}}}}, 2);
    followSteps(w.Edit37, {w.UpDown19, w.UpDown20, w.UpDown21, w.UpDown22});
    followSteps(w.Edit28, {w.UpDown13, w.UpDown14});
    followTexts();
    connect(w.Button22, &QPushButton::clicked, this, &PagePanel::choosePicture);
    connect(w.Button28, &QPushButton::clicked, this, &PagePanel::chooseFilm);
    // clicked comes from the operator only, not from setChecked(), so showing a page without a
    // film doesn't touch its action.
    connect(w.RadioButton50, &QRadioButton::clicked, this, &PagePanel::takeFilmAway); // "なし"
}

void PagePanel::followTexts()
{
    // The field is "auto" because page fields and line fields are different types; storeField()
    // takes both.
    const auto follow = [this](const QLineEdit *box, auto field) {
        // textEdited leaves out setText(), so filling the boxes in show() doesn't store the text
        // again or report an edit.
        connect(box, &QLineEdit::textEdited, this, [this, field](const QString &text) {
            storeField(field, text);
            emit edited();
        });
    };
    follow(window.Edit8, PageField::PageTitle);
    follow(window.Edit5, LineField::LineText);
}

void PagePanel::choosePicture()
{
    AddMessageLog(pictureFolderGuide);
    const std::optional<ChosenPicture> chosen = choosePictureFile(&window);
    if (!chosen)
        return;
    const SlideFields<LineField> fields(page().lines.value(line()));
    // A line that already has a width keeps its size, so one picture can be exchanged for another
    // in the same place.
    if (fields[LineField::PictureWidth].isEmpty()) {
        // Keeps the proportions and also enlarges: 1000 by 250 becomes 512 by 128, and 100 by 100
        // becomes 384 by 384.
        const QSize size = chosen->picture.size().scaled(roomForPicture, Qt::KeepAspectRatio);
        storeField(LineField::PictureWidth, QString::number(size.width()));
        storeField(LineField::PictureHeight, QString::number(size.height()));
    }
    // showRest() knows a picture by its width, so the name alone would pass for ordinary text.
    // That is why the size is stored before it.
    change(LineField::LineText, chosen->name);
}

void PagePanel::chooseFilm()
{
    const QString path = fileToOpen(&window, QStringLiteral("動画.avi"), films);
    if (path.isEmpty())
        return;
    storeField(PageField::MovieAction, QStringLiteral("play"));
    // Only the file name goes into the page, without its folder.
    change(PageField::MovieFile, QFileInfo(path).fileName());
}

/// Left alone, "再生" would play the film of a page before.
void PagePanel::takeFilmAway()
{
    if (SlideFields<PageField>(page().spec)[PageField::MovieAction] == u"play")
        change(PageField::MovieAction, {});
}

void PagePanel::show(const SlidePage &page, int line)
{
    FormatPanel::show(page, line);
    window.Edit8->setText(SlideFields<PageField>(page.spec)[PageField::PageTitle]);
    // Takes the line from the base, not from the argument, as the base has set it by now. On an
    // empty page value() gives an empty line and the box is emptied.
    window.Edit5->setText(SlideFields<LineField>(page.lines.value(this->line()))[LineField::LineText]);
}

void PagePanel::showRest()
{
    FormatPanel::showRest();
    const SlideFields<LineField> fields(page().lines.value(line()));
    const bool isPicture = !fields[LineField::PictureWidth].isEmpty();
    // An empty image removes the preview of the line before, both for a line of text and for a
    // picture that isn't found.
    window.Image2->setImage(isPicture ? namedPicture(fields[LineField::LineText]).value_or(QImage())
                                      : QImage());
}
