#pragma once

#include "slides/FramePage.h"
#include "slides/SlideRoll.h"

#include <QObject>

class FrameBoxes;

/// The pre-roll of tables: their pages come and go, one by one or with a file. The page in hand stands in the
/// frames, and what the operator changes there is in the roll before anything else happens.
class FrameRoll : public QObject
{
    Q_OBJECT

public:
    explicit FrameRoll(FrameBoxes &frames);

    /// As the frames show it. Without a page they make the first one.
    SlidePage page();
    /// As it was when it was last shown, stored or loaded.
    SlidePage storedPage() const { return roll.page(); }
    /// A new page behind all others. It is in hand then.
    void append();
    void turn(int step) { goTo(roll.current() + 1 + step); }
    /// What would be lost if the program ended now. New pages are no loss.
    QStringList unsavedLines();

private:
    void followFileButtons();
    void followPageButtons();
    void followCopyButtons();

    void load();
    void save();
    void paste();
    void remove();
    void store();
    /// Counts from 1.
    void goTo(int number);
    void showPage();
    void showNumber();

    FrameBoxes &frames;
    SlideRoll roll;
    QStringList rest; ///< lines of the file behind its last page
    QList<SlidePage> saved;
    QList<SlidePage> copied;
    const SlidePage newPage;
    FramePage shown; ///< as it stood in the frames before anybody changed it
};
