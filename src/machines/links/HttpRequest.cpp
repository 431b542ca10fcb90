/*
 * Turns the head of a browser's request into an HttpRequest, and puts together the bytes of an
 * answer. The first line gives the path and the message; the others are searched for three
 * headers, one of which holds the credentials.
 */
#include "links/HttpRequest.h"

#include "text/Cp932.h"

#include <QList>
#include <QStringDecoder>

namespace {

const QByteArray emptyLine = QByteArrayLiteral("\r\n\r\n");

/// Browsers write UTF-8; older ones the characters of the page.
QString textOf(const QByteArray &bytes)
{
    QStringDecoder utf8(QStringDecoder::Utf8);
    const QString text = utf8(bytes);
    // Bytes that are no valid UTF-8 are read as code page 932. Line breaks and runs of blanks
    // become single spaces, so a message stays on one line.
    return (utf8.hasError() ? fromCp932(bytes) : text).simplified();
}

void takeCredentials(HttpRequest &request, const QByteArray &value)
{
    if (value.first(std::min<qsizetype>(value.size(), 6)).toLower() != "basic ")
        return;
    const QByteArray pair = QByteArray::fromBase64(value.sliced(6));
    // Only the first colon divides: "a:b:c" gives the name "a" and the password "b:c".
    const qsizetype colon = pair.indexOf(':');
    if (colon < 0)
        return;
    request.name = QString::fromUtf8(pair.first(colon));
    request.password = QString::fromUtf8(pair.sliced(colon + 1));
}

} // namespace

std::optional<HttpRequest> HttpRequest::parse(const QByteArray &head)
{
    const QList<QByteArray> lines = head.split('\n');
    const QList<QByteArray> words = lines.first().trimmed().split(' ');
    if (words.size() != 3 || !words[1].startsWith('/') || !words[2].startsWith("HTTP/"))
        return {};
    HttpRequest request;
    request.headOnly = words[0] == "HEAD";
    // "/?hi" gives the path "/" and the message "hi".
    const qsizetype mark = words[1].indexOf('?');
    request.path = words[1].first(mark < 0 ? words[1].size() : mark);
    if (mark >= 0)
        request.message = textOf(QByteArray::fromPercentEncoding(words[1].sliced(mark + 1)));
    for (const QByteArray &line : lines.sliced(1)) {
        // A line without a colon, such as the empty last one, gets an empty header name and so
        // matches nothing. mid() allows for an empty rest, where sliced(1) would not.
        const qsizetype colon = std::max<qsizetype>(0, line.indexOf(':'));
        const QByteArray header = line.first(colon).toLower();
        const QByteArray value = line.sliced(colon).mid(1).trimmed();
        if (header == "if-none-match")
            request.tags = value;
        else if (header == "referer")
            request.asksAgain = true;
        else if (header == "authorization")
            takeCredentials(request, value);
    }
    return request;
}

QByteArray httpAnswer(const QByteArray &status, const QByteArray &headers, const QByteArray &content)
{
    return "HTTP/1.1 " + status + "\r\n" + headers + "Content-Length: " + QByteArray::number(content.size()) +
           "\r\nConnection: close" + emptyLine + content;
}

QByteArray withoutContent(const QByteArray &answer)
{
    // The answer must have an empty line, as httpAnswer() writes it. Content-Length still tells
    // the size of what is cut off.
    return answer.first(answer.indexOf(emptyLine) + emptyLine.size());
}
