#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Genkou_mae.h"

#include <array>
#include <memory>

class ManuscriptFlow;
class ManuscriptLink;
class ManuscriptRoll;
class ManuscriptSender;
class ManuscriptTools;
class ReadingAloud;

/// The manuscript pre-roll: up to three texts that are sent line by line.
class TFgenkou_mae : public QWidget, public Ui::Genkou_mae
{
    Q_OBJECT

public:
    TFgenkou_mae();
    ~TFgenkou_mae() override;
    void begin();

    /// A, B and C.
    std::array<std::unique_ptr<ManuscriptRoll>, 3> manuscripts;
    std::unique_ptr<ReadingAloud> speech;

    Timer nextDue;
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

protected:
    void resizeEvent(QResizeEvent *event) override;

private:
    void showOptions(bool shown);

    /// While there is room for them; between two changes they stay as the operator leaves them.
    bool showsOptions = false;
    std::unique_ptr<ManuscriptTools> tools;
    std::unique_ptr<ManuscriptSender> sender;
    std::unique_ptr<ManuscriptFlow> flow;
    std::unique_ptr<ManuscriptLink> link;
};

extern TFgenkou_mae *Fgenkou_mae;
