/*
 * Sets up the palette window and creates the objects that work on its six boxes. The constructor
 * handles look and names; begin() builds the parts that reach the boxes through Fkakunin, so that
 * pointer must be set before.
 */
#include "correction/Kakunin.h"

#include "correction/Palette.h"
#include "correction/PaletteKeys.h"
#include "correction/PaletteLines.h"
#include "correction/PaletteMirror.h"
#include "input/CaretKeys.h"
#include "main/Unit1.h"

#include <QCloseEvent>

TFkakunin *Fkakunin = nullptr;

TFkakunin::TFkakunin()
{
    setupUi(this);
    resize(410, 360);
    int number = 0;
    for (InputBox *box : boxes()) {
        box->setAccessibleName(QStringLiteral("修正枠%1").arg(++number));
        look.add({box});
    }
    RichEdit1->setFocus(); // when the window opens
    look.chooseFont(Button1, FontDialog1);
    look.chooseBackground(Button2, ColorDialog1);
    connect(Button3, &QPushButton::clicked, this, &TFkakunin::saveHelp);
}

TFkakunin::~TFkakunin() = default;

void TFkakunin::begin()
{
    // The palette comes first because the next three keep a reference to it. It must also connect
    // to the keys before PaletteKeys: Esc would otherwise move the next line up first, and that
    // line would count as in hand.
    palette = std::make_unique<Palette>();
    keys = std::make_unique<PaletteKeys>(*palette);
    mirror = std::make_unique<PaletteMirror>(*palette);
    lines = std::make_unique<PaletteLines>(*palette);
    caretKeys = std::make_unique<CaretKeys>(
        CheckBox1, QList<QPlainTextEdit *>{RichEdit1, RichEdit2, RichEdit3, RichEdit4, RichEdit5, RichEdit6});
}

void TFkakunin::closeEvent(QCloseEvent *event)
{
    orvo2e->CheckBox21->show();            // "入力をパレットに送信する"
    orvo2e->CheckBox30->setChecked(false); // "ﾊﾟﾚｯﾄ連動"
    QWidget::closeEvent(event);
}

void TFkakunin::saveHelp()
{
    saveOrTell(fileToSave(this, QStringLiteral("説明ページ保存.txt")), RichEdit7->toPlainText().split(u'\n'));
}
