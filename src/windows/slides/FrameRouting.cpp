/*
 * Shows captions in the frames of one slide while a checkbox is on. A caption starts with the key
 * of its frame; fill() splits the key off, stores the text for that frame and notes what it
 * replaced, so that takeBack() can restore it. Each change ends in show(), which lays the stored
 * texts over the page from the frame boxes. Own captions get their key in fillFrame() from the
 * frame that choose() set last.
 */
#include "slides/FrameRouting.h"

#include "controls/Messages.h"
#include "input/Input.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "slides/FrameBoxes.h"
#include "slides/SlideDisplay.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/TeamOptions.h"
#include "text/DisplayCodes.h"

FrameRouting::FrameRouting(FrameBoxes &frames) : frames(frames)
{
    connect(Ftabletennis1->CheckBox4, &QCheckBox::toggled, this, &FrameRouting::turn);
    connect(Ftabletennis1->Button18, &QPushButton::clicked, this, &FrameRouting::clear); // "全クリアー"
    connect(orvo2e->stage.get(), &Stage::captionReceived, this, [this](const Caption &caption) {
        if (fillsFrames())
            fill(caption.text);
        else
            filled.clear();
    });
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, [this] {
        if (!fillsFrames())
            filled.clear();
    });
    connect(orvo2e->stage.get(), &Stage::captionTakenBack, this, &FrameRouting::takeBack);
}

void FrameRouting::turn(bool on)
{
    // Reset in both directions: turning on starts with no captions counted, and turning off clears
    // the display only if fill() ran in between.
    const bool hasFilled = std::exchange(hasCaptions, false);
    if (!on) {
        if (hasFilled) // results without their table would puzzle the audience
            orvo2e->stage->ClearDisplay();
        return;
    }
    texts.fill({});
    changes.clear();
    if (!std::exchange(hasToldDisplays, true))
        AddMessageLog(
            QStringLiteral("「入力を枠に振り分け表示」は、表示するパソコンでもチェックを入れてください。\n"
                           "チェックが無いパソコンでは、文の前に枠の記号が表示されます。\n"
                           "終わったら、すべてのパソコンでチェックを外してください。"));
}

void FrameRouting::clear()
{
    if (!fillsFrames())
        return showMessage(QStringLiteral("「入力を枠に振り分け表示」チェックが入っていません"));
    texts.fill({});
    changes.clear();
    show();
    // The set is kept after sending, so that another click reaches a display that missed this one.
    for (const int frame : filled)
        orvo2e->input->captions.share(frameKey(frame)); // without a text it empties the frame
}

void FrameRouting::choose(int frame)
{
    if (!fillsFrames())
        return;
    CurrentFrameKey = frameKey(frame);
    frames.mark(frame);
    if (Fsub_input_qa->isVisible()) {
        Fsub_input_qa->activateWindow();
        Fsub_input_qa->RichEdit1->setFocus();
    }
}

QString FrameRouting::fillFrame(const QString &caption)
{
    QString framed = CurrentFrameKey + (caption == emptyLine ? QString() : caption);
    if (framedTextFrom(framed).text.isEmpty()) // a key alone clears a frame, and can't be taken back
        framed += u'　';
    // Where own captions come back through captionReceived, that path fills the frame. Filling
    // here too would note the caption twice, and the first take-back would restore the same text.
    if (!hearsOwnSending())
        fill(framed);
    return framed;
}

void FrameRouting::fill(const QString &caption)
{
    hasCaptions = true;
    const FramedText framed = framedTextFrom(caption);
    // The new text waits in "before" until the swap: if frame 2 shows A and B arrives, texts[2]
    // becomes B and "before" holds A.
    Change change{framed.frame, withoutCodes(readingsInBrackets(framed.text))}; // slides know no codes
    if (framed.frame >= 0) {
        std::swap(texts[framed.frame], change.before);
        filled.insert(framed.frame);
    }
    if (framed.text.isEmpty()) // somebody clears the table
        changes.clear();
    else
        changes.append(change);
    show();
}

/// The newest caption was wrong, or stood in the wrong frame.
void FrameRouting::takeBack()
{
    if (!fillsFrames() || changes.isEmpty())
        return;
    const Change last = changes.takeLast();
    // A caption without a frame changed no text, but has its entry, so that one take-back undoes
    // one caption.
    if (last.frame >= 0)
        texts[last.frame] = last.before;
    show();
}

void FrameRouting::show() const
{
    FramePage page = frames.page();
    for (int frame = 0; frame < frameCount; ++frame)
        page.frames[frame].text = texts[frame];
    F_slide_mae_qb->display->show(slideFrom(page));
}
