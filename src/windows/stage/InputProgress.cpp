#include "stage/InputProgress.h"

#include "input/InputOptions.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "operators/Moni8_qa.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"

/// Between a caption and the news that its line is finished.
static constexpr std::chrono::seconds longestWait(2);
/// No pause is as long: the typist's PC may be dead. If it isn't, her next key brings the line back.
static constexpr std::chrono::minutes longestSilence(5);

InputProgress::InputProgress(Stage &stage) : stage(stage)
{
    for (int writer = 0; writer < int(captionsOverdue.size()); ++writer) {
        for (QTimer *timer : {&captionsOverdue[size_t(writer)], &silences[size_t(writer)]}) {
            timer->setSingleShot(true);
            connect(timer, &QTimer::timeout, this, [&stage, writer] { stage.EndTyping(writer); });
        }
    }
    connect(&stage, &Stage::captionReceived, this, [this](const Caption &caption) {
        QTimer &overdue = captionsOverdue.at(size_t(caption.writer));
        captionsAhead.at(size_t(caption.writer)) = overdue.isActive() ? QDeadlineTimer() : longestWait;
        overdue.stop();
        silences.at(size_t(caption.writer)).stop();
    });
    connect(Fmoni8_qa, &TFmoni8_qa::memberTyped, this, &InputProgress::followMember);
    connect(orvo2e->CheckBox83, &QCheckBox::toggled, this, [&stage](bool on) {
        for (int writer = 0; !on && writer < ParallelLines::writers; ++writer)
            stage.EndTyping(writer);
    });
}

void InputProgress::show(int writer, const QString &typed)
{
    if (!showsInputProgress())
        return;
    captionsOverdue.at(size_t(writer)).stop();
    silences.at(size_t(writer)).stop();
    if (typed.isEmpty() || isForTeamOnly(typed))
        return stage.EndTyping(writer);
    stage.ShowTyping(writer, QString(typed).remove(u'\r').replace(u'\n', u'■'));
    if (writer != 0)
        silences.at(size_t(writer)).start(longestSilence);
}

void InputProgress::followMember(int slot, const QString &typed)
{
    const bool isFinished = typed == emptyLine;
    // A caption that has come already has perhaps overtaken what was typed, too.
    const bool isShown = isFinished && !std::exchange(captionsAhead.at(size_t(slot)), {}).hasExpired();
    if (isShown || typed == erasedWithBackspace || typed == erasedWithEscape)
        show(slot, {});
    else if (isFinished) // The caption is on its way and takes the place of what was typed.
        captionsOverdue.at(size_t(slot)).start(longestWait);
    else
        show(slot, typed);
}
