/*
 * Builds the window for reading manuscripts and joins its parts. The constructor prepares just the
 * layout and the focus; begin creates the rolls and then the objects that work on them. Those
 * share the same three rolls by reference, so the rolls have to exist first. The option panes give
 * way when the window gets narrow.
 */
#include "prerolls/Genkou_mae.h"

#include "controls/Panes.h"
#include "guides/BuiltInTexts.h"
#include "prerolls/ManuscriptFlow.h"
#include "prerolls/ManuscriptLink.h"
#include "prerolls/ManuscriptRoll.h"
#include "prerolls/ManuscriptSender.h"
#include "prerolls/ManuscriptTools.h"
#include "prerolls/ReadingAloud.h"

TFgenkou_mae *Fgenkou_mae = nullptr;

TFgenkou_mae::TFgenkou_mae()
{
    setupUi(this);
    // Also sets showsOptions, against which resizeEvent compares.
    showOptions(true);
    setPaneSize(Panel1, 110);
    setPaneSize(Panel8, 26);
    setPaneSize(Panel15, 26);
    setPaneSize(Panel19, 26);
    // Tab leads from roll to roll.
    for (QWidget *control : findChildren<QWidget *>()) {
        if (control->focusPolicy() & Qt::TabFocus)
            control->setFocusPolicy(Qt::ClickFocus);
    }
    // After the loop, which took Tab from these three as well.
    for (QWidget *box : {RichEdit9, RichEdit12, RichEdit15})
        box->setFocusPolicy(Qt::StrongFocus);
}

// Defined here, where the types held by unique_ptr are complete; the header merely declares them.
TFgenkou_mae::~TFgenkou_mae() = default;

void TFgenkou_mae::begin()
{
    manuscripts = {
        std::make_unique<ManuscriptRoll>(
            ManuscriptRoll::Controls{Panel10, Label152, Edit46, RichEdit9, Memo6, Memo5}),
        std::make_unique<ManuscriptRoll>(
            ManuscriptRoll::Controls{Panel12, Label153, Edit76, RichEdit12, Memo4, Memo3}),
        std::make_unique<ManuscriptRoll>(
            ManuscriptRoll::Controls{Panel18, Label154, Edit47, RichEdit15, Memo2, Memo1}),
    };
    tools = std::make_unique<ManuscriptTools>(manuscripts);
    speech = std::make_unique<ReadingAloud>();
    speech->offer(CheckBox7,
                  QStringLiteral("softalkで、ロール　エイ　に同期して、ロール　ビイ　を読み上げます"));
    connect(CheckBox7, &QCheckBox::toggled, this, [this](bool on) {
        if (on)
            RadioButton4->setChecked(true);
    });
    // The sender refers to speech, and the flow to the sender, which fixes the order of these
    // steps.
    sender = std::make_unique<ManuscriptSender>(manuscripts, *speech);
    flow = std::make_unique<ManuscriptFlow>(manuscripts, *sender);
    link = std::make_unique<ManuscriptLink>(manuscripts);

    manuscripts[0]->setLines(builtInText(QStringLiteral("manuscript-guide")));
    manuscripts[0]->goTo(9);
}

void TFgenkou_mae::resizeEvent(QResizeEvent *event)
{
    QWidget::resizeEvent(event);
    const bool hasRoom = width() >= 560; // else the text takes it all
    // Panes change when the limit is crossed: going from 600 to 500 hides them, from 500 to 400
    // does nothing.
    if (hasRoom != showsOptions)
        showOptions(hasRoom);
}

void TFgenkou_mae::showOptions(bool shown)
{
    showsOptions = shown;
    setPaneSize(Panel5, shown ? 240 : 0);
    setPaneSize(Panel7, shown ? 72 : 0);
}
