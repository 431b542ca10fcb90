#pragma once

#include <QString>

/// Tells whether another copy of the program runs for this user. The system lets go of the guard
/// when a copy ends, however it ends, so a crash leaves nothing behind.
class InstanceGuard
{
public:
    explicit InstanceGuard(const QString &name);
    ~InstanceGuard();
    Q_DISABLE_COPY_MOVE(InstanceGuard)

    /// True too when the system refuses to say: asking once too often is harmless.
    bool otherCopyRuns() const { return otherRuns; }

private:
    qintptr handle = -1;
    bool otherRuns = true;
};
