#include "options/Msg_box.h"

#include "controls/Sidestep.h"
#include "controls/WindowPlace.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/CodePalette.h"
#include "stage/Stage.h"
#include "text/Times.h"

#include <QScrollBar>
#include <QTextBlock>
#include <QTime>

TF_msg_box *F_msg_box = nullptr;

namespace {

const QString separator(19, u'-');

/// Whoever floods this PC with datagrams fills no memory with notices of them.
constexpr int mostLines = 5000;
/// Among so many notices, one that is said again is only counted.
constexpr std::size_t latestCount = 20;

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
    RichEdit1->setMaximumBlockCount(mostLines);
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
    connect(&colourFades, &Timer::timeout, this, [this] {
        look.setBackground(ColorDialog1.color);
        colourFades.stop();
    });
}

void TF_msg_box::prepare()
{
    const int size = orvo2e->height() / 2;
    resize(size, size);
    move(onDesk({deskScreen().width() - size, 0}));
    FontDialog1.font = fontOf(orvo2e->FontDialog1.font.family(), 11);
    look.setFont(FontDialog1.font);

    // "表示する" here and the option of the main window are one choice.
    QCheckBox *option = orvo2e->CheckBox_qb_23;
    CheckBox1->setChecked(option->isChecked());
    connect(option, &QCheckBox::toggled, CheckBox1, &QCheckBox::setChecked);
    connect(CheckBox1, &QCheckBox::toggled, option, &QCheckBox::setChecked);
}

void TF_msg_box::add(const QString &text)
{
    const int count = takeEarlier(text) + 1;
    const QString time = clockTime(QTime::currentTime());
    RichEdit1->appendPlainText(separator);
    QTextCursor place(RichEdit1->document()->lastBlock());
    RichEdit1->appendPlainText(count == 1 ? time : QStringLiteral("%1（%2回目）").arg(time).arg(count));
    RichEdit1->appendPlainText(text);
    place.movePosition(QTextCursor::End, QTextCursor::KeepAnchor);
    place.setKeepPositionOnInsert(true);
    latest.push_front({text, count, place});
    if (latest.size() > latestCount)
        latest.pop_back();
    showNewest();

    if (const int caution = cautionIn(text); caution >= 0) {
        ++AttentionCounters[caution];
        if (CheckBox3->isChecked()) {
            look.setBackground(colourOf(codeColours().at(caution)));
            colourFades.stop(); // two seconds from the last one
            colourFades.setInterval(2000);
        }
    }
    if (!isVisible() && showsNotices() && !orvo2e->stage->frameless.facesAudience())
        showWithoutTakingKeys();
}

/// Takes the notice out of the log if it is one of the latest. Returns how often it was said.
int TF_msg_box::takeEarlier(const QString &text)
{
    const auto known =
        std::find_if(latest.begin(), latest.end(), [&](const Notice &notice) { return notice.text == text; });
    if (known == latest.end())
        return 0;
    const int count = known->count;
    known->place.removeSelectedText();
    if (known->place.atStart())
        known->place.deleteChar(); // the end of its last line
    else
        known->place.deletePreviousChar();
    latest.erase(known);
    return count;
}

void TF_msg_box::showWithoutTakingKeys()
{
    QWidget *typing = QApplication::activeWindow();
    bringIntoView(*this); // its frame would reach onto a projector
    stepAside(*this);
    show();
    showNewest(); // now that it has its size
    if (typing)
        typing->activateWindow(); // some desktops give a new window the keys all the same
}

void TF_msg_box::empty()
{
    RichEdit1->clear();
    latest.clear();
    AttentionCounters.fill(0);
}

/// A notice that is longer than the window is read from its beginning.
void TF_msg_box::showNewest()
{
    if (CheckBox4->isChecked() || latest.empty()) // "遡及時ｽｸﾛｰﾙ停止": whoever has scrolled back reads on
        return;
    RichEdit1->verticalScrollBar()->setValue(RichEdit1->verticalScrollBar()->maximum());
    const QTextBlock time = RichEdit1->document()->findBlock(latest.front().place.anchor()).next();
    RichEdit1->setTextCursor(QTextCursor(time.next())); // which the box scrolls into view
}
