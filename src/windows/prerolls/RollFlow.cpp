/*
 * Sends roll 1 as captions, one step at each shot of the timer. Ticking CheckBox12 runs start(),
 * which saves three options, sets its own and creates the pace; unticking it runs stop(), which
 * puts them back. The end of the roll and a refused text therefore untick the box instead of
 * calling stop() themselves. pace has a value only while the flow runs, and waitForStep() and
 * changeRate() do nothing without it.
 */
#include "prerolls/RollFlow.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/RollCaptions.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollSending.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/StageOptions.h"

#include <QTextBlock>

namespace {

/// Characters a minute. Nothing when the box holds no speed that anybody could read.
std::optional<int> rateInBox()
{
    // toInt() gives 0 for text that is no number, which the lower bound then rejects. The upper
    // bound of 6000 means one character in 10 ms.
    const int rate = Ftemp_mae_qa->Edit2->text().toInt();
    return rate >= 1 && rate <= 6000 ? std::optional(rate) : std::nullopt;
}

bool isAtEnd(const QTextCursor &caret)
{
    return !caret.block().next().isValid() && caret.block().text().isEmpty();
}

} // namespace

RollFlow::RollFlow()
{
    clock.start();
    timer.setSingleShot(true);
    timer.setTimerType(Qt::PreciseTimer);
    connect(&timer, &QTimer::timeout, this, &RollFlow::step);
    const QCheckBox *flows = Ftemp_mae_qa->CheckBox12; // "自動流し開始"
    connect(flows, &QCheckBox::toggled, this, [this](bool on) { on ? start() : stop(); });
    // Whoever presses the mouse there wants no further character.
    connect(flows, &QCheckBox::pressed, &timer, &QTimer::stop);
    // Qt emits toggled before released. If the click unticked the box, stop() has already reset
    // pace and nothing starts; if the mouse was dragged off the box, the flow goes on.
    connect(flows, &QCheckBox::released, this, &RollFlow::waitForStep);
    connect(Ftemp_mae_qa->Edit2, &QLineEdit::textChanged, this, &RollFlow::changeRate);
}

void RollFlow::start()
{
    const std::optional<int> rate = rateInBox();
    if (!rate) {
        AddMessageLog(QStringLiteral("「文字／分」に１以上の数字を入れてください。"));
        // Unticking runs stop(), which finds no saved options and so changes none.
        return Ftemp_mae_qa->CheckBox12->setChecked(false);
    }
    if (!Ftemp_mae_qa->isInView(1))
        Ftemp_mae_qa->showOnly(1);
    // Must come before the three settings below, or stop() would restore the values of the flow
    // itself.
    before = {.advance = Ftemp_mae_qa->Edit1->text(),
              .onlyBeforeCaret = rollSendsOnlyBeforeCaret(),
              .captionsRunOn = breaksOnlyAtEmptyLine()};
    Ftemp_mae_qa->Edit1->setText(QStringLiteral("1"));
    Ftemp_mae_qa->CheckBox3->setChecked(true);
    orvo2e->CheckBox8->setChecked(true);
    pace.emplace(*rate, milliseconds(clock.elapsed()));
    waitForStep();
}

void RollFlow::stop()
{
    timer.stop();
    pace.reset();
    if (!before)
        return;
    Ftemp_mae_qa->Edit1->setText(before->advance);
    Ftemp_mae_qa->CheckBox3->setChecked(before->onlyBeforeCaret);
    orvo2e->CheckBox8->setChecked(before->captionsRunOn);
    before.reset();
}

void RollFlow::changeRate()
{
    const std::optional<int> rate = rateInBox();
    // While the box is empty or unreadable during typing, the flow keeps its former pace.
    if (!rate || !pace)
        return;
    pace.emplace(*rate, milliseconds(clock.elapsed()));
    waitForStep();
}

void RollFlow::waitForStep()
{
    if (pace)
        timer.start(pace->next(milliseconds(clock.elapsed())));
}

void RollFlow::step()
{
    // The timer is single-shot and is armed again first, so that unticking the box further down
    // can still stop it.
    waitForStep();
    Roll &roll = *Ftemp_mae_qa->RichEdit1;
    roll.setFocus();
    if (isAtEnd(roll.textCursor())) {
        end();
        sendRollCaption({}); // the last line is complete
        return;
    }
    const RollSending how{
        .onlyBeforeCaret = true, .deletesSent = true, .keepsInLineAbove = true, .advance = 1};
    bool accepted = false;
    roll.moveCaret([&](QTextCursor &caret) {
        // Read before sending, because sendFromRoll may change the line or move the caret.
        const bool isComment = isRollComment(caret.block().text());
        accepted = sendFromRoll(caret, how, [](const QString &text) {
            return sendRollCaption(corrected(AutoCorrection::Target::TypedText, text));
        });
        // A comment as the last line ends the flow here, without the empty caption that the next
        // step would send.
        if (isComment && isAtEnd(caret))
            end();
    });
    if (!accepted)
        Ftemp_mae_qa->CheckBox12->setChecked(false);
}

void RollFlow::end()
{
    Ftemp_mae_qa->CheckBox12->setChecked(false);
    AddMessageLog(QStringLiteral("前ロールの最後まで流したので停止しました。"));
}
