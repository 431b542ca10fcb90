#include "main/InputPanel.h"

#include "controls/Messages.h"
#include "controls/Panes.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"

#include <QEvent>

#include <algorithm>

namespace {

constexpr int buttonWidth = 25;

/// The height of one line of text with its surroundings.
int rowHeight()
{
    return QFontInfo(orvo2e->RichEdit1->font()).pixelSize() * 96 / 72 + 4;
}

int rowsIn(const QLineEdit *box)
{
    return std::clamp(box->text().toInt(), 1, 20);
}

} // namespace

InputPanel::InputPanel()
{
    orvo2e->Panel1->installEventFilter(this);
    orvo2e->RichEdit27->setAccessibleName(QStringLiteral("モニター部"));
    orvo2e->RichEdit27->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    orvo2e->RichEdit1->setAccessibleName(QStringLiteral("入力部"));
    orvo2e->Edit77->setAccessibleName(QStringLiteral("表示用のキー"));
    // A box of one row has room for its text only: with Qt's margin, it would scroll on to an empty row.
    for (QPlainTextEdit *box : {orvo2e->RichEdit27, static_cast<QPlainTextEdit *>(orvo2e->RichEdit1)})
        box->document()->setDocumentMargin(1);
    setPaneSize(orvo2e->Panel22, 200);
    setPaneSize(orvo2e->Panel23, 200);
    followRows(orvo2e->Edit6);
    followRows(orvo2e->Edit96);
    connect(orvo2e->RichEdit1, &InputBox::keyReleased, this, &InputPanel::tellOfMoreRows);

    // "表示用", "１人入力", "２人入力"
    const auto choose = [this](QRadioButton *button, void (InputPanel::*mode)()) {
        connect(button, &QRadioButton::toggled, this, [this, mode](bool chosen) {
            if (chosen)
                (this->*mode)();
        });
    };
    choose(orvo2e->RadioButton13, &InputPanel::SetDisplayOnlyMode);
    choose(orvo2e->RadioButton5, &InputPanel::SetOnePersonMode);
    choose(orvo2e->RadioButton4, &InputPanel::SetTwoPersonsMode);

    connect(orvo2e->PageControl1, &QTabWidget::currentChanged, this, [this] {
        if (orvo2e->PageControl1->currentWidget() == orvo2e->TabSheet1)
            focusInput();
        else // the words that somebody types there would press its first button
            orvo2e->PageControl1->tabBar()->setFocus();
    });

    connect(this, &InputPanel::displayResized, &orvo2e->stage->lineFit, &LineFit::AutoFitDisplay);
    LayoutInputPanel();
    InputButtonHeight = orvo2e->Button13->height();
}

void InputPanel::followRows(QLineEdit *box)
{
    connect(box, &QLineEdit::textChanged, this, [this](const QString &text) {
        if (text.isEmpty()) // the user is still typing
            return;
        LayoutInputPanel();
        emit displayResized();
    });
}

/// Once, when the beginning of a sentence has left a box of one row.
void InputPanel::tellOfMoreRows()
{
    const bool wraps = orvo2e->RichEdit1->document()->firstBlock().lineCount() > 1;
    const bool canChoose = !orvo2e->Edit96->isHidden(); // "入力部の行数"
    if (wraps && canChoose && rowsIn(orvo2e->Edit96) == 1 && !std::exchange(knowsOfMoreRows, true))
        showHint(*orvo2e->RichEdit1,
                 QStringLiteral("「表示1」ページの「入力部の行数」を増やすと、長い文も全部見えます。"));
}

