#pragma once

#include <QStringList>

// Lines of a fixed number of columns: a full-width character takes two, a half-width one takes one,
// display codes and ruby readings take none.

int countTextColumns(QStringView text);

/// The length of the shortest start of the text that reaches so many columns; a full-width character at
/// the limit stays whole.
qsizetype columnCutPosition(QStringView text, int columns);

struct ColumnRules
{
    int columns = 26;
    /// No line begins with closing punctuation, of which each place moves at most one of a kind, or ends
    /// with an opening bracket.
    bool kinsoku = false;
    /// Captions run on in the last line, and only an empty one begins a new line.
    bool runOn = true;
};

/// The pieces to add, one after another, so that the text stands in lines of fixed length. lastLine is
/// what stands there already. When captions run on, an empty piece begins a new line.
QStringList wrapToColumns(const QString &text, const QString &lastLine, const ColumnRules &rules);
