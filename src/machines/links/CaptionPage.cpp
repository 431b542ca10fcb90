#include "links/CaptionPage.h"

#include "text/Cp932.h"

namespace {

const QString messagePlace = QStringLiteral("%s");

QString htmlOf(QString text)
{
    return text.replace(u'&', QStringLiteral("&amp;"))
        .replace(u'<', QStringLiteral("&lt;"))
        .replace(u'>', QStringLiteral("&gt;"));
}

/// "FF8000"
QString htmlOf(const QColor &colour)
{
    return colour.name().sliced(1).toUpper();
}

QString colourTag(const CaptionPageStyle &style, char16_t code)
{
    return QStringLiteral("<font color=\"#%1\">")
        .arg(htmlOf(code == u'0' ? style.textColour : style.palette.at(code - u'1')));
}

QString htmlOf(const QString &row, const CaptionPageStyle &style, CodeState &codes)
{
    QString html;
    for (const CodedPiece &piece : readDisplayCodes(row, codes.pending)) {
        const char16_t code = piece.code;
        if (!code)
            html += htmlOf(piece.text.toString());
        else if (code >= u'0' && code <= u'8')
            html += colourTag(style, code);
        else if (code == u'r' || code == u's')
            html += code == u'r' ? u'（' : u'）';
        else if (!style.codes)
            html += u'`' + htmlOf(QString(QChar(code)));
    }
    return html;
}

} // namespace

QStringList captionPage(const CaptionPageStyle &style, const QStringList &rows, CodeState codes)
{
    QStringList page;
    if (style.script.isEmpty())
        page.append(QStringLiteral("<html><head><meta http-equiv=\"Refresh\" content=\"1\">"
                                   "<title>①Refreshリロード</title></head>"));
    else
        page = QStringList(QStringLiteral("<html>")) + style.script.split(u'\n');
    page.append(QStringLiteral("<body bgcolor=\"#%1\" text=\"#%2\">")
                    .arg(htmlOf(style.background), htmlOf(style.textColour)));
    page.append(QStringLiteral("<font size=%1>").arg(style.fontSize));
    page.append(messagePlace);
    QString start = codes.colour == '0' ? QString() : colourTag(style, char16_t(codes.colour));
    for (const QString &row : rows)
        page.append(std::exchange(start, {}) + htmlOf(row, style, codes) + QStringLiteral("<br>"));
    page.append(QStringLiteral("</font></body></html> "));
    return page;
}

QStringList picturePage()
{
    return {QStringLiteral("<html><head><meta http-equiv=\"Refresh\" content=\"1\">"
                           "<title>画像で送信</title></head>"),
            QStringLiteral(" <p><img src=\"sld_mae.jpg\"></p> "), QStringLiteral("</body></html> ")};
}

QByteArray pageBytes(QStringList page, const QString &message)
{
    if (const qsizetype place = page.lastIndexOf(messagePlace);
        place >= 0) // a script may have such a line too
        page[place] = message.isEmpty()
                          ? QString()
                          : QStringLiteral("<font color=\"#ff0000\">%1</font><br>").arg(htmlOf(message));
    return toCp932(page.join(QStringLiteral("\r\n")));
}
