#pragma once

class InputBox;

enum class TypingReach {
    Everybody,
    /// Members that show captions to an audience are left out, if the options say so.
    NotDisplays,
};

/// Lets the team watch a line while it is typed: the partner above the own input box, everybody in the
/// member monitor. Sends what stands in the box, conversions included; an empty box is told with the key
/// that emptied it.
void sendTypingLine(const InputBox *box, int key, TypingReach reach);
