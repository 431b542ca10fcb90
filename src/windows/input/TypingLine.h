#pragma once

class InputBox;

/// Lets the team watch a line while it is typed: the partner above the own input box, everybody in the
/// member monitor.
class TypingLine
{
public:
    enum class Reach {
        Everybody,
        /// Members that show captions to an audience are left out, if the options say so.
        NotDisplays,
    };

    /// Sends what stands in the box, conversions included. An empty box is told with the key that emptied it.
    static void UpdateMonitorLine(const InputBox *box, int key, Reach reach);
};
