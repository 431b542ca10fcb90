/*
 * Sets up the sub input window and ties its options to those of the main window. The constructor
 * touches only its own widgets; begin() reaches into the main window, so that must exist by then.
 */
#include "input/Sub_input_qa.h"

#include "controls/Panes.h"
#include "correction/WordReadings.h"
#include "main/Unit1.h"
#include "options/OptionRules.h"

// The constructor doesn't set this; whoever creates the window must.
TFsub_input_qa *Fsub_input_qa = nullptr;

TFsub_input_qa::TFsub_input_qa()
{
    setupUi(this);
    setPaneSize(RichEdit1, 81);
    setPaneSize(Panel2, 200);
    setPaneSize(Panel3, 200);
    RichEdit1->setFocus(); // when the window opens
    RichEdit1->setAccessibleName(QStringLiteral("サブ入力部"));
    Memo1->setAccessibleName(QStringLiteral("音声認識入力部"));
    RichEdit1->setPlaceholderText(
        QStringLiteral("・フォントの指定は　「表示１」の「モニター部　入力部」で行います\n"
                       "・Ｅｎｔｅｒ：表示に流す　Ｃｔｒｌ＋Ｅｎｔｅｒ：入力部内で改行\n"
                       "・ESC：消去　Ctrl+Z：消去取消"));
    Memo1->setPlaceholderText(QStringLiteral("・ドラゴンスピーチの音声認識入力は、この枠でします。\n"
                                             "・通常のキーボード入力もできます。"));
}

// Defined here because the unique_ptr needs the complete WordReadings to delete it, and the header
// only declares that class.
TFsub_input_qa::~TFsub_input_qa() = default;

void TFsub_input_qa::begin()
{
    // Until this line readings is null.
    readings = std::make_unique<WordReadings>();
    // "確定で自動表示(ドラゴンスピーチ)"
    connect(CheckBox1, &QCheckBox::toggled, this, [this](bool on) {
        if (on)
            orvo2e->CheckBox63->setChecked(false); // "確定で自動的に表示する。" is the same for all boxes
        explainOption(on ? QStringLiteral("「確定で自動表示」(ドラゴンスピーチ)のチェックを入れた。")
                         : QStringLiteral("「確定で自動表示」(ドラゴンスピーチ)のチェックを外した。"));
        Memo1->setFocus();
    });
    // "読みを( )で囲って表示"
    followRules({{CheckBox2, true, orvo2e->CheckBox_qb_34, false}}); // "ルビを表示する。"
}
