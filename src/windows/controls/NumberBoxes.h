#pragma once

#include <QString>

#include <optional>

class QLineEdit;
class QWidget;

/// A number or a time, or the beginning of one.
bool isWrittenAsNumber(const QString &text);

/// The box is for digits and their signs: "６０" of a Japanese input method becomes "60" as it is typed.
void takeWideDigits(QLineEdit *box);
/// The same for all boxes of a window that hold a number or a time now.
void takeWideDigits(QWidget &window);
bool takesWideDigits(const QWidget &box);
QString narrowDigits(QString text);

/// Nothing while the box holds no whole number.
std::optional<int> numberIn(const QLineEdit *box);
void setNumber(QLineEdit *box, int number);
