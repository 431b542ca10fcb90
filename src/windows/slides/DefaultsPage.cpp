/*
 * Runs the page of the slide window where defaults are kept for a page, its first line, added
 * lines and ruby lines. The boxes hold the state: the actions start from defaults(), change what
 * concerns them and put the result back with boxes.show. Defaults come from the page in the panel,
 * from presets or from a file, and applyToPage and applyToLine carry them to the page in the
 * panel.
 */
#include "slides/DefaultsPage.h"

#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "slides/FormatPanel.h"
#include "slides/Slide_mae_qb.h"

namespace {

WindowFile defaultsFile()
{
    return {F_slide_mae_qb, F_slide_mae_qb->Label44, QStringLiteral("スライド前ロール規定値.txt")};
}

// A line is its text, a comma and then the format fields, so "abc,20,20" gives "abc". Without a
// comma the whole line is text.
QString textOf(const QString &line)
{
    return line.section(u',', 0, 0);
}

} // namespace

// F_slide_mae_qb must be set and its controls made by now, since boxes takes their pointers.
DefaultsPage::DefaultsPage(FormatPanel &panel) : panel(panel), boxes(*F_slide_mae_qb)
{
    boxes.show({});
    followTakeButtons();
    followApplyButtons();
    followPresets();
    connect(F_slide_mae_qb->Button30, &QPushButton::clicked, this, &DefaultsPage::load);
    connect(F_slide_mae_qb->Button31, &QPushButton::clicked, this, &DefaultsPage::save);
}

/// "規定値にする"
void DefaultsPage::followTakeButtons()
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    // The member pointer says which default a button fills from the line in hand. It is captured
    // by value, because the click comes long after this method has returned.
    const auto follow = [this](const QPushButton *button, QString SlideDefaults::*format) {
        connect(button, &QPushButton::clicked, this, [this, format] {
            SlideDefaults taken = defaults();
            taken.*format = formatOf(panel.page().lines.value(panel.line()));
            // The first line's button takes the format of the page along with it.
            if (format == &SlideDefaults::firstLine)
                taken.page = formatOf(panel.page().spec);
            boxes.show(taken);
        });
    };
    follow(window.Button16, &SlideDefaults::firstLine);
    follow(window.Button26, &SlideDefaults::addedLine);
    follow(window.Button12, &SlideDefaults::rubyLine);
    for (const QPushButton *button : {window.Button53, window.Button54}) // "今の頁を規定値にする"
        connect(button, &QPushButton::clicked, this, &DefaultsPage::takePage);
}

void DefaultsPage::takePage()
{
    // Starts from the present defaults, so whatever takeFormats leaves untouched keeps its value.
    SlideDefaults taken = defaults();
    takeFormats(panel.page(), taken);
    boxes.show(taken);
    AddMessageLog(QStringLiteral(
        "今表示しているページの設定を規定値にします。\n\n"
        "１）「ページ規定値」は「ページ全体」ページの設定をコピーします。\n"
        "２）「１行目規定値」は、固定的に１行目の設定をコピーします。\n"
        "　　１行目で「ルビ」「画像」などを指定してあっても、そのまま規定値にします。\n"
        "　　１行目が本文になっているページでボタンを押してください。\n"
        "３）「追加行規定値」は、\n"
        "　　「オフセットで無く」「画像で無く」\n"
        "　　「横位置」または「縦位置」が「座標で指定でない」\n"
        "　　２行以降の最初の行の設定をコピーします。\n"
        "４）「ルビ行（オフセット）」は、\n"
        "　　「オフセット」で「画像で無く」\n"
        "　　「横位置」または「縦位置」が「座標で指定でない」\n"
        "　　２行以降の最初の行の設定をコピーします。\n\n"
        "＜注意＞\n意図しない設定が規定値に読み込まれた場合は、「規定値」ページで「個別指定」してください。"));
}

/// "今のページに適用", "今の行に適用"
void DefaultsPage::followApplyButtons()
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    connect(window.Button18, &QPushButton::clicked, this, &DefaultsPage::applyToPage);
    connect(window.Button27, &QPushButton::clicked, this, [this] { applyToLine(defaults().addedLine); });
    // window refers to the form itself and not to a local copy, so the capture stays valid after
    // this method. The caret goes to the end of Edit5 without selecting anything, ready for
    // typing.
    for (const QPushButton *button : {window.Button29, window.Button37})
        connect(button, &QPushButton::clicked, this, [this, &window] {
            applyToLine(defaults().rubyLine);
            window.Edit5->setFocus();
            window.Edit5->end(false);
        });
}

void DefaultsPage::apply(const SlideDefaults &defaults)
{
    // The boxes come first, because applyToPage takes its formats from defaults().
    boxes.show(defaults);
    applyToPage();
}

void DefaultsPage::applyToPage()
{
    SlidePage page = panel.page();
    page.spec = textOf(page.spec) + defaults().page;
    // The page must be shown before applyToLine, which fetches the page from the panel again; the
    // new page format would otherwise be lost.
    panel.show(page, panel.line());
    applyToLine(defaults().firstLine);
}

/// The line keeps its text.
void DefaultsPage::applyToLine(const QString &format)
{
    SlidePage page = panel.page();
    if (page.lines.isEmpty())
        page.lines.append(QString());
    QString &line = page.lines[panel.line()];
    // The format brings its own leading comma: the line "abc,10,20" with the format ",,r1.5"
    // becomes "abc,,r1.5".
    line = textOf(line) + format;
    panel.change(page, panel.line());
}

