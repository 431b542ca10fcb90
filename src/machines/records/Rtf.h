#pragma once

#include <QStringList>

class QTextDocument;

// Rich text as word processors read and write it. A note keeps its characters with their font, size, colour,
// bold, italic and underline, and its paragraphs with their alignment.

/// The lines of an RTF file, all ASCII.
QStringList toRtf(const QTextDocument &document);

bool isRtf(QByteArrayView bytes);
/// Replaces the document. What it can't hold, such as pictures and tables, is left out.
void readRtf(QByteArrayView bytes, QTextDocument &document);
