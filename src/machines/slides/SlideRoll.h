#pragma once

#include "slides/SlidePage.h"

#include <functional>

/// The pages of a slide pre-roll in their order, and which of them is in hand.
class SlideRoll
{
public:
    SlideRoll() = default;
    /// Of the lines of a file. The first one begins a page whatever it says.
    explicit SlideRoll(const QStringList &lines,
                       const std::function<bool(const QString &)> &beginsPage = IsPageSpecLine);

    QStringList lines() const;
    const QList<SlidePage> &pages() const { return all; }
    bool isEmpty() const { return all.isEmpty(); }
    /// "line,page,title" of each page, and where the text ends. Whole page lines instead of titles, if
    /// wanted.
    QStringList contents(bool wholeLines = false, int firstLine = 0) const;
    /// Where the page begins in lines().
    int firstLine(int page) const;

    /// Counts from 0; -1 while no page is in hand.
    int current() const { return inHand; }
    /// An empty page while none is in hand.
    SlidePage page() const { return all.value(inHand); }
    /// False when there is no such page; the one in hand stays.
    bool goTo(int page);

    /// The page in hand becomes this one. Without one nothing happens.
    void store(const SlidePage &page);
    /// Before the page in hand, which stays there under its new number.
    void insert(const QList<SlidePage> &pages);
    /// Behind all others; the new page is in hand then.
    void append(const SlidePage &page);
    /// The page in hand goes; the one after it takes its place, or the one before the end.
    void remove();

private:
    QList<SlidePage> all;
    int inHand = -1;
};
