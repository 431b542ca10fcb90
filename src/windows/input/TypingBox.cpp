#include "input/TypingBox.h"

#include "input/Input.h"
#include "input/InputOptions.h"
#include "input/TypingLine.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "records/RecordOptions.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

bool deletes(int key)
{
    return key == Qt::Key_Backspace || key == Qt::Key_Delete || key == Qt::Key_Escape;
}

} // namespace

TypingBox::TypingBox(Input &input, InputBox *box)
    : input(input), box(box), automaticEnter(input.captions, input.exams, input.counts)
{
    box->installEventFilter(this);
    box->viewport()->installEventFilter(this);
    connect(box, &InputBox::keyPressed, this, &TypingBox::pressKey);
    connect(box, &InputBox::keyReleased, this, &TypingBox::releaseKey);
    connect(box, &InputBox::entered, this, &TypingBox::finishLine);
    connect(box, &InputBox::edited, this, &TypingBox::followText);
    // The input method keeps its keys to itself, and the others watch the conversion too.
    connect(box, &InputBox::conversionChanged, this, [this] {
        sendTypingLine(this->box, 0, TypingReach::NotDisplays);
        followConversion();
    });
    connect(&input.captions, &CaptionSender::lineEnded, this, [this](const InputBox *from) {
        this->input.warnings.reset();
        automaticEnter.lineEnded(from == this->box ? from->text() : QString());
    });
    connect(&input.warnings, &InputWarnings::overdue, this,
            [this] { automaticEnter.sendOverdue(this->box); });
}

/// Whoever comes to the box, or clicks into it, begins anew: the display shows what the next key makes of it.
bool TypingBox::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonPress || (event->type() == QEvent::FocusIn && watched == box))
        orvo2e->stage->progress.show(0, {});
    return QObject::eventFilter(watched, event);
}

void TypingBox::pressKey(int key, Qt::KeyboardModifiers modifiers)
{
    noteStartTime();
    if (countsInput(box)) {
        ++input.counts.keystrokes;
        countedKeys.insert(key);
        input.counts.backspaces += key == Qt::Key_Backspace;
    }
    if (deletes(key))
        automaticEnter.beginDeletion();
    input.functionKeys.press(box, key, modifiers);
}

void TypingBox::releaseKey(int key)
{
    if (countsInput(box))
        countReleasedKey(key);
    // Of the keys that the input method took, only this one corrects: it takes back a candidate.
    if (key == Qt::Key_Escape && box->isConverting())
        automaticEnter.beginDeletion();
    if (deletes(key))
        automaticEnter.endDeletion(box);
    sendTypingLine(box, key, TypingReach::NotDisplays);
}

/// The keys of a conversion don't come here, but its text does.
void TypingBox::followConversion()
{
    if (isUntouched(box))
        automaticEnter.lineEnded(box->text()); // without being sent
    else
        noteStartTime();
    showProgress();
    endInputPeriod();
    input.warnings.follow(box);
}

void TypingBox::noteStartTime()
{
    DisplayLines &lines = orvo2e->team->displayLines;
    if (recordsStartTimes() && !std::exchange(lines.InputStartTimeSet, true))
        lines.InputStartTime = QTime::currentTime();
}

void TypingBox::showProgress()
{
    orvo2e->stage->progress.show(0, box->textWithConversion());
}

void TypingBox::countReleasedKey(int key)
{
    using Key = InputCounts::ReleasedKey;
    if (!countedKeys.remove(key)) // the input method let go of it only now
        ++input.counts.keystrokes;
    if (!isUntouched(box))
        input.skill.beginInputPeriod();
    const QString before = box->text().left(box->textCursor().position());
    if (key == Qt::Key_Henkan)
        input.counts.keyReleased(Key::Convert);
    else if (key != Qt::Key_Space)
        input.counts.keyReleased(Key::Other);
    else if (!box->isConverting() && (before.endsWith(u' ') || before.endsWith(u'　')))
        input.counts.keyReleased(Key::TypedSpace);
    else
        input.counts.keyReleased(Key::ConvertingSpace);
}

void TypingBox::finishLine()
{
    if (isForTeamOnly(box->text())) {
        box->setText({});
        orvo2e->team->displayLines.InputStartTimeSet = false;
        return;
    }
    // Until the operator has shortened it, no line is finished: neither the exam nor the counts take it.
    if (!CaptionSender::accepts(BoxSender::firstCaption(box)))
        return;
    orvo2e->CheckBox85->setChecked(false); // "修正モードの入り切り": whoever types no longer corrects
    if (countsInput(box)) {
        ++input.counts.enters;
        input.counts.enterBytes += countedBytes(box->text());
    }
    input.exams.finishLine(box);
}

void TypingBox::endInputPeriod()
{
    if (isMainBox(box) && isUntouched(box))
        input.skill.UpdateInputSeconds();
}

void TypingBox::followText()
{
    if (sendsDisplaysOnlyCommits()) // now the displays hear of it too
        sendTypingLine(box, 0, TypingReach::Everybody);
    showProgress();
    Fmoni8_qa->hideFinishedGroupLine();
    endInputPeriod();
    input.warnings.follow(box);
    automaticEnter.follow(box);
}
