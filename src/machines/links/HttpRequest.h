#pragma once

#include <QByteArray>
#include <QString>

#include <chrono>
#include <optional>

/// What a browser asks for.
struct HttpRequest
{
    bool headOnly = false;
    QByteArray path; ///< "/sld_mae.jpg"
    QString message; ///< what the viewer has written behind the "?" of the address
    QByteArray tags; ///< of the answers that the browser has already
    QString name;
    QString password;
    /// A page that stands open asks again. Nobody sits before an empty window.
    bool asksAgain = false;
    std::chrono::steady_clock::time_point time = std::chrono::steady_clock::now();

    /// From all that comes before the first empty line; nothing when it's no request.
    static std::optional<HttpRequest> parse(const QByteArray &head);
};

/// The whole answer. Each header ends with "\r\n".
QByteArray httpAnswer(const QByteArray &status, const QByteArray &headers, const QByteArray &content);
QByteArray withoutContent(const QByteArray &answer);
