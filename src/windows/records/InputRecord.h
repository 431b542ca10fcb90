#pragma once

#include <QFutureWatcher>

/// The page "説明" with the record of what was done when. An option chooses what it is about, and the page
/// can be saved by hand.
class InputRecord : public QObject
{
    Q_OBJECT

public:
    InputRecord();

private:
    void save();

    QFutureWatcher<bool> saving;
};
