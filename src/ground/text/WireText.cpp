/*
 * Checks the text byte by byte, remembering only whether the byte before opened a two-byte
 * character, so that 0x80 and 0xA0 survive as second bytes.
 */
#include "text/WireText.h"

#include "text/Cp932.h"

namespace {

char cleaned(quint8 byte, bool isTrail)
{
    if (byte == '\t')
        return ' ';
    const bool isControl = byte < 0x20 && byte != '\r' && byte != '\n';
    const bool onlyTrail = byte == 0x80 || byte == 0xA0;
    return isControl || byte >= 0xFD || (onlyTrail && !isTrail) ? '@' : static_cast<char>(byte);
}

} // namespace

QByteArray ReplaceInvalidBytes(const QByteArray &text)
{
    QByteArray clean;
    clean.reserve(text.size());
    bool afterLead = false;
    for (const char byte : text) {
        if (byte == 0)
            break;
        clean += cleaned(byte, afterLead);
        // A byte behind a lead is a trail whatever its value: 0x83 0x83 is one character, and the
        // third byte starts afresh.
        afterLead = !afterLead && isLeadByte(byte);
    }
    return clean;
}

QString MarkLineBreaks(const QString &text)
{
    return QString(text).replace(QStringLiteral("\r\n"), QStringLiteral("■"));
}
