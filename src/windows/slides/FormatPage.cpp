#include "slides/FormatPage.h"

#include "controls/Appearance.h"
#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "slides/EditorDisplay.h"
#include "slides/ScriptPresets.h"
#include "slides/SlideFiles.h"
#include "slides/Slide_editer.h"
#include "text/Colours.h"

#include <QButtonGroup>

namespace {

WindowFile formatFile()
{
    return {F_slide_editer,
            F_slide_editer->Label44,
            QStringLiteral("キャレット前ロール書式.sh1"),
            {QStringLiteral("キャレット書式"), QStringLiteral("*.sh1")}};
}

constexpr int symbolColours = 1411;
constexpr int symbolSizes = 1419;
constexpr int joinsNumber = 1501;
constexpr int symbolCount = 8;

const QString blue = QStringLiteral("16711680");
const QString green = QStringLiteral("32768");
const QString white = QStringLiteral("clWhite");
const QString black = QStringLiteral("clBlack");

/// "書式記号"
struct SymbolControls
{
    QLabel *colour;
    QPushButton *choose;
    QLineEdit *size;
};

std::array<SymbolControls, symbolCount> symbolControls()
{
    const TF_slide_editer &w = *F_slide_editer;
    return {{{w.Label120, w.Button77, w.Edit50},
             {w.Label121, w.Button78, w.Edit51},
             {w.Label122, w.Button79, w.Edit59},
             {w.Label123, w.Button80, w.Edit60},
             {w.Label124, w.Button81, w.Edit61},
             {w.Label125, w.Button82, w.Edit62},
             {w.Label126, w.Button83, w.Edit63},
             {w.Label127, w.Button84, w.Edit64}}};
}

void showSymbol(const SymbolControls &controls, const ScriptFormats::Symbol &symbol)
{
    controls.colour->setText(symbol.colour);
    showInColour(controls.colour, colourFromNumber(symbol.colour.toInt()));
    controls.size->setText(symbol.fontSize);
}

} // namespace

FormatPage::FormatPage(EditorDisplay &display)
    : display(display),
      boxes(*F_slide_editer),
      panel(*F_slide_editer->lineChoices, *F_slide_editer->pageChoices, F_slide_editer->Label53)
{
    setFormats(initialFormats());
    followLooks();
    followPlaces();
    followSymbols();
    followFinishedSlides();
    const TF_slide_editer &window = *F_slide_editer;
    connect(window.Button60, &QPushButton::clicked, this, [this] { // "リセット"
        reset();
        showSample();
    });
    connect(window.Button30, &QPushButton::clicked, this, &FormatPage::load);
    connect(window.Button31, &QPushButton::clicked, this, &FormatPage::save);
    connect(&panel, &FormatPanel::edited, this, &FormatPage::takeFromPanel);
    for (const QRadioButton *kind : {window.RadioButton61, window.RadioButton67, window.RadioButton63}) {
        connect(kind, &QRadioButton::toggled, this, [this](bool on) {
            if (on)
                panel.show(sample(), lineOfKind());
        });
    }
}

