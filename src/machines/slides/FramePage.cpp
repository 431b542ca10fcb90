#include "slides/FramePage.h"

#include "typing/CleanText.h"

#include <algorithm>

namespace {

constexpr int linesOfPage = 1 + frameCount;
constexpr int keyedByDigits = 9;

/// One field holds it all, and every PC can show it.
QString asField(const QString &text)
{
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

} // namespace

SlidePage slideFrom(const FramePage &page)
{
    const QStringList spec{u'-' + asField(page.title), {},
                           asField(page.background),   asField(page.left),
                           asField(page.top),          asField(page.width),
                           asField(page.height)};
    SlidePage slide{spec.join(u',') + QString(10, u','), {}};
    for (const FramePage::Frame &frame : page.frames) {
        const QStringList line{asFirstField(frame.text), frame.x, frame.y, frame.fontSize, page.colour};
        slide.lines.append(line.join(u',') + QString(6, u',') + asField(page.fontName));
    }
    return slide;
}

FramePage framesFrom(const SlidePage &slide)
{
    using enum PageField;
    using enum LineField;
    const SlideFields<PageField> spec(slide.spec);
    const SlideFields<LineField> first(slide.lines.value(0));
    FramePage page{.title = spec[PageTitle].sliced(IsPageSpecLine(slide.spec) ? 1 : 0),
                   .background = spec[BackgroundPicture],
                   .left = spec[WindowLeft],
                   .top = spec[WindowTop],
                   .width = spec[WindowWidth],
                   .height = spec[WindowHeight],
                   .colour = first[FontColor],
                   .fontName = first[FontName],
                   .frames = {}};
    for (int frame = 0; frame < frameCount; ++frame) {
        const SlideFields<LineField> line(slide.lines.value(frame));
        page.frames[frame] = {line[LineText], line[LineX], line[LineY], line[FontSize]};
    }
    return page;
}

bool isFramePage(const SlidePage &page)
{
    using enum LineField;
    return page.lines.size() == frameCount &&
           std::all_of(page.lines.begin(), page.lines.end(), [](const QString &line) {
               const SlideFields<LineField> fields(line);
               return !fields[LineX].isEmpty() && !fields[LineY].isEmpty() && !fields[FontSize].isEmpty();
           });
}

FrameFile::FrameFile(const QStringList &lines)
{
    qsizetype line = 0;
    for (; line + linesOfPage <= lines.size(); line += linesOfPage)
        pages.append({lines[line], lines.sliced(line + 1, frameCount)});
    rest = lines.sliced(line);
}

QChar frameKey(int frame)
{
    return frame < keyedByDigits ? QChar(u'1' + frame) : QChar(u'a' + frame - keyedByDigits);
}

FramedText framedTextFrom(const QString &caption)
{
    const char16_t key = caption.isEmpty() ? u'\0' : caption.front().unicode();
    if (key >= u'0' && key <= u'9')
        return {key - u'1', caption.sliced(1)};
    if (key >= u'a' && key <= frameKey(frameCount - 1).unicode())
        return {key - u'a' + keyedByDigits, caption.sliced(1)};
    return {frameCount - 1, caption};
}
