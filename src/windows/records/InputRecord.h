#pragma once

#include <QFutureWatcher>

// The page "説明" is a record of what was done when. Whoever does something that belongs there tells these;
// they note it while "記録を説明ページに保存" is ticked: "9:5:3:7,[who],what".
void recordOwn(const QString &what);
void recordFrom(const QString &sender, const QString &what);
/// What a PC should never do stands there whatever is ticked.
void recordNotice(const QString &notice);

/// Options choose what the record is about, and it can be saved by hand.
class InputRecord : public QObject
{
    Q_OBJECT

public:
    InputRecord();

private:
    void save();

    QFutureWatcher<bool> saving;
};
