#include "links/Dll_main.h"

#include "links/CallBridge.h"
#include "links/Cameras.h"
#include "links/Julius.h"
#include "links/OutsideBridges.h"
#include "links/PagePlugIn.h"
#include "links/SpeechLink.h"
#include "links/SpeechPlugIn.h"
#include "platform/Installation.h"

TF_DLL_main *F_DLL_main = nullptr;

/// What plug-ins say adds up on a long day.
static constexpr int longestMemo = 1000;

TF_DLL_main::TF_DLL_main()
{
    setupUi(this);
    for (QPlainTextEdit *memo : {RichEdit1, Memo1})
        memo->setMaximumBlockCount(longestMemo);
    Edit1->setHidden(accessCode().isEmpty()); // no code would do anything
}

TF_DLL_main::~TF_DLL_main() = default;

void TF_DLL_main::begin()
{
    voiceCall = std::make_unique<CallBridge>();
    cameraPlugIns = std::make_unique<Cameras>();
    pagePlugIn = std::make_unique<PagePlugIn>();
    outsideBridges = std::make_unique<OutsideBridges>();
    speechPlugIn = std::make_unique<SpeechPlugIn>();
    speechLink = std::make_unique<SpeechLink>();
    followJuliusButtons();
}

bool TF_DLL_main::hasAccessCode() const
{
    return !Edit1->text().isEmpty() && Edit1->text() == accessCode();
}
