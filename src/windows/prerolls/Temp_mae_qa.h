#pragma once

#include "controls/Dialogs.h"
#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "ui_Temp_mae_qa.h"

#include <memory>
#include <vector>

class AutoCorrection;
class CorrectionKeys;
class ReadManuscript;
class RollFiles;
class RollFlow;
class RollInbox;
class RollSearch;

/// The template pre-roll: three rolls with prepared texts, sent line by line with the keys. Roll 2 can hold
/// pictures or the rules of the automatic correction, roll 3 covers or the captions that were shown.
class TFtemp_mae_qa : public QWidget, public Ui::Temp_mae_qa
{
    Q_OBJECT

public:
    TFtemp_mae_qa();
    ~TFtemp_mae_qa() override;
    void begin();

    /// 1 to 3.
    Roll &roll(int number) const;
    bool isInView(int number) const;
    /// The number of the only roll in view, 0 when there are more.
    int onlyRollInView() const;
    void showOnly(int number);
    /// Brings a roll into view beside those that are.
    void bringIntoView(int number);
    /// After a click on an option the keys go on working in the roll.
    void FocusVisibleRoll();

    /// What rewrites captions of all kinds on their way.
    std::unique_ptr<AutoCorrection> corrections;
    std::unique_ptr<RollFiles> files;
    std::unique_ptr<RollFlow> flow;
    std::unique_ptr<RollSearch> search;
    /// Recognised speech on its way into roll 1, and captions that were shown on theirs into roll 3.
    std::unique_ptr<RollInbox> recognised;
    std::unique_ptr<RollInbox> shown;

    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

protected:
    void closeEvent(QCloseEvent *event) override;

private:
    std::unique_ptr<ReadManuscript> manuscript;
    std::vector<std::unique_ptr<CorrectionKeys>> correctionKeys;

    void showView();

    TextLook look;
};

extern TFtemp_mae_qa *Ftemp_mae_qa;
