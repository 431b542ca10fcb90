#include "records/Rtf.h"

#include "text/Cp932.h"

#include <QFontInfo>
#include <QTextBlock>
#include <QTextCursor>
#include <QTextDocument>

#include <map>
#include <optional>
#include <vector>

namespace {

QString escaped(const QString &text)
{
    QString result;
    for (const QChar character : text) {
        const char16_t code = character.unicode();
        if (code == u'\\' || code == u'{' || code == u'}')
            result += u'\\' + QString(character);
        else if (code == QChar::LineSeparator)
            result += QLatin1StringView("\\line ");
        else if (code == u'\t')
            result += QLatin1StringView("\\tab ");
        else if (code >= 0x20 && code < 0x7F)
            result += character;
        else // signed 16 bits, and one character for readers that don't know it
            result += QStringLiteral("\\u%1?").arg(static_cast<qint16>(code));
    }
    return result;
}

/// Numbers things in the order in which they first appear.
template<class Thing>
class Table
{
public:
    explicit Table(int first) : first(first) {}

    int numberOf(const Thing &thing)
    {
        const qsizetype known = things.indexOf(thing);
        if (known < 0)
            things += thing;
        return first + static_cast<int>(known < 0 ? things.size() - 1 : known);
    }
    const QList<Thing> &all() const { return things; }

private:
    QList<Thing> things;
    int first;
};

class RtfWriter
{
public:
    explicit RtfWriter(const QTextDocument &document) : document(document) {}

    QStringList write()
    {
        QStringList body;
        for (QTextBlock block = document.begin(); block.isValid(); block = block.next())
            body += paragraph(block);
        body.last() += u'}';

        QString fontTable = QStringLiteral("{\\fonttbl");
        for (qsizetype i = 0; i < fonts.all().size(); ++i)
            fontTable += QStringLiteral("{\\f%1\\fnil\\fcharset128 %2;}").arg(i).arg(escaped(fonts.all()[i]));
        QString colourTable = QStringLiteral("{\\colortbl;");
        for (const QRgb colour : colours.all())
            colourTable += QStringLiteral("\\red%1\\green%2\\blue%3;")
                               .arg(qRed(colour))
                               .arg(qGreen(colour))
                               .arg(qBlue(colour));
        return QStringList{QStringLiteral("{\\rtf1\\ansi\\ansicpg932\\uc1\\deff0"), fontTable + u'}',
                           colourTable + u'}'} +
               body;
    }

private:
    QString paragraph(const QTextBlock &block)
    {
        const Qt::Alignment alignment = block.blockFormat().alignment();
        QString text = QStringLiteral("\\pard\\%1 ")
                           .arg(alignment & Qt::AlignHCenter ? QStringLiteral("qc")
                                : alignment & Qt::AlignRight ? QStringLiteral("qr")
                                                             : QStringLiteral("ql"));
        for (auto part = block.begin(); !part.atEnd(); ++part)
            text +=
                u'{' + format(part.fragment().charFormat()) + u' ' + escaped(part.fragment().text()) + u'}';
        return block.next().isValid() ? text + QStringLiteral("\\par") : text;
    }

    QString format(const QTextCharFormat &format)
    {
        const QFont font = format.font().resolve(document.defaultFont());
        // Half points, 96 pixels to the inch.
        QString codes = QStringLiteral("\\f%1\\fs%2")
                            .arg(fonts.numberOf(font.family()))
                            .arg(QFontInfo(font).pixelSize() * 144 / 96);
        if (font.bold())
            codes += QLatin1StringView("\\b");
        if (font.italic())
            codes += QLatin1StringView("\\i");
        if (font.underline())
            codes += QLatin1StringView("\\ul");
        if (format.hasProperty(QTextFormat::ForegroundBrush))
            codes += QStringLiteral("\\cf%1").arg(colours.numberOf(format.foreground().color().rgb()));
        return codes;
    }

    const QTextDocument &document;
    Table<QString> fonts{0};
    Table<QRgb> colours{1}; // 0 is the colour of the reader's own text
};

/// One piece of an RTF file.
struct Token
{
    enum Kind { Open, Close, Word, Symbol, Character } kind;
    QByteArray word = {};
    std::optional<int> number = {};
    char character = 0;
};

class RtfTokens
{
public:
    explicit RtfTokens(QByteArrayView bytes) : bytes(bytes) {}

