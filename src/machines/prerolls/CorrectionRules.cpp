/*
 * Applies lists of replacement rules to a text, one after the other, and records each change. The
 * text gets a mark at both ends while the rules work on it, which lets a rule match there; the
 * marks are taken out of all results. Rules are also read from and written to lines parted by
 * commas.
 */
#include "prerolls/CorrectionRules.h"

#include <QStringList>

namespace {

constexpr char16_t startMark = u'■';
constexpr char16_t endMark = u'◆';

/// Rules that feed one another could let a text grow without end.
bool growsTooLong(const QString &text, const CorrectionRule &rule)
{
    constexpr qsizetype farBeyondCaptions = 10000;
    const qsizetype growth = rule.after.size() - rule.before.size();
    // 4000 characters with 3001 matches that each grow by 2 would become 10002, so the rule is
    // skipped. QString::count() includes overlapping matches, so the estimate can be too high but
    // not too low.
    return growth > 0 && text.size() + text.count(rule.before) * growth > farBeyondCaptions;
}

QString withoutMarks(QString text)
{
    return text.remove(startMark).remove(endMark);
}

} // namespace

void CorrectionRule::countOnce()
{
    // An empty count is read as 0 and becomes "1".
    count = QString::number(count.toLongLong() + 1);
}

QString CorrectionRule::line() const
{
    return QStringList{before, after, count, comment}.join(u',');
}

QString CorrectionRule::shortLine() const
{
    return after.isEmpty() ? before : line();
}

CorrectionRule correctionRuleFrom(const QString &line)
{
    const QStringList fields = line.split(u',');
    // Missing fields become empty, so a line "abc" is a rule that deletes "abc", as shortLine()
    // writes it.
    return {fields.value(0), fields.value(1), fields.value(2), fields.value(3)};
}

CorrectedText correct(const QString &text, std::initializer_list<std::span<const CorrectionRule>> lists)
{
    if (text.contains(startMark) || text.contains(endMark))
        return {text, {}};
    CorrectedText result;
    // The rule "■あ" to "い" turns "ああ" into "いあ". It uses up the mark, so later rules tied to the
    // start match only if its new text brings "■" back.
    QString current = startMark + text + endMark;
    qsizetype list = 0;
    for (const std::span<const CorrectionRule> rules : lists) {
        for (const CorrectionRule &rule : rules) {
            // An empty search text would match between all characters.
            if (rule.before.isEmpty() || !current.contains(rule.before) || growsTooLong(current, rule))
                continue;
            QString changed = current;
            changed.replace(rule.before, rule.after);
            if (changed == current)
                continue;
            result.applied.push_back(
                {list, &rule - rules.data(), withoutMarks(current), withoutMarks(changed)});
            current = changed;
        }
        // Empty lists are counted too, so the number fits the order in which the caller passed
        // them.
        ++list;
    }
    result.text = withoutMarks(current);
    return result;
}
