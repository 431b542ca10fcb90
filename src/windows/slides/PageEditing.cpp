/*
 * Changes the roll of slide pages in answer to buttons: whole files come and go, and single pages
 * are inserted, appended, removed, copied and pasted. The roll belongs to the window, and the
 * functions here reach it through roll(). A change that puts another page in hand ends in
 * showRoll(), while insert() normally renews only the contents list, because the page being edited
 * stays. keepAsSaved() follows wherever the roll is new, cleared, loaded or saved.
 */
#include "slides/PageEditing.h"

#include "controls/Dialogs.h"
#include "options/MessageLog.h"
#include "slides/SlideFiles.h"
#include "slides/Slide_mae_qb.h"

namespace {

SlideRoll &roll()
{
    return F_slide_mae_qb->roll;
}

/// "新頁のタイトルに頁数を自動付加"
bool numbersTitles()
{
    return F_slide_mae_qb->CheckBox4->isChecked();
}

/// "ページ行マーク文字列"
QString pageMark()
{
    return F_slide_mae_qb->Edit24->text();
}

/// In the format that the defaults say.
SlidePage newPage(const QString &title, const QString &text)
{
    // A title that isn't yet a page line gets a leading "-", then the default page format. The
    // page has one line, made of the text and the default format for first lines.
    return {(IsPageSpecLine(title) ? title : u'-' + title) + F_slide_mae_qb->Edit22->text(),
            {text + F_slide_mae_qb->Edit23->text()}};
}

/// "連続コピー"
bool collectsCopies()
{
    return F_slide_mae_qb->CheckBox12->isChecked();
}

/// Another page is in hand, in a roll that has changed.
void showRoll()
{
    F_slide_mae_qb->BuildContentsList();
    F_slide_mae_qb->showPage();
}

/// Before the page in hand, which goes on being edited.
void insert(const QList<SlidePage> &pages)
{
    // Asked before inserting, since the answer is lost afterwards. With an empty roll there was no
    // page in hand, so the new one has to be shown.
    const bool isFirst = roll().isEmpty();
    roll().insert(pages);
    if (isFirst)
        showRoll();
    else
        F_slide_mae_qb->BuildContentsList();
}

} // namespace

PageEditing::PageEditing()
{
    roll().append(
        {QStringLiteral("-----１ページ：,,,,,,,,,0,0,0,0,,,,"), {QStringLiteral(",,20,,,c,c,,,,")}});
    // Comes once the start page is in, so that this page is part of the state that is kept.
    F_slide_mae_qb->keepAsSaved();
    F_slide_mae_qb->BuildContentsList();
    followFileButtons();
    followPageButtons();
    followCopyButtons();
}

void PageEditing::followFileButtons()
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    connect(window.Button3, &QPushButton::clicked, this, &PageEditing::load);
    connect(window.Button4, &QPushButton::clicked, this, &PageEditing::save);
    // The cleared roll still has one page with a blank line, so there is something to edit.
    connect(window.Button20, &QPushButton::clicked, this, [&window] { // "消去"
        roll() = SlideRoll(
            {QStringLiteral("-----1ページ：,clWhite,,,,,,,,,,0,0,,,,"), u' ' + window.Edit23->text()});
        F_slide_mae_qb->keepAsSaved();
        window.Label1->setText(QStringLiteral("消去"));
        showRoll();
    });
    connect(window.Button52, &QPushButton::clicked, this, [&window] { // the guide
        saveOrTell(fileToSave(F_slide_mae_qb, QStringLiteral("説明ページ.txt")),
                   window.RichEdit4->toPlainText().split(u'\n'));
    });
}

void PageEditing::load()
{
    // Without a result the roll stays as it was, with its unsaved changes.
    const std::optional<SlideRoll> file = openSlides(F_slide_mae_qb, F_slide_mae_qb->Label1);
    if (!file)
        return;
    roll() = *file;
    F_slide_mae_qb->keepAsSaved();
    showRoll();
    F_slide_mae_qb->showContents();
}

