#pragma once

#include <QString>
#include <QStringList>

/// A message box that waits for its "OK", or at most so many seconds.
void showMessage(const QString &text, int seconds = 0);

/// A question; closing the box counts as "いいえ".
bool askYesNo(const QString &question);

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
