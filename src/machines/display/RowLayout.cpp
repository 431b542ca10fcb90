/*
 * Places the texts and pictures of one row in pixels, starting at rowMargin. With display codes, a
 * CodedRow reads the row piece by piece: obey() changes the state and the pen's x, while write()
 * adds boxes and moves x to their right end. Without codes, the row is one box. rowFont() settles
 * the size from which heights, outline and boxes are derived, and characterAt() lays the row out
 * again to find the character at an x.
 */
#include "display/RowLayout.h"

#include "platform/Fonts.h"

#include <QFontInfo>
#include <QFontMetricsF>

#include <algorithm>
#include <cmath>

namespace {

constexpr int largestFont = 1000; // pixels

QFont sized(QFont font, int pixels)
{
    font.setPixelSize(pixels);
    return font;
}

/// Fonts draw control characters as boxes or take them for commands.
QString printable(QStringView text)
{
    // Characters are replaced one for one, so an index in the result is also one in the given
    // text.
    QString result = text.toString();
    for (QChar &character : result) {
        if (character.category() == QChar::Other_Control)
            character = u' ';
    }
    return result;
}

/// Pixels from the top of the text up to its reading. One that is further away than the text is high would
/// only push the text out of its row.
int readingRaise(const RowOptions &options, const QFont &font)
{
    return options.ruby ? std::clamp(options.rubyRaise, -font.pixelSize(), font.pixelSize()) : 0;
}

/// A pen that walks along a row with display codes.
class CodedRow
{
public:
    CodedRow(const RowContent &content, const RowOptions &rowOptions, int widthOfDisplay)
        : row(content),
          options(rowOptions),
          displayWidth(widthOfDisplay),
          state(content.start),
          base(rowFont(rowOptions.font)),
          reading(sized(base, readingSize()))
    {
        const int raise = readingRaise(options, base);
        // A raise of 12 puts the text at 12 and the reading at 0; one of -5 puts them at 0 and 5.
        textTop = std::max(0, raise);
        readingTop = textTop - raise;
    }

    RowLayout layOut()
    {
        for (const CodedPiece &piece : readDisplayCodes(row.text, state.pending)) {
            if (piece.code)
                obey(piece.code);
            else
                write(piece.text);
        }
        // A row that ends inside a reading has no closing s, so the shift that obey() would do is
        // done here.
        if (inReading())
            keepReadingOnDisplay();
        return std::move(layout);
    }

private:
    int readingSize() const
    {
        return std::clamp(pixelsOfPoints(std::clamp(options.rubyPoints, 1, largestFont)), 1,
                          2 * base.pixelSize());
    }

    bool inReading() const { return options.ruby && state.ruby; }
    const QFont &font() const { return inReading() ? reading : base; }
    int top() const { return inReading() ? readingTop : textTop; }

    QColor colour() const
    {
        return state.colour == '0' ? options.textColour : options.palette[size_t(state.colour - '1')];
    }

    void obey(char16_t code)
    {
        // Taken before apply(), since s ends the very reading that is asked about below.
        const bool wasInReading = inReading();
        state.apply(code);
        if (code >= u'a' && code <= u'h') {
            place(code - u'a');
        } else if (code == u'r' && options.ruby) {
            rubyStart = x;
            readingBegin = layout.texts.size();
            x += std::clamp(options.rubyShift, -base.pixelSize(), base.pixelSize());
        } else if (code == u's' && wasInReading) {
            keepReadingOnDisplay();
            x = rubyStart;
        }
    }

    /// A reading can be longer than its text, all the more where the row ends in the middle of that.
    void keepReadingOnDisplay()
    {
        if (readingBegin == layout.texts.size())
            return;
        const qreal room = layout.texts[readingBegin].box.left() - rowMargin;
        // What juts out past the display is the way back, though not beyond the margin: x at 630
        // on a width of 600 gives 30, if that much room is left.
        const qreal back = std::clamp(x - displayWidth, 0.0, std::max(0.0, room));
        for (size_t text = readingBegin; text < layout.texts.size(); ++text)
            layout.texts[text].box.translate(-back, 0);
    }

