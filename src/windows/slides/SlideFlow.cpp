/*
 * Runs the slide pre-roll by the clock. TimedFlow reports when a page is due; the page is then
 * shown, and the flow gets the time of the one behind it, read afresh from the roll at each step.
 * Stopping, or leaving the page of the window that belongs to the flow, ends this.
 */
#include "slides/SlideFlow.h"

#include "slides/FormatPanel.h"
#include "slides/Slide_mae_qb.h"

namespace {

QString timeOf(const SlidePage &page)
{
    return SlideFields<PageField>(page.spec)[PageField::PageTime];
}

/// Nothing behind the last page.
std::optional<QString> timeOfNext()
{
    // With three pages and current() at 2, next is 3 and there is nothing. A page without a time
    // gives an empty text instead, which is not the same.
    const SlideRoll &roll = F_slide_mae_qb->roll;
    const int next = roll.current() + 1;
    return next < roll.pages().size() ? std::optional(timeOf(roll.pages()[next])) : std::nullopt;
}

} // namespace

SlideFlow::SlideFlow() : flow(*F_slide_mae_qb, F_slide_mae_qb->TrackBar1)
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    connect(window.Button32, &QPushButton::clicked, this, [this] { // "始/次"
        showNextPage();
        if (flow.beginPage(timeOf(F_slide_mae_qb->roll.page())))
            awaitPage();
    });
    connect(&flow, &TimedFlow::nextIsDue, this, [this] {
        showNextPage();
        awaitPage();
    });
    connect(window.Button33, &QPushButton::clicked, this, [this] { // "停止"
        flow.stop();
        F_slide_mae_qb->showContents();
    });
    connect(window.Button39, &QPushButton::clicked, this, &SlideFlow::correctTime);
    connect(window.PageControl1, &QTabWidget::currentChanged, this, [this, &window] {
        if (window.PageControl1->currentWidget() != window.TabSheet2) // the operator does something else
            stop();
    });
}

void SlideFlow::showNextPage()
{
    F_slide_mae_qb->showContents();
    F_slide_mae_qb->RichEdit3->choose();
}

void SlideFlow::awaitPage()
{
    const std::optional<QString> next = timeOfNext();
    // The display of times takes an empty text for a missing page, but awaitPage() needs to know
    // the difference.
    flow.showPages(timeOf(F_slide_mae_qb->roll.page()), next.value_or(QString()));
    flow.awaitPage(next);
}

/// "時間修正": the next page appears now, and from now on that is its time.
void SlideFlow::correctTime()
{
    // The time is taken before anything moves; without one, the roll stays untouched.
    const std::optional<QString> time = flow.timeForNextPage(timeOfNext().has_value());
    if (!time)
        return;
    F_slide_mae_qb->RichEdit3->mark(F_slide_mae_qb->roll.current() + 1);
    showNextPage();
    F_slide_mae_qb->panel->change(PageField::PageTime, *time);
    F_slide_mae_qb->BuildContentsList();
    // The contents were built anew, so the next page has to be marked again before the flow waits
    // for it.
    F_slide_mae_qb->RichEdit3->mark(F_slide_mae_qb->roll.current() + 1);
    awaitPage();
}
