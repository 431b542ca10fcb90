#pragma once

#include <QHash>
#include <QStringList>

/// Settings, tickers and slides arrive one line a datagram, from several PCs at once. The lines of each wait
/// here until their end has come; when an end got lost, the next batch brings them along.
class LineBatches
{
public:
    /// A batch ends with so many lines. Usually these are more than all settings together have.
    explicit LineBatches(int maxLines = 20000) : maxLines(maxLines) {}

    void add(const QString &sender, const QString &line);
    /// The batch of the sender, which begins anew.
    QStringList take(const QString &sender) { return lines.take(sender); }

private:
    /// More than any team has.
    static constexpr int maxSenders = 32;

    int maxLines;
    QHash<QString, QStringList> lines;
};
