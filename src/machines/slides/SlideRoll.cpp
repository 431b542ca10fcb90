#include "slides/SlideRoll.h"

SlideRoll::SlideRoll(const QStringList &lines)
{
    for (const QString &line : lines) {
        if (all.isEmpty() || IsPageSpecLine(line))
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
