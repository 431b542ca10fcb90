#pragma once

#include <QString>

/// Half-width characters become full-width ones: "ｶﾞ1" → "ガ１".
QString ToFullWidth(const QString &text);
/// Full-width katakana becomes hiragana; the few signs that hiragana lacks stay.
QString ToHiragana(QString text);
/// Kana of any kind becomes half-width katakana: "が" → "ｶﾞ".
QString toHalfWidthKatakana(const QString &text);

/// What an operator has typed for a word, from what the input method shows of it: "ほｎ" → "ほん". Empty once
/// the word is converted.
QString kanaFrom(const QString &composition);
