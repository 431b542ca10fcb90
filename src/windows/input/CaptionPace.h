#pragma once

#include "platform/Timer.h"
#include "typing/MinuteCounts.h"

#include <QObject>

#include <optional>

/// "一分間の文字数表示": how many characters reach the display each minute stands in the titles of four
/// pages. When they are too many to be read, the boxes in which captions are typed turn yellow.
class CaptionPace : public QObject
{
    Q_OBJECT

public:
    CaptionPace();

    /// The start of the display's text went into a file.
    void forget(int characters);

private:
    void choose(bool on);
    void passMinute();

    Timer minute;
    std::optional<MinuteCounts> counts;
};
