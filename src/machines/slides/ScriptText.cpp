/*
 * Holds a script as the lines before its first page and a roll of pages, and edits it with undo. A
 * State is a whole copy, page in hand included, so undo and redo only move copies between two
 * stacks. Whatever changes the script calls keepForUndo first; typing does so once and stays in
 * that step until goTo or another action ends it. The functions at the end take single lines apart
 * for slides, subtitles and titles.
 */
#include "slides/ScriptText.h"

#include "slides/TextPages.h"
#include "text/Cp932.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

constexpr int mostUndoSteps = 100;
constexpr int longestTitle = 100; ///< in bytes; other copies have room for no more

QString firstField(const QString &line)
{
    return line.section(u',', 0, 0);
}

} // namespace

void ScriptText::setText(const QStringList &lines)
{
    keepForUndo();
    // The lines are still the old ones here. An empty script is no step worth keeping, so its copy
    // is taken off again.
    if (this->lines().isEmpty())
        past.removeLast();
    QStringList text = lines;
    text.removeIf([](const QString &line) { return line.startsWith(u'$'); });
    const auto first =
        std::find_if(text.begin(), text.end(), [this](const QString &line) { return beginsPage(line); });
    // Without any page line, first is the end: all lines stand before, and there are no pages.
    const qsizetype before = first - text.begin();
    now = {text.first(before), pagesOf(text.sliced(before))};
}

QStringList ScriptText::contents(bool readings) const
{
    // A copy, so that titles can take the place of the specs without touching the script.
    SlideRoll titles = now.pages;
    for (int page = 0; titles.goTo(page); ++page) {
        const QString title = titleOf(titles.page());
        titles.store({readings ? title : withoutReadings(title), titles.page().lines});
    }
    return titles.contents(false, int(now.before.size()));
}

bool ScriptText::beginsPage(const QString &line) const
{
    const QString mark = firstField(line);
    // The whole first field has to match: "/,00:01:00:000" begins a page, "/abc" does not.
    return mark == u"/" || mark == separator;
}

SlideRoll ScriptText::pagesOf(const QStringList &lines) const
{
    return SlideRoll(lines, [this](const QString &line) { return beginsPage(line); });
}

bool ScriptText::goTo(int page)
{
    isTyping = false;
    return now.pages.goTo(page);
}

void ScriptText::setLines(const QStringList &lines)
{
    if (lines == now.pages.page().lines)
        return;
    if (!isTyping)
        keepForUndo();
    // Has to come after keepForUndo, which clears the flag.
    isTyping = true;
    const QString mark = now.pages.isEmpty() ? separator : now.pages.page().spec;
    // With its own mark on top, the first page read is the one in hand, and it keeps its time.
    // Those after it are new.
    const SlideRoll pages = pagesOf(QStringList(mark) + lines);
    if (now.pages.isEmpty()) {
        now.pages = pages;
    } else {
        now.pages.store(pages.page());
        insertBehind(pages.pages().sliced(1));
    }
}

void ScriptText::insertBehind(const QList<SlidePage> &pages)
{
    const int place = now.pages.current();
    // Pages are inserted before the one in hand, so the next one is taken in hand for it. Behind
    // the last page there is none, and they are appended.
    if (now.pages.goTo(place + 1)) {
        now.pages.insert(pages);
    } else {
        for (const SlidePage &page : pages)
            now.pages.append(page);
    }
    now.pages.goTo(place);
}

void ScriptText::setTime(int page, const QString &time)
{
    const QString mark = separator + u',' + time;
    const int inHand = now.pages.current();
    // An equal spec returns before goTo can change the page in hand. Otherwise the copy for undo
    // is made with the changed page in hand, so undo leads there.
    if (now.pages.pages().value(page).spec == mark || !now.pages.goTo(page))
        return;
    keepForUndo();
    now.pages.store({mark, now.pages.page().lines});
    now.pages.goTo(inHand);
}

void ScriptText::insertPage()
{
    keepForUndo();
    insertBehind({{separator, {}}});
    now.pages.goTo(now.pages.current() + 1);
}

void ScriptText::paste(const QList<SlidePage> &pages)
{
    keepForUndo();
    const int place = std::max(0, now.pages.current());
    now.pages.insert(pages);
    now.pages.goTo(place);
}

void ScriptText::removePage()
{
    if (now.pages.isEmpty())
        return;
    keepForUndo();
    now.pages.remove();
}

void ScriptText::joinPage()
{
    const int place = now.pages.current();
    if (place < 1)
        return;
    keepForUndo();
    const SlidePage page = now.pages.page();
    now.pages.remove();
    now.pages.goTo(place - 1);
    SlidePage joined = now.pages.page();
    // Behind "<--" the spec begins no page any more, and slides pass the line over, but the old
    // time can still be read.
    joined.lines << QStringLiteral("<--以下が結合したページ-->") + page.spec << page.lines;
    now.pages.store(joined);
}

bool ScriptText::step(QList<State> &from, QList<State> &to)
{
    if (from.isEmpty())
        return false;
    to.append(std::exchange(now, from.takeLast()));
    isTyping = false;
    return true;
}

void ScriptText::keepForUndo()
{
    past.append(now);
    if (past.size() > mostUndoSteps)
        past.removeFirst();
    // What was undone followed from the state before this change, so redo must not bring it back.
    undone.clear();
    isTyping = false;
}

// "a,b,3" gives the text "a,b" with the look "3", and "text,," gives the text alone. What doesn't
// match, such as "text,9" or "reading,ルビ,3", goes to textLineFrom.
ScriptLine::ScriptLine(const QString &line)
{
    // Whoever counts "1,2,3" or writes "500円,2,000円" means no symbol.
    static const QRegularExpression withSymbol(
        QStringLiteral("^([^,]*|.*[^,0-9](?<!,ルビ)),(?=.)([1-8]?)(?:,+(?:[^,0-9].*)?)?$"));
    if (const QRegularExpressionMatch match = withSymbol.match(line); match.hasMatch()) {
        text = match.captured(1);
        look = match.captured(2);
        return;
    }
    const TextLine other = textLineFrom(line);
    text = other.text;
    isReading = other.place == TextLine::Place::Ruby;
    look = other.colour;
}

QString withoutReadings(const QString &text)
{
    QString plain;
    bool isReading = false;
    for (const QChar character : text) {
        // A "[" that is never closed drops the rest of the text.
        if (character == u'[' || character == u']')
            isReading = character == u'[';
        else if (!isReading && character != u'^')
            plain += character;
    }
    return plain;
}

QString titleOf(const SlidePage &page)
{
    QString title;
    for (const QString &line : page.lines) {
        // The title is stored as the beginning of a spec in contents, where a comma would end it.
        title += ScriptLine(line).text.replace(u',', u'，');
        // A character takes at least one byte, so 100 of them are enough. The cut by bytes comes
        // after the loop.
        if (title.size() >= longestTitle)
            break;
    }
    return leftBytes(title, longestTitle);
}
