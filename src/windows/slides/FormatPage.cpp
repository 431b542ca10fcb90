#include "slides/FormatPage.h"

#include "controls/Appearance.h"
#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "slides/EditorDisplay.h"
#include "slides/ScriptPresets.h"
#include "slides/SlideFiles.h"
#include "slides/Slide_editer.h"
#include "text/Colours.h"

namespace {

WindowFile windowFile()
{
    return {F_slide_editer,
            F_slide_editer->Label44,
            QStringLiteral("キャレット前ロール書式.sh1"),
            {QStringLiteral("キャレット書式"), QStringLiteral("*.sh1")}};
}

constexpr int symbolCount = ScriptFormats::symbolCount;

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
    followSymbols();
    followFinishedSlides();
    const TF_slide_editer &window = *F_slide_editer;
    connect(window.Button60, &QPushButton::clicked, this, [this] { // "リセット"
        reset();
        showSample();
    });
    connect(window.Button30, &QPushButton::clicked, this, &FormatPage::load);
    connect(window.Button31, &QPushButton::clicked, this, &FormatPage::save);
    connect(&presets, &PresetButtons::chosen, this, &FormatPage::change);
    connect(&panel, &FormatPanel::edited, this, &FormatPage::takeFromPanel);
    for (const QRadioButton *kind : {window.RadioButton61, window.RadioButton67, window.RadioButton63}) {
        connect(kind, &QRadioButton::toggled, this, [this](bool on) {
            if (on)
                panel.show(sample(), lineOfKind());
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

void FormatPage::change(const PresetButtons::Change &change)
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
    presets.show({});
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
    WindowFile file = windowFile();
    const std::optional<QStringList> lines = file.open();
    if (!lines)
        return;
    reset();
    FormatFile loaded{formats()};
    if (!loaded.read(*lines))
        AddMessageLog(QStringLiteral("番号が読めない設定行があるので、そこまでを読み込みました。\n") +
                      file.path());
    presets.show(loaded.presets);
    setFormats(loaded.formats);
    showSample();
}

void FormatPage::save()
{
    windowFile().save([this] { return FormatFile{formats(), presets.choices()}.lines(); });
}
