#pragma once

#include "prerolls/CorrectionRules.h"

#include <QObject>

#include <array>
#include <optional>

class QCheckBox;

/// The automatic correction at work: its rules stand in roll 2 of the template pre-roll and on its "back
/// side", which nobody sees.
class AutoCorrection : public QObject
{
    Q_OBJECT

public:
    /// Texts that can pass through the rules; the operator chooses which do.
    enum class Target { RecognisedSpeech, TypedText, ReceivedCaptions, RollLines, PaletteTexts };
    static constexpr std::array targets{Target::RecognisedSpeech, Target::TypedText, Target::ReceivedCaptions,
                                        Target::RollLines, Target::PaletteTexts};

    AutoCorrection();

    static QCheckBox *optionOf(Target target);
    /// Whether any text is corrected.
    static bool isOn();

    /// The text as the rules leave it, whatever the targets. What a rule does is counted and reported, as
    /// the options say.
    QString ApplyAutoCorrection(const QString &text);

    void setBackSide(const QStringList &lines);
    const CorrectionRules &backSide() const { return backSideRules; }

    /// The rules that changed the caption on its way, for the record of a reading manuscript.
    QString AppliedRuleHistory;
    /// As it was before the rules changed it.
    QString LastRecognisedSentence;

private:
    const CorrectionRules &rollRules();
    void report(const AppliedRule &applied);
    void writeCount(qsizetype index);

    CorrectionRules backSideRules;
    CorrectionRules rulesOfRoll;
    bool rollChanged = true;
    /// The line of roll 2 that is no rule yet.
    std::optional<int> unfinished;
};

/// The text as it goes on: corrected while the operator has chosen its kind.
QString corrected(AutoCorrection::Target target, const QString &text);
