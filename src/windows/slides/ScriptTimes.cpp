/*
 * Lets the operator set page times by hand, write them while a clock runs, or have the pages
 * turned by them. Flowing and writing share one TimedFlow and exclude each other: a press for one
 * while the other is on only ends that other. Times live in the script and are changed through the
 * desk, whose pageShown signal brings them back into the boxes. Starting and comparing read the
 * time of the page in hand from Edit31, so the box has to match that page by then.
 */
#include "slides/ScriptTimes.h"

#include "options/MessageLog.h"
#include "slides/ScriptDesk.h"
#include "slides/Slide_editer.h"

using namespace std::chrono_literals;

namespace {

const QString flowWasOn = QStringLiteral("「自動流し」が動いていたので止めました。");
const QString writingWasOn = QStringLiteral("「時間書き込み」が動いていたので止めました。");

void focusContents()
{
    F_slide_editer->RichEdit8->setFocus();
}

} // namespace

ScriptTimes::ScriptTimes(ScriptDesk &desk)
    : desk(desk), flow(*F_slide_editer, F_slide_editer->TrackBar1), boxes(*F_slide_editer)
{
    connect(&desk, &ScriptDesk::pageShown, this, &ScriptTimes::showTimes);
    // The desk and the file buttons ask this before they act. The second half is evaluated only if
    // no writing was on, so one call ends one of the two and gives one notice.
    desk.endsFlow = [this] {
        return endWriting(QStringLiteral("時間書き込みを止めました。")) ||
               endFlow(QStringLiteral("自動流しを止めました。"));
    };
    followTimeBoxes();
    followFlow();
    followWriting();
}

/// "時間指定（止めて操作すること）"
void ScriptTimes::followTimeBoxes()
{
    const TF_slide_editer &window = *F_slide_editer;
    const auto choose = [this](const QString &time) {
        setTime(time);
        focusContents();
    };
    const auto chooseWritten = [choose, &window] { choose(window.Edit31->text()); };
    connect(window.RadioButton60, &QRadioButton::clicked, this, [choose] { choose({}); }); // "なし"
    connect(window.RadioButton62, &QRadioButton::clicked, this, chooseWritten);
    connect(window.Edit31, &QLineEdit::returnPressed, this, chooseWritten);
    // Return and the loss of focus both end up here as well. setTime() clears the modified mark,
    // so a time already taken by returnPressed isn't set a second time.
    connect(window.Edit31, &QLineEdit::editingFinished, this, [this, &window] {
        if (window.Edit31->isModified()) // the operator goes on elsewhere
            setTime(window.Edit31->text());
    });
    connect(&boxes, &PageTimeBoxes::chosen, this, choose);
}

void ScriptTimes::followFlow()
{
    const TF_slide_editer &window = *F_slide_editer;
    connect(window.Button32, &QPushButton::clicked, this, &ScriptTimes::start);
    connect(window.Button33, &QPushButton::clicked, this, [this] { // "停止"
        flow.stop();
        showState();
        focusContents();
    });
    connect(window.Button39, &QPushButton::clicked, this, [this] { // "時間修正"
        if (!desk.hasScript() || endWriting(writingWasOn))
            return;
        if (!flow.isRunning())
            return AddMessageLog(flowIsOff);
        // If no time could be written, the page in hand is still the old one and there is nothing
        // new to wait for.
        if (writeTime())
            awaitNext();
    });
    connect(&flow, &TimedFlow::nextIsDue, this, [this] {
        // The step comes first, because awaitNext() looks at the page after the current one.
        desk.goTo(desk.script().pages().current() + 1);
        awaitNext();
    });
}

/// "自動で流さず、手動で１ページづつ時間を書き込む。"
void ScriptTimes::followWriting()
{
    const TF_slide_editer &window = *F_slide_editer;
    connect(window.Button6, &QPushButton::clicked, this, &ScriptTimes::startWriting);
    connect(window.Button7, &QPushButton::clicked, this, [this] { // "時間書込み"
        if (!desk.hasScript() || endFlow(flowWasOn))
            return;
        if (isWriting)
            writeTime();
        else
            AddMessageLog(QStringLiteral("「時間書き込み」が動いていません。"));
    });
    connect(window.Button8, &QPushButton::clicked, this, [this] { // "終了"
        isWriting = false;
        showState();
        focusContents();
    });
}

