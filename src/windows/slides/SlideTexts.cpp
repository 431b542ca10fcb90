/*
 * Converts between the slide pre-roll and plain text files, at the press of three buttons. Both
 * ways of loading run through loadSlides(), which differs only in the function that makes pages of
 * the lines. Saving writes the defaults in front of the pages, and slidesOfText() can take
 * settings out of a text again. The roll, the defaults and the check boxes all belong to the
 * pre-roll window, which has to exist before SlideTexts is made.
 */
#include "slides/SlideTexts.h"

#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "slides/DefaultsPage.h"
#include "slides/Slide_mae_qb.h"
#include "slides/TextPages.h"

#include <QDateTime>
#include <QLocale>

#include <algorithm>

namespace {

/// The operator chooses a file after having read what comes of it. Its name is shown when it made slides.
void loadSlides(const QString &guide, QLabel *name,
                const std::function<std::optional<QList<SlidePage>>(const QStringList &)> &slidesOf)
{
    AddMessageLog(guide);
    // Carries the pages out of the callback below. It stays empty when no lines arrive or when
    // they can't be converted.
    std::optional<QList<SlidePage>> pages;
    WindowFile file(F_slide_mae_qb, name, QStringLiteral("テキスト前ロール.txt"));
    file.openRoll([&](const QStringList &lines) {
        tellSizeOfLongRoll(lines);
        pages = slidesOf(lines);
        return pages.has_value();
    });
    // Up to here the roll is untouched, so a cancelled or failed conversion leaves the operator's
    // slides as they were.
    if (!pages)
        return;
    // The roll is emptied first, so the new pages replace the old ones instead of joining them.
    // The first page is made the current one before the window is brought up to date.
    SlideRoll &roll = F_slide_mae_qb->roll = {};
    roll.insert(*pages);
    roll.goTo(0);
    F_slide_mae_qb->keepAsSaved();
    F_slide_mae_qb->BuildContentsList();
    F_slide_mae_qb->showPage();
    F_slide_mae_qb->showContents();
}

// Returns nothing when the text can't be divided into pages; the operator has been told by then,
// and loadSlides() keeps the old roll.
std::optional<QList<SlidePage>> slidesOfText(const QStringList &lines)
{
    // Settings may stand anywhere in the file. Both lists keep the order of their lines, and
    // settings are left out of the text even when the operator doesn't want them applied.
    QStringList settings, text;
    std::partition_copy(lines.begin(), lines.end(), std::back_inserter(settings), std::back_inserter(text),
                        isSettingsLine);
    // Attached settings have to be read before defaults() is called below, or the pages would be
    // made with the values from before. They also stay in the defaults page afterwards.
    DefaultsPage &defaults = *F_slide_mae_qb->defaults;
    if (F_slide_mae_qb->CheckBox9->isChecked() && !settings.isEmpty()) // "添付されている規定値を適用"
        defaults.read(settings);
    // The check box prefers the defaults to the colours of the lines, so its meaning is turned
    // round here.
    const bool takesColours = !F_slide_mae_qb->CheckBox10->isChecked(); // "各行の色指定より規定値を優先"
    std::optional<QList<SlidePage>> pages = slidesFromText(text, defaults.defaults(), takesColours);
    if (!pages)
        AddMessageLog(
            QStringLiteral("一行目がページ区切り記号ではない。\n"
                           "先頭に空行か「ページ区切り記号」の行を入れて、もう一度読み込んでください。"));
    return pages;
}

QStringList textOfSlides()
{
    // Read once, so that the separator between the pages is the same one that is written at the
    // head of the file.
    const SlideDefaults defaults = F_slide_mae_qb->defaults->defaults();
    const QLocale system = QLocale::system();
    const QDateTime now = QDateTime::currentDateTime();
    QStringList text = defaultsLines(defaults);
    text << defaultsSeparator;
    // The remarks stand between the defaults and the pages. Date and time are written as the
    // system's locale has them, so they look different from PC to PC.
    for (const QString &comment :
         {QStringLiteral("＜ページ指定行＞「区切り記号」，「時間指定」（両方無い時は、「，」になる。）"),
          QStringLiteral("＜行指定行＞「文」，「ルビ」，「行の色指定」"),
          QStringLiteral("「行の色指定」が「何も無い（null）」の時は、規定値を適用する"),
          system.toString(now.date(), QLocale::ShortFormat) + u'の' +
              system.toString(now.time(), QLocale::LongFormat) +
              QStringLiteral("にスライド前ロールから変換された。"),
          QStringLiteral("－－－－－ここから下が前ロール－－－－－－－－－－－－")})
        text.append(QStringLiteral("$設定$,1000,,") + comment);
    return text << textFromSlides(F_slide_mae_qb->roll.pages(), defaults.separator);
}

} // namespace

