#pragma once

#include <QRgb>
#include <QStringList>

#include <algorithm>
#include <optional>

// Slides are lines of fields with commas between them, in windows, in files and on the wire alike. A line
// that begins with "-" begins a page and says what happens to the display; the lines after it are drawn.

struct SlidePage
{
    QString spec;
    QStringList lines;

    bool operator==(const SlidePage &) const = default;
};

bool IsPageSpecLine(QStringView line);

/// The fields of a line that begins a page.
enum class PageField {
    PageTitle,
    EraseMode,
    BackgroundPicture,
    WindowLeft,
    WindowTop,
    WindowWidth,
    WindowHeight,
    MovieFile,
    MovieAction,
    MovieLeft,
    MovieTop,
    MovieHeight,
    MovieWidth,
    PageTime,
    Count,
};

/// The fields of a line that is drawn.
enum class LineField {
    LineText,
    LineX,
    LineY,
    FontSize,
    FontColor,
    OutlineColor,
    OutlineWidth,
    Rotation,
    PictureWidth,
    PictureHeight,
    FontName,
    Count,
};

/// So many fields a line has when all are written. That of a page ends with three that mean nothing.
template<class Field>
inline constexpr int fullLength = int(Field::Count);
template<>
inline constexpr int fullLength<PageField> = int(PageField::Count) + 3;
/// In slides that are made of a text, lines of both kinds are equally long.
inline constexpr int evenLength = std::max(int(PageField::Count), int(LineField::Count));
/// A display complains of a longer line.
inline constexpr int greatestLength = 20;
static_assert(fullLength<PageField> <= greatestLength && fullLength<LineField> <= greatestLength);

/// A line taken apart, to be read or written. A field that isn't there is empty.
template<class Field>
class SlideFields
{
public:
    using Texts = std::initializer_list<std::pair<Field, QString>>;

    explicit SlideFields(const QString &line = {}) : fields(line.split(u',')) {}

    QString operator[](Field field) const { return fields.value(int(field)); }
    SlideFields &set(Field field, const QString &text)
    {
        fields.resize(std::max<qsizetype>(fields.size(), int(field) + 1));
        fields[int(field)] = text;
        return *this;
    }
    SlideFields &set(Texts texts)
    {
        for (const auto &[field, text] : texts)
            set(field, text);
        return *this;
    }

    /// As long as it came, or up to the last field that was set.
    QString line() const { return joined(fields.size()); }
    /// What stood beyond the full length stays.
    QString fullLine() const { return joined(std::max<qsizetype>(fields.size(), fullLength<Field>)); }
    /// What stood beyond the even length goes.
    QString evenLine() const { return joined(evenLength); }

private:
    QString joined(qsizetype length) const
    {
        QStringList written = fields;
        written.resize(length);
        return written.join(u',');
    }

    QStringList fields;
};

/// A colour by its number or, where pages may name it, by one of five names. Nothing for another text.
std::optional<QRgb> slideColour(const QString &text);
