#pragma once

#include <QObject>

#include <functional>

class QCheckBox;
class QPlainTextEdit;
class Roll;

/// Lines from elsewhere that come into a roll at its end: each once, and never into the operator's
/// conversion.
class RollInbox : public QObject
{
    Q_OBJECT

public:
    /// Whoever has a line appends it to the inbox. It goes on to the roll while the option is ticked.
    RollInbox(QPlainTextEdit &inbox, Roll &roll, const QCheckBox &isOn);

    /// How a line enters the roll; without this, as it is.
    std::function<QStringList(const QString &)> split;
    /// Unless somebody works in the roll, what came last is in view.
    bool showsNewest = false;

private:
    void pass(bool whole);

    QPlainTextEdit &inbox;
    Roll &roll;
    const QCheckBox &isOn;
};
