#pragma once

#include "controls/Dialogs.h"
#include "platform/Timer.h"
#include "ui_Karaoke.h"

#include <memory>

class KaraokeFlow;
class KaraokeRemote;

/// The karaoke remote: lyrics that change colour as they are sung.
class TFkaraoke : public QWidget, public Ui::Karaoke
{
    Q_OBJECT

public:
    TFkaraoke();
    ~TFkaraoke() override;
    void begin();
    void setVisible(bool visible) override;

    /// Adds a line to the roll while "記録する" is ticked.
    void record(const QString &line);

    /// Adds a colour to the lines, as far as they are sung.
    std::unique_ptr<KaraokeRemote> lineKaraoke;
    /// Gives the characters that are sung another colour.
    std::unique_ptr<KaraokeRemote> characterKaraoke;
    std::unique_ptr<KaraokeFlow> flow;

    Timer nextDue;
    Timer countdown;
    ColorDialog ColorDialog1{.color = Qt::red};
    ColorDialog ColorDialog2{.color = Qt::red};
};

extern TFkaraoke *Fkaraoke;
