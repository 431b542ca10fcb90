#pragma once

#include <QObject>
#include <QPointer>

class QInputMethodEvent;
class QLineEdit;

/// Many boxes get their default back as soon as they are empty. Whoever writes such a box anew, after
/// deleting or with an input method, finds in it only what was typed.
class TypingOver : public QObject
{
public:
    TypingOver();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool convert(QLineEdit &box, const QInputMethodEvent &step);

    /// A conversion has taken the place of its text, and nobody has been told yet.
    QPointer<QLineEdit> emptied;
};
