/*
 * Keeps the options for the audience's browsers in step with one another and explains them.
 * followPhoneRules() wires the tick boxes: a toggle rereads the states through PhoneOptions and
 * shows or hides widgets, and some toggles change other options too. explainPhones() changes no
 * option; it picks its text by the state at that moment. Both reach the widgets through orvo2e,
 * which must exist before either is called.
 */
#include "links/PhoneRules.h"

#include "controls/Messages.h"
#include "controls/WindowFile.h"
#include "links/PhoneOptions.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "stage/Stage.h"

namespace {

const QString pictureExplained =
    QStringLiteral("「画像にして送信」のチェックが入りました。\n"
                   "表示部を画像にして送信します。文字の形や縁取りも表示部と同じに見えます。\n"
                   "ゲーム機などのブラウザーでは、切り替わる時にちらつきます。\n"
                   "「文字大きさ」は使わないので隠しました。\n"
                   "画像を遅れずに送るため、表示部は１行ずつスクロールします。\n"
                   "チェックを外すと、スクロールを元に戻します。その間に文字やウィンドの大きさを変えた時は、"
                   "「表示2」ページで設定し直してください。");

const QString phonesExplained = QStringLiteral(
    "会場の人が、スマートフォンやパソコンのブラウザーで表示を見ることができます。\n"
    "このパソコンと同じネットワーク（無線ＬＡＮなど）につないで、次のアドレスを開いてください。\n\n"
    "%1\n\n"
    "・先に「Script使用」のチェックを入れてから「送信開始」にすると、いつも最新の行が見え、"
    "通信が途切れても自動的に元に戻ります。読込間隔も選べます。\n"
    "・「待たせる」のチェックを入れると、字幕が出た時にすぐ届きます。\n"
    "・スマートフォンで行が途中で折り返される時は、「文字大きさ」を5にしてください。\n"
    "・色、行数、桁数は表示部と同じです。ルビは全角の（ ）で囲み、文字色も付きます。\n"
    "・スライドは画像で送信します。\n"
    "・30秒間入力がない時は、ブラウザーが時間切れにならないように、同じ表示をもう一度送信します。");

const QString plugInExplained = QStringLiteral(
    " \n「httpサーバー」ウィンドでiPhoneやPSPやパソコンのIEなどプラウザーに表示を送信します。\n\n"
    "UTF-8(ユニコード)で送信します。\n"
    "「待たせる」「名前とパスワードでチェック」は「httpサーバー」ウィンドで指定します。\n"
    "「画像で送信」はできません。「表示3」ページの「送信する」チェックを入れてください。\n"
    "「Script使用」チェックを入れる場合は、「httpｻｰﾊﾞｰで送信」チェックを入れる前にチェックを入れてください。\n");

/// What can be chosen depends on who serves the page, and whether it is served.
void showChoices()
{
    const Torvo2e &w = *orvo2e;
    const bool serves = servesPhones();
    const bool plugIn = servesByPlugIn();
    const bool script = phonesUseScript();
    const bool picture = sendsPhonesPictures();
    // The rows are independent of each other. CheckBox116 stays visible while it is ticked, even
    // during serving, so that it can be unticked again. With serving and script on, plug-in and
    // pictures off, CheckBox88, CheckBox102 and both radio buttons are shown, while GroupBox91,
    // CheckBox116 and the script editor are hidden.
    const std::pair<bool, std::vector<QWidget *>> choices[] = {
        {!plugIn, {w.CheckBox88, w.CheckBox103, w.CheckBox89, w.GroupBox92}},
        {!serves, {w.GroupBox91}},
        {!serves || plugIn, {w.CheckBox116}},
        {!serves || script, {w.CheckBox102}},
        {script, {w.RadioButton32, w.RadioButton33, w.Label300}},
        {script && !serves, {w.Label270, w.Label271, w.Button51, w.RichEdit8, w.Memo4}},
        {!picture, {w.Label248, w.Edit33, w.UpDown15}},
    };
    for (const auto &[shown, widgets] : choices) {
        for (QWidget *widget : widgets)
            widget->setVisible(shown);
    }
}

/// "読込"
void loadScript()
{
    WindowFile file(orvo2e, orvo2e->Label271, QStringLiteral("JavaSprict.dpj"),
                    {QStringLiteral("JavaSprict"), QStringLiteral("*.dpj")});
    // Without a result from open(), the script in Memo4 stays as it is.
    if (const std::optional<QStringList> script = file.open())
        orvo2e->Memo4->setPlainText(script->join(u'\n'));
}

} // namespace

void followPhoneRules()
{
    const Torvo2e &w = *orvo2e;
    const auto follow = [](const QCheckBox *option, auto react) {
        QObject::connect(option, &QCheckBox::toggled, orvo2e, react);
    };
    // These are the four boxes whose state showChoices() reads; a condition on another option
    // there needs its box here too.
    for (const QCheckBox *option : {w.CheckBox88, w.CheckBox89, w.CheckBox102, w.CheckBox116})
        follow(option, showChoices);
    // The signal comes only with a change, so the state at the start needs a call of its own.
    showChoices();
    // The display moves by whole lines, so that a picture is soon ready.
    follow(w.CheckBox89, [usualStep = QString()](bool on) mutable {
        orvo2e->stage->captions.endAcceleration();
        // usualStep lives in the connected lambda and so lasts from tick to untick. It must be
        // read before Edit9 is overwritten: with 4 in Edit9 and 48 in Edit12, ticking puts 48 into
        // Edit9 and unticking brings back 4. What was entered in Edit9 in between is lost.
        if (on)
            usualStep = orvo2e->Edit9->text();
        orvo2e->Edit9->setText(on ? orvo2e->Edit12->text() : usualStep);
    });
    follow(w.CheckBox89, [](bool on) {
        if (on)
            explainOption(pictureExplained);
    });
    // Who waits for the next caption may ask for it at once; who doesn't would only ask in vain.
    follow(w.CheckBox103,
           [](bool waits) { (waits ? orvo2e->RadioButton33 : orvo2e->RadioButton32)->setChecked(true); });
    followRules({
        {w.CheckBox89, true, w.CheckBox103, true},
        {w.CheckBox103, false, w.CheckBox89, false},
    });
    QObject::connect(w.Button51, &QPushButton::clicked, orvo2e, loadScript);
}

void explainPhones()
{
    const bool plugIn = servesByPlugIn();
    // Only phonesExplained has a %1, which takes the address from Label230.
    explainOption(plugIn ? plugInExplained : phonesExplained.arg(orvo2e->Label230->text()));
    // The plug-in has its name and password set in its own window, so empty boxes here matter only
    // without it.
    if (!plugIn && checksPhonePassword() &&
        (orvo2e->Edit32->text().isEmpty() || orvo2e->Edit34->text().isEmpty()))
        AddMessageLog(
            QStringLiteral("「接続チェックする。」のチェックが入っていますが、名前かパスワードが空です。\n"
                           "このままでは誰も表示を見ることができません。\n"
                           "「送信開始」のチェックを外し、両方を入れてからもう一度始めてください。"));
}
