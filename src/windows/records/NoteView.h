#pragma once

#include "records/SelectionFrame.h"

#include <QObject>

#include <array>

class QLineEdit;

/// "ＰＣメモリールでノートを取る": the display of the main window as a reading aid. The reader stops it,
/// scrolls by hand, sets bookmarks, and marks text to colour it or to quote it into the note. The display is
/// led by the row under its guide line, the third from below.
class NoteView : public QObject
{
    Q_OBJECT

public:
    NoteView();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void choose(bool on);
    void stop(bool on);
    void showRows();
    void placePalette();

    struct Bookmark
    {
        QLineEdit *box;
        int row = 0;
    };

    bool press(const QKeyEvent &event);
    void pressMouse(const QMouseEvent &event);
    static void showHand(bool on);
    std::optional<MarkedText> quotedText() const;
    void quote();
    static void mark(const MarkedText &marked, const QString &colourCode);
    static void useBookmark(Bookmark &bookmark, const QMouseEvent &event);

    std::array<Bookmark, 3> bookmarks;
    SelectionFrame *frame; // belongs to the display
};