void DefaultsPage::followPresets()
{
    struct Preset
    {
        const QPushButton *button;
        QString page, firstLine, addedLine, rubyLine, notice;
    };
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    const QString fixedLook = QStringLiteral(
        "\n\n＜注意＞\nフォント色や位置が「１行目規定値」で決め撃ちになっているので、１ページを変更しても\n"
        "２ページ以降に反映されません。反映させたい時は、「１行目規定値」を「前と同じ」にしてください。");
    // Each format begins with a comma, as the text before it belongs to the line. The first field
    // is the horizontal position, the second the vertical one: ",o0,o-20,18" puts ruby 20 higher
    // in 18 point. In vertical writing lines advance sideways, so r1.5 stands in the first field
    // there and in the second field for horizontal writing.
    const Preset presets[] = {
        {window.Button25, ",clWhite,,0,0,640,480,,,", ",20,20,36,clBlack,,,,,,ＭＳ Ｐゴシック",
         ",,r1.5,,,c,c,,,,", ",o0,o-20,18,,c,c,,,,",
         "規定値を「横書きのルビ付」の初期値にしました。\n\n"
         "１）「ページ規定値」は「白で消す」「背景画なし」「時間指定なし」、ウィンド位置は（０，０）、横縦は６４０×４８０です。\n"
         "２）「１行目規定値」は、行頭位置は（２０，２０）、黒文字、３６ポ、「ＭＳ Ｐゴシック」の固定で、他は前行と同じです。\n"
         "３）「追加行規定値」は、「改行幅」は１．５、他は前行と同じです。\n"
         "４）「ルビ行（オフセット）」は、横０、縦－２０、１８ポの固定、他は前行と同じです。" +
             fixedLook},
        {window.Button38, ",clWhite,,0,0,640,480,,,,,,,,,,", ",600,20,36,clBlack,,,j,,,@ＭＳ Ｐゴシック",
         ",r1.5,,,,c,c,j,,,", ",o20,o0,18,,c,c,j,,,",
         "規定値を「縦書きのルビ付」の初期値にしました。\n\n"
         "１）「ページ規定値」は「白で消す」「背景画なし」「時間指定なし」、ウィンド位置は（０，０）、横縦は６４０×４８０です。\n"
         "２）「１行目規定値」は、行頭位置は（６００，２０）、黒文字、３６ポ、「@ＭＳ Ｐゴシック」の固定で、他は前行と同じです。\n"
         "３）「追加行規定値」は、「改行幅」は１．５、他は前行と同じです。\n"
         "４）「ルビ行（オフセット）」は、横２０、縦０、１８ポの固定、他は前行と同じです。" +
             fixedLook},
        {window.Button55, ",,,,,,,,,,,0,0,,,,", ",,20,,,c,c,,,,", ",,r1,,,c,c,,,,", ",o0,o-20,18,,c,c,,,,",
         "規定値を初期値（横書きのルビなし）にしました。\n\n"
         "１）「ページ規定値」は「同じで消す」「背景画なし」「時間指定なし」、「位置と大きさ」は「動かさない」です。\n"
         "２）「１行目規定値」は、行頭の横位置は「前行と同じ」縦位置は２０、他は前行と同じです。\n"
         "３）「追加行規定値」は、「改行幅」は１、他は前行と同じです。\n"
         "４）「ルビ行（オフセット）」は、横０、縦－２０、１８ポの固定、他は前行と同じです。\n\n"
         "＜注意＞\nフォント色や位置などか「前行と同じ」になっているので、１ページを変更すれば２ページ以降に反映されます。\n\n"
         "＜★特に注意★＞\n「前と同じ」とは、「前のページ」ではなくて、「前に表示したページ」という意味です。 \n"
         "直前に「縦書き」などを表示して、「横位置」を画面右端に設定していると、それを引き継ぎます。"},
    };
    for (const Preset &preset : presets)
        connect(preset.button, &QPushButton::clicked, this, [this, preset] {
            // Starting from the present defaults keeps the title numbering, page mark and
            // separator, which a preset doesn't set.
            SlideDefaults chosen = defaults();
            chosen.page = preset.page;
            chosen.firstLine = preset.firstLine;
            chosen.addedLine = preset.addedLine;
            chosen.rubyLine = preset.rubyLine;
            apply(chosen);
            AddMessageLog(preset.notice);
        });
}

void DefaultsPage::load()
{
    // The page in the panel changes only if openRoll returns true; the boxes are already filled by
    // read.
    if (defaultsFile().openRoll([this](const QStringList &lines) { return read(lines); }))
        applyToPage();
}

bool DefaultsPage::read(const QStringList &lines)
{
    // Begins with the present defaults, so entries that the file lacks keep their value.
    SlideDefaults read = defaults();
    QStringList complaints;
    // Lines that are no known setting are collected and shown together, each with its reason; they
    // don't stop the reading.
    const bool isWhole = readDefaults(lines, read, [&complaints](const OtherLine &line) {
        const QString what =
            line.isSetting() ? QStringLiteral("未定義の番号：") : QStringLiteral("$設定$ではない：");
        complaints.append(what + line.mark + u',' + line.number + u',' + line.value);
    });
    if (!complaints.isEmpty())
        F_slide_mae_qb->RichEdit4->appendPlainText(complaints.join(u'\n'));
    if (!isWhole)
        AddMessageLog(QStringLiteral("規定値の設定行が途中で切れているか、番号が読めません。\n"
                                     "最後の1999番の行までを読み込みました。"));
    // The boxes also show what was read from an incomplete file, while the return value false
    // tells the caller that it was cut short.
    boxes.show(read);
    return isWhole;
}

void DefaultsPage::save()
{
    // The lines are made from the defaults as they are when save calls the lambda.
    defaultsFile().save([this] { return defaultsLines(defaults()); });
}
