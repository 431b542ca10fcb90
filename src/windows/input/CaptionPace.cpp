/*
 * Looks at the length of the stage's text once a minute and writes the resulting counts into tab
 * titles and, if the options say so, into the record page and the colour of the input boxes.
 * choose starts and ends this with CheckBox44; in between the timer calls passMinute. The counts
 * exist only while the display of the pace is on.
 */
#include "input/CaptionPace.h"

#include "controls/Appearance.h"
#include "controls/NumberBoxes.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "stage/Stage.h"
#include "text/Times.h"

#include <QTime>

namespace {

int shownCharacters()
{
    // Half the number of bytes, rounded down: 240 bytes count as 120 characters, 5 bytes as 2.
    return orvo2e->stage->text().byteCount() / 2;
}

void setTitle(QWidget *page, const QString &title)
{
    // The tab is looked up by its page, so the title doesn't depend on the order of the tabs.
    orvo2e->PageControl1->setTabText(orvo2e->PageControl1->indexOf(page), title);
}

void setBoxes(const QColor &background)
{
    for (QWidget *box :
         std::initializer_list<QWidget *>{orvo2e->RichEdit1, Fsub_input_qa->RichEdit1, Fsub_input_qa->Memo1})
        setColour(box, QPalette::Base, background);
}

} // namespace

CaptionPace::CaptionPace()
{
    connect(orvo2e->CheckBox44, &QCheckBox::toggled, this, &CaptionPace::choose);
    connect(orvo2e->CheckBox45, &QCheckBox::toggled, this, [](bool on) { // "説明ページに文字数追記"
        // The heading names the five values in the order in which passMinute appends them.
        if (on)
            orvo2e->RichEdit3->appendPlainText(QStringLiteral("時分秒,１分字数,１分最大,十分平均,平均最大"));
    });
    connect(orvo2e->CheckBox62, &QCheckBox::toggled, this, [](bool on) { // "黄で警告する"
        // passMinute leaves the boxes alone once this is off, so a yellow background has to be
        // taken back here.
        if (!on)
            setBoxes(orvo2e->ColorDialog2.color);
    });
    connect(&minute, &Timer::timeout, this, &CaptionPace::passMinute);
}

void CaptionPace::choose(bool on)
{
    if (on) {
        // What stands on the display already is the starting point and doesn't belong to the first
        // minute.
        counts.emplace(shownCharacters());
        minute.setInterval(60000);
        return;
    }
    counts.reset();
    minute.stop();
    setTitle(orvo2e->TabSheet12, QStringLiteral("補W2"));
    setTitle(orvo2e->partner, QStringLiteral("ﾊﾟｰﾄﾅｰ"));
    setTitle(orvo2e->TabSheet2, QStringLiteral("表示１"));
    setTitle(orvo2e->TabSheet3, QStringLiteral("表示2"));
    // Unticking a ticked box emits toggled, so the boxes also get their normal colour back through
    // the handler in the constructor.
    orvo2e->CheckBox45->setChecked(false);
    orvo2e->CheckBox62->setChecked(false);
}

void CaptionPace::forget(int characters)
{
    // Text that went into a file makes the display shorter; without this the next comparison would
    // be off by that much.
    if (counts)
        counts->forget(characters);
}

void CaptionPace::passMinute()
{
    // choose stops the timer when it drops the counts, so they exist here.
    counts->passMinute(shownCharacters());
    // Only more than the limit is too many. If Edit24 gives no number the limit is 100: a minute
    // with 100 stays normal, one with 101 turns the boxes yellow.
    if (orvo2e->CheckBox62->isChecked()) // "黄で警告する"
        setBoxes(counts->last() > numberIn(orvo2e->Edit24).value_or(100) ? QColor(Qt::yellow)
                                                                         : orvo2e->ColorDialog2.color);
    setTitle(orvo2e->TabSheet12, QStringLiteral("Now:%1").arg(counts->last()));
    setTitle(orvo2e->partner, QStringLiteral("Max:%1").arg(counts->most()));
    setTitle(orvo2e->TabSheet2, QStringLiteral("Ave:%1").arg(counts->average()));
    setTitle(orvo2e->TabSheet3, QStringLiteral("AvMx:%1").arg(counts->highestAverage()));
    if (orvo2e->CheckBox45->isChecked()) // "説明ページに文字数追記"
        orvo2e->RichEdit3->appendPlainText(QStringLiteral("%1,%2,%3,%4,%5")
                                               .arg(clockTime(QTime::currentTime()))
                                               .arg(counts->last())
                                               .arg(counts->most())
                                               .arg(counts->average())
                                               .arg(counts->highestAverage()));
}
