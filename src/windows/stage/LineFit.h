#pragma once

#include <QObject>

class Screen;
class ScrollingCaptions;

/// How many lines the display shows, how far apart, how fast they move, and how large the readings above them
/// are: what the option boxes say, or what fits. The boxes keep the text that the user or a settings file
/// gave them; the scroll brings it into range.
class LineFit : public QObject
{
    Q_OBJECT

public:
    LineFit(Screen &screen, ScrollingCaptions &captions);

    /// Fits lines and columns to the display, as far as the options ask for it.
    void AutoFitDisplay();
    /// As many lines as the display has room for, one close to the other.
    void fitLines();
    /// Spreads the chosen number of lines over the display.
    void PitchFromLineCount();
    /// Fills the display with lines that have about half their height between them.
    void FitDisplayToWindow();
    /// Whether it did that, and nobody has chosen other lines since.
    bool fillsWindow() const;
    /// Chooses the number of columns that the display can show.
    void AutoColumnCount();

    /// Takes over what the boxes say.
    void takeNumbers();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    int roomForLines() const;
    /// Readings are half as large as the letters and stand right above them, unless somebody chose otherwise.
    void fitReadings();

    Screen &screen;
    ScrollingCaptions &captions;
    /// What FitDisplayToWindow chose.
    std::pair<QString, QString> linesThatFit;
    /// The size and place of readings that go with the letters.
    std::pair<QString, QString> readingsThatFit;
};
