#pragma once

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
    void add(const QString &sender, const QString &caption);
    void add(const QString &sender, EditWord word);

private:
    void hold(bool on);

    struct Held
    {
        QString sender;
        std::variant<QString, EditWord> what;
    };
    std::vector<Held> waiting;
    bool holding = false;
};
