#include "settings/Settei_soushin.h"

#include "controls/Appearance.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "settings/SettingsSender.h"
#include "stage/PictureFiles.h"
#include "team/Team.h"
#include "text/Colours.h"

#include <QFileInfo>
#include <QRegularExpression>

TFsettei_soushin *Fsettei_soushin = nullptr;

namespace {

const QStringList windowSides{"000:{Edit6}:ウィンドウの高さ", "001:{Edit5}:メインウィンドの幅",
                              "002:{Edit11}:メインウィンドの縦位置", "003:{Edit10}:メインウィンドの横位置"};
const QStringList monitorSides{"122:{Edit18}:８人モニターの高さ", "123:{Edit17}:８人モニターの幅",
                               "124:{Edit16}:８人モニターの縦位置", "125:{Edit15}:８人モニターの横位置",
                               "167:{Edit19}:８人モニターの名前枠の幅"};

/// All settings take half a minute; a slow line may need more.
constexpr int patience = 120000;

constexpr int strongest = 255; // fade

} // namespace

TFsettei_soushin::TFsettei_soushin()
{
    setupUi(this);
    Edit22->setText(QStringLiteral("http://"));
}

TFsettei_soushin::~TFsettei_soushin() = default;

void TFsettei_soushin::begin()
{
    sender = std::make_unique<SettingsSender>(sendingPause);
    followBatchButtons();
    followGeometry();
    followFade();
    exchangeAll();

    chooseColour(Button5, Label15);
    chooseColour(Button23, Label16);
    chooseColour(Button15, Label21);
    chooseColour(Button26, Label23);

    for (const auto &[button, name] : {std::pair{Button24, Edit3}, {Button25, Edit4}})
        chooseFile(button, name, QStringLiteral("背景.jpg"), pictureFiles);
    chooseFile(Button54, Edit21, QStringLiteral("送信で保存.dp9"),
               {QStringLiteral("設定保存ファイル"), QStringLiteral("*.dp9")});
    chooseFile(Button59, Edit22, QStringLiteral("背景.html"),
               {QStringLiteral("htmlファイル"), QStringLiteral("*.html *.htm")});
    connect(Button58, &QPushButton::clicked, this, &TFsettei_soushin::sendCoverPage);
}

void TFsettei_soushin::send(const QStringList &lines)
{
    static const QRegularExpression controlName(QStringLiteral("\\{(\\w+)\\}"));
    QStringList filled;
    for (QString line : lines) {
        if (const QRegularExpressionMatch match = controlName.match(line); match.hasMatch()) {
            const QString value = findChild<QWidget *>(match.captured(1))->property("text").toString();
            if (value.contains(u':')) { // the partner would read only what stands before it
                AddMessageLog(QStringLiteral("「:」を含む文字列は送信できません。\n") + value);
                return;
            }
            line.replace(match.capturedStart(), match.capturedLength(), value);
        }
        filled.append(line);
    }
    sender->send(filled);
}

