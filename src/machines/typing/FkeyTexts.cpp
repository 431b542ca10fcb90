/*
 * Writes the nine key texts as 18 lines and reads them back, text i from line i and its tick from
 * line i + 9.
 */
#include "typing/FkeyTexts.h"

namespace {

constexpr QStringView ticked = u"チェック";
constexpr QStringView unticked = u"なし";

} // namespace

QStringList memoFileLines(const FkeyTexts &texts)
{
    QStringList lines;
    // A line break inside a text would add a line, and textsFromMemoFile would then refuse the
    // file.
    for (const FkeyText &each : texts)
        lines += QString(each.text).replace(u'\r', u' ').replace(u'\n', u' ');
    for (const FkeyText &each : texts)
        lines += (each.emptiesBox ? ticked : unticked).toString();
    return lines;
}

std::optional<FkeyTexts> textsFromMemoFile(const QStringList &lines)
{
    FkeyTexts texts;
    if (lines.size() != qsizetype(2 * texts.size()))
        return std::nullopt;
    for (std::size_t i = 0; i < texts.size(); ++i)
        texts[i] = {lines[qsizetype(i)], lines[qsizetype(i + texts.size())] == ticked};
    return texts;
}