void InputPanel::SetDisplayOnlyMode()
{
    setPersons(DisplayOnly);
    AddMessageLog(QStringLiteral("表示専用（「０人」）にしたのでスムーズ画面上ではマウスカーソルが消えるよう"
                                 "になります。「１人」「２人」に戻せば、"
                                 "元通り現れます。\n\n「表示２」ページの「マウスカーソルの非表示」のチェック"
                                 "を入れた場合は、クリックするたびに「標準」"
                                 "「指」「消える」という順に変化します。\n\n＜Ｆキーの機能＞\nＦ１：タグとキ"
                                 "ャプション部が消えます。（枠なし表示）\n"
                                 "Ｆ２：再描画します。（「再」ボタン）\nＦ３：表示専用画面の大きさに合わせた"
                                 "行数・行間に自動調整します。"));
}

void InputPanel::SetOnePersonMode()
{
    setPersons(OnePerson);
}

void InputPanel::SetTwoPersonsMode()
{
    setPersons(TwoPersons);
}

void InputPanel::setPersons(Persons persons)
{
    InputPersonsMode = persons;
    // Nobody points at a display; who takes notes on it does ("ＰＣメモリールでノートを取る").
    const bool pointerHidden = persons == DisplayOnly && !takesNotes();
    for (QWidget *widget : std::initializer_list<QWidget *>{orvo2e->Panel6, orvo2e->Image2})
        widget->setCursor(pointerHidden ? Qt::BlankCursor : Qt::ArrowCursor);
    LayoutInputPanel();
    emit displayResized();
}

void InputPanel::LayoutInputPanel()
{
    const int monitorRows = InputPersonsMode == TwoPersons ? rowsIn(orvo2e->Edit6) : 0;
    orvo2e->Panel1->setFixedHeight(rowHeight() * (monitorRows + rowsIn(orvo2e->Edit96)) + InputPanelPadding);
    for (QPlainTextEdit *box :
         std::initializer_list<QPlainTextEdit *>{orvo2e->RichEdit27, orvo2e->RichEdit1}) {
        const bool oneRow = rowsIn(box == orvo2e->RichEdit1 ? orvo2e->Edit96 : orvo2e->Edit6) == 1;
        box->setVerticalScrollBarPolicy(oneRow ? Qt::ScrollBarAlwaysOff : Qt::ScrollBarAsNeeded);
        // The partner's line slides along under its end, where the partner is typing.
        if (box == orvo2e->RichEdit27)
            box->setLineWrapMode(oneRow ? QPlainTextEdit::NoWrap : QPlainTextEdit::WidgetWidth);
    }
    orvo2e->Panel1->setVisible(InputPersonsMode != DisplayOnly);
    orvo2e->Edit77->setVisible(InputPersonsMode == DisplayOnly);
    placeControls();
    orvo2e->TabSheet1->layout()->activate(); // the display has its new size at once
    if (InputPersonsMode == DisplayOnly)
        focusInput();
}

void InputPanel::placeControls()
{
    const int width = orvo2e->Panel1->width();
    const int inputHeight = rowHeight() * rowsIn(orvo2e->Edit96);
    const int monitorHeight = rowHeight() * rowsIn(orvo2e->Edit6);
    const bool twoPersons = InputPersonsMode == TwoPersons;

    int left = 0;
    for (QPushButton *button : {orvo2e->Button13, orvo2e->Button12, orvo2e->Button14}) {
        button->setGeometry(left, 0, buttonWidth,
                            (twoPersons ? monitorHeight : inputHeight) + InputPanelPadding);
        left += button->isHidden() ? 0 : buttonWidth;
    }
    orvo2e->RichEdit27->setVisible(twoPersons);
    orvo2e->RichEdit27->setGeometry(left, 0, width - left, monitorHeight);
    if (twoPersons)
        orvo2e->RichEdit1->setGeometry(0, monitorHeight + InputPanelPadding, width, inputHeight);
    else
        orvo2e->RichEdit1->setGeometry(left, InputPanelPadding, width - left, inputHeight);
}

void InputPanel::focusInput()
{
    if (InputPersonsMode == DisplayOnly)
        orvo2e->Edit77->setFocus();
    else
        orvo2e->RichEdit1->setFocus();
}

bool InputPanel::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Resize)
        placeControls();
    return QObject::eventFilter(watched, event);
}
