#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Slide_editer.h"

#include <memory>

class EditorDisplay;
class EditorLayout;
class FormatPage;
class ScriptDesk;
class ScriptFiles;
class ScriptTimes;
class SourceText;

/// The slide editor: a script of plain text becomes slides and subtitles.
class TF_slide_editer : public QWidget, public Ui::Slide_editer
{
    Q_OBJECT

public:
    TF_slide_editer();
    ~TF_slide_editer() override;
    void begin();

    /// Before the window is shown: the main window shows slides from now on.
    void takeMainWindow();

    std::unique_ptr<ScriptFiles> files;

    Timer nextDue;
    Timer countdown;
    ColorDialog ColorDialog1;
    ColorDialog ColorDialog3;
    ColorDialog ColorDialog4;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

protected:
    void closeEvent(QCloseEvent *event) override;

private:
    void followPages();

    std::unique_ptr<EditorDisplay> display;
    std::unique_ptr<FormatPage> formats;
    std::unique_ptr<ScriptDesk> desk;
    std::unique_ptr<ScriptTimes> times;
    std::unique_ptr<SourceText> source;
    std::unique_ptr<EditorLayout> editorLayout;
};

extern TF_slide_editer *F_slide_editer;
