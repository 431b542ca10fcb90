#pragma once

#include <QString>

#include <optional>

/// For whom in the team a contact message is.
enum class ContactGroup {
    Everybody,
    InputGroup, ///< "入力班内のみ連絡"
    Users,      ///< "班外送信": from the input group to the people who read the captions
};

/// The message as it travels.
QString contactText(const QString &message, ContactGroup group);

/// A program tells the others that something went wrong: it belongs into the message log.
bool isCaution(const QString &message);

/// The line that stands in the history of a PC. Nothing when the message is for an input group and the PC
/// belongs to none ("入力班内のみ連絡" is off there), unless it is a caution.
std::optional<QString> contactLineFrom(const QString &text, bool inInputGroup);