void TFsettei_soushin::followBatchButtons()
{
    const std::pair<const QPushButton *, QStringList> batches[] = {
        // "スクロール速度"
        {Button27, {"171:{Edit8}:スクロール移動量", "033:{Edit9}:スクロール：加速する未表示行数"}},
        {Button62, {"620:{Edit8}:スクロール速度即変更"}},
        // "フォントなど（表示部＆8人ﾓﾆﾀ）"
        {Button14,
         {"008:{Label15}:表示部のフォントの色", "010:{Label16}:表示部の背景色",
          "009:{Edit1}:表示部のフォントサイズ", "600:true:再描画"}},
        {Button51,
         {"118:{Label15}:８人モニターのフォント色", "120:{Label16}:８人モニターの背景色",
          "119:{Edit1}:８人モニターのフォントサイズ"}},
        // "縁取り"
        {Button19,
         {"274:true:縁取り表示する", "275:{Edit2}:縁取り表示の縁取りの厚さ", "276:{Label21}:縁取りする色"}},
        {Button20, {"274:false:縁取り表示する"}},
        // "背景画"
        {Button22, {"605:true:ビットマップ表示ｏｎ／ｏｆｆ"}},
        {Button30, {"605:false:ビットマップ表示ｏｆｆ"}},
        {Button21, {"602:{Edit3}:ビットマップ送信"}},
        // "画カバー": off and on again, which takes a new picture
        {Button10, {"272:false:デスクトップを画でカバーする", "272:true:デスクトップを画でカバーする"}},
        {Button29, {"272:false:デスクトップを画でカバーしない"}},
        {Button28,
         {"271:{Edit4}:デスクトップを画でカバーするファイル名セット", "626:true:カバー画の更新表示"}},
        // "単一色カバー"
        {Button18,
         {"269:{Label23}:デスクトップを単一色でカバーする色", "270:false:デスクトップを単一色でカバーする",
          "270:true:デスクトップを単一色でカバーする"}},
        {Button11, {"270:false:デスクトップを単一色でカバーしない"}},
        // "表示を隠す"
        {Button16, {"601:true:背景を前面に"}},
        {Button17, {"601:false:背景を前面にしない"}},
        // "htmlでカバー"
        {Button56, {"405:true:デスクトップをhtmlでカバーする"}},
        {Button57, {"405:false:デスクトップをhtmlでカバーしない"}},
        {Button60,
         {"406:true:「表示1」ページの「デスクトップをカバー」の「ｈｔｍｌの操作不可にする」のチェック"}},
        {Button61,
         {"406:false:「表示1」ページの「デスクトップをカバー」の「ｈｔｍｌの操作不可にする」のチェック"}},
        // "８人モニター"
        {Button12, {"121:８人モニター表示:初期化時間のため先頭に書く（バグ対策）"}},
        {Button13, {"121:８人モニター非表示:初期化時間のため先頭に書く（バグ対策）"}},
        {Button44, {"403:true:８人モニターの枠無し表示"}},
        {Button45, {"403:false:８人モニターの枠あり表示"}},
        {Button46, {"800:true:８人モニターの自動的に上から入力するのチェックあり"}},
        {Button47, {"800:false:８人モニターの自動的に上から入力するのチェックなし"}},
        {Button48, {"273:true:８人モニターの●消去●、$改行$表示のチェックあり"}},
        {Button49, {"273:false:８人モニターの●消去●、$改行$表示のチェックなし"}},
        {Button50, monitorSides},
        // "PowerPointの前面に表示"
        {Button32, {"606:true:ＰｏｗｅｒＰｏｉｎｔより前に表示するのｏｎ"}},
        {Button33, {"606:false:ＰｏｗｅｒＰｏｉｎｔより前に表示するのｏｆｆ"}},
        // "空行のみ改行のチェック"
        {Button39, {"038:on:改行の連結の有無"}},
        {Button43, {"038:off:改行の連結の有無"}},
        // "表示部背景色クロマキー", "メインウィンド・フェードイン"
        {Button1, {"400:true:背景色クロマキー"}},
        {Button2, {"400:false:背景色クロマキー"}},
        {Button3, {"401:true:フェードｏｎ"}},
        {Button4, {"401:false:フェードoff"}},
        // "表示用画面のＦキー操作"
        {Button40, {"612:true:表示部Ｆ１キー操作"}},
        {Button41, {"613:true:表示部Ｆ2キー操作"}},
        {Button42, {"614:true:表示部Ｆ3キー操作"}},
        // "ウィンドの位置と大きさ"
        {Button31, windowSides},
        // "行数・行間"; the partner tells which pitch it took
        {Button34, {"277:true:「表示１」ページの行間を調整するのチェック"}},
        {Button35, {"277:false:「表示１」ページの行間を調整するのチェック"}},
        {Button36, {"004:{Edit13}:表示行数"}},
        {Button37, {"608:true:行数から行間を調整するのボタン", "610:true:行間を送信する"}},
        {Button38, {"005:{Edit14}:マニュアル調整の行間", "610:true:行間を送信する"}},
        // "設定の保存・読込"
        {Button52, {"615:{Edit21}:設定の保存を指示"}},
        {Button55, {"617:{Edit21}:設定の読込を指示"}},
        {Button53, {"616:true"}},
    };
    for (const auto &[button, lines] : batches)
        connect(button, &QPushButton::clicked, this, [this, lines = lines] { send(lines); });

    connect(Button9, &QPushButton::clicked, this, &TFsettei_soushin::SendKaraokeOn);
    connect(Button8, &QPushButton::clicked, this, &TFsettei_soushin::SendKaraokeOff);
    connect(Button14, &QPushButton::clicked, this, [] {
        AddMessageLog(QStringLiteral("【注意！】\n\n『「`」＋半角文字で表示指定』を指定していると\n"
                                     "「元の設定」の「`0」を入力しないと表示に反映されません。"));
    });
    const std::pair<const QPushButton *, QString> coverNotes[] = {
        {Button10, QStringLiteral("画カバーon送信")},
        {Button29, QStringLiteral("画カバーoff送信")},
        {Button28, QStringLiteral("差替え表示の送信")},
    };
    for (const auto &[button, note] : coverNotes)
        connect(button, &QPushButton::clicked, Label29, [this, note = note] { Label29->setText(note); });
}

void TFsettei_soushin::SendKaraokeOn()
{
    send({"174:on:「色変わり」表示する", "176:on:「色変わり」受信する"});
}

void TFsettei_soushin::SendKaraokeOff()
{
    send({"174:off:「色変わり」表示しない", "176:off:「色変わり」受信しない"});
}

