#pragma once

#include <QByteArray>
#include <QString>

/// The text with "@" for bytes of code page 932 that no text holds and a space for a tab. Line breaks
/// stay; the text ends at its first zero byte.
QByteArray ReplaceInvalidBytes(const QByteArray &text);

/// Shows every line break (CR LF) as "■".
QString MarkLineBreaks(const QString &text);