    std::optional<Token> next()
    {
        while (place < bytes.size() && (bytes[place] == '\r' || bytes[place] == '\n'))
            ++place; // only there for people who look into the file
        if (place >= bytes.size())
            return {};
        const char first = bytes[place++];
        if (first == '{')
            return Token{Token::Open};
        if (first == '}')
            return Token{Token::Close};
        if (first != '\\' || place >= bytes.size())
            return Token{Token::Character, {}, {}, first};
        if (!isLetter(bytes[place]))
            return symbol();

        Token word{Token::Word};
        while (place < bytes.size() && isLetter(bytes[place]))
            word.word += bytes[place++];
        const qsizetype start = place;
        while (place < bytes.size() &&
               ((bytes[place] >= '0' && bytes[place] <= '9') || (place == start && bytes[place] == '-')))
            ++place;
        if (place > start)
            word.number = bytes.sliced(start, place - start).toByteArray().toInt();
        if (place < bytes.size() && bytes[place] == ' ')
            ++place;
        return word;
    }

    void skip(int count) { place = std::min(bytes.size(), place + std::max(0, count)); }

private:
    static bool isLetter(char character)
    {
        return (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z');
    }

    Token symbol()
    {
        const char symbol = bytes[place++];
        if (symbol != '\'')
            return {Token::Symbol, {}, {}, symbol};
        const QByteArray digits =
            bytes.sliced(place, std::min<qsizetype>(2, bytes.size() - place)).toByteArray();
        place += digits.size();
        return {Token::Character, {}, {}, static_cast<char>(digits.toInt(nullptr, 16))};
    }

    QByteArrayView bytes;
    qsizetype place = 0;
};

class RtfReader
{
public:
    RtfReader(QByteArrayView bytes, QTextDocument &document)
        : tokens(bytes), document(document), cursor(&document)
    {
    }

    void read()
    {
        document.clear();
        cursor.beginEditBlock();
        while (const std::optional<Token> token = tokens.next())
            take(*token);
        flush();
        cursor.endEditBlock();
    }

private:
    enum Destination { Text, FontTable, ColourTable, Nothing };

    /// What a group may change and its end restores.
    struct State
    {
        Destination destination = Text;
        QTextCharFormat format;
        int font = 0;
        int unicodeFallback = 1;
    };

    void take(const Token &token)
    {
        const bool isFallback = toSkip > 0 && (token.kind == Token::Character || token.kind == Token::Symbol);
        if (isFallback) {
            --toSkip;
            return;
        }
        switch (token.kind) {
        case Token::Open:
            flush();
            outer.push_back(state);
            break;
        case Token::Close:
            flush();
            toSkip = 0;
            if (!outer.empty()) {
                state = outer.back();
                outer.pop_back();
            }
            break;
        case Token::Character:
            bytes += token.character;
            break;
        case Token::Symbol:
            obeySymbol(token.character);
            break;
        case Token::Word:
            obey(token.word, token.number);
            break;
        }
    }

    void obeySymbol(char symbol)
    {
        if (symbol == '*') // a group that not every reader knows
            state.destination = Nothing;
        else if (symbol == '~')
            bytes += ' ';
        else if (symbol == '\\' || symbol == '{' || symbol == '}')
            bytes += symbol;
        else if (symbol == '\r' || symbol == '\n') // what some editors write for it
            obey("par", {});
    }

