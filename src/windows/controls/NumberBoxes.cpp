#include "controls/NumberBoxes.h"

#include <QInputMethodEvent>
#include <QLineEdit>

#include <algorithm>

namespace {

bool isNumber(const QString &text)
{
    return !text.isEmpty() && std::all_of(text.begin(), text.end(),
                                          [](QChar c) { return (c >= u'0' && c <= u'9') || c == u'.'; });
}

class NarrowDigits : public QObject
{
public:
    using QObject::QObject;

    bool eventFilter(QObject *, QEvent *event) override
    {
        if (event->type() == QEvent::InputMethod) {
            auto *typed = static_cast<QInputMethodEvent *>(event);
            typed->setCommitString(narrow(typed->commitString()), typed->replacementStart(),
                                   typed->replacementLength());
        }
        return false;
    }

private:
    static QString narrow(QString text)
    {
        constexpr char16_t widthDifference = u'０' - u'0'; // the signs lie as far apart as the digits
        for (QChar &character : text) {
            if (character >= u'－' && character <= u'９')
                character = QChar(char16_t(character.unicode() - widthDifference));
        }
        return text;
    }
};

} // namespace

void takeWideDigits(QWidget &window)
{
    for (QLineEdit *box : window.findChildren<QLineEdit *>()) {
        if (isNumber(box->text()))
            box->installEventFilter(new NarrowDigits(box));
    }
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
