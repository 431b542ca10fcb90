#include "app/Msg_box.h"

#include "app/Unit1.h"
#include "stage/CodePalette.h"
#include "stage/Stage.h"

#include <QScrollBar>
#include <QTime>

TF_msg_box *F_msg_box = nullptr;

namespace {

const QString separator(19, u'-');

/// Which of the four caution marks a text bears, from 0; -1 for none.
int cautionIn(const QString &text)
{
    const QString numbers = QStringLiteral("①②③④");
    for (int i = 0; i < numbers.size(); ++i) {
        if (text.contains(QStringLiteral("【-注意-%1】").arg(numbers[i])))
            return i;
    }
    return -1;
}

} // namespace

TF_msg_box::TF_msg_box()
{
    setupUi(this);
    setWindowFlag(Qt::WindowStaysOnTopHint);
    setAttribute(Qt::WA_ShowWithoutActivating);

    connect(Button1, &QPushButton::clicked, this, &QWidget::hide);
    connect(Button2, &QPushButton::clicked, this, [this] {
        empty();
        hide();
    });
    connect(Button3, &QPushButton::clicked, this, &TF_msg_box::empty);
    look.add({RichEdit1});
    look.chooseFont(Button4, FontDialog1);
    look.chooseBackground(Button5, ColorDialog1);
    connect(CheckBox4, &QCheckBox::toggled, this, &TF_msg_box::showNewest);
    connect(&Timer1, &Timer::timeout, this, [this] {
        look.setBackground(ColorDialog1.color);
        Timer1.stop();
    });
}

void TF_msg_box::prepare()
{
    const int size = orvo2e->height() / 2;
    resize(size, size);
    move(screen()->geometry().right() + 1 - size, 0);
    look.setFont(fontOf(orvo2e->FontDialog1.font.family(), 11));

    // "表示する" here and the option of the main window are one choice.
    QCheckBox *option = orvo2e->CheckBox_qb_23;
    CheckBox1->setChecked(option->isChecked());
    connect(option, &QCheckBox::toggled, CheckBox1, &QCheckBox::setChecked);
    connect(CheckBox1, &QCheckBox::toggled, option, &QCheckBox::setChecked);
}

void TF_msg_box::add(const QString &text)
{
    RichEdit1->appendPlainText(separator);
    RichEdit1->appendPlainText(QTime::currentTime().toString(QStringLiteral("H:mm:ss")));
    RichEdit1->appendPlainText(text);
    showNewest();

    if (const int caution = cautionIn(text); caution >= 0) {
        ++AttentionCounters[caution];
        if (CheckBox3->isChecked()) {
            look.setBackground(colourOf(codeColours().at(caution)));
            Timer1.stop(); // two seconds from the last one
            Timer1.setInterval(2000);
        }
    }
    // The audience of a frameless display reads captions and nothing else.
    if (orvo2e->CheckBox_qb_23->isChecked() && !isVisible() && !orvo2e->stage->frameless.isOn())
        showWithoutTakingKeys();
}

void TF_msg_box::showWithoutTakingKeys()
{
    QWidget *typing = QApplication::activeWindow();
    show();
    if (typing)
        typing->activateWindow(); // some desktops give a new window the keys all the same
}

void TF_msg_box::empty()
{
    RichEdit1->clear();
    AttentionCounters.fill(0);
}

void TF_msg_box::showNewest()
{
    if (!CheckBox4->isChecked()) // "遡及時ｽｸﾛｰﾙ停止": whoever has scrolled back reads on undisturbed
        RichEdit1->verticalScrollBar()->setValue(RichEdit1->verticalScrollBar()->maximum());
}
