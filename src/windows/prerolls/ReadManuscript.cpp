/*
 * Helps while a manuscript in roll 1 is read to the speech recogniser. Every shared caption passes
 * through the constructor's first connection, which remembers it for F4 and adds it to the record
 * when that is kept. F4 then sends a correction that replaces the remembered caption with the line
 * under the caret. The record in Memo1 and the rule history in the AutoCorrection belong together:
 * whatever writes a row also empties the history.
 */
#include "prerolls/ReadManuscript.h"

#include "correction/Teisei.h"
#include "correction/WordCorrections.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"

ReadManuscript::ReadManuscript()
{
    connect(&orvo2e->input->captions, &CaptionSender::captionShared, this, [this](const QString &caption) {
        // An empty line is recorded but not remembered, so F4 still corrects the last caption that
        // had text.
        if (caption != emptyLine)
            LastSentCaption = caption;
        record(caption);
    });
    Ftemp_mae_qa->RichEdit1->addKeys([this](int key, Qt::KeyboardModifiers) {
        if (key != Qt::Key_F4 || !f4CorrectsManuscript())
            return false;
        correctLastCaption();
        return true;
    });
    // "ロール1読み原稿訂正履歴を残す"
    connect(Ftemp_mae_qa->CheckBox41, &QCheckBox::toggled, this, [](bool on) {
        // Ticking starts a new record: the heading replaces the old contents, and the rules
        // applied so far are forgotten, so that they don't show up in its first row. Unticking
        // leaves the record readable.
        if (!on)
            return;
        Ftemp_mae_qa->Memo1->setPlainText(
            QStringLiteral("---ロール1原稿, 表示文, 生の認識文, 訂正ルール履歴---"));
        Ftemp_mae_qa->corrections->AppliedRuleHistory.clear();
    });
}

void ReadManuscript::correctLastCaption()
{
    const Roll &roll = *Ftemp_mae_qa->RichEdit1;
    F_teisei->Edit1->setText(LastSentCaption);
    F_teisei->Edit2->setText(roll.lineAt(roll.lineOfCaret()));
    // The correction is sent in any case; only the note about it depends on the option. A
    // correction that was not sent leaves no note.
    if (!F_teisei->corrections->SendCorrection() || !keepsManuscriptCorrections())
        return;
    Ftemp_mae_qa->Memo1->appendPlainText(
        QStringLiteral("【F4訂正】%1　⇒%2").arg(F_teisei->Edit1->text(), F_teisei->Edit2->text()));
    Ftemp_mae_qa->corrections->AppliedRuleHistory.clear();
}

void ReadManuscript::record(const QString &caption)
{
    if (!keepsManuscriptCorrections())
        return;
    const Roll &roll = *Ftemp_mae_qa->RichEdit1;
    AutoCorrection &corrections = *Ftemp_mae_qa->corrections;
    // The columns follow the heading: manuscript, caption, raw recognition, rules. Taking the
    // history out with exchange leaves it empty, so each row names only the rules applied since
    // the row before.
    Ftemp_mae_qa->Memo1->appendPlainText(QStringList{roll.lineAt(roll.lineOfCaret()), caption,
                                                     corrections.LastRecognisedSentence,
                                                     std::exchange(corrections.AppliedRuleHistory, {})}
                                             .join(u','));
}
