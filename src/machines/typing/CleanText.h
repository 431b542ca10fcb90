#pragma once

#include <QString>
#include <QStringList>

/// Text that looks the same on every PC of the team.
struct CleanText
{
    QString text;
    /// What had to change visibly, each once: "😀→〓", "é→e".
    QStringList changes;
};

/// Makes typed or pasted text fit for captions: line breaks become "\n", a tab a blank, what code page
/// 932 lacks the nearest letters or one "〓". Characters that nobody sees go without a word.
CleanText cleanText(const QString &source);
