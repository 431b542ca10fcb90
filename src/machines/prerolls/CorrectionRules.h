#pragma once

#include <QString>

#include <initializer_list>
#include <span>
#include <vector>

/// A rule of the automatic correction: one text becomes another. As a line: "before,after,count,comment".
struct CorrectionRule
{
    QString before;
    QString after;
    /// How many texts the rule has changed: digits, or empty.
    QString count;
    QString comment;

    void countOnce();
    QString line() const;
    /// The same, where a rule that only deletes is nothing but the text that it deletes.
    QString shortLine() const;
};

using CorrectionRules = std::vector<CorrectionRule>;

CorrectionRule correctionRuleFrom(const QString &line);

/// What a rule has done to a text.
struct AppliedRule
{
    /// Which of the lists, and which rule in it; both from 0.
    qsizetype list;
    qsizetype index;
    QString before;
    QString after;
};

struct CorrectedText
{
    QString text;
    std::vector<AppliedRule> applied;
};

/// Every rule works on what the one before it has left. A rule can be tied to the start of the text with "■"
/// and to its end with "◆"; so a text that has these characters itself is left alone.
CorrectedText correct(const QString &text, std::initializer_list<std::span<const CorrectionRule>> lists);