/// "増分" is the step of the arrows; with "連続送信" the partner's window follows every click.
void TFsettei_soushin::followGeometry()
{
    const auto follow = [this](const QLineEdit *step, const QCheckBox *follows, const QStringList &place,
                               const QList<QLineEdit *> &boxes, const QList<UpDown *> &arrows) {
        connect(step, &QLineEdit::textChanged, this, [arrows](const QString &text) {
            for (UpDown *arrow : arrows)
                arrow->setIncrement(std::clamp(text.toInt(), 1, 999));
        });
        for (UpDown *arrow : arrows)
            arrow->setIncrement(step->text().toInt());
        for (const QLineEdit *box : boxes)
            connect(box, &QLineEdit::textChanged, this, [this, follows, place](const QString &text) {
                bool isNumber = false;
                text.toInt(&isNumber);
                if (isNumber && follows->isChecked())
                    send(place);
            });
    };
    follow(Edit12, CheckBox2, windowSides, {Edit5, Edit6, Edit10, Edit11},
           {UpDown3, UpDown4, UpDown5, UpDown9});
    follow(Edit20, CheckBox3, monitorSides, {Edit15, Edit16, Edit17, Edit18, Edit19},
           {UpDown13, UpDown14, UpDown15, UpDown16, UpDown17});
}

void TFsettei_soushin::followFade()
{
    connect(TrackBar1, &QSlider::valueChanged, this, [this](int position) {
        // Ten steps of 26
        const int fade = CheckBox1->isChecked() ? position : std::min(position * 26, strongest);
        Label12->setText(QString::number(fade));
        send({"402:{Label12}:フェードの量"});
    });
    connect(CheckBox1, &QCheckBox::toggled, this, [this](bool fine) { // "２５５段階にフェード"
        const int highest = fine ? strongest : 10;
        // One message, not one for the range and one for the position.
        const QSignalBlocker quiet(TrackBar1);
        TrackBar1->setTickInterval(fine ? 10 : 1);
        TrackBar1->setMaximum(highest);
        TrackBar1->setValue(highest);
        emit TrackBar1->valueChanged(highest);
    });
}

void TFsettei_soushin::chooseColour(const QPushButton *button, QLabel *label)
{
    connect(button, &QPushButton::clicked, this, [this, label] {
        ColorDialog1.color = colourFromNumber(label->text().toInt());
        if (!ColorDialog1.execute(this))
            return;
        label->setText(QString::number(numberFromColour(ColorDialog1.color)));
        showInColour(label, ColorDialog1.color);
    });
}

/// The file lies on the partner's PC too, in its program folder: only its name goes there.
void TFsettei_soushin::chooseFile(const QPushButton *button, QLineEdit *box, const QString &name,
                                  const FileKind &kind)
{
    connect(button, &QPushButton::clicked, this, [this, box, name, kind] {
        const QString path = fileToOpen(this, name, kind);
        if (!path.isEmpty())
            box->setText(QFileInfo(path).fileName());
    });
}

/// "ファイル名送信": a page of the web or a file. "*" stands for "http://", whose colon would end the value.
void TFsettei_soushin::sendCoverPage()
{
    const QString web = QStringLiteral("http://");
    QString page = Edit22->text();
    const bool isWeb = page.startsWith(web);
    if (isWeb)
        page.replace(0, web.size(), u'*');
    if (page.contains(u':')) {
        AddMessageLog(QStringLiteral("「:」を含むアドレスは送信できません。\n") + Edit22->text());
        return;
    }
    sender->send({QStringLiteral("618:%1:%2")
                      .arg(page, isWeb ? QStringLiteral("＊はｈｔｔｐ：／／の代わり")
                                       : QStringLiteral("デスクトップをhtmlでカバーするファイル名セット")),
                  QStringLiteral("405:true:デスクトップをhtmlでカバーする")});
}

/// "全設定の送受信"
void TFsettei_soushin::exchangeAll()
{
    const auto sendAll = [this] { sender->sendAll(UpDown6->position()); };
    connect(Button6, &QPushButton::clicked, this, sendAll);
    connect(sender.get(), &SettingsSender::progressed, Label6, &QLabel::setText);
    const MonitorLines &lines = orvo2e->team->monitorLines;
    connect(&lines, &MonitorLines::settingsRequested, this, sendAll);

    connect(Button7, &QPushButton::clicked, this, [this] {
        if (!orvo2e->team->partner.PartnerDesignated()) {
            AddMessageLog(QStringLiteral("パートナーを指名してください。"));
            return;
        }
        Label6->setText(QStringLiteral("受信中（２分程度かかる場合があります。）"));
        orvo2e->team->SendToPartner(settingsRequest.toString());
        answerMissing.stop();
        answerMissing.setInterval(patience);
    });
    connect(&lines, &MonitorLines::settingsReceived, this, [this] {
        if (answerMissing.isRunning())
            Label6->setText(QStringLiteral("受信終了"));
        answerMissing.stop();
    });
    connect(&answerMissing, &Timer::timeout, this, [this] {
        answerMissing.stop();
        Label6->setText(QStringLiteral("受信できませんでした。"));
        AddMessageLog(QStringLiteral("パートナーから設定が届きませんでした。\n"
                                     "パートナーのVarnelが古い場合は、設定を受信できません。"));
    });
}
