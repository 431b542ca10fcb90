/*
 * Converts between full-width, half-width and hiragana forms of Japanese text, mostly by fixed
 * code point distances and Unicode normalisation. halfWidthKana is built once by normalising the
 * half-width characters, so it also covers signs such as "。" and "ー".
 */
#include "typing/Kana.h"

#include "text/Cp932.h"

#include <QHash>

#include <algorithm>

namespace {

bool isKana(QChar character)
{
    return character.script() == QChar::Script_Hiragana || character.script() == QChar::Script_Katakana;
}

/// Full-width katakana and its marks to half-width ones.
const QHash<QChar, QChar> &halfWidthKana()
{
    static const QHash<QChar, QChar> table = [] {
        // Decomposed voiced kana end in these combining marks, which lie outside the loop's range.
        QHash<QChar, QChar> made{{u'\u3099', u'ﾞ'}, {u'\u309A', u'ﾟ'}};
        for (char16_t half = u'｡'; half <= u'ﾝ'; ++half)
            made.insert(QString(half).normalized(QString::NormalizationForm_KC).front(), half);
        return made;
    }();
    return table;
}

} // namespace

QString ToFullWidth(const QString &text)
{
    QString result;
    for (qsizetype i = 0; i < text.size();) {
        // A whole run is normalised at once, because "ｶ" and "ﾞ" compose to "ガ" only together.
        const auto end = std::find_if_not(text.begin() + i, text.end(), isHalfWidthKana) - text.begin();
        if (end > i) // a voiced sound is two characters here and one there
            result += text.mid(i, end - i).normalized(QString::NormalizationForm_KC);
        else if (text[i] == u' ')
            result += u'　';
        else if (text[i] > u' ' && text[i] < u'\x7F')
            result += QChar(text[i].unicode() + (u'！' - u'!'));
        else
            result += text[i];
        // Without a run, end equals i, and the step of one keeps the loop moving.
        i = std::max<qsizetype>(end, i + 1);
    }
    return result;
}

QString ToHiragana(QString text)
{
    for (QChar &character : text) {
        // "ヴ", "ヵ", "ヶ" and "ー" lie past "ン" and stay.
        if ((character >= u'ァ' && character <= u'ン') || character == u'ヽ' || character == u'ヾ')
            character = QChar(character.unicode() - (u'ァ' - u'ぁ'));
    }
    return text;
}

QString toHalfWidthKatakana(const QString &text)
{
    QString result;
    for (QChar character : text) {
        if ((character >= u'ぁ' && character <= u'ゔ') || character == u'ゝ' || character == u'ゞ')
            character = QChar(character.unicode() + (u'ァ' - u'ぁ'));
        // "が" becomes "ガ", then "カ" and a mark, then "ｶﾞ". When one part has no half-width form,
        // the character stays whole, so "ゎ" ends as full-width "ヮ".
        const QString parts = isKana(character) ? QString(character).normalized(QString::NormalizationForm_D)
                                                : QString(character);
        const bool hasHalf = std::all_of(parts.begin(), parts.end(),
                                         [](QChar part) { return halfWidthKana().contains(part); });
        for (const QChar part : hasHalf ? parts : QString(character))
            result += hasHalf ? halfWidthKana().value(part) : part;
    }
    return result;
}

QString kanaFrom(const QString &composition)
{
    QString reading = composition;
    // A last "n" may still wait for its vowel, so it is read as "ん"; other Latin letters, as in
    // "ほk", give an empty result.
    if (reading.endsWith(u'n') || reading.endsWith(u'ｎ'))
        reading.back() = u'ん';
    const bool isTyped = std::none_of(reading.begin(), reading.end(), [](QChar character) {
        return character.script() == QChar::Script_Han || character.script() == QChar::Script_Latin;
    });
    return isTyped && std::any_of(reading.begin(), reading.end(), isKana) ? reading : QString();
}
