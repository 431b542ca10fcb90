/*
 * Turns handwritten texts, caption records and lists of prepared lines into slides, and slides
 * back into text. slidesFromText and slidesFromRecord only build TextPages; slidesFrom then fills
 * the format strings of the defaults, so a field that the text leaves open keeps its default.
 * Commas part the fields, so asLineText and slidesFrom widen them in lines and titles.
 * textFromSlides writes the form that textLineFrom reads.
 */
#include "slides/TextPages.h"

#include "typing/CleanText.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

using Place = TextLine::Place;
using enum LineField;

const QString rubyMark = QStringLiteral("ルビ");

/// "ルビ", or the place of a reading as slides write it: "o-20".
bool isRubyMark(const QString &field)
{
    static const QRegularExpression form(QStringLiteral("^(ルビ|o-?[0-9.]+)$"));
    return form.match(field).hasMatch();
}

bool isColour(const QString &field)
{
    return field.startsWith(u'c') || slideColour(field);
}

bool standsBeside(const SlideFields<LineField> &fields)
{
    return fields[LineX].startsWith(u'o') || fields[LineY].startsWith(u'o');
}

// NewLine and Ruby leave the format's own place alone; only ToTheRight and Below overwrite it.
QString lineFrom(const TextLine &line, const QString &format)
{
    SlideFields<LineField> fields(format);
    fields.set(LineText, asLineText(line.text));
    if (!line.colour.isEmpty())
        fields.set(FontColor, line.colour);
    // Asked of the format's own place, before the block below may change it.
    if (!line.fontSize.isEmpty() && !standsBeside(fields))
        fields.set(FontSize, line.fontSize);
    if (line.place == Place::ToTheRight || line.place == Place::Below) {
        const bool right = line.place == Place::ToTheRight;
        fields.set(LineX, right ? QStringLiteral("c") : QString());
        fields.set(LineY, right ? QString() : QStringLiteral("c"));
    }
    return fields.evenLine();
}

} // namespace

QString asLineText(const QString &source)
{
    // A comma would end the field. "-a,b" ends as "＊-a，b" and "$5" as "＄5"; a text that cleaning
    // leaves empty becomes one full-width blank.
    QString text = cleanText(source).text.replace(u',', u'，');
    if (text.isEmpty())
        return QStringLiteral("　");
    if (text.startsWith(u'-'))
        return u'＊' + text;
    return text.startsWith(u'$') ? u'＄' + text.sliced(1) : text;
}

TextLine textLineFrom(const QString &line)
{
    const QStringList fields = line.split(u',');
    const QString mark = fields.value(1), colour = fields.value(2);
    const bool isRuby = isRubyMark(mark) || isRubyMark(colour);
    // A lone comma at the end belongs to the text: "はい," stays whole, while "はい,,", which
    // textFromSlides writes for a plain line, gives "はい".
    const bool endsWithComma = line.endsWith(u',') && line.count(u',') == 1;
    // One field that fits neither role makes the whole line text: in "赤,白" the "白" is no mark, so
    // the comma stays too.
    if (endsWithComma || !(mark.isEmpty() || isRuby) || !(colour.isEmpty() || isRuby || isColour(colour)))
        return {line};
    // The mark may stand in the colour's field, as in "かな,,o-20"; there it must not pass for a
    // colour.
    return {fields[0], isRuby ? Place::Ruby : Place::NewLine, isRubyMark(colour) ? QString() : colour};
}

QList<SlidePage> slidesFrom(const QList<TextPage> &pages, const SlideDefaults &defaults, int firstNumber)
{
    QList<SlidePage> slides;
    for (const TextPage &page : pages) {
        if (page.lines.isEmpty())
            continue;
        SlideFields<PageField> spec(defaults.page);
        // Counts the slides made, not the pages read, so a skipped page leaves no gap in the
        // numbers.
        const QString number =
            defaults.numbersTitles
                ? QStringLiteral("%1%2ページ:").arg(defaults.pageMark).arg(firstNumber + slides.size())
                : QString();
        spec.set(PageField::PageTitle, u'-' + number + QString(page.title).replace(u',', u'，'));
        spec.set(PageField::PageTime, page.time);

        SlidePage slide{spec.evenLine(), {}};
        for (TextLine line : page.lines) {
            // The first line has nothing before it to stand beside or below, and lineFrom would
            // otherwise move it off the place in its format.
            if (slide.lines.isEmpty())
                line.place = Place::NewLine;
            slide.lines.append(lineFrom(line, slide.lines.isEmpty()       ? defaults.firstLine
                                              : line.place == Place::Ruby ? defaults.rubyLine
                                                                          : defaults.addedLine));
        }
        slides.append(slide);
    }
    return slides;
}

std::optional<QList<SlidePage>> slidesFromText(const QStringList &lines, const SlideDefaults &defaults,
                                               bool takesColours)
{
    QList<TextPage> pages;
    for (const QString &line : lines) {
        const QStringList fields = line.split(u',');
        if (fields[0] == defaults.separator) {
            // The separator that closes a text opens a page too; it stays empty, and slidesFrom
            // drops it.
            pages.append({{}, fields.value(1), {}});
            continue;
        }
        // A line before the first separator refuses the whole text, whereas no lines at all give
        // an empty list of slides.
        if (pages.isEmpty())
            return {};
        TextPage &page = pages.last();
        page.lines.append(textLineFrom(line));
        // Cleared only after parsing, so that the colour's field is still cut off the text.
        if (!takesColours)
            page.lines.last().colour.clear();
        page.title = page.lines.first().text;
    }
    return slidesFrom(pages, defaults);
}

QStringList textFromSlides(const QList<SlidePage> &pages, const QString &separator)
{
    QStringList text;
    for (const SlidePage &page : pages) {
        text.append(separator + u',' + SlideFields<PageField>(page.spec)[PageField::PageTime]);
        for (const QString &line : page.lines) {
            const SlideFields<LineField> fields(line);
            if (!fields[PictureWidth].isEmpty()) // else its file name would be read to the audience
                continue;
            // Each kind of place beside a line becomes the same mark: "o-20" comes back as "ルビ".
            text.append(QStringList{asLineText(fields[LineText]), standsBeside(fields) ? rubyMark : QString(),
                                    fields[FontColor]}
                            .join(u','));
        }
    }
    return text << separator;
}

QList<SlidePage> slidesFromRecord(const QStringList &lines, const SlideDefaults &defaults)
{
    QList<TextPage> pages;
    for (const QString &line : lines) {
        // Takes everything from the third field on, so a caption keeps its commas:
        // "1:2:3:4,[A],a,b" gives "a,b".
        const QString text = line.section(u',', 2);
        pages.append({text, NormalizeTimeText(line.section(u',', 0, 0)), {{text}}});
    }
    return slidesFrom(pages, defaults, 0);
}

QString NormalizeTimeText(const QString &text)
{
    static const QRegularExpression form(QStringLiteral("^([0-9]+):([0-9]+):([0-9]+):([0-9]+)$"));
    const QRegularExpressionMatch time = form.match(text);
    // captured() is empty when the form didn't match, and padding alone then makes "00:00:00:000".
    // Parts longer than their width stay uncut.
    const auto part = [&time](int number, int digits) {
        return time.captured(number).rightJustified(digits, u'0');
    };
    return QStringList{part(1, 2), part(2, 2), part(3, 2), part(4, 3)}.join(u':');
}