/// "１）★簡単設定"
void FormatPage::followLooks()
{
    const TF_slide_editer &w = *F_slide_editer;
    const auto resolution = [](int width, int height) {
        return [=](ScriptFormats &formats) { setResolution(formats, {width, height}); };
    };
    const auto kind = [](CaptionKind kind) {
        return [=](ScriptFormats &formats) { setCaptionKind(formats, kind); };
    };
    const auto size = [](int points) {
        return [=](ScriptFormats &formats) { setTextSize(formats, points); };
    };
    const auto background = [](const QString &colour) {
        return [=](ScriptFormats &formats) { setBackground(formats, colour); };
    };
    const auto text = [](const QString &colour) {
        return [=](ScriptFormats &formats) { setTextColour(formats, colour); };
    };
    groups = {{1901,
               "表示機の解像度",
               {{w.RadioButton68, "640", resolution(640, 480)},
                {w.RadioButton69, "800", resolution(800, 600)},
                {w.RadioButton86, "1024", resolution(1024, 768)},
                {w.RadioButton85, "1280", resolution(1280, 1024)}}},
              {1902,
               "字幕の種類",
               {{w.RadioButton81, "[横]ルビ付き", kind(CaptionKind::RowsWithReadings)},
                {w.RadioButton82, "[横]ルビなし", kind(CaptionKind::Rows)},
                {w.RadioButton83, "[縦]ルビ付き", kind(CaptionKind::ColumnsWithReadings)},
                {w.RadioButton84, "[縦]ルビなし", kind(CaptionKind::Columns)}}},
              {1903,
               "文字大きさ",
               {{w.RadioButton79, "３６ポ", size(36)},
                {w.RadioButton80, "４８ポ", size(48)},
                {w.RadioButton78, "６０ポ", size(60)}}},
              {1904,
               "背景色 ",
               {{w.RadioButton70, "白", background(white)},
                {w.RadioButton71, "黒", background(black)},
                {w.RadioButton72, "青", background(blue)},
                {w.RadioButton73, "緑", background(green)}}},
              {1905,
               "文字色 ",
               {{w.RadioButton74, "白", text(white)},
                {w.RadioButton75, "黒", text(black)},
                {w.RadioButton76, "青", text(blue)},
                {w.RadioButton77, "緑", text(green)}}}};
    for (const LookGroup &group : groups) {
        for (const Look &look : group.looks) {
            connect(look.button, &QRadioButton::clicked, this, [this, &group, &look] {
                if (&group == &groups.front()) // the slides begin anew
                    std::for_each(groups.begin() + 1, groups.end(), uncheck);
                change(look.apply);
            });
        }
    }
}

/// "スライドの位置と大きさ": in twelfths of the screen.
void FormatPage::followPlaces()
{
    const TF_slide_editer &w = *F_slide_editer;
    const std::pair<const QPushButton *, QRect> places[] = {
        {w.Button70, {0, 0, 12, 12}},  {w.Button95, {0, 0, 6, 12}},  {w.Button73, {6, 0, 6, 12}},
        {w.Button101, {0, 0, 3, 12}},  {w.Button99, {9, 0, 3, 12}},  {w.Button110, {0, 0, 2, 12}},
        {w.Button109, {10, 0, 2, 12}}, {w.Button98, {0, 0, 12, 6}},  {w.Button102, {0, 0, 12, 3}},
        {w.Button96, {0, 6, 12, 6}},   {w.Button108, {0, 9, 12, 3}}, {w.Button112, {0, 6, 6, 6}},
        {w.Button111, {6, 6, 6, 6}},   {w.Button114, {0, 9, 6, 3}},  {w.Button113, {6, 9, 6, 3}},
        {w.Button116, {0, 9, 3, 3}},   {w.Button115, {9, 9, 3, 3}},
    };
    for (const auto &[button, place] : places) {
        connect(button, &QPushButton::clicked, this, [this, place = place] {
            change([this, place](ScriptFormats &formats) { setPlace(formats, screenSize(), place); });
        });
    }
}

void FormatPage::followSymbols()
{
    for (const SymbolControls &symbol : symbolControls()) {
        connect(symbol.choose, &QPushButton::clicked, this, [symbol] {
            ColorDialog &dialog = F_slide_editer->ColorDialog3;
            if (dialog.execute(F_slide_editer))
                showSymbol(symbol, {QString::number(numberFromColour(dialog.color)), symbol.size->text()});
        });
    }
}