void PageEditing::save()
{
    // If nothing was saved, keepAsSaved() is skipped and the changes still count as unsaved.
    if (!saveSlides(roll(), F_slide_mae_qb, F_slide_mae_qb->Label1))
        return;
    F_slide_mae_qb->keepAsSaved();
    F_slide_mae_qb->showContents();
}

void PageEditing::followPageButtons()
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    connect(window.Button6, &QPushButton::clicked, this, [] { F_slide_mae_qb->turnPages(1); }); // "次ページ"
    connect(window.Button7, &QPushButton::clicked, this, [] { F_slide_mae_qb->turnPages(-1); }); // "前ページ"
    connect(window.Button10, &QPushButton::clicked, this, [] { // "前に空ﾍﾟｰｼﾞ挿入"
        // The mark is put in only when titles are numbered; the leading "-" is there in both
        // cases.
        const QString title =
            u'-' + (numbersTitles() ? pageMark() : QString()) + QStringLiteral("前挿入ページ:");
        insert({newPage(title, QStringLiteral("前に挿入したページ"))});
    });
    connect(window.Button14, &QPushButton::clicked, this, &PageEditing::append);
    connect(window.Button13, &QPushButton::clicked, this, [] { // "ﾍﾟｰｼﾞ削除"
        roll().remove();
        // The roll isn't left empty: removing the last page brings a blank one, so that showRoll()
        // has a page to show.
        if (roll().isEmpty())
            roll().append(newPage({}, QStringLiteral(" ")));
        showRoll();
    });
}

void PageEditing::append()
{
    // Counted before the page is added: with 4 pages in the roll, the new one is number 5.
    const int number = int(roll().pages().size()) + 1;
    roll().append(
        newPage(numbersTitles() ? pageMark() + QStringLiteral("%1ページ:").arg(number) : QStringLiteral(" "),
                QStringLiteral(" ")));
    showRoll();
    F_slide_mae_qb->PageControl2->setCurrentWidget(F_slide_mae_qb->TabSheet3); // "ページ全体"
    F_slide_mae_qb->Edit8->setFocus();
    // Puts the cursor behind the title without selecting it, so that typing adds to the number
    // instead of replacing it.
    F_slide_mae_qb->Edit8->end(false);
}

void PageEditing::followCopyButtons()
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    connect(window.Button56, &QPushButton::clicked, this, [this] { copy({roll().page()}); }); // "頁ｺﾋﾟｰ"
    connect(window.Button11, &QPushButton::clicked, this, [this] { // "全頁ｺﾋﾟｰ"
        if (collectsCopies())
            AddMessageLog(QStringLiteral(
                "「全頁コピー」を「連続コピー」する場合は、全体の読込量に注意してください。\n"
                "大抵の場合は問題ありませんが、古いパソコンの場合３万文字程度以上になると読み込めない場合があります。\n"
                "「貼り付け」する時も同じことが言えるので注意してください。"));
        copy(roll().pages());
    });
    connect(window.Button57, &QPushButton::clicked, this, [this] { // "頁貼付"
        if (copied.isEmpty())
            return AddMessageLog(QStringLiteral("ページをコピーしてから貼り付けてください。"));
        // The copies are kept, so the same pages can be pasted again.
        insert(copied);
    });
    connect(window.Button58, &QPushButton::clicked, this, [this] { // "ｺﾋﾟｰ初期化"
        // Only a hint: the copies are cleared all the same.
        if (!collectsCopies())
            AddMessageLog(QStringLiteral("「連続コピー」のチェックが入っていない時は初期化は不要です。"));
        copied.clear();
    });
}

void PageEditing::copy(const QList<SlidePage> &pages)
{
    // Without collecting, a copy replaces the one before. With it, one page and then a roll of
    // three make four pages to paste.
    if (!collectsCopies())
        copied.clear();
    copied += pages;
}
