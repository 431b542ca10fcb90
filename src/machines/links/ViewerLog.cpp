#include "links/ViewerLog.h"

namespace {
constexpr qsizetype mostLines = 15;
constexpr qsizetype longestMessage = 200;
} // namespace

bool ViewerLog::add(const QString &address, const QString &message)
{
    const QString line = address + u'/' + message.left(longestMessage);
    if (!message.isEmpty() && !lines.contains(line)) {
        // A full hall must not push out what somebody has written.
        if (lines.size() >= mostLines)
            lines = lines.filter(QStringLiteral("/"));
        if (lines.size() >= mostLines)
            lines.removeFirst();
        lines.append(line);
        return true;
    }
    if (lines.size() >= mostLines || text().contains(address))
        return false;
    lines.append(address);
    return true;
}
