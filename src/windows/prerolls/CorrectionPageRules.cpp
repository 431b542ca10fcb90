/*
 * Connects the controls for automatic correction to the two sets of rules, the visible roll 2 and
 * the back side. Ticking a target prepares roll 2 to hold rules, and the buttons save it, clear
 * its counts or copy between it and the back side. Guards run first and tell the operator why
 * nothing happens. The labels beside the rules name their source, so they change together with the
 * rules or after a successful save. While settings are loaded, loadRulesFor and loadBackSide fetch
 * the start files instead of asking.
 */
#include "prerolls/CorrectionPageRules.h"

#include "controls/Clearing.h"
#include "controls/Messages.h"
#include "controls/WindowFile.h"
#include "main/Unit1.h"
#include "options/QuietOptions.h"
#include "platform/ProgramFolder.h"
#include "prerolls/RollFiles.h"
#include "prerolls/Temp_mae_qa.h"
#include "text/TextFile.h"

#include <QFileInfo>

namespace {

using Target = AutoCorrection::Target;

const QString rulesAtStart = QStringLiteral("自動読込訂正前ロール.txt");
const QString backSideAtStart = QStringLiteral("自動読込訂正前ロール【裏面】.txt");

/// Why roll 2 should be emptied now; what the option corrects stands in front.
QString clearQuestion(Target target)
{
    // The switch has no default: a new Target needs its own case here, or it runs into
    // Q_UNREACHABLE, which is undefined behaviour.
    const QString what = [target] {
        switch (target) {
        case Target::RecognisedSpeech:
            return QStringLiteral("「Google音声入力」チェックは、「Google Chrome "
                                  "の音声認識」の認識文を自動で訂正して表示します。\n");
        case Target::TypedText:
            return QStringLiteral("「入力部入力文、サブ入力W、確認修正ﾊﾟﾚｯﾄ入力文」チェックは、\n"
                                  "入力部の入力や確認修正パレットから流した文を自動で訂正して表示します。\n");
        case Target::ReceivedCaptions:
            return QStringLiteral("「表示受信文」チェックは、表示部の受信文を自動で訂正して表示します。\n");
        case Target::RollLines:
            return QStringLiteral(
                "「F1キーで流した文」チェックは、F1キーで流した文を表示する前に自動で訂正して"
                "から表示します。\n");
        case Target::PaletteTexts:
            return QStringLiteral(
                "「確認修正ﾊﾟﾚｯﾄ受信文(Julius他)」チェックは、確認修正パレットの受信文を自動で"
                "訂正して表示します。\n");
        }
        Q_UNREACHABLE();
    }();
    return what +
           QStringLiteral(
               "ロール2に入力中の行は、改行するか、カーソルを他へ移すと有効になります。\n"
               "このチェックを「起動時保存」すると、次の起動時に自動的に「自動読込訂正前ロール.txt」を"
               "ロール2に読み込みます。\n"
               "「前ロールの読込」枠の「２」ホダンで「訂正前ロール」を読み込むか、ロール2を消去してくだ"
               "さい。\n\nロール2を消去しますか？");
}

int chosenTargets()
{
    return static_cast<int>(
        std::count_if(AutoCorrection::targets.begin(), AutoCorrection::targets.end(),
                      [](Target target) { return AutoCorrection::optionOf(target)->isChecked(); }));
}

/// With the first target roll 2 becomes the list of rules.
void choose(Target target, bool on)
{
    // Switching one target off changes nothing while another is still on. With the last one gone,
    // the two options that depend on correction go off too.
    if (!on) {
        if (AutoCorrection::isOn())
            return;
        Ftemp_mae_qa->CheckBox40->setChecked(false); // "F4キーで読み原稿訂正送信"
        Ftemp_mae_qa->CheckBox38->setChecked(false); // "裏面自動訂正"
        return;
    }
    Ftemp_mae_qa->bringIntoView(2);
    // The box is already ticked when toggled arrives, so a count of 1 means that this target is
    // the first. A second one finds the rules in use, and roll 2 is not offered for clearing
    // again.
    if (chosenTargets() == 1)
        RollFiles::offerToClear(2, clearQuestion(target));
}

/// The rules are about to be used: false, and a word to the operator, while nothing is corrected.
bool checkTargets()
{
    if (AutoCorrection::isOn())
        return true;
    showMessage(QStringLiteral("「Goolge音声入力」チェックなどの自動訂正チェックが入っていません。"));
    return false;
}

// The target is tested before the roll, so the operator gets one message at a time.
bool checkRules()
{
    if (!checkTargets())
        return false;
    if (!Ftemp_mae_qa->RichEdit2->document()->isEmpty())
        return true;
    showMessage(QStringLiteral("「ロール2」が空です。"));
    return false;
}

void saveRules(const QString &name, QLabel *source)
{
    // The label takes the new name after a successful save and otherwise keeps the old one.
    if (saveOrTell(ProgramFolder() + name, Ftemp_mae_qa->RichEdit2->lines()))
        source->setText(name);
}

void takeBackSide(const QStringList &lines, const QString &source)
{
    Ftemp_mae_qa->corrections->setBackSide(lines);
    Ftemp_mae_qa->Label26->setText(source);
}

void forgetCounts()
{
    QStringList lines;
    for (const QString &line : Ftemp_mae_qa->RichEdit2->lines()) {
        // The line is taken apart and written anew instead of being cut, so the rule's other parts
        // pass through correctionRuleFrom and shortLine.
        CorrectionRule rule = correctionRuleFrom(line);
        rule.count.clear();
        lines += rule.shortLine();
    }
    Ftemp_mae_qa->RichEdit2->setLines(lines);
    // Set after the lines are replaced, so that the cleared counts are held to be an unsaved
    // change.
    Ftemp_mae_qa->RichEdit2->document()->setModified(true);
}

void copyBackSide()
{
    const CorrectionRules &rules = Ftemp_mae_qa->corrections->backSide();
    Roll &roll = *Ftemp_mae_qa->RichEdit2;
    // The question comes before anything is built or replaced; a refusal leaves both sets of rules
    // alone.
    if (!askToClear(roll,
                    QStringLiteral("「ロール2」に「裏面」をコピーします。\n\n"
                                   "【注意】「ロール2」を消去してからコピーします。\n"
                                   "「ロール2」を残したい場合は、まず保存してください。\n\n"
                                   "【注意】「裏面」を「ロール2」へコピーするのはとても時間がかかります。\n"
                                   "コピー中は、Varnelの操作ができなくなります。\n\n"
                                   "「裏面」1万行の場合、コピー時間は約3分です。\n"
                                   "コピーしようとしている「裏面」の行数は、%1行です。\n\n"
                                   "「ロール2」に「裏面」をコピーしますか？")
                        .arg(rules.size())))
        return;
    QStringList lines;
    for (const CorrectionRule &rule : rules)
        lines += rule.shortLine();
    // What the roll holds after the question is kept aside, because setLines replaces the content.
    // It then follows the copied rules.
    const QStringList arrived = roll.lines();
    roll.setLines(lines);
    roll.addLines(arrived);
    Ftemp_mae_qa->Label25->setText(QStringLiteral("「裏面」をコピーした"));
}

void useBackSide(bool on)
{
    // This also ends the call that setChecked(false) below sets off, and it keeps the dialogs away
    // while options are set silently.
    if (!on || !optionsSpeak())
        return;
    if (!checkTargets())
        return Ftemp_mae_qa->CheckBox38->setChecked(false);
    // "No" leaves the option ticked and the present back side in use.
    if (!askYesNo(QStringLiteral("「裏面」に「訂正前ロール」を読み込みますか？\n\n"
                                 "　　読み込む場合は、「はい」を押してください。\n"
                                 "　　読み込まない場合は、「いいえ」を押ししてください。\n\n"
                                 "【注意】「いいえ」を押した場合は、「裏面」は現状のままになります。\n"
                                 "　　　　今の「裏面」の行数は、%1行です。\n\n"
                                 "「裏面」にファイルを指定して「訂正前ロール」を読み込みますか？")
                      .arg(Ftemp_mae_qa->corrections->backSide().size())))
        return;
    const QString path = fileToOpen(Ftemp_mae_qa, backSideAtStart);
    // When no lines come back, the back side and its label stay as they were, and the option stays
    // on.
    if (const auto lines = loadRollLines(path))
        takeBackSide(*lines, QFileInfo(path).fileName());
}

} // namespace

