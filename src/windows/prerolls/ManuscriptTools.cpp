/*
 * Connects the controls around the manuscript rolls: loading, saving, jumping, searching, layout
 * and appearance. Buttons, flags and check boxes are kept in arrays in the order of the rolls, so
 * that one index stands for the same roll everywhere. Jump, search and numbered saving share
 * chosenRoll(), which looks at the tick boxes at the moment of use and can give none. The
 * constructor ties those boxes together before anything else, and this is what makes the choice
 * unambiguous. The window behind Fgenkou_mae must exist by then.
 */
#include "prerolls/ManuscriptTools.h"

#include "controls/Appearance.h"
#include "controls/InputBox.h"
#include "controls/LineView.h"
#include "controls/WindowFile.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "prerolls/Genkou_mae.h"
#include "text/Cp932.h"

#include <QLabel>

#include <algorithm>

namespace {

/// A numbered file begins with so many of them.
const QStringList emptyLinesBefore(8, QStringLiteral(" "));

/// At most one of them is ticked.
void excludeEachOther(const std::vector<QCheckBox *> &options)
{
    // Each ordered pair gets its own rule, since ticking either box must clear the other. Three
    // boxes give six rules. None of them ticks a box, so all may be off.
    std::vector<OptionRule> rules;
    for (QCheckBox *option : options) {
        for (QCheckBox *other : options) {
            if (other != option)
                rules.push_back({option, true, other, false});
        }
    }
    followRules(rules);
}

// The lines are joined with CR LF so that the line ends count towards the size as well. The roll
// is already filled by then: this only informs and holds nothing back.
void warnOfLongRoll(const QStringList &lines)
{
    if (byteLength(lines.join(QStringLiteral("\r\n"))) < 20000)
        return;
    AddMessageLog(QStringLiteral("読み込んだ前ロールは２０Ｋバイトを越えました。\n"
                                 "大抵は、この３倍程度読み込んでも問題はありません。\n"
                                 "ただ稀に文字化けや前ロールの一部が欠落するパソコンがあります。\n"
                                 "あなたのパソコンで問題が無いか、一度チェックする事をお勧めします。\n"
                                 "もし不具合が出た場合は、前ロールを分割するなどしてください。"));
}

} // namespace

ManuscriptTools::ManuscriptTools(ManuscriptRolls &rolls)
    : rolls(rolls), search(SearchDialog::Kind::Find, Fgenkou_mae)
{
    const TFgenkou_mae &window = *Fgenkou_mae;
    excludeEachOther({window.CheckBox14, window.CheckBox15, window.CheckBox16});
    excludeEachOther({window.CheckBox17, window.CheckBox18, window.CheckBox19});
    excludeEachOther({window.CheckBox4, window.CheckBox5, window.CheckBox6});
    followLayout();
    followLook();

    const std::array loaders{window.Button36, window.Button48, window.Button49};
    // The position of the button is also the index of the roll that load() fills.
    for (int number = 0; number < int(loaders.size()); ++number)
        connect(loaders[number], &QPushButton::clicked, this, [this, number] { load(number); });
    connect(window.Button5, &QPushButton::clicked, this, [this] { // "ﾛｰﾙ全消去"
        for (const auto &roll : this->rolls)
            roll->setLines({});
    });
    connect(window.Button81, &QPushButton::clicked, this, [this] { // "行番修正"
        for (const auto &roll : this->rolls)
            roll->refresh();
    });
    connect(window.Button38, &QPushButton::clicked, this, &ManuscriptTools::jump);
    connect(window.Button39, &QPushButton::clicked, this, &ManuscriptTools::openSearch);
    connect(window.Button37, &QPushButton::clicked, this, &ManuscriptTools::saveNumbered);
    connect(&search, &SearchDialog::findNext, this, [this] {
        if (ManuscriptRoll *roll = chosenRoll())
            roll->find(search.words(), search.options());
    });
    // Setting "0" fires this signal once more, but "0" meets neither condition, so it ends there.
    // Text that is no number also reads as 0 and is left alone. A positive number makes sense only
    // when text can remain after sending, so it switches on the option to send just what stands
    // before the caret.
    connect(window.Edit_qg_2, &QLineEdit::textChanged, this, [](const QString &text) {
        if (text.isEmpty() || text.toInt() < 0)
            Fgenkou_mae->Edit_qg_2->setText(QStringLiteral("0"));
        else if (text.toInt() > 0)
            changeOption(
                orvo2e->CheckBox53, true,
                QStringLiteral("「入力1」ページの「カーソルより前の文を送る」のチェックを入れました。"));
    });
}

