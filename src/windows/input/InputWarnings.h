#pragma once

#include "platform/Timer.h"

class InputBox;

/// Turns the strips around the input boxes red when a line has become long or waits too long to be sent.
class InputWarnings : public QObject
{
    Q_OBJECT

public:
    InputWarnings();

    /// The text of the box has changed.
    void follow(const InputBox *box);
    /// The line has been sent or deleted.
    void reset();

    /// Whether the line has the length at which it warns, or sends itself.
    static bool isLong(const InputBox *box);

    /// Runs while a line waits to be sent.
    Timer patience;

signals:
    /// The line has waited for the whole time.
    void overdue();

private:
    void show(bool warning);
};