/// "完成したスライド前ロールから設定を読み込む"
void FormatPage::followFinishedSlides()
{
    const TF_slide_editer &window = *F_slide_editer;
    const auto goTo = [this](int page) {
        finished.goTo(page);
        if (!finished.isEmpty())
            display.show(finished.page());
    };
    connect(window.Button3, &QPushButton::clicked, this, [this, goTo] {
        const std::optional<SlideRoll> file = openSlides(F_slide_editer);
        if (!file)
            return;
        finished = *file;
        goTo(0);
    });
    connect(window.Button106, &QPushButton::clicked, this, [this, goTo] { goTo(finished.current() + 1); });
    connect(window.Button107, &QPushButton::clicked, this, [this, goTo] { goTo(finished.current() - 1); });
    connect(window.Button54, &QPushButton::clicked, this, [this] { // "今の頁の書式を読み込む"
        if (finished.isEmpty())
            return AddMessageLog(QStringLiteral("前ロールが読み込まれていません。"));
        change([this](ScriptFormats &formats) { takeFormats(finished.page(), formats.defaults); });
        AddMessageLog(QStringLiteral(
            "今表示しているページの書式設定を読み込みます。\n\n"
            "１）「ページ全体書式」は「ページ全体」ページの設定をコピーします。\n"
            "２）「先頭行の書式」は、固定的に１行目の設定をコピーします。\n"
            "　　１行目で「ルビ」「画像」などを指定してあっても、そのまま設定にします。\n"
            "　　１行目が本文になっているページでボタンを押してください。\n"
            "３）「追加行の書式」は、\n"
            "　　「オフセットで無く」「画像で無く」\n"
            "　　「横位置」または「縦位置」が「座標で指定でない」\n"
            "　　２行以降の最初の行の設定をコピーします。\n"
            "４）「ルビ行の書式」は、\n"
            "　　「オフセット」で「画像で無く」\n"
            "　　「横位置」または「縦位置」が「座標で指定でない」\n"
            "　　２行以降の最初の行の設定をコピーします。\n\n"
            "＜注意＞\n"
            "スライドエディターで作ったスライド前ロールを読み込んでください。 \n"
            "スライド前ロールで作ったスライドの設定を読み込んだ場合は、表示が乱れる場合があります。"));
    });
}

ScriptFormats FormatPage::formats() const
{
    ScriptFormats formats;
    formats.defaults = boxes.defaults();
    const auto controls = symbolControls();
    for (int i = 0; i < symbolCount; ++i)
        formats.symbols[i] = {controls[i].colour->text(), controls[i].size->text()};
    formats.joinsBelow = joinsBelow;
    formats.plainTitles = F_slide_editer->CheckBox14->isChecked(); // "スライド目次を^[ ]を除いて作成保存"
    return formats;
}

void FormatPage::setFormats(const ScriptFormats &formats)
{
    boxes.show(formats.defaults);
    const auto controls = symbolControls();
    for (int i = 0; i < symbolCount; ++i)
        showSymbol(controls[i], formats.symbols[i]);
    joinsBelow = formats.joinsBelow;
}

void FormatPage::change(const std::function<void(ScriptFormats &)> &change)
{
    ScriptFormats changed = formats();
    change(changed);
    setFormats(changed);
    showSample();
}

void FormatPage::reset()
{
    ScriptFormats initial = initialFormats();
    const SlideDefaults present = boxes.defaults();
    initial.defaults.numbersTitles = present.numbersTitles;
    initial.defaults.pageMark = present.pageMark;
    initial.defaults.separator = present.separator;
    setFormats(initial);
    std::for_each(groups.begin(), groups.end(), uncheck);
}

void FormatPage::uncheck(const LookGroup &group)
{
    for (const Look &look : group.looks) {
        look.button->setAutoExclusive(false);
        look.button->setChecked(false);
        look.button->setAutoExclusive(true);
    }
}

QSize FormatPage::screenSize() const
{
    const TF_slide_editer &w = *F_slide_editer;
    return w.RadioButton69->isChecked()   ? QSize(800, 600)
           : w.RadioButton86->isChecked() ? QSize(1024, 768)
           : w.RadioButton85->isChecked() ? QSize(1280, 1024)
                                          : QSize(640, 480);
}

/// One line of each kind that scripts can have, and then some.
SlidePage FormatPage::sample() const
{
    const QString ruler = QStringLiteral("□□□■□□□□■□□□□■□□□□■");
    TextPage page;
    page.lines.append({QStringLiteral("先頭行の書式□") + ruler});
    const TextLine reading{QStringLiteral("ルビ行の書式") + ruler + QStringLiteral("□□□□■"),
                           TextLine::Place::Ruby};
    for (int i = 0; i < 3; ++i)
        page.lines << reading << TextLine{QStringLiteral("追加行の書式") + ruler};
    page.lines.append(reading);
    return slidesFrom({page}, formats().defaults).first();
}

