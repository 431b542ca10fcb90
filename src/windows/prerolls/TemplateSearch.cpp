/*
 * Fills the set of widgets and callbacks through which a RollSearch works on the template pre-roll
 * window. One callback looks up the only roll in view, the other the roll chosen by a radio
 * button, and both return a null pointer after a message when there is no such roll. The window
 * has to exist before templateSearch() is called, since its widgets are read there, while the
 * callbacks look at the window anew at each call.
 */
#include "prerolls/TemplateSearch.h"

#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "prerolls/Temp_mae_qa.h"

namespace {

/// Nothing, and a word to the operator, when it is not clear which roll is meant.
Roll *onlyRoll(const QString &action)
{
    // Rolls count from 1 here, so 0 is free to mean that no single roll is in view.
    if (const int number = Ftemp_mae_qa->onlyRollInView())
        return &Ftemp_mae_qa->roll(number);
    AddMessageLog(
        QStringLiteral("どの前ロールを%1か判りません。\n%1前ロールのみを表示してください。").arg(action));
    return nullptr;
}

/// The roll of "追加･削除ﾛｰﾙ".
Roll *rollToNumber(const QString &action)
{
    // In the order of the roll numbers: RadioButton7 has index 1 and stands for roll 2.
    const QRadioButton *const choices[] = {Ftemp_mae_qa->RadioButton6, Ftemp_mae_qa->RadioButton7,
                                           Ftemp_mae_qa->RadioButton8};
    for (int number = 1; number <= 3; ++number) {
        if (choices[number - 1]->isChecked())
            return &Ftemp_mae_qa->roll(number);
    }
    AddMessageLog(QStringLiteral("行番を%1する前ロールを指定してください。").arg(action));
    return nullptr;
}

// With the notices switched off nothing is asked and the answer is yes.
bool confirmsNumbers()
{
    // "警告、操作説明ﾒｯｾｰｼﾞを表示する。"
    return !showsNotices() || askYesNo(QStringLiteral(
                                  "前ロールに行番号を追加します。 \n\n"
                                  "＜注意＞\n"
                                  "行番号を行頭に追加した前ロールを流すと、\n"
                                  "当たり前ですが、行番号も表示に流れてしまいます。\n\n"
                                  "また、大きな前ロールの場合、行番号の追加に時間がかかります。\n"
                                  "（行番号追加を途中で中止することはできません。）\n\n"
                                  "「削除」ボタンを押すと、行番号を削除して戻すことができますが、\n"
                                  "「削除」ボタンは、全ての行に行番号がついていることを前提に処理するので、\n"
                                  "行番号付きで前ロールで編集する場合は、行番号を手入力する必要があります。\n"
                                  "（行番は連番でなくてもｏｋです。）\n\n"
                                  "本当に行番号を追加しますか？ "));
}

} // namespace

RollSearch::Controls templateSearch()
{
    const TFtemp_mae_qa &window = *Ftemp_mae_qa;
    return {.window = Ftemp_mae_qa,
            .find = window.Button17,
            .replace = window.Button18,
            .jump = window.Button19,
            .addNumbers = window.Button97,
            .removeNumbers = window.Button104,
            .line = window.Edit4,
            .marksFailures = window.CheckBox18,
            .roll = onlyRoll,
            .rollToNumber = rollToNumber,
            .name = [] { return QStringLiteral("ロール%1の").arg(Ftemp_mae_qa->onlyRollInView()); },
            .confirmsNumbers = confirmsNumbers,
            .place = [] { // beside the buttons, where it hides no roll
                // The corner is translated into the window's coordinates, because the rolls may
                // sit inside other widgets; only its x is used, with a fixed 10 pixels from the
                // top.
                const QWidget *views = Ftemp_mae_qa->shownRolls;
                return QPoint(views->mapTo(Ftemp_mae_qa, views->rect().topRight()).x(), 10);
            }};
}
