#pragma once

#include "slides/SlidePage.h"

#include <QImage>

#include <chrono>
#include <functional>

/// Draws the lines of slide pages. A line stands and looks like the one before it where it says nothing else,
/// and the first line of a page goes on from the page that was drawn before. A text that couldn't be told
/// from what it stands on is drawn in white or black, unless its page says both colours: it may be meant to
/// be pale, or unseen until the next page.
class SlidePainter
{
public:
    using ReadPicture = std::function<QImage(const QString &name)>;

    explicit SlidePainter(ReadPicture readPicture) : readPicture(std::move(readPicture)) {}

    /// Draws its lines over what stands on the sheet. Ends before one that has no number where one belongs,
    /// or when it takes too long, and returns that line; nothing when all are drawn.
    std::optional<QString> draw(const SlidePage &page, QImage &sheet);
    /// The next page goes on from where the last one did.
    void takeBack() { previous = beforePage; }

private:
    using Clock = std::chrono::steady_clock;
    using Fields = SlideFields<LineField>;

    struct Outline
    {
        QRgb colour = qRgb(0, 0, 0);
        int width = 0;
    };

    /// What a line hands on to the next one.
    struct Line
    {
        QPoint place;
        int fontSize = 36;          ///< in points
        std::optional<QRgb> colour; ///< until a line says one, what can be read there
        bool saysColour = false;    ///< on this page
        QString fontName = QStringLiteral("ＭＳ Ｐゴシック");
        Outline outline;
    };

    /// False when a field is no number.
    bool draw(const Fields &fields, QImage &sheet);
    bool drawPicture(const Fields &fields, const Line &line, QImage &sheet);
    void drawText(const QString &text, const Line &line, int degrees, const QSize &size, QImage &sheet);
    bool placeLine(const Fields &fields, Line &line) const;
    bool dressLine(const Fields &fields, Line &line) const;

    ReadPicture readPicture;
    Line previous;
    Line beforePage;
    /// On this page: how large the previous line is, and how far its columns are from one another.
    QSize extent;
    int columnWidth = 0;
    /// The page says its ground, and no picture is missing.
    bool isAsMade = false;
    Clock::duration reading{}; ///< of its pictures
};
