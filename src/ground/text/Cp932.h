#pragma once

#include <QByteArray>
#include <QString>

// Inside the program text is QString. On the wire and in files it is code page 932, and only these
// functions know how one becomes the other.

/// What stands for a character that code page 932 lacks, or for bytes that are no character.
inline constexpr char16_t missingCharacter = u'〓';

QByteArray toCp932(const QString &text);
QString fromCp932(QByteArrayView bytes);

/// The text as every other PC will see it: what code page 932 lacks is already replaced.
QString asCp932(const QString &text);

/// How many bytes the text takes on the wire; a lone line feed counts as CR LF.
int byteLength(QStringView text);

/// The longest start of the text, in whole characters, that fits into so many bytes.
QString leftBytes(const QString &text, int bytes);

constexpr bool isHalfWidthKana(QChar character)
{
    return character >= u'｡' && character <= u'ﾟ';
}

/// Whether the character is one byte wide: ASCII and half-width kana.
constexpr bool isSingleByte(char16_t character)
{
    return character < 0x80 || isHalfWidthKana(character);
}

/// Whether the byte is the first of two that are one character.
constexpr bool isLeadByte(quint8 byte)
{
    return (byte >= 0x81 && byte <= 0x9F) || (byte >= 0xE0 && byte <= 0xFC);
}
