#include "controls/NumberBoxes.h"

#include <QLineEdit>
#include <QValidator>

#include <algorithm>

namespace {

bool isNumber(const QString &text)
{
    return !text.isEmpty() &&
           std::all_of(text.begin(), text.end(), [](QChar c) { return c.isDigit() || c == u'.'; });
}

class NarrowDigits : public QValidator
{
public:
    using QValidator::QValidator;

    State validate(QString &text, int &) const override
    {
        constexpr char16_t widthDifference = u'０' - u'0'; // the signs lie as far apart as the digits
        for (QChar &character : text) {
            if (character >= u'－' && character <= u'９')
                character = QChar(char16_t(character.unicode() - widthDifference));
        }
        return Acceptable;
    }
};

} // namespace

void takeWideDigits(QWidget &window)
{
    for (QLineEdit *box : window.findChildren<QLineEdit *>()) {
        if (!box->validator() && isNumber(box->text()))
            box->setValidator(new NarrowDigits(box));
    }
}
