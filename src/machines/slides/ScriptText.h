#pragma once

#include "slides/SlideRoll.h"

/// A script: text with readings, "^今日[きょう]は", on pages that each begin with a line like "/" or
/// "/,00:01:00:000". One page is in hand. Whatever is done to the script can be undone step by step.
class ScriptText
{
public:
    ScriptText() = default;
    explicit ScriptText(const QStringList &lines) { setText(lines); }

    /// Another text takes the place of this one. Settings among its lines belong to other formats and go.
    /// Undo brings back the text before, if there was one.
    void setText(const QStringList &lines);
    /// What new pages begin with. Those that begin with "/" stay pages.
    void setSeparator(const QString &separator) { this->separator = separator; }

    QStringList lines() const { return now.before + now.pages.lines(); }
    /// The spec of each page is its separator with what stands behind.
    const SlideRoll &pages() const { return now.pages; }
    /// Lines of a file that stand before its first page. No slide is made of them.
    const QStringList &linesBefore() const { return now.before; }
    /// As SlideRoll has them, with readings or without.
    QStringList contents(bool readings) const;

    /// False when there is no such page; the one in hand stays.
    bool goTo(int page);
    /// What stands on the page in hand, or on a first one. From a separator on the lines become pages of
    /// their own; the one in hand keeps those above.
    void setLines(const QStringList &lines);
    /// An empty one takes the page's time away.
    void setTime(int page, const QString &time);

    /// An empty page behind the one in hand, which is in hand then.
    void insertPage();
    /// Before the page in hand. The first of them is in hand then.
    void paste(const QList<SlidePage> &pages);
    void removePage();
    /// The lines of the page in hand go to the end of the one before, under a comment with their separator.
    void joinPage();

    /// False when nothing is left to undo. What was typed on a page in one go is one step.
    bool undo() { return step(past, undone); }
    /// Until something else is done, what was undone can come back.
    bool redo() { return step(undone, past); }

private:
    struct State
    {
        QStringList before;
        SlideRoll pages;
    };

    bool beginsPage(const QString &line) const;
    SlideRoll pagesOf(const QStringList &lines) const;
    void insertBehind(const QList<SlidePage> &pages);
    void keepForUndo();
    bool step(QList<State> &from, QList<State> &to);

    QString separator = QStringLiteral("/");
    State now;
    QList<State> past, undone;
    bool isTyping = false;
};

/// A line of a script: "text,3", "reading,ルビ,3" or, from other texts, "text,ルビ,colour". Behind "text,3,"
/// and "text,," stand remarks that nobody sees. Commas that part nothing of the kind are the text's own.
struct ScriptLine
{
    explicit ScriptLine(const QString &line);

    QString text;
    bool isReading = false;
    QString look; ///< "3", or a colour
};

/// The text without its readings: "今日は" of "^今日[きょう]は".
QString withoutReadings(const QString &text);

/// For a table of contents: the beginning of what stands on the page.
QString titleOf(const SlidePage &page);
