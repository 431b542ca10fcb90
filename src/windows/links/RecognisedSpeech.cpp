#include "links/RecognisedSpeech.h"

#include "input/Input.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"
#include "text/Cp932.h"

namespace {

using Target = AutoCorrection::Target;

/// "認識文を前ロール1へ転送"
bool goesToPreRoll()
{
    return F_DLL_main->CheckBox3->isChecked();
}

/// "認識文を入力部カーソル位置に挿入"
bool goesToInput()
{
    return F_DLL_main->CheckBox4->isChecked();
}

/// Takes off the beginning that fits into one caption.
QString takeCaption(QString &text)
{
    QString caption = leftBytes(text, CaptionSender::longestCaption);
    text.remove(0, caption.size());
    return caption;
}

/// What stands in the input box already is the beginning of the line.
void sendBehindInput(const QString &sentence)
{
    InputBox *box = orvo2e->RichEdit1;
    QString text = box->text() + sentence;
    do { // an empty line goes out too
        // What the rules make too long waits there until the operator has shortened it.
        if (const QString refused = orvo2e->input->SendAsTyped(takeCaption(text)); !refused.isEmpty())
            return box->setText(refused + text);
    } while (!text.isEmpty());
}

} // namespace

QString correctedSpeech(const QString &sentence)
{
    if (!AutoCorrection::optionOf(Target::RecognisedSpeech)->isChecked())
        return sentence;
    AutoCorrection &corrections = *Ftemp_mae_qa->corrections;
    corrections.LastRecognisedSentence = sentence;
    // What the input box sends is corrected there.
    const bool correctedLater =
        !goesToPreRoll() && !goesToInput() && AutoCorrection::optionOf(Target::TypedText)->isChecked();
    return correctedLater ? sentence : corrections.ApplyAutoCorrection(sentence);
}

void placeSpeech(const QString &sentence)
{
    if (goesToInput())
        Input::InsertAtInputCaret(sentence);
    if (goesToPreRoll())
        Ftemp_mae_qa->Memo4->appendPlainText(sentence);
    if (!goesToInput() && !goesToPreRoll())
        sendBehindInput(sentence);
}

void sendSpeech(const QString &text)
{
    for (QString rest = text; !rest.isEmpty();)
        orvo2e->input->SendCaption(takeCaption(rest));
}

void reviewSpeechInRoll1()
{
    if (reviewsRoll1())
        return;
    if (Ftemp_mae_qa->isHidden())
        Ftemp_mae_qa->show();
    Ftemp_mae_qa->CheckBox30->setChecked(true);
}
