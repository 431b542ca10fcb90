#include "controls/NumberBoxes.h"

#include <QLineEdit>
#include <QRegularExpression>

bool isWrittenAsNumber(const QString &text)
{
    static const QRegularExpression number(QStringLiteral("^(-|-?[0-9.:]+)$"));
    return text.contains(number);
}

void takeWideDigits(QLineEdit *box)
{
    box->setInputMethodHints(box->inputMethodHints() | Qt::ImhPreferNumbers);
}

void takeWideDigits(QWidget &window)
{
    for (QLineEdit *box : window.findChildren<QLineEdit *>()) {
        if (isWrittenAsNumber(box->text()))
            takeWideDigits(box);
    }
}

bool takesWideDigits(const QWidget &box)
{
    return box.inputMethodHints().testFlag(Qt::ImhPreferNumbers);
}

QString narrowDigits(QString text)
{
    constexpr char16_t widthDifference = u'０' - u'0'; // the signs lie as far apart as the digits
    for (QChar &character : text) {
        if (character >= u'－' && character <= u'：')
            character = QChar(char16_t(character.unicode() - widthDifference));
    }
    // What the same keys write where the input method expects words.
    return text.replace(u'ー', u'-').replace(u'。', u'.');
}

std::optional<int> numberIn(const QLineEdit *box)
{
    bool isNumber = false;
    const int number = box->text().toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

void setNumber(QLineEdit *box, int number)
{
    box->setText(QString::number(number));
}
