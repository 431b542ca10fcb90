#pragma once

#include "platform/Timer.h"
#include "slides/SlideRoll.h"
#include "ui_Slide_mae_qb.h"

#include <memory>

class DefaultsPage;
class FormatPanel;
class LineEditing;
class PageEditing;
class PageTimeBoxes;
class SlideDisplay;
class SlideFlow;
class SlideLink;
class SlideTexts;

/// The slide pre-roll: pages of text, pictures and films.
class TF_slide_mae_qb : public QWidget, public Ui::Slide_mae_qb
{
    Q_OBJECT

public:
    TF_slide_mae_qb();
    ~TF_slide_mae_qb() override;
    void begin();

    SlideRoll roll;
    /// The roll stands in a file now, or is as new.
    void keepAsSaved() { savedLines = roll.lines(); }
    /// What would be lost if the program ended now.
    QStringList unsavedLines() const { return roll.lines() == savedLines ? QStringList() : roll.lines(); }
    /// Another page is in hand: the window shows its number and, if wanted, this PC the page.
    void showPage();
    void turnPages(int step);
    /// "自分に表示"
    bool showsHere() const { return CheckBox11->isChecked(); }
    void ShowSlideOnOwnDisplay();
    /// The list and the text show the pages as they are now.
    void BuildContentsList();
    /// "表示・送信", and the keys are those of the list.
    void showContents();
    /// Slides take the whole main window, if this PC is to show them.
    void takeMainWindow();

    /// For all windows that show slides.
    std::unique_ptr<SlideDisplay> display;
    std::unique_ptr<SlideLink> link;

    /// The page in hand, and what new ones look like.
    std::unique_ptr<FormatPanel> panel;
    std::unique_ptr<DefaultsPage> defaults;

    Timer nextDue;
    Timer countdown;

protected:
    void closeEvent(QCloseEvent *event) override;

private:
    void followPanel();
    void followContents();
    void followDisplayButtons();
    void followFilmButtons();
    void followLook();
    void focusContents();

    QStringList savedLines;
    std::unique_ptr<LineEditing> lines;
    std::unique_ptr<PageEditing> pages;
    std::unique_ptr<PageTimeBoxes> times;
    std::unique_ptr<SlideTexts> texts;
    std::unique_ptr<SlideFlow> flow;
};

extern TF_slide_mae_qb *F_slide_mae_qb;