std::optional<QString> ScriptTimes::timeOf(int page) const
{
    const QList<SlidePage> &pages = desk.script().pages().pages();
    if (page < 0 || page >= pages.size())
        return {};
    // The time is the second field between commas: "a,b,c" gives "b", and "a" gives an empty text.
    // An empty text is a page without a time, while no value means there is no such page.
    return pages[page].spec.section(u',', 1, 1);
}

std::optional<QString> ScriptTimes::timeOfNext() const
{
    const SlideRoll &pages = desk.script().pages();
    const int next = pages.current() + 1;
    const std::optional<QString> time = timeOf(next);
    // Many scripts end with a separator.
    const bool isEnd = next == pages.pages().size() - 1 && pages.pages().last().lines.isEmpty();
    return isEnd && time->isEmpty() ? std::nullopt : time;
}

void ScriptTimes::showTimes()
{
    const TF_slide_editer &window = *F_slide_editer;
    const QString time = timeOf(desk.script().pages().current()).value_or(QString());
    (time.isEmpty() ? window.RadioButton60 : window.RadioButton62)->setChecked(true);
    window.Edit31->setText(time.isEmpty() ? noPageTime : time);
    flow.showPages(time, timeOfNext().value_or(QString()));
}

void ScriptTimes::setTime(const QString &time)
{
    // Refused input is replaced in the boxes by what the script really says.
    if (desk.endsFlow() || !desk.hasScript())
        return showTimes();
    F_slide_editer->Edit31->setModified(false);
    // An empty time passes, for that is how "なし" removes one. An unreadable one leaves the script
    // as it was, and the typed text stays in the box for correction.
    if (!time.isEmpty() && !ParseScheduleTime(time))
        return AddMessageLog(wrongTime + time);
    desk.change([&time](ScriptText &script) { script.setTime(script.pages().current(), time); });
}

void ScriptTimes::start()
{
    if (!desk.hasScript() || endWriting(writingWasOn))
        return;
    // The clock starts at the time of the page in hand, or at zero if that can't be read.
    flow.begin(ParseScheduleTime(F_slide_editer->Edit31->text()).value_or(0ms));
    awaitNext();
    F_slide_editer->Button33->setFocus();
}

void ScriptTimes::awaitNext()
{
    const std::optional<QString> next = timeOfNext();
    const std::optional<milliseconds> due = ParseScheduleTime(next.value_or(QString()));
    // With 10 seconds now, a next time of 8 ends the flow and another 10 doesn't. If the time in
    // hand can't be read, the comparison with an empty optional is false and the flow goes on.
    if (due && *due < ParseScheduleTime(F_slide_editer->Edit31->text()))
        flow.endWith(QStringLiteral("「今」と「次」の時間が逆転している。"));
    else
        flow.awaitPage(next);
    showState();
}

void ScriptTimes::startWriting()
{
    if (!desk.hasScript() || endFlow(flowWasOn))
        return;
    flow.begin(ParseScheduleTime(F_slide_editer->Edit31->text()).value_or(0ms));
    isWriting = true;
    showState();
    F_slide_editer->Button7->setFocus(); // from now on a press of the space bar is enough
}

bool ScriptTimes::writeTime()
{
    const std::optional<QString> time = flow.timeForNextPage(timeOfNext().has_value());
    if (!time) {
        showState();
        return false;
    }
    // The time goes to the page about to come, not to the one in hand. Its index is taken before
    // goTo() moves the current page, and both steps form one change, so the desk shows the new
    // page with its time.
    desk.change([&time](ScriptText &script) {
        const int next = script.pages().current() + 1;
        script.setTime(next, *time);
        script.goTo(next);
    });
    return true;
}

bool ScriptTimes::endFlow(const QString &notice)
{
    if (!flow.isRunning())
        return false;
    flow.endWith(notice);
    showState();
    return true;
}

bool ScriptTimes::endWriting(const QString &notice)
{
    // Read and cleared in one step, so a second call returns false and tells nothing.
    if (!std::exchange(isWriting, false))
        return false;
    AddMessageLog(notice);
    showState();
    return true;
}

void ScriptTimes::showState() const
{
    const TF_slide_editer &window = *F_slide_editer;
    window.Button32->setHidden(flow.isRunning());
    window.Label192->setVisible(flow.isRunning()); // "流し中"
    window.Button6->setHidden(isWriting);
    window.Label191->setVisible(isWriting); // "書き込み中"
}
