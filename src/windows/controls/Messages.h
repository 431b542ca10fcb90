#pragma once

#include <QString>
#include <QStringList>

class QWidget;

/// A message box that waits for its "OK", or at most so many seconds.
void showMessage(const QString &text, int seconds = 0);

/// A question; closing the box counts as "いいえ".
bool askYesNo(const QString &question);

/// The same where an Enter in passing must not say "はい".
bool askBeforeHarm(const QString &question);

/// A few words at a box for a few seconds, for whoever looks there and types on.
void showHint(QWidget &box, const QString &text);

/// While one exists, message boxes are answered at once instead of being shown, and their texts kept: nobody
/// is there, or a test.
class MessageAnswers
{
public:
    explicit MessageAnswers(bool yes = true);
    ~MessageAnswers();
    Q_DISABLE_COPY_MOVE(MessageAnswers)

    bool yes;
    QStringList texts;

private:
    MessageAnswers *previous;
};