SlideTexts::SlideTexts()
{
    connect(F_slide_mae_qb->Button34, &QPushButton::clicked, this, &SlideTexts::loadText);
    connect(F_slide_mae_qb->Button35, &QPushButton::clicked, this, &SlideTexts::saveText);
    connect(F_slide_mae_qb->Button36, &QPushButton::clicked, this, &SlideTexts::loadRecord);
}

// The label for the file name is the one that saveText() uses too; records have their own.
void SlideTexts::loadText()
{
    loadSlides(QStringLiteral("●テキスト形式スライド前ロールに保存されている規定値を適用したくない時は、\n"
                              "「添付されている規定値を適用する」のチェックを外してください。\n"
                              "この時は、「規定値」ページの値を適用して読み込みます。\n\n"
                              "●「原稿前ロール」や「テンプレート前ロール」用の文章のみで作った\n"
                              "前ロールをスライド前ロールの形式に変換して読み込む事もできます。\n"
                              "その時は、読み込む前ロールは、空行でページ分けしてください。\n"
                              "空行もページに含めたい時は、「区切り記号」に「／」などと入れて、\n"
                              "元の前ロールを「／」の行でページ分けください。\n"
                              "その「区切り」の行でページに分割し、空行は「空白１文字」の行\n"
                              "としてスライド前ロールを作ります。"),
               F_slide_mae_qb->Label19, slidesOfText);
}

void SlideTexts::loadRecord()
{
    loadSlides(QStringLiteral("●時刻付きの入力記録を変換して読み込みます。\n"
                              "例：12:10:01:000,[自分],今日は良い天気です。\n\n"
                              "「ページ区切り記号」は関係なく、１行が１ページになります。\n"
                              "保存は、「テキスト形式変換」の「変換保存」でしてください。"),
               F_slide_mae_qb->Label70, [](const QStringList &lines) {
                   // The defaults are asked for during the conversion, so it uses what the
                   // defaults page says at that moment. Settings lines aren't sorted out here as
                   // they are in slidesOfText().
                   return slidesFromRecord(lines, F_slide_mae_qb->defaults->defaults());
               });
}

void SlideTexts::saveText()
{
    // The operator reads what gets lost in this format before choosing a file.
    AddMessageLog(
        QStringLiteral("●スライド前ロールを「テキスト形式」で保存します。\n"
                       "ページは、「区切り記号」（通常は空白で可）が先頭の行で分割されます。\n"
                       "もし「ページ全体」ページで「時間指定」をしてあれば、「区切り記号」の次に\n"
                       "「時間指定」が入っている行で分割されます。\n"
                       "「区切り記号」は、「テキスト形式」のスライド前ロールに添付されて保存されます。\n\n"
                       "●この形式で保存すると全ての設定は保存されません。\n"
                       "保存される設定は、以下の通りです。\n\n"
                       "　１）各ページの指定時間(時間指定した場合）\n"
                       "　２）各行の「ルビ指定」と「色」\n"
                       "　３）ページ規定値\n"
                       "　４）ページ規定値\n"
                       "　５）１行目規定値\n"
                       "　６）追加行規定値\n"
                       "　７）ルビ行規定値（オフセットを指定した行に適用）"));
    WindowFile file(F_slide_mae_qb, F_slide_mae_qb->Label19, QStringLiteral("変換したテキスト前ロール.txt"));
    // The contents are shown only after the file was saved; otherwise the window stays as it is.
    if (file.save(textOfSlides))
        F_slide_mae_qb->showContents();
}
