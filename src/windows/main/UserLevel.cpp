#include "main/UserLevel.h"

#include "controls/Panes.h"
#include "main/Unit1.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/StageOptions.h"

namespace {

/// What is seen from a level on.
struct Step
{
    UserLevel from;
    QList<QWidget *> pages;
    QList<QWidget *> controls;

    void show(bool shown) const
    {
        for (QWidget *page : pages)
            setPageShown(page, shown);
        for (QWidget *control : controls)
            control->setVisible(shown);
    }
};

std::array<Step, 4> steps()
{
    const Torvo2e &w = *orvo2e;
    const TFtemp_mae_qa &templates = *Ftemp_mae_qa;
    return {{
        {UserLevel::Basic,
         {w.TabSheet3, w.TabSheet13, templates.TabSheet4},
         {w.GroupBox19,     w.GroupBox9,  w.CheckBox12, w.CheckBox14,     w.CheckBox49,     w.Label118,
          w.Edit20,         w.UpDown4,    w.CheckBox10, w.CheckBox48,     w.Button6,        w.CheckBox13,
          w.GroupBox34,     w.GroupBox26, w.CheckBox7,  w.CheckBox6,      w.Label86,        w.CheckBox16,
          w.CheckBox_qb_23, w.Label276,   w.Edit6,      w.UpDown1,        w.CheckBox57,     w.Label277,
          w.Edit96,         w.UpDown2,    w.GroupBox16, w.CheckBox_qb_13, w.CheckBox_qb_29, w.GroupBox48,
          w.GroupBox77,     w.GroupBox36, w.GroupBox42, w.GroupBox14,     w.GroupBox23,     w.GroupBox53,
          w.GroupBox51,     w.GroupBox69, w.GroupBox7,  w.Button66,       w.GroupBox12,     w.CheckBox39,
          w.Button37,       w.preRolls}},
        {UserLevel::Applied,
         {w.TabSheet8, w.TabSheet11, templates.TabSheet1, templates.TabSheet5},
         {w.GroupBox60, w.GroupBox39, w.GroupBox10, w.GroupBox67, w.Label281, w.Button91, w.GroupBox30,
          w.CheckBox73, w.CheckBox33, w.CheckBox18, w.GroupBox71, w.GroupBox74, w.GroupBox65, w.GroupBox81,
          w.GroupBox49, w.GroupBox25, w.GroupBox18, templates.GroupBox4, templates.GroupBox10}},
        {UserLevel::Diverse,
         {w.TabSheet12, w.TabSheet10, templates.TabSheet3, templates.TabSheet6},
         {w.GroupBox78, w.GroupBox75,     w.GroupBox72,     w.GroupBox41,     w.CheckBox46,
          w.GroupBox86, w.CheckBox42,     w.Edit1,          w.CheckBox_qb_31, w.Button_qb_78,
          w.Label265,   w.Label266,       w.Image7,         w.CheckBox_qb_20, w.Button_qb_27,
          w.Edit_qb_16, w.CheckBox_qb_21, w.CheckBox_qb_49, w.GroupBox64,     w.GroupBox61,
          w.GroupBox76, w.GroupBox27,     w.GroupBox59,     w.GroupBox83,     w.GroupBox70,
          w.GroupBox40, w.GroupBox15,     w.GroupBox43,     w.GroupBox35,     w.GroupBox79,
          w.Button17}},
        {UserLevel::Expert,
         {},
         {w.GroupBox22, w.GroupBox33, w.GroupBox90, w.GroupBox50, w.GroupBox73, w.CheckBox30, w.CheckBox38,
          w.CheckBox31, w.Label68, w.Label69, w.GroupBox20, w.CheckBox111}},
    }};
}

std::array<QRadioButton *, 5> levelButtons()
{
    return {orvo2e->RadioButton14, orvo2e->RadioButton15, orvo2e->RadioButton16, orvo2e->RadioButton17,
            orvo2e->RadioButton18};
}

/// A choice that the level hides must not take part in the quick setup.
void forgetChoice(std::initializer_list<QRadioButton *> buttons)
{
    for (QRadioButton *button : buttons) {
        button->setAutoExclusive(false);
        button->setChecked(false);
        button->setAutoExclusive(true);
    }
}

} // namespace

void followUserLevel()
{
    const auto buttons = levelButtons();
    for (int level = 0; level < int(buttons.size()); ++level) {
        QObject::connect(buttons[level], &QRadioButton::toggled, orvo2e, [level](bool chosen) {
            if (chosen)
                ApplyUserLevel(UserLevel(level));
        });
    }
    // Until a level is chosen, nobody has to find the way through what few need.
    for (const Step &step : steps()) {
        if (step.from > UserLevel::Basic)
            step.show(false);
    }
}

UserLevel chosenUserLevel()
{
    const auto buttons = levelButtons();
    const auto chosen = std::find_if(buttons.begin(), buttons.end(),
                                     [](const QRadioButton *button) { return button->isChecked(); });
    return chosen == buttons.end() ? UserLevel::Beginner : UserLevel(chosen - buttons.begin());
}

void ApplyUserLevel(UserLevel level)
{
    for (const Step &step : steps())
        step.show(level >= step.from);

    const Torvo2e &w = *orvo2e;
    const bool choosesLog = level >= UserLevel::Applied && !isSetUpAsDisplay();
    w.RadioButton29->setVisible(choosesLog); // "暗号化して保存する"
    if (level < UserLevel::Applied)
        forgetChoice({w.RadioButton21, w.RadioButton22, w.RadioButton23, w.RadioButton24, w.RadioButton25,
                      w.RadioButton26, w.RadioButton29, w.RadioButton30, w.RadioButton31});
}