/// "表示する前ロールは？"
void ManuscriptTools::followLayout()
{
    const TFgenkou_mae &window = *Fgenkou_mae;
    // The flags follow the order of the rolls: RadioButton4 with {true, true, false} shows the
    // first two and hides the third.
    const std::pair<QRadioButton *, std::array<bool, 3>> layouts[] = {
        {window.RadioButton1, {true, false, false}}, {window.RadioButton2, {false, true, false}},
        {window.RadioButton3, {false, false, true}}, {window.RadioButton4, {true, true, false}},
        {window.RadioButton5, {true, true, true}},
    };
    for (const auto &[button, inView] : layouts) {
        connect(button, &QRadioButton::toggled, this, [this, inView = inView](bool on) {
            // The button that loses the choice fires as well; only the one that gains it may set
            // the view.
            if (!on)
                return;
            for (std::size_t i = 0; i < rolls.size(); ++i)
                rolls[i]->controls.panel->setVisible(inView[i]);
            Fgenkou_mae->rolls->setSizes({1000, 1000, 1000}); // the same for all that are in view
        });
    }
}

void ManuscriptTools::followLook()
{
    // One TextLook serves the boxes and views of all rolls, so they share font and background.
    // Each roll refreshes itself when another font is chosen.
    for (const auto &roll : rolls) {
        look.add({roll->controls.box, roll->controls.before, roll->controls.after});
        connect(&look, &TextLook::fontChosen, roll.get(), &ManuscriptRoll::refresh);
    }
    look.setFont(Fgenkou_mae->FontDialog1.font);
    look.chooseFont(Fgenkou_mae->Button1, Fgenkou_mae->FontDialog1);
    look.chooseBackground(Fgenkou_mae->Button2, Fgenkou_mae->ColorDialog1);
    // The signal comes from the application, not from the boxes, so a label also turns back to
    // green when the focus goes to a control outside the rolls.
    connect(qApp, &QApplication::focusChanged, this, [this](const QWidget * /*before*/, const QWidget *now) {
        for (const auto &roll : rolls)
            setColour(roll->controls.label, QPalette::WindowText,
                      now == roll->controls.box ? Qt::red : Qt::darkGreen);
    });
}

// The roll is brought into view before the file is asked for, and alone, so the choice of view
// stays changed even when no file is loaded. In that case its lines stay as they were.
void ManuscriptTools::load(int number)
{
    const std::array alone{Fgenkou_mae->RadioButton1, Fgenkou_mae->RadioButton2, Fgenkou_mae->RadioButton3};
    alone[number]->setChecked(true);
    const QString path = fileToOpen(Fgenkou_mae, QStringLiteral("前ロール.txt"));
    const std::optional<QStringList> lines = loadRollLines(path);
    if (!lines)
        return;
    ManuscriptRoll &roll = *rolls[number];
    roll.setLines(Fgenkou_mae->CheckBox1->isChecked() ? roll.lines() + *lines : *lines); // "追加"
    // What counts is the whole roll after loading: when a file is added to earlier lines, these
    // are measured too.
    warnOfLongRoll(roll.lines());
    roll.controls.box->setFocus();
}

// excludeEachOther() lets at most one of these boxes be ticked, so the first one found is the only
// one. Its distance from the start of the array is the index of its roll.
ManuscriptRoll *ManuscriptTools::chosenRoll() const
{
    const std::array boxes{Fgenkou_mae->CheckBox14, Fgenkou_mae->CheckBox15, Fgenkou_mae->CheckBox16};
    const auto ticked =
        std::find_if(boxes.begin(), boxes.end(), [](QCheckBox *box) { return box->isChecked(); });
    return ticked == boxes.end() ? nullptr : rolls[ticked - boxes.begin()].get();
}

void ManuscriptTools::jump()
{
    const int line = Fgenkou_mae->Edit48->text().toInt();
    if (ManuscriptRoll *roll = chosenRoll(); roll && line >= 1)
        roll->goTo(line);
}

void ManuscriptTools::openSearch()
{
    // This goes for every roll, because the tick that chooses the roll can change while the dialog
    // stays open: chosenRoll() is asked again at each search.
    for (const auto &roll : rolls)
        roll->forgetFound();
    search.show();
    search.raise();
    search.activateWindow();
}

void ManuscriptTools::saveNumbered()
{
    const QString path = fileToSave(Fgenkou_mae, QStringLiteral("行番号付き前ロール.txt"));
    if (const ManuscriptRoll *roll = chosenRoll())
        saveOrTell(path, emptyLinesBefore + roll->numberedLines());
}
