/*
 * Corrects texts by two lists of rules: those of the back side and those in the lines of
 * RichEdit2. corrected() checks the option of its target and hands the text to
 * ApplyAutoCorrection, which gets the roll's rules from rollRules and reports each rule that was
 * applied. Depending on the options, a report counts the rule, writes the count into the roll and
 * shows a message. Throughout, the index of a rule is the number of its line, from 0.
 */
#include "prerolls/AutoCorrection.h"

#include "options/MessageLog.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"

#include <QTextBlock>

namespace {

/// "裏面自動訂正"
bool usesBackSide()
{
    return Ftemp_mae_qa->CheckBox38->isChecked();
}

CorrectionRules rulesFrom(const QStringList &lines)
{
    CorrectionRules rules;
    rules.reserve(lines.size());
    for (const QString &line : lines)
        rules.push_back(correctionRuleFrom(line));
    return rules;
}

} // namespace

AutoCorrection::AutoCorrection()
{
    connect(Ftemp_mae_qa->RichEdit2, &QPlainTextEdit::textChanged, this, [this] { rollChanged = true; });
}

QCheckBox *AutoCorrection::optionOf(Target target)
{
    switch (target) {
    case Target::RecognisedSpeech:
        return Ftemp_mae_qa->CheckBox35; // "Goolge音声入力"
    case Target::TypedText:
        return Ftemp_mae_qa->CheckBox42; // "入力部入力文、サブ入力W、確認修正ﾊﾟﾚｯﾄ入力文"
    case Target::ReceivedCaptions:
        return Ftemp_mae_qa->CheckBox43; // "表示受信文"
    case Target::RollLines:
        return Ftemp_mae_qa->CheckBox44; // "F1キーで流した文"
    case Target::PaletteTexts:
        return Ftemp_mae_qa->CheckBox45; // "確認修正ﾊﾟﾚｯﾄ受信文(Julius他)"
    }
    Q_UNREACHABLE();
}

bool AutoCorrection::isOn()
{
    return std::any_of(targets.begin(), targets.end(),
                       [](Target target) { return optionOf(target)->isChecked(); });
}

QString AutoCorrection::ApplyAutoCorrection(const QString &text)
{
    // The order of the two lists is what report relies on: list 0 is the back side. When that is
    // off, an empty span keeps its place, so the roll is still list 1.
    const std::span<const CorrectionRule> unseen =
        usesBackSide() ? std::span<const CorrectionRule>(backSideRules) : std::span<const CorrectionRule>();
    const CorrectedText result = correct(text, {unseen, rollRules()});
    for (const AppliedRule &applied : result.applied)
        report(applied);
    return result.text;
}

void AutoCorrection::report(const AppliedRule &applied)
{
    const bool isBackSide = applied.list == 0;
    CorrectionRule &rule = (isBackSide ? backSideRules : rulesOfRoll)[applied.index];
    // Counted before the message is put together, so rule.line() is read there after the count has
    // changed.
    if (Ftemp_mae_qa->CheckBox37->isChecked()) { // "訂正回数追記"
        rule.countOnce();
        if (!isBackSide)
            writeCount(applied.index);
    }
    if (!Ftemp_mae_qa->CheckBox39->isChecked()) // "訂正時ﾒｯｾｰｼﾞWへ表示"
        return;
    const QString place = (isBackSide ? QStringLiteral("【裏面%1行】") : QStringLiteral("【ﾛｰﾙ2の%1行】"))
                              .arg(applied.index + 1);
    AddMessageLog(QStringLiteral("%1%2\n【訂正前】%3\n【訂正後】%4")
                      .arg(place, rule.line(), applied.before, applied.after));
    if (keepsManuscriptCorrections())
        AppliedRuleHistory += place;
}

void AutoCorrection::writeCount(qsizetype index)
{
    Roll &roll = *Ftemp_mae_qa->RichEdit2;
    const bool hasCaret = roll.lineOfCaret() == index;
    const int caret = roll.textCursor().position();
    QTextCursor line(roll.document()->findBlockByNumber(static_cast<int>(index)));
    line.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
    line.insertText(rulesOfRoll[index].line());
    if (hasCaret) { // what is added to the rule belongs before the count
        // The lines before this one keep their length, so the old position still fits and is only
        // capped at the new end. If the line now runs from 40 to 52, a caret at 45 stays there.
        line.setPosition(std::min(caret, line.position()));
        roll.setTextCursor(line);
    }
    // insertText has fired textChanged and set this to true. Left so, the next text would have the
    // whole roll parsed again.
    rollChanged = false; // the rules know already
}

void AutoCorrection::setBackSide(const QStringList &lines)
{
    backSideRules = rulesFrom(lines);
}

/// Half a rule would delete its words from the captions.
const CorrectionRules &AutoCorrection::rollRules()
{
    const Roll &roll = *Ftemp_mae_qa->RichEdit2;
    if (!rollChanged && unfinished == roll.lineInHand())
        return rulesOfRoll;
    rollChanged = false;
    unfinished = roll.lineInHand();
    rulesOfRoll = rulesFrom(roll.lines());
    // Emptied and not removed, so that the rules after it keep the index of their line. Once
    // another line is in hand, the comparison above fails and this one is read as a rule.
    if (unfinished && *unfinished < std::ssize(rulesOfRoll))
        rulesOfRoll[*unfinished] = {};
    return rulesOfRoll;
}

QString corrected(AutoCorrection::Target target, const QString &text)
{
    return AutoCorrection::optionOf(target)->isChecked()
               ? Ftemp_mae_qa->corrections->ApplyAutoCorrection(text)
               : text;
}
