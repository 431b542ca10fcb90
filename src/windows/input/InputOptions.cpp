/*
 * Answers questions about the input options by reading the windows' controls at each call, so a
 * changed tick counts at once and nothing has to be kept in step. Some answers combine several
 * options, such as captions that run on or sentences that are sent singly. startWithSpeaker is the
 * exception that changes a box. The windows must exist before a question is asked.
 */
#include "input/InputOptions.h"

#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "stage/StageOptions.h"
#include "text/Cp932.h"

bool captionsRunOn()
{
    return breaksOnlyAtEmptyLine() && !hasFixedColumns();
}

bool sendsSentences()
{
    return breaksAtFullStop() && breaksOnlyAtEmptyLine() && !fillsFrames();
}

bool sendsOnlyBeforeCaret()
{
    return orvo2e->CheckBox53->isChecked();
}

bool isMainBox(const InputBox *box)
{
    return box == orvo2e->RichEdit1;
}

bool sendsCommits(const InputBox *box)
{
    return sendsAtCommit() || (box == Fsub_input_qa->Memo1 && takesDictation());
}

bool countsInput(const InputBox *box)
{
    return isMainBox(box) && orvo2e->CheckBox74->isChecked();
}

// The text "ab" counts 2 when captions run on and 4 when it begins a line. An empty caption counts
// 2 in both cases, as it always ends the line.
int countedBytes(const QString &caption)
{
    return byteLength(caption) + (captionsRunOn() && !caption.isEmpty() ? 0 : 2);
}

bool insertsReadings()
{
    return enclosesTypedReadings() || orvo2e->CheckBox59->isChecked();
}

// An empty mark is skipped because every line starts with an empty string, and then no line would
// reach the display.
bool isForTeamOnly(const QString &line)
{
    const auto begins = [&line](const QCheckBox *option, const QLineEdit *mark) {
        return option->isChecked() && !mark->text().isEmpty() && line.startsWith(mark->text());
    };
    // "行頭が下の文の時は表示に流さない。", "モニター部の上に表示"
    return begins(orvo2e->CheckBox107, orvo2e->Edit42) || begins(orvo2e->CheckBox112, orvo2e->Edit45);
}

QString speakerPrefix()
{
    return orvo2e->Edit25->text() + orvo2e->Edit31->text();
}

// Text still under conversion is included, so a box with an unfinished word is not untouched.
bool isUntouched(const InputBox *box)
{
    const QString text = box->textWithConversion();
    return text.isEmpty() || text == speakerPrefix();
}

// The prefix is held back in a running line only if captions run on and the option is ticked. Text
// in the first line also stops it, so a name is not put in twice; later lines are kept behind the
// prefix.
void startWithSpeaker(InputBox *box, bool beganLine)
{
    // "行が継続する時は入れない"
    const bool belongs = beganLine || !captionsRunOn() || !orvo2e->CheckBox80->isChecked();
    const QString prefix = speakerPrefix();
    if (!belongs || prefix.isEmpty() || !box->firstLine().isEmpty())
        return;
    box->setText(prefix + box->text());
}

bool takesDictation()
{
    return Fsub_input_qa->CheckBox1->isChecked();
}

bool questionMarksEndSentences()
{
    return orvo2e->CheckBox110->isChecked();
}

bool entersByItself()
{
    return orvo2e->CheckBox23->isChecked();
}

bool breaksLinesInBox()
{
    return orvo2e->CheckBox35->isChecked();
}

bool sendsAtWidePunctuation()
{
    return orvo2e->CheckBox61->isChecked();
}

bool sendsAtNarrowPunctuation()
{
    return orvo2e->CheckBox65->isChecked();
}

bool sendsAtCommit()
{
    return orvo2e->CheckBox63->isChecked();
}

bool breaksAtFullStop()
{
    return orvo2e->CheckBox64->isChecked();
}

bool f7Corrects()
{
    return orvo2e->CheckBox52->isChecked();
}

bool f8Brackets()
{
    return orvo2e->CheckBox43->isChecked();
}

bool f11Deletes()
{
    return orvo2e->CheckBox47->isChecked();
}

// When this is false but insertsReadings is true, the reading is written as ruby.
bool enclosesTypedReadings()
{
    return orvo2e->CheckBox58->isChecked();
}

bool writesReadingsInHiragana()
{
    return orvo2e->RadioButton3->isChecked();
}

bool typesInPair()
{
    return orvo2e->RadioButton4->isChecked();
}
