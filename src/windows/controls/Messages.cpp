#include "controls/Messages.h"

#include <QApplication>
#include <QMessageBox>
#include <QPushButton>
#include <QTimer>
#include <QToolTip>

namespace {

MessageAnswers *answers = nullptr;

bool showBox(QMessageBox::Icon icon, const QString &text, bool question, int seconds = 0)
{
    if (answers) {
        answers->texts += text;
        return answers->yes;
    }
    QMessageBox box(icon, QApplication::applicationDisplayName(), text, QMessageBox::NoButton,
                    QApplication::activeWindow());
    box.setTextFormat(Qt::PlainText); // some of it comes from other PCs
    // Over the display windows, which stay in front.
    box.setWindowFlag(Qt::WindowStaysOnTopHint);
    if (!question) {
        box.addButton(QStringLiteral("OK"), QMessageBox::AcceptRole);
        if (seconds > 0)
            QTimer::singleShot(seconds * 1000, &box, &QDialog::accept);
        box.exec();
        return true;
    }
    QPushButton *yes = box.addButton(QStringLiteral("はい"), QMessageBox::YesRole);
    QPushButton *no = box.addButton(QStringLiteral("いいえ"), QMessageBox::NoRole);
    box.setEscapeButton(no);
    box.setDefaultButton(icon == QMessageBox::Warning ? no : yes);
    box.exec();
    return box.clickedButton() == yes;
}

} // namespace

void showMessage(const QString &text, int seconds)
{
    showBox(QMessageBox::Information, text, false, seconds);
}

bool askYesNo(const QString &question)
{
    return showBox(QMessageBox::Question, question, true);
}

bool askBeforeHarm(const QString &question)
{
    return showBox(QMessageBox::Warning, question, true);
}

void showHint(QWidget &box, const QString &text)
{
    const int timeToRead = 2000 + 100 * static_cast<int>(text.size()); // ms
    QToolTip::showText(box.mapToGlobal(box.rect().bottomLeft()), text, &box, {}, timeToRead);
}

MessageAnswers::MessageAnswers(bool yes) : yes(yes), previous(answers)
{
    answers = this;
}

MessageAnswers::~MessageAnswers()
{
    answers = previous;
}
