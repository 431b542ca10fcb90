/*
 * Makes slides or SAMI subtitles from the pages of a script. For slides, each page becomes a
 * TextPage whose lines are split at the reading marks into pieces with a place and a look, and
 * slidesFrom turns these into slides with the default formats. Subtitles take a shorter way:
 * readings are stripped, and the text is escaped and written under the time of its page. Both ways
 * leave out comments and settings.
 */
#include "slides/ScriptSlides.h"

#include "prerolls/RollTimes.h"

namespace {

using Place = TextLine::Place;
using namespace std::chrono_literals;

/// Comments, and settings that belong to other formats.
bool isAside(const QString &line)
{
    return line.startsWith(u'$') || line.startsWith(QStringLiteral("<-"));
}

ScriptFormats::Symbol symbolOf(const ScriptLine &line, const ScriptFormats &formats)
{
    // "3" gives symbols[2]. A colour name or an empty look counts as 0 and so gives an empty
    // symbol, as "9" does.
    const int number = line.look.toInt();
    return number >= 1 && number <= int(formats.symbols.size()) ? formats.symbols[number - 1]
                                                                : ScriptFormats::Symbol();
}

/// A line with readings is drawn piece by piece: what a reading belongs to, the reading, what follows.
void appendPieces(const QString &text, const ScriptFormats::Symbol &symbol, Place joined,
                  QList<TextLine> &lines)
{
    // "^今日[きょう]は" gives 今日 on a new line, きょう as its reading and は joined to it. A mark closes the
    // piece before it and decides that piece's place.
    QString piece;
    bool follows = false, startsWithBase = false, hasText = true;
    const auto add = [&](Place place) { lines.append({piece, place, symbol.colour, symbol.fontSize}); };
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar character = text[i];
        if (character != u'^' && character != u'[' && character != u']') {
            piece += character;
            hasText = true;
            continue;
        }
        // Of marks that follow each other directly only the first closes a piece, so "]^" adds no
        // empty one. hasText starts as true to let a "^" at the very beginning through.
        if (!hasText)
            continue;
        // Nothing is closed here, yet follows becomes true below. The flag lets the first base
        // begin a new line all the same; it is cleared at the "[", so later bases join on.
        if (character == u'^' && i == 0)
            startsWithBase = true;
        else if (character == u'^')
            add(follows ? joined : Place::NewLine);
        else if (character == u'[')
            add(std::exchange(startsWithBase, false) ? Place::NewLine : joined);
        else
            add(Place::Ruby);
        follows = true;
        hasText = false;
        piece.clear();
    }
    // Runs for an empty text too, which gives one empty piece on a new line.
    add(follows ? joined : Place::NewLine);
}

TextPage textPageFrom(const SlidePage &page, const ScriptFormats &formats)
{
    const Place joined = formats.joinsBelow ? Place::Below : Place::ToTheRight;
    const QString title = titleOf(page);
    TextPage text{formats.plainTitles ? withoutReadings(title) : title, page.spec.section(u',', 1, 1), {}};
    for (const QString &line : page.lines) {
        if (isAside(line))
            continue;
        const ScriptLine parts(line);
        const ScriptFormats::Symbol symbol = symbolOf(parts, formats);
        if (parts.isReading)
            text.lines.append({parts.text, Place::Ruby, symbol.colour, symbol.fontSize});
        else
            appendPieces(parts.text, symbol, joined, text.lines);
    }
    if (text.lines.isEmpty() && !text.time.isEmpty()) // it ends the subtitle before it
        text.lines.append(TextLine());
    return text;
}

const char16_t *const samiHead = uR"(<SAMI>
<Head>
   <STYLE TYPE="text/css">
   <!--
      P {
        margin-left: 0pt;
        margin-right: 0pt;
        margin-top: 0pt;
        margin-bottom: 0pt;
        text-align: left;
        font-size: 18pt;
        font-family: ＭＳ Ｐゴシック; 
        font-weight: normal;
        color: white;
        background-color: black;
       }

      .JPCC {
        Name: Japanese;
        lang: ja-JP;
       }
   -->
   </Style>
</Head>

<Body>)";

QString subtitleOf(const ScriptLine &line)
{
    QString text = withoutReadings(line.text);
    // The ampersand has to go first, or the one that the second replacement brings in would be
    // escaped again.
    text.replace(u'&', QStringLiteral("&amp;")).replace(u'<', QStringLiteral("&lt;"));
    return text + QStringLiteral("<br>");
}

} // namespace

std::optional<QList<SlidePage>> slidesFromScript(const ScriptText &script, const ScriptFormats &formats)
{
    for (const QString &line : script.linesBefore()) {
        // An empty line counts as text here and gives no slides either.
        if (!isAside(line))
            return {};
    }
    QList<TextPage> pages;
    for (const SlidePage &page : script.pages().pages())
        pages.append(textPageFrom(page, formats));
    return slidesFrom(pages, formats.defaults);
}

SlidePage slideFromPage(const SlidePage &page, const ScriptFormats &formats)
{
    return slidesFrom({textPageFrom(page, formats)}, formats.defaults).value(0);
}

Subtitles subtitlesFromScript(const ScriptText &script)
{
    Subtitles subtitles{QString::fromUtf16(samiHead).split(u'\n')};
    const auto addTexts = [&subtitles](const QStringList &lines) {
        for (const QString &line : lines) {
            if (const ScriptLine parts(line); !isAside(line) && !parts.isReading)
                subtitles.lines.append(subtitleOf(parts));
        }
    };
    // Unlike for slides, text before the first page is no obstacle: it is written ahead of the
    // first time.
    addTexts(script.linesBefore());
    milliseconds time = 0ms;
    for (const SlidePage &page : script.pages().pages()) {
        const std::optional<milliseconds> own = ParseScheduleTime(page.spec.section(u',', 1, 1));
        subtitles.untimedPages += !own;
        // A page's own time is taken even if it is earlier than the last. Without one the count
        // goes on: 60000 is followed by 61000 and 62000, and an untimed first page starts at 1000.
        time = own.value_or(time + 1s);
        subtitles.lines.append(QStringLiteral("<SYNC Start=%1><P Class=JPCC >").arg(time.count()));
        addTexts(page.lines);
    }
    subtitles.lines << QString() << QStringLiteral("</Body>") << QStringLiteral("</SAMI>");
    return subtitles;
}
