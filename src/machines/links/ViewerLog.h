#pragma once

#include <QStringList>

/// Who looks at the captions in a browser, and what these viewers write: "192.168.0.8/もう少しゆっくり".
class ViewerLog
{
public:
    /// The explanation stands above the viewers as long as there is room for it.
    explicit ViewerLog(const QString &explanation) : lines(explanation.split(u'\n')) {}

    /// A viewer has asked for the page, perhaps with a message. False when the log knows that already.
    bool add(const QString &address, const QString &message);
    void clear() { lines.clear(); }
    QString text() const { return lines.join(u'\n'); }

private:
    QStringList lines;
};
