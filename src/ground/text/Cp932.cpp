/*
 * Converts text between QString and code page 932 through ICU, and measures or cuts text by the
 * bytes it takes there. Both directions use the calling thread's one converter, and what can't be
 * carried over becomes missingCharacter either way; asCp932 simply runs one after the other.
 * byteLength and leftBytes convert nothing and count from the width of the characters.
 */
#include "text/Cp932.h"

#include <memory>
#include <unicode/ucnv.h>

namespace {

struct CloseConverter
{
    void operator()(UConverter *converter) const { ucnv_close(converter); }
};

/// One converter a thread: opening one costs far more than converting a caption.
UConverter *converter()
{
    // Opened at a thread's first call and closed when the thread ends. A converter holds state, so
    // threads must not share one.
    thread_local const std::unique_ptr<UConverter, CloseConverter> opened = [] {
        UErrorCode status = U_ZERO_ERROR;
        std::unique_ptr<UConverter, CloseConverter> made(ucnv_open("windows-31j", &status));
        const QByteArray missing("\x81\xAC"); // 〓
        ucnv_setSubstChars(made.get(), missing.constData(), static_cast<int8_t>(missing.size()), &status);
        // ICU calls do nothing once the status holds a failure, so one test covers both opening
        // and setting the substitute.
        if (U_FAILURE(status))
            qFatal("ICU has no code page 932: %s", u_errorName(status));
        return made;
    }();
    return opened.get();
}

/// Characters that have a place in code page 932 under another code point: other systems and input
/// methods write these, Windows writes the twin.
char16_t twinIn932(char16_t character)
{
    switch (character) {
    case u'〜':
        return u'～';
    case u'−':
        return u'－';
    case u'‖':
        return u'∥';
    case u'—':
        return u'―';
    case u'¥':
        return u'￥';
    case u'‾':
        return u'￣';
    case u'¢':
        return u'￠';
    case u'£':
        return u'￡';
    case u'¬':
        return u'￢';
    case u'¦':
        return u'￤';
    default:
        return character;
    }
}

/// These have one byte each in ICU's table, but none on Windows.
bool hasNoPlace(char16_t character)
{
    return (character >= 0x80 && character <= 0xA0) || (character >= 0xF8F0 && character <= 0xF8FF);
}

} // namespace

QByteArray toCp932(const QString &text)
{
    QString source = text;
    for (QChar &character : source) {
        if (character.unicode() >= 0x80)
            character = hasNoPlace(character.unicode()) ? missingCharacter : twinIn932(character.unicode());
    }
    // A UTF-16 unit takes two bytes at most, and a surrogate pair becomes one two-byte substitute,
    // so the room suffices. A failed conversion gives an empty array.
    QByteArray bytes(source.size() * 2, Qt::Uninitialized);
    UErrorCode status = U_ZERO_ERROR;
    const int32_t length = ucnv_fromUChars(converter(), bytes.data(), static_cast<int32_t>(bytes.size()),
                                           reinterpret_cast<const UChar *>(source.utf16()),
                                           static_cast<int32_t>(source.size()), &status);
    bytes.truncate(U_SUCCESS(status) ? length : 0);
    return bytes;
}

QString fromCp932(QByteArrayView bytes)
{
    // A byte yields one UTF-16 unit at most; two-byte characters leave a rest that is cut off
    // below.
    QString text(bytes.size(), Qt::Uninitialized);
    UErrorCode status = U_ZERO_ERROR;
    const int32_t length =
        ucnv_toUChars(converter(), reinterpret_cast<UChar *>(text.data()), static_cast<int32_t>(text.size()),
                      bytes.data(), static_cast<int32_t>(bytes.size()), &status);
    text.truncate(U_SUCCESS(status) ? length : 0);
    for (QChar &character : text) {
        if (character == QChar::ReplacementCharacter || hasNoPlace(character.unicode()))
            character = missingCharacter;
    }
    return text;
}

QString asCp932(const QString &text)
{
    return fromCp932(toCp932(text));
}

int byteLength(QStringView text)
{
    int length = 0;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar character = text[i];
        const bool loneLineFeed = character == u'\n' && (i == 0 || text[i - 1] != u'\r');
        // The high half of a surrogate pair counts for the two-byte substitute, the low half for
        // nothing. "a\nｱ" takes 1 + 2 + 1 = 4.
        if (!character.isLowSurrogate())
            length += isSingleByte(character.unicode()) && !loneLineFeed ? 1 : 2;
    }
    return length;
}

// Adds whole characters until the next would pass the limit, keeping surrogate pairs together.
// "aあb" cut to 2 bytes gives "a", because あ would make it 3.
QString leftBytes(const QString &text, int bytes)
{
    qsizetype end = 0;
    for (int length = 0; end < text.size();) {
        const qsizetype next = end + (text[end].isHighSurrogate() && end + 1 < text.size() ? 2 : 1);
        length += byteLength(QStringView(text).mid(end, next - end));
        if (length > bytes)
            break;
        end = next;
    }
    return text.left(end);
}
