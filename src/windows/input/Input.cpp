/*
 * Sets up the typing boxes and lets texts from elsewhere go through the main input box.
 * SendAsTyped replaces its content and sends at once, while InsertAtInputCaret only edits it and
 * leaves sending to the operator. Both windows must exist before the constructor runs.
 */
#include "input/Input.h"

#include "input/Sub_input_qa.h"
#include "input/TypingLine.h"
#include "input/VoiceMemo.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/Stage.h"
#include "text/Cp932.h"

/// In bytes.
static constexpr int longestInput = 1024;

Input::Input()
{
    for (InputBox *box : {orvo2e->RichEdit1, Fsub_input_qa->RichEdit1})
        typingBoxes.push_back(std::make_unique<TypingBox>(*this, box));
    typingBoxes.push_back(std::make_unique<VoiceMemo>(*this));
    // A click on the partner's line goes to the own box.
    orvo2e->RichEdit27->setFocusProxy(orvo2e->RichEdit1);
}

bool Input::SendInputAutoBreak()
{
    return boxes.SendInputAutoBreak(orvo2e->RichEdit1);
}

QString Input::SendAsTyped(const QString &text)
{
    // This must be set before the text changes.
    captions.needsEnter = true; // it doesn't also send itself
    orvo2e->RichEdit1->setText(text);
    if (SendInputAutoBreak())
        return {};
    // What the sender left in the box is handed to the caller, and the box is emptied.
    QString refused = orvo2e->RichEdit1->text();
    orvo2e->RichEdit1->setText({});
    return refused;
}

void Input::InsertAtInputCaret(const QString &text)
{
    InputBox *box = orvo2e->RichEdit1;
    // With 1000 bytes in the box, 24 more still fit; 25 more empty it first. The caret is read
    // afterwards and is then 0.
    if (byteLength(box->text()) + byteLength(text) > longestInput) {
        box->setText({});
        AddMessageLog(
            QStringLiteral("1024バイトを超えたので、入力部を消去して、入力部カーソル位置にに挿入した。"));
    }
    const int caret = box->textCursor().selectionStart();
    box->replace(caret, 0, text);
    box->setCaret(caret + text.size());
}

void Input::UpdateMonitorLine(int key)
{
    sendTypingLine(orvo2e->RichEdit1, key, TypingReach::NotDisplays);
}
