#include "main/QuickSetup.h"

#include "controls/WindowPlace.h"
#include "correction/Shusei_moni.h"
#include "correction/Teisei.h"
#include "input/Fkey_memo_qa.h"
#include "input/Sub_input_qa.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "main/UserLevel.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "options/Msg_box.h"
#include "stage/Covers.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/Wa_stop_moni.h"

#include <QScreen>
#include <QTimer>

#include <array>

namespace {

void report(const QString &line)
{
    orvo2e->RichEdit7->appendPlainText(line);
}

/// Reports an option and sets it.
void set(QCheckBox *option, bool on, const QString &name)
{
    report((on ? u'○' : u'×') + name);
    option->setChecked(on);
}

/// What can be opened beside the member monitor.
std::array<QWidget *, 4> tools()
{
    return {Fsub_input_qa, F_teisei, Fshusei_moni, Fwa_stop_moni};
}

void layOutWindows()
{
    const auto width = [](const QWidget *window) { return windowPlace(*window).width(); };
    const std::pair<QWidget *, QRect> places[] = {
        {Frenraku_qa, {640, 0, width(Frenraku_qa), 200}},
        {Ffkey_memo_qa, {{640, 200}, windowPlace(*Ffkey_memo_qa).size()}},
        {Fmoni8_qa, {0, 480, width(Fmoni8_qa), 250}},
        {Fsub_input_qa, {433, 480, width(Fsub_input_qa), 200}},
        {F_teisei, {433, 480, width(F_teisei), 250}},
        {Fshusei_moni, {433, 480, width(Fshusei_moni), 250}},
        {Fwa_stop_moni, {433, 480, width(Fwa_stop_moni), 250}},
    };
    // With "表示用" it fills the screen: of a window that shrinks and grows at once, Qt would paint a part.
    if (!isSetUpAsDisplay())
        setWindowPlace(*orvo2e, onDesk({0, 0, 640, 480}));
    for (const auto &[window, place] : places)
        setWindowPlace(*window, onDesk(place));
    for (QWidget *window : tools())
        window->hide();
}

void setTwoPersonMethod()
{
    const Torvo2e &w = *orvo2e;
    if (w.RadioButton30->isChecked()) { // "交互表示（通常の方法）"
        set(w.CheckBox9, false, QStringLiteral("「平行表示方式（通訳入力）」"));
        w.CheckBox61->setChecked(false);
        w.CheckBox65->setChecked(false);
    } else if (w.RadioButton31->isChecked()) { // "平行表示（要約を重視）"
        set(w.CheckBox9, true, QStringLiteral("「平行表示方式（通訳入力）」"));
        set(w.CheckBox61, true, QStringLiteral("「全角「。」「、」「？」で表示に流す。」"));
        set(w.CheckBox65, true, QStringLiteral("「半角「.」「,」「?」で表示に流す。」"));
    }
}

void setRuby(UserLevel level)
{
    const Torvo2e &w = *orvo2e;
    const QString ruby = QStringLiteral("「ルビを表示する。」");
    const QString readings = QStringLiteral("F1キーで漢字変換の入力読みをルビにする（`r`sで囲う）");
    if (w.RadioButton21->isChecked()) { // "使う"
        set(w.CheckBox_qb_34, true, ruby);
        if (w.RadioButton20->isChecked()) { // "入力用"
            Fsub_input_qa->PageControl1->setCurrentWidget(Fsub_input_qa->TabSheet3);
            Fsub_input_qa->show();
            set(w.CheckBox59, level >= UserLevel::Applied, readings);
        }
    } else if (w.RadioButton22->isChecked()) { // "使わない"
        set(w.CheckBox_qb_34, false, ruby);
        set(w.CheckBox59, false, u'「' + readings + u'」');
    }
}

void setLog()
{
    const Torvo2e &w = *orvo2e;
    const auto choose = [&w](bool saves, bool enciphers) {
        set(w.CheckBox39, saves,
            saves ? QStringLiteral("「Varnel終了時に自動保存する。」")
                  : QStringLiteral("「Varnel終了時に自動保存する」"));
        set(w.CheckBox34, enciphers, QStringLiteral("「ログを暗号化する。」"));
    };
    if (w.RadioButton27->isChecked()) // "残さない"
        choose(false, false);
    else if (w.RadioButton28->isChecked()) // "保存する"
        choose(true, false);
    else if (w.RadioButton29->isChecked()) // "暗号化して保存する"
        choose(true, true);
}

void setCorrection()
{
    const Torvo2e &w = *orvo2e;
    const std::tuple<const QRadioButton *, QCheckBox *, QString, QWidget *> methods[] = {
        {w.RadioButton23, w.CheckBox66, QStringLiteral("「訂正送信を表示・送受信する。」"), F_teisei},
        {w.RadioButton24, w.CheckBox60, QStringLiteral("「「送」ボタン修正を使う」"), Fwa_stop_moni},
        {w.RadioButton25, w.CheckBox21, QStringLiteral("「入力をパレットに送信する」"), Fshusei_moni},
        {w.RadioButton26, w.CheckBox52, QStringLiteral("「Ｆ７キーを訂正キーにする。」"), nullptr},
    };
    const bool any = std::any_of(std::begin(methods), std::end(methods),
                                 [](const auto &method) { return std::get<0>(method)->isChecked(); });
    if (!any)
        return;
    for (auto [choice, option, name, window] : methods) {
        const bool chosen = choice->isChecked();
        if (chosen && (option == w.CheckBox60 || option == w.CheckBox21))
            name.remove(1, 1); // as the report has always named them: "「送」ボタン", "「力を"
        set(option, chosen, name);
        if (window)
            window->setVisible(chosen && w.RadioButton20->isChecked()); // "入力用"
    }
}

void showOperatorWindows(bool shown)
{
    for (QWidget *window : std::initializer_list<QWidget *>{Ffkey_memo_qa, Fmoni8_qa, Frenraku_qa})
        window->setVisible(shown);
    if (shown)
        Covers::showOperatorWindows(); // before whatever else is open
}

/// The member monitor leaves the open ones their place, and none hides another.
void makeRoomForTools()
{
    QPoint corner(433, 480);
    for (QWidget *window : tools()) {
        if (!window->isVisible())
            continue;
        setWindowPlace(*Fmoni8_qa, onDesk({0, 480, 433, 250}));
        moveWindow(*window, onDesk(corner));
        window->raise();
        corner += QPoint(30, 30);
    }
}

/// The captions fill the screen, large enough for the last row of seats.
void fillScreen()
{
    const int height = orvo2e->screen()->availableSize().height();
    QFont font = orvo2e->RichEdit2->font();
    font.setPixelSize(std::max(font.pixelSize(), height / 14));
    orvo2e->stage->setFont(font);
    orvo2e->CheckBox67->setChecked(true);     // "行数・行間を自動調整"
    orvo2e->CheckBox_qb_44->setChecked(true); // "ウィンドリサイズ時に行数を自動調整する。"
    orvo2e->showMaximized();
}

void makeDisplayPc(UserLevel level)
{
    const Torvo2e &w = *orvo2e;
    report(QStringLiteral("○「表示機用の画面にする」"));
    w.RadioButton13->setChecked(true);
    set(w.CheckBox16, false, QStringLiteral("「お知らせ（テロップ)を受信しない」"));
    set(w.CheckBox50, writesInParallel(), QStringLiteral("「◆■を表示する」"));
    set(w.CheckBox_qb_30, true, QStringLiteral("「単一色でカバー」"));
    if (level >= UserLevel::Diverse) {
        set(w.CheckBox_qb_33, false, QStringLiteral("「スライドを受信しない」"));
        set(w.CheckBox_qb_47, true, QStringLiteral("「表示ﾌﾗｯｼｭを防止」"));
    }
    showOperatorWindows(false);
    fillScreen();
    set(w.CheckBox_qb_23, false, QStringLiteral("「警告、操作説明ﾒｯｾｰｼﾞを表示する。」"));
    // Whoever stands here has read by then what the keys do; the audience needn't.
    QTimer::singleShot(10000, F_msg_box, &QWidget::hide);
}

void makeInputPc(UserLevel level)
{
    const Torvo2e &w = *orvo2e;
    report(QStringLiteral("○「二人入力用の画面にする」"));
    w.RadioButton4->setChecked(true);
    set(w.CheckBox16, true, QStringLiteral("「お知らせ（テロップ)を受信しない。」"));
    set(w.CheckBox50, true, QStringLiteral("「◆■を表示する」"));
    w.CheckBox_qb_30->setChecked(false);
    if (level >= UserLevel::Diverse)
        set(w.CheckBox_qb_33, true, QStringLiteral("「スライドを受信しない」"));
    showOperatorWindows(true);
    makeRoomForTools();
    if (w.PageControl1->currentWidget() == w.TabSheet1)
        w.inputPanel->focusInput();
    set(w.CheckBox_qb_23, true, QStringLiteral("「警告、操作説明ﾒｯｾｰｼﾞを表示する。」"));
}

void setUp()
{
    const Torvo2e &w = *orvo2e;
    const UserLevel level = chosenUserLevel();
    w.RadioButton14->hide(); // "初心者用" has done its work
    w.RichEdit7->setPlainText(QStringLiteral("簡易設定により、以下の設定を行いました。○：あり、×：なし"));
    w.CheckBox_qb_23->setChecked(true);
    set(w.CheckBox8, true, QStringLiteral("「空行のみ改行」"));
    set(w.CheckBox64, level >= UserLevel::Applied,
        QStringLiteral("「『。』で自動的に空行を入れて改行する。」"));
    set(w.CheckBox47, true, QStringLiteral("「Ｆ１１キーをDelキー/Clsキーにする。」"));
    layOutWindows();
    setTwoPersonMethod();
    setRuby(level);
    setLog();
    setCorrection();
    if (isSetUpAsDisplay())
        makeDisplayPc(level);
    else if (w.RadioButton20->isChecked()) // "入力用"
        makeInputPc(level);
    report(QStringLiteral("以上の設定を行うことで、自動的に他の設定が選択されることもあります。"));
}

} // namespace

void followQuickSetup()
{
    QObject::connect(orvo2e->Button33, &QPushButton::clicked, orvo2e, setUp);
    // A display PC keeps no log of what its operators typed.
    QObject::connect(orvo2e->RadioButton19, &QRadioButton::toggled, orvo2e, [](bool displays) {
        if (displays)
            orvo2e->RadioButton27->setChecked(true); // "残さない"
        orvo2e->RadioButton28->setVisible(!displays);
        orvo2e->RadioButton29->setVisible(!displays && chosenUserLevel() >= UserLevel::Applied);
    });
}