/// "先頭行", "ルビ行", "追加行"
int FormatPage::lineOfKind() const
{
    return F_slide_editer->RadioButton67->isChecked()   ? 1
           : F_slide_editer->RadioButton63->isChecked() ? 2
                                                        : 0;
}

void FormatPage::showSample()
{
    const SlidePage page = sample();
    panel.show(page, lineOfKind());
    display.show(page);
}

void FormatPage::takeFromPanel()
{
    const TF_slide_editer &window = *F_slide_editer;
    if (window.PageControl1->currentWidget() != window.TabSheet2)
        return;
    SlideDefaults defaults = boxes.defaults();
    if (window.PageControl3->currentWidget() == window.TabSheet5) {
        defaults.page = formatOf(panel.page().spec);
    } else {
        QString *const lines[] = {&defaults.firstLine, &defaults.rubyLine, &defaults.addedLine};
        *lines[lineOfKind()] = formatOf(panel.page().lines.value(panel.line()));
    }
    boxes.show(defaults);
    display.show(sample());
}

void FormatPage::load()
{
    WindowFile file = formatFile();
    const std::optional<QStringList> lines = file.open();
    if (!lines)
        return;
    reset();
    ScriptFormats read = formats();
    SlideDefaults defaults = read.defaults;
    if (!readDefaults(*lines, defaults, [&](const OtherLine &line) { this->read(line, read); }))
        AddMessageLog(QStringLiteral("番号が読めない設定行があるので、そこまでを読み込みました。\n") +
                      file.path());
    if (defaults.separator.isEmpty()) // so it stands in files of the slide pre-roll
        defaults.separator = read.defaults.separator;
    read.defaults = defaults;
    setFormats(read);
    showSample();
}

void FormatPage::read(const OtherLine &line, ScriptFormats &formats) const
{
    const int number = line.isSetting() ? line.number.toInt() : 0;
    bool isNumber = false;
    const int value = line.value.toInt(&isNumber);
    if (number >= symbolColours && number < symbolColours + symbolCount && isNumber)
        formats.symbols[number - symbolColours].colour = line.value;
    else if (number >= symbolSizes && number < symbolSizes + symbolCount)
        formats.symbols[number - symbolSizes].fontSize = line.value;
    else if (number == joinsNumber)
        formats.joinsBelow = line.value != u"true";
    for (const LookGroup &group : groups) {
        if (group.number == number && value >= 1 && value <= int(group.looks.size()))
            group.looks[value - 1].button->setChecked(true);
    }
}

void FormatPage::save()
{
    const ScriptFormats formats = this->formats();
    QStringList looks;
    for (const LookGroup &group : groups) {
        for (int i = 0; i < int(group.looks.size()); ++i) {
            if (group.looks[i].button->isChecked())
                looks.append(
                    settingLine(group.number, QString::number(i + 1),
                                QStringLiteral("[簡単設定]") + group.comment + group.looks[i].comment));
        }
    }
    looks.append(defaultsSeparator);

    QStringList others;
    const auto addSymbols = [&](int number, QString ScriptFormats::Symbol::*value, const QString &what) {
        for (int i = 0; i < symbolCount; ++i)
            others.append(settingLine(number + i, formats.symbols[i].*value,
                                      QStringLiteral("［書式記号］%1%2 ").arg(i + 1).arg(what)));
    };
    addSymbols(symbolColours, &ScriptFormats::Symbol::colour, QStringLiteral("色"));
    addSymbols(symbolSizes, &ScriptFormats::Symbol::fontSize, QStringLiteral("フォント大きさ"));
    others << defaultsSeparator
           << (formats.joinsBelow ? settingLine(joinsNumber, QStringLiteral("false"),
                                                QStringLiteral("「行継続の方向」縦書き"))
                                  : settingLine(joinsNumber, QStringLiteral("true"),
                                                QStringLiteral("「行継続の方向」横書き")))
           << defaultsSeparator;
    formatFile().save([&] { return defaultsLines(formats.defaults, looks, others); });
}
