#pragma once

#include <QStringList>

#include <optional>

// The display's text as files keep it. A long day has several of them:
//
//   文先頭　, 19 empty lines, text       the first
//   継続保存, 20 empty lines, text       each further one; its text begins with the last ten lines of the
//                                        file before it
//
// and the one that the program saves at its end has a last line of its own. Logs of older copies look the
// same.

inline constexpr QStringView logBegin = u"文先頭　";
inline constexpr QStringView logGoesOn = u"継続保存";
inline constexpr QStringView logEnd = u"---Ｖａｒｎｅｌ終了時自動保存---";

/// So many lines stand in two files, so that these can be joined again.
inline constexpr int repeatedLines = 10;
/// A large display shows more of them, and they stay on it.
inline constexpr int mostRepeatedLines = 60;

/// The head of each further file.
QStringList continuationHead();

/// An enciphered log has no head.
QStringList withoutHead(QStringList lines);

/// The display's text on its way into a file.
struct DisplayLog
{
    QStringList lines;
    std::optional<QString> password; ///< of a log that is to be enciphered

    QStringList fileLines() const;
};

/// A log as it is read for the record.
struct LogPart
{
    enum Kind {
        First,
        Continuation,
        Edited, ///< someone has worked on it, or it never was a log
    };
    Kind kind = Edited;
    QStringList lines; ///< without the head, and a continuation without the end line
    bool hadTabs = false;
    bool hadStrangeBytes = false; ///< that no display can show; each is an "@" now
};

LogPart readLogPart(QByteArray bytes);

/// Where the continuation takes the place of the record's last lines, which it repeats. Nothing when it is
/// not the continuation of this record.
std::optional<qsizetype> placeOfContinuation(const QStringList &record, const QStringList &continuation);

/// The log as text for readers: each line ends with its sentence.
QStringList sentencePerLine(const QStringList &lines);
