#include "controls/Messages.h"

#include <QApplication>
#include <QMessageBox>
#include <QPushButton>
#include <QTimer>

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
    const QPushButton *yes = box.addButton(QStringLiteral("はい"), QMessageBox::YesRole);
    box.setEscapeButton(box.addButton(QStringLiteral("いいえ"), QMessageBox::NoRole));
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

MessageAnswers::MessageAnswers(bool yes) : yes(yes), previous(answers)
{
    answers = this;
}

MessageAnswers::~MessageAnswers()
{
    answers = previous;
}
