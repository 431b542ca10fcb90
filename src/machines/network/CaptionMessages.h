#pragma once

#include <QString>
#include <QTime>

#include <optional>

// What the copies of a team tell one another about captions. Each form is composed and understood here.

/// The text that stands for an empty line wherever a caption travels.
inline constexpr QStringView emptyLine = u"$改行$";
/// In place of an emptied input box on the member monitors: how it was emptied. After Enter it is
/// emptyLine.
inline constexpr QStringView erasedWithBackspace = u"●消去●";
inline constexpr QStringView erasedWithEscape = u"○消去○";

/// A line for the display: [digit][09:05:03:007,]text
struct DisplayLine
{
    /// 0 to 9: tells copies of one line from the next line.
    std::optional<int> digit = {};
    /// When its first key was pressed.
    std::optional<QTime> startTime = {};
    /// Empty for an empty line.
    QString text = {};
};

QString displayLineText(const DisplayLine &line);
/// The options say what stands in front of the text: a caption can begin with a digit or a time too.
DisplayLine displayLineFrom(const QString &text, bool hasDigit, bool hasStartTime);

/// "undo", "del" and "cls" take something off every display.
enum class EditWord { Undo, Del, Cls };

/// "undo", or "$undx$" where it travels as a display line.
QString editWordText(EditWord word, bool asDisplayLine = false);
std::optional<EditWord> editWordFrom(const QString &text, bool asDisplayLine = false);

/// What somebody is typing, for the member monitor: address,text
struct TypedText
{
    QString address;
    QString text;
};

QString typedTextText(const TypedText &typed);
TypedText typedTextFrom(const QString &text);

/// For the partner's monitor line: the box is empty.
inline constexpr QStringView monitorEmpty = u"$null$";
/// For the partner's monitor line: the box was emptied with Backspace or Escape.
inline constexpr QStringView monitorCleared = u"$clear$";
/// Stands before each line of a settings batch.
inline constexpr QStringView settingsPrefix = u"$set$";
inline constexpr QStringView settingsEnd = u"$end$";
/// Asks the partner for all its settings.
inline constexpr QStringView settingsRequest = u"$send$";

/// A whole-display correction is lines and one of these.
inline constexpr QStringView correctionEmptyLine = u"$null$";
inline constexpr QStringView correctionEnd = u"＜エラー＞行数違い！";
inline constexpr QStringView pageStart = u"`*";
inline constexpr QStringView pageEnd = u"`@";

/// Somebody leaves the group: address,name,離脱
QString leaveText(const QString &address, const QString &name);
/// Who leaves.
QString leaverFrom(const QString &text);
