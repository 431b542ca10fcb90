#pragma once

#include <QRgb>
#include <QStringList>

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
};

/// A line taken apart. A field that isn't there is empty.
template<class Field>
class SlideFields
{
public:
    explicit SlideFields(const QString &line) : fields(line.split(u',')) {}

    QString operator[](Field field) const { return fields.value(int(field)); }
    void set(Field field, const QString &text)
    {
        fields.resize(std::max<qsizetype>(fields.size(), int(field) + 1));
        fields[int(field)] = text;
    }
    QString line() const { return fields.join(u','); }

private:
    QStringList fields;
};

/// A colour by its number or, where pages may name it, by one of five names. Nothing for another text.
std::optional<QRgb> slideColour(const QString &text);
