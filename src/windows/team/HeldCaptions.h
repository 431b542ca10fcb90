#pragma once

#include "display/CaptionWriter.h"
#include "network/CaptionMessages.h"

#include <variant>
#include <vector>

/// What the others send while an operator corrects the display ("修正モードの入り切り"). It waits here, can
/// be read in the held-text window, and is shown in its order when the correction is done.
class HeldCaptions
{
public:
    HeldCaptions();

    bool isHolding() const { return holding; }
    /// At once, unless it has to wait.
    void show(const Caption &caption);
    void add(EditWord word, int writer) { add(Held(HeldWord{word, writer})); }

    /// Changes words on the display and in what waits, which the others show already as their newest text.
    void ChangeWords(const ParagraphChange &change);

private:
    struct HeldWord
    {
        EditWord word;
        int writer;
    };
    using Held = std::variant<Caption, HeldWord>;

    void add(const Held &held);
    void hold(bool on);
    static QString textOf(const Held &held);

    std::vector<Held> waiting;
    bool holding = false;
};
