#pragma once

#include "team/Transport.h"

/// A PC that bridges shows the members at home its own member monitor: every row goes out as it changes,
/// and rows from another bridge are shown here.
class RowRelay : public QObject
{
    Q_OBJECT

public:
    RowRelay();

private:
    void sendText(int slot);
    void sendName(int slot);
    void send(const QString &row);
    void show(const ReceivedText &received);

    /// What came from a bridge does not go back there.
    bool showing = false;
};