    void obey(const QByteArray &word, std::optional<int> number)
    {
        const bool on = number.value_or(1) != 0;
        if (word == "u") {
            takeBytes();
            text += QChar(static_cast<char16_t>(number.value_or('?')));
            toSkip = state.unicodeFallback;
            return;
        }
        if (word == "uc") {
            state.unicodeFallback = std::clamp(number.value_or(1), 0, 10);
            return;
        }
        if (word == "bin") {
            tokens.skip(number.value_or(0));
            return;
        }
        flush();
        if (word == "fonttbl")
            state.destination = FontTable;
        else if (word == "colortbl")
            state.destination = ColourTable;
        else if (word == "stylesheet" || word == "info" || word == "pict" || word == "object" ||
                 word == "header" || word == "footer")
            state.destination = Nothing;
        else if (word == "red")
            colour.setRed(std::clamp(number.value_or(0), 0, 255));
        else if (word == "green")
            colour.setGreen(std::clamp(number.value_or(0), 0, 255));
        else if (word == "blue")
            colour.setBlue(std::clamp(number.value_or(0), 0, 255));
        else if (word == "f")
            chooseFont(number.value_or(0));
        else if (word == "fs")
            state.format.setProperty(QTextFormat::FontPixelSize,
                                     std::clamp(number.value_or(24), 2, 1500) * 96 / 144);
        else if (word == "b")
            state.format.setFontWeight(on ? QFont::Bold : QFont::Normal);
        else if (word == "i")
            state.format.setFontItalic(on);
        else if (word == "ul" || word == "ulnone")
            state.format.setFontUnderline(on && word == "ul");
        else if (word == "cf")
            chooseColour(number.value_or(0));
        else if (word == "plain")
            state.format = {};
        else if (state.destination == Text)
            obeyInText(word);
    }

    void obeyInText(const QByteArray &word)
    {
        const std::pair<const char *, Qt::Alignment> alignments[] = {
            {"pard", Qt::AlignLeft}, {"ql", Qt::AlignLeft}, {"qc", Qt::AlignHCenter}, {"qr", Qt::AlignRight}};
        for (const auto &[name, alignment] : alignments) {
            if (word == name) {
                QTextBlockFormat paragraph;
                paragraph.setAlignment(alignment);
                cursor.setBlockFormat(paragraph);
            }
        }
        const std::pair<const char *, char16_t> characters[] = {
            {"tab", u'\t'},      {"line", QChar::LineSeparator},
            {"emdash", u'―'},    {"endash", u'-'},
            {"lquote", u'‘'},    {"rquote", u'’'},
            {"ldblquote", u'“'}, {"rdblquote", u'”'},
            {"bullet", u'・'}};
        for (const auto &[name, character] : characters) {
            if (word == name)
                text += QChar(character);
        }
        if (word == "par" || word == "row" || word == "sect" || word == "page")
            cursor.insertBlock(cursor.blockFormat());
        else if (word == "cell")
            text += u'\t';
    }

    void chooseFont(int number)
    {
        state.font = number;
        if (state.destination == Text && fonts.contains(number))
            state.format.setFontFamilies({fonts[number]});
    }

    void chooseColour(int number)
    {
        if (number > 0 && number < std::ssize(colours))
            state.format.setForeground(colours[size_t(number)]);
        else
            state.format.clearForeground();
    }

    /// Bytes are code page 932, whatever their font says: this is a Japanese program.
    void takeBytes()
    {
        if (!bytes.isEmpty())
            text += fromCp932(std::exchange(bytes, {}));
    }

    void flush()
    {
        takeBytes();
        const QString piece = std::exchange(text, {});
        switch (state.destination) {
        case Text:
            if (!piece.isEmpty())
                cursor.insertText(piece, state.format);
            break;
        case FontTable:
            if (piece.contains(u';'))
                fonts[state.font] = piece.section(u';', 0, 0).trimmed();
            break;
        case ColourTable: // each colour ends with ";"; the first is the reader's own
            for (qsizetype i = 0; i < piece.count(u';'); ++i)
                colours.push_back(std::exchange(colour, Qt::black));
            break;
        case Nothing:
            break;
        }
    }

    RtfTokens tokens;
    QTextDocument &document;
    QTextCursor cursor;
    State state;
    std::vector<State> outer;
    std::map<int, QString> fonts;
    std::vector<QColor> colours;
    QColor colour = Qt::black;
    QByteArray bytes; ///< text that is yet to be decoded
    QString text;
    int toSkip = 0; ///< characters for readers without Unicode
};

} // namespace

QStringList toRtf(const QTextDocument &document)
{
    return RtfWriter(document).write();
}

bool isRtf(QByteArrayView bytes)
{
    return bytes.startsWith("{\\rtf");
}

void readRtf(QByteArrayView bytes, QTextDocument &document)
{
    RtfReader(bytes, document).read();
}
