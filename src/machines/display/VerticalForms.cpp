#include "display/VerticalForms.h"

#include <QtEndian>

#include <vector>

namespace {

/// A part of the font's substitution table ("GSUB" in the OpenType documents). All its parts point to
/// others by offsets from their own start. What lies outside the table reads as 0.
class Table
{
public:
    explicit Table(QByteArrayView tableBytes, qsizetype tableStart = 0) : bytes(tableBytes), start(tableStart)
    {
    }

    quint16 number(qsizetype at) const { return read<quint16>(at); }
    quint32 longNumber(qsizetype at) const { return read<quint32>(at); }
    Table tableAt(qsizetype offset) const { return Table(bytes, start + offset); }

private:
    template<typename Number>
    Number read(qsizetype at) const
    {
        const qsizetype place = start + at;
        const bool inside = place >= 0 && place + qsizetype(sizeof(Number)) <= bytes.size();
        return inside ? qFromBigEndian<Number>(bytes.data() + place) : Number(0);
    }

    QByteArrayView bytes;
    qsizetype start;
};

constexpr quint32 tag(const char (&name)[5])
{
    return quint32(name[0]) << 24 | quint32(name[1]) << 16 | quint32(name[2]) << 8 | quint32(name[3]);
}

std::vector<quint32> coveredGlyphs(const Table &coverage)
{
    std::vector<quint32> glyphs;
    const int count = coverage.number(2);
    for (int i = 0; i < count; ++i) {
        if (coverage.number(0) == 1) {
            glyphs.push_back(coverage.number(4 + 2 * i));
            continue;
        }
        const quint32 last = coverage.number(6 + 6 * i);
        for (quint32 glyph = coverage.number(4 + 6 * i); glyph <= last && glyphs.size() < 0x10000; ++glyph)
            glyphs.push_back(glyph);
    }
    return glyphs;
}

void readSingleSubstitution(const Table &table, QHash<quint32, quint32> &forms)
{
    const std::vector<quint32> glyphs = coveredGlyphs(table.tableAt(table.number(2)));
    const bool listed = table.number(0) == 2;
    for (size_t i = 0; i < glyphs.size(); ++i) {
        const quint32 form =
            listed ? table.number(6 + 2 * qsizetype(i)) : (glyphs[i] + table.number(4)) & 0xFFFF;
        if (form && !forms.contains(glyphs[i]))
            forms.insert(glyphs[i], form);
    }
}

void readLookup(const Table &lookup, QHash<quint32, quint32> &forms)
{
    constexpr int single = 1;
    constexpr int extension = 7;
    for (int i = 0; i < lookup.number(4); ++i) {
        Table table = lookup.tableAt(lookup.number(6 + 2 * i));
        int type = lookup.number(0);
        if (type == extension) {
            type = table.number(2);
            table = table.tableAt(table.longNumber(4));
        }
        if (type == single)
            readSingleSubstitution(table, forms);
    }
}

} // namespace

VerticalForms::VerticalForms(const QRawFont &font)
{
    const QByteArray bytes = font.fontTable("GSUB");
    const Table substitutions(bytes);
    const Table features = substitutions.tableAt(substitutions.number(6));
    const Table lookups = substitutions.tableAt(substitutions.number(8));
    for (int i = 0; i < features.number(0); ++i) {
        if (features.longNumber(2 + 6 * i) != tag("vert"))
            continue;
        const Table feature = features.tableAt(features.number(6 + 6 * i));
        for (int j = 0; j < feature.number(2); ++j)
            readLookup(lookups.tableAt(lookups.number(2 + 2 * feature.number(4 + 2 * j))), forms);
    }
}