void followCorrectionPageRules()
{
    TFtemp_mae_qa *window = Ftemp_mae_qa;
    // The loop variable is captured by value, so each connection keeps its own target after the
    // loop has ended.
    for (const Target target : AutoCorrection::targets)
        QObject::connect(AutoCorrection::optionOf(target), &QCheckBox::toggled, window,
                         [target](bool on) { choose(target, on); });
    QObject::connect(window->CheckBox38, &QCheckBox::toggled, window, useBackSide);

    // The check runs at the time of the click, not while connecting, so it sees the options and
    // the roll as they are then.
    const auto press = [window](const QPushButton *button, const auto &check, const auto &act) {
        QObject::connect(button, &QPushButton::clicked, window, [check, act] {
            if (check())
                act();
        });
    };
    press(window->Button20, checkTargets, forgetCounts); // "回数消去"
    press(window->Button21, checkRules, [window] { saveRules(rulesAtStart, window->Label25); });
    press(window->Button22, checkTargets, [window] {
        takeBackSide(window->RichEdit2->lines(), QStringLiteral("「ロール2」をコピーした"));
        showMessage(QStringLiteral("「裏面」へ「ロール2」をコピーしました。"));
    });
    press(window->Button23, checkTargets, copyBackSide);
    press(window->Button24, checkRules, [window] {
        if (askYesNo(QStringLiteral("「ロール2」を「自動読込訂正前ロール【裏面】.txt」として保存します。\n\n"
                                    "【注意】今のファイルは上書きされます。\n"
                                    "本当に「ロール2」を起動時「裏面」として保存しますか？")))
            saveRules(backSideAtStart, window->Label26);
    });
}

/// Once for all targets that are chosen.
void loadRulesFor(Target target)
{
    // The order of the targets array decides who loads. With TypedText and RollLines ticked, the
    // call for TypedText loads the file and the one for RollLines does nothing. With no target
    // ticked nothing is loaded.
    const auto first = std::find_if(AutoCorrection::targets.begin(), AutoCorrection::targets.end(),
                                    [](Target each) { return AutoCorrection::optionOf(each)->isChecked(); });
    if (first != AutoCorrection::targets.end() && *first == target)
        RollFiles::loadFromProgramFolder(2, rulesAtStart);
}

void loadBackSide()
{
    // Without lines from the file the back side keeps its rules and its label.
    if (const auto lines = loadLines(programFile(backSideAtStart)))
        takeBackSide(*lines, backSideAtStart);
}
