/*
 * Declares the viewer window, which owns its page objects and the dialogs they share; the page
 * pointers are null until begin() has run.
 */
#pragma once

#include "controls/Dialogs.h"
#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "ui_Log_viewer1.h"

#include <memory>

// Declarations are enough for the unique_ptr members because the destructor is defined in the
// .cpp, where the page types are complete.
class EncryptPage;
class NotePage;
class ReadPage;
class RecordLogPage;

/// The log viewer, which also takes notes.
class TFlog_viewer1 : public QWidget, public Ui::Log_viewer1
{
    Q_OBJECT

public:
    TFlog_viewer1();
    ~TFlog_viewer1() override;
    void begin();

    std::unique_ptr<ReadPage> reading;
    std::unique_ptr<EncryptPage> enciphering;
    std::unique_ptr<RecordLogPage> joining;
    std::unique_ptr<NotePage> notes;

    ColorDialog ColorDialog1{.color = Qt::white};
    ColorDialog ColorDialog2;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

private:
    void setPageColour(QPalette::ColorRole role, const QColor &colour);

    /// Of the logs that are enciphered and joined.
    TextLook logLook;
};

extern TFlog_viewer1 *Flog_viewer1;
