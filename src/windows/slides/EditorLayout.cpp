#include "slides/EditorLayout.h"

#include "controls/Appearance.h"
#include "controls/Panes.h"
#include "controls/WindowPlace.h"
#include "options/MessageLog.h"
#include "platform/ProgramFolder.h"
#include "settings/SettingsText.h"
#include "slides/Slide_editer.h"

#include <QFileInfo>

#include <algorithm>

namespace {

const QString header = QStringLiteral("999:＜スライドエディタ番号付き表示設定ファイル１＞");

const QString startFile = QStringLiteral("自動読込表示設定ＳＥ.dp1");

} // namespace

EditorLayout::EditorLayout()
    : file(F_slide_editer, F_slide_editer->Label195, QStringLiteral("表示全般設定ＳＥ.dp1"),
           {QStringLiteral("表示全般設定ＳＥ"), QStringLiteral("*.dp1")})
{
    TF_slide_editer &w = *F_slide_editer;
    const QList<QWidget *> texts{w.RichEdit9, w.RichEdit4, w.RichEdit8, w.RichEdit11, w.Memo2, w.Memo4};
    look.add(texts);
    look.setFont(w.FontDialog1.font);
    followLook();

    const StyledBoxes textLook{.boxes = texts, .font = &w.FontDialog1, .background = &w.ColorDialog1};
    entries = {
        {0, height(&w), {u"ウィンドウの高さ"}},
        {1, width(&w), {u"メインウィンドの幅"}},
        {2, top(&w), {u"メインウィンドの縦位置"}},
        {3, left(&w), {u"メインウィンドの横位置"}},
        {4, pane(w.GroupBox63), {u"「編集」ページの上部枠の高さ"}},
        {5, pane(w.Panel6), {u"「編集」ページの下部枠の幅"}},
        {6, pane(w.Panel7), {u"「編集」ページの中央枠の高さ"}},
        {7, pane(w.GroupBox46), {u"「編集」ページの表示モニターの幅"}},
        {8, pane(w.GroupBox53), {u"「編集」ページの＜目次＞の幅"}},
        {9, pane(w.GroupBox56), {u"「編集」ページの＜編集枠＞の幅"}},
        {10, tick(w.CheckBox13), {u"「編集」ページの読み込時^[ ]ルビ指定を除いて目次にする"}},
        {11, tick(w.CheckBox14), {u"「編集」ページのスライド目次を^[ ]を除いて作成保存"}},
        {12, fontName(textLook), {u"表示のフォントの種類"}},
        {13, textColour(textLook), {u"表示のフォントの色"}},
        {14, fontSize(textLook), {u"表示のフォントサイズ"}},
        {15, background(textLook), {u"表示の背景色"}},
    };

    connect(w.Button9, &QPushButton::clicked, this, [this] { arrange(1000, 560); }); // "時間なし配置"
    connect(w.Button10, &QPushButton::clicked, this, [this] { arrange(560, 180); }); // "時間あり配置"
    connect(w.Button13, &QPushButton::clicked, this, [this] { file.save([this] { return lines(); }); });
    connect(w.Button14, &QPushButton::clicked, this,
            [this] { file.open([this](const QStringList &lines) { return take(lines); }); });
    connect(w.Button15, &QPushButton::clicked, this,
            [this] { file.saveAs(ProgramFolder() + startFile, lines()); }); // "起動時"
}

void EditorLayout::followLook()
{
    TF_slide_editer &w = *F_slide_editer;
    for (const QPushButton *button : {w.Button59, w.Button88}) // "フォント"
        look.chooseFont(button, w.FontDialog1);
    for (const QPushButton *button : {w.Button37, w.Button56}) // "背景色"
        look.chooseBackground(button, w.ColorDialog1);
    const auto follow = [&w](const QPushButton *button, std::initializer_list<QPalette::ColorRole> roles) {
        connect(button, &QPushButton::clicked, &w, [&w, roles = QList(roles)] {
            if (!w.ColorDialog4.execute(&w))
                return;
            for (const QPalette::ColorRole role : roles)
                setColour(&w, role, w.ColorDialog4.color);
        });
    };
    follow(w.Button117, {QPalette::Window, QPalette::Button});         // "背景色"
    follow(w.Button118, {QPalette::WindowText, QPalette::ButtonText}); // "説明文色"
    connect(w.CheckBox8, &QCheckBox::toggled, this, [&w](bool on) {    // "青"
        for (QWidget *number : {w.Label2, w.Label3})
            setColour(number, QPalette::WindowText, on ? Qt::blue : Qt::red);
    });
}

void EditorLayout::arrange(int scriptWidth, int monitorWidth) const
{
    const TF_slide_editer &w = *F_slide_editer;
    F_slide_editer->resize(1008, 718);
    const std::pair<QWidget *, int> panes[] = {{w.GroupBox63, 138}, {w.Panel6, scriptWidth},
                                               {w.Panel7, 296},     {w.GroupBox46, monitorWidth},
                                               {w.GroupBox53, 250}, {w.GroupBox56, 440}};
    for (const auto &[pane, size] : panes)
        setPaneSize(pane, size);
    w.RichEdit8->setFocus();
}

void EditorLayout::loadAtStart()
{
    if (const QString path = programFile(startFile); QFileInfo::exists(path))
        file.load(path, [this](const QStringList &lines) { return take(lines); });
}

bool EditorLayout::take(const QStringList &lines) const
{
    if (lines.value(0) != header) {
        const QString notice = QStringLiteral("表示設定ファイルのバージョンが違います");
        F_slide_editer->RichEdit11->appendPlainText(notice);
        AddMessageLog(notice + u'\n' + file.path());
        return false;
    }
    for (const QString &text : lines.sliced(1)) {
        const std::optional<SettingsLine> line = settingsLineFrom(text);
        const auto entry = std::find_if(entries.begin(), entries.end(), [&line](const SettingsEntry &each) {
            return line && each.number == line->number;
        });
        if (entry == entries.end() || !entry->setting.read(line->value))
            F_slide_editer->RichEdit11->appendPlainText(text);
    }
    bringIntoView(*F_slide_editer);
    return true;
}

QStringList EditorLayout::lines() const
{
    QStringList lines{header};
    for (const SettingsEntry &entry : entries)
        lines.append(QStringLiteral("%1:%2:%3")
                         .arg(entry.number, 3, 10, QChar(u'0'))
                         .arg(entry.setting.write()->text, QString::fromUtf16(entry.comments[0])));
    return lines;
}
