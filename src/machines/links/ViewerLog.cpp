/*
 * Keeps a short list of lines: the explanation, the addresses of viewers, and messages as
 * "address/message". When it is full, a new message first drives out the lines without a slash,
 * then one line of the busiest writer, while a mere address is turned away.
 */
#include "links/ViewerLog.h"

#include <algorithm>

namespace {

constexpr qsizetype mostLines = 15;
constexpr qsizetype longestMessage = 200;

/// The oldest line of the viewer who has written most.
qsizetype mostDispensable(const QStringList &lines)
{
    const auto linesOfWriter = [&lines](const QString &line) {
        // The slash belongs to the prefix, or the lines of "A12" would count for "A1" too.
        const QString writer = line.section(u'/', 0, 0) + u'/';
        return std::count_if(lines.begin(), lines.end(),
                             [&writer](const QString &other) { return other.startsWith(writer); });
    };
    const auto hasWrittenLess = [&](const QString &left, const QString &right) {
        return linesOfWriter(left) < linesOfWriter(right);
    };
    // Among equals max_element() gives the first, which is the oldest because new lines go to the
    // end.
    return std::max_element(lines.begin(), lines.end(), hasWrittenLess) - lines.begin();
}

} // namespace

bool ViewerLog::add(const QString &address, const QString &message)
{
    const QString line = address + u'/' + message.left(longestMessage);
    if (!message.isEmpty() && !lines.contains(line)) {
        // A full hall must not push out what somebody has written.
        if (lines.size() >= mostLines)
            lines = lines.filter(QStringLiteral("/"));
        if (lines.size() >= mostLines)
            lines.removeAt(mostDispensable(lines));
        lines.append(line);
        return true;
    }
    if (lines.size() >= mostLines || text().contains(address))
        return false;
    lines.append(address);
    return true;
}
