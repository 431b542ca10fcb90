/*
 * Shows or hides parts of the main window and of Ftemp_mae_qa according to the user level. The
 * radio buttons lead to ApplyUserLevel(), which can also be called directly. It compares the level
 * with four thresholds, so the enumerators must ascend from Beginner to Expert. Each call sets
 * every group anew, which makes stepping down work as well as stepping up.
 */
#include "app/UserLevel.h"

#include "app/Unit1.h"
#include "controls/Panes.h"
#include "prerolls/Temp_mae_qa.h"

#include <initializer_list>

namespace {

// A widget on a page that is not showing only notes the wish, and appears together with its page.
void showWidgets(bool shown, std::initializer_list<QWidget *> widgets)
{
    for (QWidget *widget : widgets)
        widget->setVisible(shown);
}

// Pages do not go through setVisible(), because the control that holds them shows and hides them
// itself when the current page changes.
void showPages(bool shown, std::initializer_list<QWidget *> pages)
{
    for (QWidget *page : pages)
        setPageShown(page, shown);
}

} // namespace

void followUserLevel()
{
    const std::pair<QRadioButton *, UserLevel> levels[] = {
        {orvo2e->RadioButton14, UserLevel::Beginner}, {orvo2e->RadioButton15, UserLevel::Basic},
        {orvo2e->RadioButton16, UserLevel::Applied},  {orvo2e->RadioButton17, UserLevel::Diverse},
        {orvo2e->RadioButton18, UserLevel::Expert},
    };
    for (const auto &[button, level] : levels) {
        // toggled also comes from the button that goes off, hence the test. The level is copied
        // into the lambda because the table ends with this function. Connecting applies nothing: a
        // button that is already chosen has no effect until the choice changes.
        QObject::connect(button, &QRadioButton::toggled, orvo2e, [level = level](bool chosen) {
            if (chosen)
                ApplyUserLevel(level);
        });
    }
}

// Applied, for example, makes basic and applied true, diverse and expert false; Beginner hides all
// four groups. A widget may stand in one list only, since the later call would win: one in both
// the first and the last list would be hidden at Applied.
void ApplyUserLevel(UserLevel level)
{
    const bool basic = level >= UserLevel::Basic;
    showPages(basic, {orvo2e->TabSheet3, orvo2e->TabSheet13, Ftemp_mae_qa->TabSheet4});
    // Hiding changes no setting. CheckBox6, CheckBox_qb_13 and CheckBox_qb_29 keep their ticks,
    // and the code that reads them goes on obeying them.
    showWidgets(basic,
                {orvo2e->GroupBox9,  orvo2e->CheckBox12,     orvo2e->CheckBox14,     orvo2e->CheckBox49,
                 orvo2e->Label118,   orvo2e->Edit20,         orvo2e->UpDown4,        orvo2e->CheckBox10,
                 orvo2e->CheckBox48, orvo2e->Button6,        orvo2e->CheckBox13,     orvo2e->GroupBox34,
                 orvo2e->GroupBox26, orvo2e->CheckBox7,      orvo2e->CheckBox6,      orvo2e->Label86,
                 orvo2e->CheckBox16, orvo2e->CheckBox_qb_23, orvo2e->Label276,       orvo2e->Edit6,
                 orvo2e->UpDown1,    orvo2e->CheckBox57,     orvo2e->Label277,       orvo2e->Edit96,
                 orvo2e->UpDown2,    orvo2e->GroupBox16,     orvo2e->CheckBox_qb_13, orvo2e->CheckBox_qb_29,
                 orvo2e->GroupBox48, orvo2e->GroupBox77,     orvo2e->GroupBox36,     orvo2e->GroupBox42,
                 orvo2e->GroupBox14, orvo2e->GroupBox23,     orvo2e->GroupBox53,     orvo2e->GroupBox51,
                 orvo2e->GroupBox69, orvo2e->GroupBox7,      orvo2e->Button66,       orvo2e->GroupBox12});

    const bool applied = level >= UserLevel::Applied;
    showPages(applied,
              {orvo2e->TabSheet8, orvo2e->TabSheet11, Ftemp_mae_qa->TabSheet1, Ftemp_mae_qa->TabSheet5});
    // Button91 vanishes below this level, but the key action for the same window is not touched
    // here.
    showWidgets(applied, {orvo2e->GroupBox67, orvo2e->Label281, orvo2e->Button91, orvo2e->GroupBox30,
                          orvo2e->CheckBox73, orvo2e->CheckBox33, orvo2e->CheckBox18, orvo2e->CheckBox17,
                          orvo2e->GroupBox71, orvo2e->GroupBox74, orvo2e->GroupBox65, orvo2e->GroupBox81,
                          orvo2e->GroupBox49, orvo2e->GroupBox25, orvo2e->GroupBox18, Ftemp_mae_qa->GroupBox4,
                          Ftemp_mae_qa->GroupBox10});

    const bool diverse = level >= UserLevel::Diverse;
    showPages(diverse,
              {orvo2e->TabSheet12, orvo2e->TabSheet10, Ftemp_mae_qa->TabSheet3, Ftemp_mae_qa->TabSheet6});
    showWidgets(diverse,
                {orvo2e->GroupBox78,     orvo2e->GroupBox75,     orvo2e->GroupBox72,   orvo2e->GroupBox41,
                 orvo2e->CheckBox46,     orvo2e->GroupBox86,     orvo2e->CheckBox42,   orvo2e->Edit1,
                 orvo2e->CheckBox_qb_31, orvo2e->Button_qb_78,   orvo2e->Label265,     orvo2e->Label266,
                 orvo2e->Image7,         orvo2e->CheckBox_qb_20, orvo2e->Button_qb_27, orvo2e->Edit_qb_16,
                 orvo2e->CheckBox_qb_21, orvo2e->CheckBox_qb_49, orvo2e->GroupBox64,   orvo2e->GroupBox61,
                 orvo2e->GroupBox76,     orvo2e->GroupBox27,     orvo2e->GroupBox59,   orvo2e->GroupBox83,
                 orvo2e->GroupBox70,     orvo2e->GroupBox40,     orvo2e->GroupBox15,   orvo2e->GroupBox43,
                 orvo2e->GroupBox35,     orvo2e->GroupBox79,     orvo2e->Button17});

    const bool expert = level >= UserLevel::Expert;
    // The top level adds widgets but no pages.
    showWidgets(expert, {orvo2e->GroupBox22, orvo2e->GroupBox33, orvo2e->GroupBox90, orvo2e->GroupBox50,
                         orvo2e->GroupBox73, orvo2e->CheckBox30, orvo2e->CheckBox38, orvo2e->CheckBox31,
                         orvo2e->Label68, orvo2e->Label69, orvo2e->GroupBox20});
}
