#include "main/Unit1.h"

#include "controls/Panes.h"
#include "input/Input.h"
#include "links/CompanionEditor.h"
#include "links/PhoneCaptions.h"
#include "main/InputPanel.h"
#include "main/PageRules.h"
#include "main/QuickSetup.h"
#include "main/WindowColours.h"
#include "platform/Installation.h"
#include "records/Records.h"
#include "settings/Settings.h"
#include "stage/Covers.h"
#include "stage/Stage.h"
#include "team/Team.h"

Torvo2e *orvo2e = nullptr;

namespace {

/// Puts the form of a page into its place on the page control.
template<class Form>
void fill(QScrollArea *page, Form &form)
{
    auto *contents = new QWidget;
    form.setupUi(contents);
    page->setWidget(contents);
}

} // namespace

Torvo2e::Torvo2e()
{
    Ui::Unit1::setupUi(this);
    Ui::CaptionPage::setupUi(TabSheet1);
    fill<Ui::LevelPage>(TabSheet9, *this);
    fill<Ui::PartnerPage>(partner, *this);
    fill<Ui::DisplayPage1>(TabSheet2, *this);
    fill<Ui::DisplayPage2>(TabSheet3, *this);
    fill<Ui::DisplayPage3>(TabSheet10, *this);
    fill<Ui::DisplayPage4>(TabSheet8, *this);
    fill<Ui::InputPage1>(TabSheet6, *this);
    fill<Ui::InputPage2>(TabSheet11, *this);
    fill<Ui::CorrectionPage>(TabSheet13, *this);
    fill<Ui::AuxiliaryPage1>(TabSheet5, *this);
    fill<Ui::AuxiliaryPage2>(TabSheet12, *this);
    fill<Ui::SavePage>(TabSheet7, *this);
    fill<Ui::RecordPage>(TabSheet4, *this);
    // The levels of the page "選択" bring these pages, from the easiest on. The last is only there for its
    // record, which goes into a file.
    for (QWidget *page : {TabSheet3, TabSheet10, TabSheet8, TabSheet11, TabSheet12, TabSheet4})
        setPageShown(page, false);
    Edit2->setText(displayLogPassword());
}

Torvo2e::~Torvo2e() = default;

void Torvo2e::begin()
{
    windowColours = std::make_unique<WindowColours>();
    stage = std::make_unique<Stage>();
    inputPanel = std::make_unique<InputPanel>();
    team = std::make_unique<Team>();
    input = std::make_unique<Input>();
    companionEditor = std::make_unique<CompanionEditor>();
    phoneCaptions = std::make_unique<PhoneCaptions>();
    covers = std::make_unique<Covers>();
    followPageRules();
    followQuickSetup();
    settings = std::make_unique<Settings>();
    records = std::make_unique<Records>();
}

void Torvo2e::closeEvent(QCloseEvent *event)
{
    emit closing();
    event->accept();
}

void Torvo2e::resizeEvent(QResizeEvent *event)
{
    // Whoever changes the size wants to see what it does to the captions.
    PageControl1->setCurrentWidget(TabSheet1);
    QWidget::resizeEvent(event);
}
