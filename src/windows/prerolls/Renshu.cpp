/*
 * The window of the typing practice: the model, the comparison of both texts, and help. The
 * constructor sets up only the controls; begin() creates the Practice that runs the lessons and
 * must follow before the window is closed, since closeEvent() calls into it. The height is managed
 * between fitPage(), showEvent() and resizeEvent(), which share ModelPageHeight: the model page
 * stays low so that the captions can be seen, and gets its height back after a visit to another
 * page.
 */
#include "prerolls/Renshu.h"

#include "controls/NumberBoxes.h"
#include "controls/TextLook.h"
#include "controls/WindowFile.h"
#include "guides/BuiltInTexts.h"
#include "main/Unit1.h"
#include "prerolls/Practice.h"
#include "stage/Stage.h"

#include <QScrollBar>

#include <algorithm>

TF_renshu *F_renshu = nullptr;

TF_renshu::TF_renshu()
{
    setupUi(this);
    setWindowFlag(Qt::WindowStaysOnTopHint);
    Memo2->setReadOnly(true);
    Memo2->setFont(fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 12));
    Memo2->setPlainText(builtInText(QStringLiteral("practice-help")).join(u'\n'));
    for (QPlainTextEdit *box : {RichEdit1, RichEdit2, RichEdit3})
        box->setReadOnly(true);
}

// Defined here because the unique_ptr members need the complete types of Practice and TextLook to
// delete them.
TF_renshu::~TF_renshu() = default;

// Kept out of the constructor because Practice reaches for this window through F_renshu, which
// must be set by then.
void TF_renshu::begin()
{
    practice = std::make_unique<Practice>();

    modelLook = std::make_unique<TextLook>();
    modelLook->add({RichEdit1});
    modelLook->setFont(FontDialog1.font);
    modelLook->chooseFont(Button4, FontDialog1);
    modelLook->chooseBackground(Button5, ColorDialog1);
    comparisonLook = std::make_unique<TextLook>();
    // Both boxes share one look, so that model and typed text keep the same font when they are
    // compared.
    comparisonLook->add({RichEdit2, RichEdit3});
    comparisonLook->setFont(FontDialog2.font);
    comparisonLook->chooseFont(Button8, FontDialog2);
    comparisonLook->chooseBackground(Button9, ColorDialog2);

    followScrollButtons();
    connect(PageControl1, &QTabWidget::currentChanged, this, &TF_renshu::fitPage);
    connect(Button21, &QPushButton::clicked, this, &TF_renshu::saveTypedText);
    // Whoever is still typing a number is not corrected before it is whole.
    const auto mendSpeed = [this] {
        // An empty field becomes 100 and a number below 10 becomes 10. Text that numberIn() can't
        // read is left as it is.
        if (Edit2->text().isEmpty())
            Edit2->setText(QStringLiteral("100"));
        else if (const std::optional<int> speed = numberIn(Edit2); speed && *speed < 10)
            Edit2->setText(QStringLiteral("10"));
    };
    connect(Edit2, &QLineEdit::editingFinished, this, mendSpeed);
    connect(Edit2, &QLineEdit::textChanged, this, [this, mendSpeed] {
        // Without the focus, the change came from the program and not from typing, so it is mended
        // at once. Someone who types "1" on the way to "120" is left in peace until editing is
        // finished.
        if (!Edit2->hasFocus())
            mendSpeed();
    });
}

void TF_renshu::followScrollButtons()
{
    const struct
    {
        QPushButton *both, *model, *typed;
        int lines;
    } rows[] = {{Button10, Button11, Button12, -1}, {Button13, Button14, Button15, 1}};
    const auto scrolls = [this](QPushButton *button, QPlainTextEdit *box, int lines) {
        QScrollBar *bar = box->verticalScrollBar();
        // QPlainTextEdit scrolls vertically by lines, so one step is one line. The bar itself
        // stops at both ends of its range.
        connect(button, &QPushButton::clicked, bar, [bar, lines] { bar->setValue(bar->value() + lines); });
    };
    for (const auto &row : rows) {
        for (QPushButton *button : {row.both, row.model})
            scrolls(button, RichEdit2, row.lines);
        for (QPushButton *button : {row.both, row.typed})
            scrolls(button, RichEdit3, row.lines);
    }
}

void TF_renshu::saveTypedText()
{
    WindowFile(this, Label29, QStringLiteral("入力文.txt")).save([] {
        return orvo2e->stage->text().allLines();
    });
}

/// The model leaves the captions in view; the other pages may cover them.
void TF_renshu::fitPage()
{
    const bool isModel = PageControl1->currentWidget() == TabSheet1;
    resize(width(),
           isModel ? ModelPageHeight : std::max(ModelPageHeight, orvo2e->stage->screen.size().height()));
    // Typing goes into the main window, so that gets the keyboard back.
    if (isModel)
        orvo2e->activateWindow();
}

void TF_renshu::showEvent(QShowEvent *event)
{
    // A spontaneous event comes from the window system, such as after minimising; position and
    // page then stay as the operator left them.
    if (!event->spontaneous()) {
        PageControl1->setCurrentWidget(TabSheet1);
        // Half the height of the caption screen, but at least 184: a screen of 600 gives 300, one
        // of 300 gives 184.
        ModelPageHeight = std::max(184, orvo2e->stage->screen.size().height() / 2);
        move(orvo2e->x(), orvo2e->y() + 50);
        resize(orvo2e->width(), ModelPageHeight);
        comparison->setSizes({1000, 1000});
    }
    QWidget::showEvent(event);
}

void TF_renshu::closeEvent(QCloseEvent *event)
{
    practice->close();
    QWidget::closeEvent(event);
}

void TF_renshu::resizeEvent(QResizeEvent *event)
{
    // Practice::countDown() sets ten units a second, so with the width as maximum each unit is one
    // pixel. The maximum stays above 0 because a QProgressBar ranging from 0 to 0 shows a busy
    // sign instead.
    ProgressBar1->setMaximum(std::max(1, ProgressBar1->width())); // ten pixels a second
    // Only a height given to the model page while it is in view is remembered, not the greater one
    // of the other pages.
    if (PageControl1->currentWidget() == TabSheet1 && isVisible())
        ModelPageHeight = height();
    QWidget::resizeEvent(event);
}
