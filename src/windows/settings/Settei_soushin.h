#pragma once

#include "controls/Dialogs.h"
#include "platform/Timer.h"
#include "ui_Settei_soushin.h"

#include <memory>

class SettingsSender;

/// Sets up the partner's PC from here: its display, its member monitor, its covers, or everything at once.
class TFsettei_soushin : public QWidget, public Ui::Settei_soushin
{
    Q_OBJECT

public:
    TFsettei_soushin();
    ~TFsettei_soushin() override;
    void begin();

    // The partner's display follows the line karaoke of this PC.

    void SendKaraokeOn();
    void SendKaraokeOff();

    Timer sendingPause;
    ColorDialog ColorDialog1;

    std::unique_ptr<SettingsSender> sender;

private:
    /// Sends the lines with the texts of the controls that they name: "004:{Edit13}:表示行数".
    void send(const QStringList &lines);
    void followBatchButtons();
    void followGeometry();
    void followFade();
    void chooseColour(const QPushButton *button, QLabel *label);
    void chooseFile(const QPushButton *button, QLineEdit *box, const QString &name, const FileKind &kind);
    void sendCoverPage();
    void exchangeAll();

    /// The partner may run an older copy, which answers nothing.
    Timer answerMissing;
};

extern TFsettei_soushin *Fsettei_soushin;
