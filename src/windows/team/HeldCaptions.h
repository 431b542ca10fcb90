#pragma once

#include "display/Caption.h"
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
    void add(const Caption &caption);
    void add(EditWord word, int writer);

private:
    void hold(bool on);

    struct HeldWord
    {
        EditWord word;
        int writer;
    };
    std::vector<std::variant<Caption, HeldWord>> waiting;
    bool holding = false;
};