    // x stays as it is, so what follows begins at the same place as the picture. Inside a reading
    // the picture shrinks or grows with the font.
    void place(int slot)
    {
        const QFontMetricsF metrics(base);
        const qreal scale = inReading() ? qreal(reading.pixelSize()) / base.pixelSize() : 1;
        const qreal width = std::clamp(options.pictureWidth, 1, 100) * metrics.horizontalAdvance(u'　');
        layout.pictures.push_back({slot, QRectF(x, top(), width * scale, metrics.height() * scale)});
    }

    void write(QStringView text)
    {
        // With 5 sung characters and 3 written, a piece of 4 is cut after 2. Characters of
        // readings count too.
        const qsizetype sung = std::clamp<qsizetype>(row.sungCharacters - written, 0, text.size());
        written += int(text.size());
        write(text.first(sung), row.sungColour);
        write(text.sliced(sung), colour());
    }

    void write(QStringView text, const QColor &colour)
    {
        if (text.isEmpty())
            return;
        const QString drawn = printable(text);
        const QFontMetricsF metrics(font());
        const QRectF box(x, top(), metrics.horizontalAdvance(drawn), metrics.height());
        layout.texts.push_back(
            {drawn, box, font().pixelSize(), colour, text.constData() - row.text.constData()});
        x = box.right();
    }

    const RowContent &row;
    const RowOptions &options;
    int displayWidth;
    CodeState state;
    QFont base;
    QFont reading;
    int textTop = 0;
    int readingTop = 0;
    qreal x = rowMargin;
    // A row that begins inside a reading has no r for it, so these defaults stand: s leads back to
    // the margin, and the reading starts with the first text.
    qreal rubyStart = rowMargin;
    size_t readingBegin = 0; ///< its first text in the layout
    int written = 0;
    RowLayout layout;
};

} // namespace

QFont rowFont(QFont font)
{
    // A font set in points has a pixelSize() of -1, so QFontInfo has to supply the pixels.
    const int pixels = font.pixelSize() > 0 ? font.pixelSize() : QFontInfo(font).pixelSize();
    const QString family = font.family();
    // On Windows a leading @ names the variant of a family whose glyphs are turned for vertical
    // text; without it the upright one is used.
    if (family.startsWith(u'@') || family.startsWith(u'＠'))
        font.setFamily(family.sliced(1));
    return sized(font, std::clamp(pixels, 1, largestFont));
}

int outlineWidth(const RowOptions &options)
{
    // A wider one would close the gaps inside the characters of the row.
    const int widest = std::max(1, rowFont(options.font).pixelSize() / 6);
    // The lower bound comes before abs(), which would overflow for the least int. With a font of
    // 40 pixels widest is 6: -3 gives 3, and 10 gives 6.
    return options.outline ? std::min(std::abs(std::max(options.outlineWidth, -widest)), widest) : 0;
}

int rowHeight(const RowOptions &options)
{
    const QFont font = rowFont(options.font);
    if (options.vertical)
        return font.pixelSize();
    return std::max(0, readingRaise(options, font)) + int(std::ceil(QFontMetricsF(font).height())) +
           outlineWidth(options);
}

RowLayout layOutRow(const RowContent &row, const RowOptions &options, int displayWidth)
{
    if (options.codes)
        return CodedRow(row, options, displayWidth).layOut();
    if (row.text.isEmpty())
        return {};
    const QFont font = rowFont(options.font);
    const QFontMetricsF metrics(font);
    const QString text = printable(row.text);
    const QRectF box(rowMargin, 0, metrics.horizontalAdvance(text), metrics.height());
    return {{{text, box, font.pixelSize(), options.textColour}}, {}};
}

// Parts of another size than the row's font are passed over, as readings are. With a part that
// begins at 10 and characters 20 wide, x = 35 gives index 1, because 30 < 35 <= 50. Behind the
// last part the result is the length of the text.
qsizetype characterAt(qreal x, const RowContent &row, const RowOptions &options)
{
    const QFont font = rowFont(options.font);
    const QFontMetricsF metrics(font);
    for (const PlacedText &part : layOutRow(row, options).texts) {
        if (part.pixelSize != font.pixelSize() || part.box.right() < x)
            continue;
        qsizetype character = 0;
        while (character + 1 < part.text.size() &&
               part.box.left() + metrics.horizontalAdvance(part.text.left(character + 1)) < x)
            ++character;
        return part.start + character;
    }
    return row.text.size();
}
