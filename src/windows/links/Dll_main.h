#pragma once

#include "ui_Dll_main.h"

#include <memory>

class CallBridge;
class Cameras;
class OutsideBridges;
class PagePlugIn;
class SpeechLink;
class SpeechPlugIn;

/// Starts companion programs and plug-ins.
class TF_DLL_main : public QWidget, public Ui::Dll_main
{
    Q_OBJECT

public:
    TF_DLL_main();
    ~TF_DLL_main() override;
    void begin();

    /// Whoever has installed the program can lift the limits of some plug-ins with a code.
    bool hasAccessCode() const;

    std::unique_ptr<Cameras> cameraPlugIns;
    std::unique_ptr<PagePlugIn> pagePlugIn;
    std::unique_ptr<SpeechLink> speechLink;

private:
    std::unique_ptr<CallBridge> voiceCall;
    std::unique_ptr<OutsideBridges> outsideBridges;
    std::unique_ptr<SpeechPlugIn> speechPlugIn;
};

extern TF_DLL_main *F_DLL_main;
