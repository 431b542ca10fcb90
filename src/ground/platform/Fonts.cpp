#include "platform/Fonts.h"

#include <QFontDatabase>
#include <QFontInfo>
#include <QStringList>

#include <algorithm>

namespace {

struct Substitute
{
    const char16_t *name;
    QStringList drawnBy;
};

/// Where a font is missing, the first of its row that the system has draws it. Japanese systems call
/// their fonts by Japanese names.
const Substitute substitutes[] = {
    {u"ＭＳ Ｐゴシック",
     {QStringLiteral("MS PGothic"), QStringLiteral("IPAPGothic"), QStringLiteral("IPA Pゴシック"),
      QStringLiteral("Noto Sans CJK JP"), QStringLiteral("Hiragino Sans")}},
    {u"ＭＳ ゴシック",
     {QStringLiteral("MS Gothic"), QStringLiteral("IPAGothic"), QStringLiteral("IPAゴシック"),
      QStringLiteral("Noto Sans Mono CJK JP"), QStringLiteral("Osaka-Mono")}},
    {u"ＭＳ Ｐ明朝",
     {QStringLiteral("MS PMincho"), QStringLiteral("IPAPMincho"), QStringLiteral("IPA P明朝"),
      QStringLiteral("Noto Serif CJK JP"), QStringLiteral("Hiragino Mincho ProN")}},
    {u"ＭＳ 明朝",
     {QStringLiteral("MS Mincho"), QStringLiteral("IPAMincho"), QStringLiteral("IPA明朝"),
      QStringLiteral("Noto Serif CJK JP"), QStringLiteral("Hiragino Mincho ProN")}},
};

} // namespace

void installFontSubstitutes()
{
    const QStringList present = QFontDatabase::families();
    for (const Substitute &substitute : substitutes) {
        const QString name = QString::fromUtf16(substitute.name);
        const auto drawer = std::find_if(substitute.drawnBy.begin(), substitute.drawnBy.end(),
                                         [&](const QString &family) { return present.contains(family); });
        if (!present.contains(name) && drawer != substitute.drawnBy.end())
            QFont::insertSubstitution(name, *drawer);
    }
}

int pixelsOfPoints(int points)
{
    return qRound(points * 96 / 72.0);
}

int pointsOf(const QFont &font)
{
    return qRound(QFontInfo(font).pixelSize() * 72 / 96.0);
}

QFont fontOf(const QString &family, int points)
{
    QFont font(family);
    font.setPixelSize(std::max(1, pixelsOfPoints(points)));
    return font;
}
