/*
 * Converts a table of framed texts to a slide and back, cuts files of such tables into pages, and
 * finds the frame that a caption is meant for. Texts lose what would break the comma-separated
 * line they go into. Colour and font, which the page holds once, are written to each line but read
 * back from the first alone. A line belongs to its frame by order only.
 */
#include "slides/FramePage.h"

#include "typing/CleanText.h"

#include <algorithm>

namespace {

constexpr int linesOfPage = 1 + frameCount;
constexpr int keyedByDigits = 9;

/// One field holds it all, and every PC can show it.
QString asField(const QString &text)
{
    // A comma would begin another field and a line break another line.
    return cleanText(text).text.replace(u',', u'，').replace(u'\n', u' ');
}

/// Nor must it look like the beginning or the end of a page: "-3" is a result.
QString asFirstField(const QString &text)
{
    QString field = asField(text);
    if (field.startsWith(u'-'))
        field[0] = u'－';
    else if (field.startsWith(u'$'))
        field[0] = u'＄';
    return field;
}

QString specOf(const FramePage &page)
{
    using enum PageField;
    SlideFields<PageField> fields;
    // The "-" marks the beginning of a page, so the title needs no asFirstField. framesFrom takes
    // the mark off again.
    fields.set({{PageTitle, u'-' + asField(page.title)},
                {BackgroundPicture, asField(page.background)},
                {WindowLeft, asField(page.left)},
                {WindowTop, asField(page.top)},
                {WindowWidth, asField(page.width)},
                {WindowHeight, asField(page.height)}});
    return fields.fullLine();
}

QString lineOf(const FramePage::Frame &frame, const FramePage &page)
{
    using enum LineField;
    SlideFields<LineField> fields;
    fields.set({{LineText, asFirstField(frame.text)},
                {LineX, frame.x},
                {LineY, frame.y},
                {FontSize, frame.fontSize},
                {FontColor, page.colour},
                {FontName, asField(page.fontName)}});
    return fields.fullLine();
}

} // namespace

SlidePage slideFrom(const FramePage &page)
{
    SlidePage slide{specOf(page), {}};
    for (const FramePage::Frame &frame : page.frames)
        slide.lines.append(lineOf(frame, page));
    return slide;
}

FramePage framesFrom(const SlidePage &slide)
{
    using enum PageField;
    const SlideFields<PageField> spec(slide.spec);
    const SlideFields<LineField> first(slide.lines.value(0));
    FramePage page{.title = spec[PageTitle].sliced(IsPageSpecLine(slide.spec) ? 1 : 0),
                   .background = spec[BackgroundPicture],
                   .left = spec[WindowLeft],
                   .top = spec[WindowTop],
                   .width = spec[WindowWidth],
                   .height = spec[WindowHeight],
                   .colour = first[LineField::FontColor],
                   .fontName = first[LineField::FontName],
                   .frames = {}};
    for (int frame = 0; frame < frameCount; ++frame) {
        // value() gives an empty string past the end, so a slide with too few lines leaves the
        // other frames empty. Lines past the thirtieth are dropped.
        const SlideFields<LineField> line(slide.lines.value(frame));
        page.frames[frame] = {line[LineField::LineText], line[LineField::LineX], line[LineField::LineY],
                              line[LineField::FontSize]};
    }
    return page;
}

bool isFramePage(const SlidePage &page)
{
    using enum LineField;
    // A text may be empty, a place or size may not: a table that relies on the places of the page
    // before doesn't pass.
    return page.lines.size() == frameCount &&
           std::all_of(page.lines.begin(), page.lines.end(), [](const QString &line) {
               const SlideFields<LineField> fields(line);
               return !fields[LineX].isEmpty() && !fields[LineY].isEmpty() && !fields[FontSize].isEmpty();
           });
}

FrameFile::FrameFile(const QStringList &lines)
{
    qsizetype line = 0;
    // A page takes 1 + 30 = 31 lines. Of 65 lines, 62 become two pages and the last 3 are the
    // rest.
    for (; line + linesOfPage <= lines.size(); line += linesOfPage)
        pages.append({lines[line], lines.sliced(line + 1, frameCount)});
    rest = lines.sliced(line);
}

QChar frameKey(int frame)
{
    // Frame 8 has the key "9", frame 9 "a" and frame 29 "u".
    return frame < keyedByDigits ? QChar(u'1' + frame) : QChar(u'a' + frame - keyedByDigits);
}

// The inverse of frameKey, judged by the first character alone: "b12" goes to frame 1 + 9 = 10 as
// "12". Capitals and letters after "u" are no keys, so such a caption stays whole.
FramedText framedTextFrom(const QString &caption)
{
    const char16_t key = caption.isEmpty() ? u'\0' : caption.front().unicode();
    if (key >= u'0' && key <= u'9')
        return {key - u'1', caption.sliced(1)};
    if (key >= u'a' && key <= frameKey(frameCount - 1).unicode())
        return {key - u'a' + keyedByDigits, caption.sliced(1)};
    return {frameCount - 1, caption};
}
