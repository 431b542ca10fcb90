#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_AuxiliaryPage1.h"
#include "ui_AuxiliaryPage2.h"
#include "ui_CaptionPage.h"
#include "ui_CorrectionPage.h"
#include "ui_DisplayPage1.h"
#include "ui_DisplayPage2.h"
#include "ui_DisplayPage3.h"
#include "ui_DisplayPage4.h"
#include "ui_InputPage1.h"
#include "ui_InputPage2.h"
#include "ui_LevelPage.h"
#include "ui_PartnerPage.h"
#include "ui_RecordPage.h"
#include "ui_SavePage.h"
#include "ui_Unit1.h"

#include <memory>

class CompanionEditor;
class Covers;
class Input;
class InputPanel;
class PhoneCaptions;
struct Records;
struct Settings;
class Stage;
class Team;
class WindowColours;

/// The main window: the display, the input box, and the pages with the options of the whole program.
/// Every page has a form of its own; all their controls are members here.
class Torvo2e : public QWidget,
                public Ui::Unit1,
                public Ui::CaptionPage,
                public Ui::LevelPage,
                public Ui::PartnerPage,
                public Ui::DisplayPage1,
                public Ui::DisplayPage2,
                public Ui::DisplayPage3,
                public Ui::DisplayPage4,
                public Ui::InputPage1,
                public Ui::InputPage2,
                public Ui::CorrectionPage,
                public Ui::AuxiliaryPage1,
                public Ui::AuxiliaryPage2,
                public Ui::SavePage,
                public Ui::RecordPage
{
    Q_OBJECT

public:
    Torvo2e();
    ~Torvo2e() override;
    void begin();

    /// False until the start is over.
    bool StartupReady = false;

    std::unique_ptr<InputPanel> inputPanel;
    std::unique_ptr<WindowColours> windowColours;
    std::unique_ptr<Stage> stage;
    /// Everything between this PC and the others.
    std::unique_ptr<Team> team;
    /// Everything between the operator's keys and a finished caption.
    std::unique_ptr<Input> input;
    std::unique_ptr<PhoneCaptions> phoneCaptions;
    std::unique_ptr<Covers> covers;
    std::unique_ptr<CompanionEditor> companionEditor;
    std::unique_ptr<Settings> settings;
    std::unique_ptr<Records> records;

    /// Runs until the start is over.
    Timer startupDelay;

    /// Background and font of the display.
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 36)};
    /// Background and font of the input boxes.
    ColorDialog ColorDialog2{.color = Qt::white};
    FontDialog FontDialog2{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 11)};
    /// Explanations and background of the pages.
    ColorDialog ColorDialog3;
    ColorDialog ColorDialog4;
    /// The cover of the desktop.
    ColorDialog ColorDialog6;
    /// Text of the display, its outline, and the text of the input boxes.
    ColorDialog ColorDialog7;
    ColorDialog ColorDialog8;
    ColorDialog ColorDialog9;

signals:
    /// The window is being closed, and the program ends with it.
    void closing();
    /// The program is about to end: the moment for helper programs and plug-ins to go.
    void endBegins();

protected:
    void closeEvent(QCloseEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
};

extern Torvo2e *orvo2e;
