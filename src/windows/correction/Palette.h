#pragma once

#include <QDeadlineTimer>
#include <QObject>
#include <QStringList>

class InputBox;

/// The six boxes in which lines wait for their correction: how lines come in, move up and go out.
class Palette : public QObject
{
    Q_OBJECT

public:
    Palette();

    /// A line from a typist takes the first free box, or joins the last one. False when there is no room:
    /// then it waits until a box is free, and so do all lines behind it.
    bool take(const QString &line);
    /// A line that the audience sees already comes in from below, and the oldest one leaves.
    void PushLineToPalette(const QString &line);

    /// The corrector at a linked palette has written there.
    void overwrite(int box, const QString &text);

    /// Enter: the line goes out as if it had been typed in the main input box.
    void send(int box);
    /// Esc
    void erase(int box);
    /// Lines that wait come in where others have left.
    void takeWaiting();

private:
    InputBox *freeBox() const;
    bool isBeingRewritten(const InputBox *box) const;
    void leave(int box);
    void CompactPaletteBoxes();
    void setTexts(const QStringList &texts);
    QStringList texts() const;

    const std::array<InputBox *, 6> boxes;
    QStringList waiting;
    /// The box whose line the corrector has begun to work on.
    const InputBox *inHand = nullptr;
    /// Until then an Enter is meant for a conversion that the other corrector has ended.
    QDeadlineTimer lostConversion;
};
