#pragma once

#include <optional>

class QLineEdit;
class QWidget;

/// Lets the boxes of a window that hold a number take digits of a Japanese input method too: "６０" becomes
/// "60" as it is typed.
void takeWideDigits(QWidget &window);

/// Nothing while the box holds no whole number.
std::optional<int> numberIn(const QLineEdit *box);
void setNumber(QLineEdit *box, int number);
