/*
 * Keeps slide pages as a list with one index into it. The constructor cuts flat lines into pages,
 * and lines() joins them again in the same order. Each change of the list adjusts the index, so it
 * is -1 exactly while the list is empty.
 */
#include "slides/SlideRoll.h"

SlideRoll::SlideRoll(const QStringList &lines, const std::function<bool(const QString &)> &beginsPage)
{
    for (const QString &line : lines) {
        if (all.isEmpty() || beginsPage(line))
            all.append({line, {}});
        else
            all.last().lines.append(line);
    }
    goTo(0);
}

QStringList SlideRoll::lines() const
{
    QStringList lines;
    for (const SlidePage &page : all)
        lines << page.spec << page.lines;
    return lines;
}

QStringList SlideRoll::contents(bool wholeLines, int firstLine) const
{
    QStringList contents;
    qsizetype line = firstLine;
    for (const SlidePage &page : all) {
        // Lines count from firstLine but pages from 1: behind a first page with two lines, "0,1,",
        // the second begins with "3,2,".
        contents.append(QStringLiteral("%1,%2,").arg(line).arg(contents.size() + 1) +
                        (wholeLines ? page.spec : page.spec.section(u',', 0, 0)));
        line += 1 + page.lines.size();
    }
    contents.append(QString::number(line) + QStringLiteral(",●前ロール最後●"));
    return contents;
}

int SlideRoll::firstLine(int page) const
{
    int line = 0;
    for (const SlidePage &before : all.first(std::clamp<qsizetype>(page, 0, all.size())))
        line += 1 + int(before.lines.size());
    return line;
}

bool SlideRoll::goTo(int page)
{
    const bool exists = page >= 0 && page < all.size();
    if (exists)
        inHand = page;
    return exists;
}

void SlideRoll::store(const SlidePage &page)
{
    if (inHand >= 0)
        all[inHand] = page;
}

void SlideRoll::insert(const QList<SlidePage> &pages)
{
    const int place = std::max(0, inHand);
    all = all.first(place) + pages + all.sliced(place);
    // With page 1 of three in hand, two new ones make it page 3, still the same page. In an empty
    // roll the last new one is in hand.
    inHand = std::min(place + pages.size(), all.size() - 1);
}

void SlideRoll::append(const SlidePage &page)
{
    all.append(page);
    inHand = int(all.size()) - 1;
}

void SlideRoll::remove()
{
    if (inHand < 0)
        return;
    all.removeAt(inHand);
    inHand = std::min(inHand, int(all.size()) - 1);
}
