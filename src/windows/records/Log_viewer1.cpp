#include "records/Log_viewer1.h"

#include "controls/Look.h"
#include "controls/Panes.h"
#include "platform/Installation.h"
#include "platform/ProgramFolder.h"
#include "records/EncryptPage.h"
#include "records/NotePage.h"
#include "records/ReadPage.h"
#include "records/RecordLogPage.h"

TFlog_viewer1 *Flog_viewer1 = nullptr;

TFlog_viewer1::TFlog_viewer1()
{
    setupUi(this);
    move(0, 0);
    setPaneSize(readOptions, 185);
    setPaneSize(encryptOptions, 130);
    setPaneSize(Panel7, 115);
    pages->setCurrentWidget(notePage);
    for (QLineEdit *password : {Edit1, Edit2})
        password->setText(viewerPassword());
}

TFlog_viewer1::~TFlog_viewer1() = default;

void TFlog_viewer1::begin()
{
    for (FileDialog *dialog : std::initializer_list<FileDialog *>{&OpenDialog1, &OpenDialog2, &SaveDialog1})
        dialog->initialFolder = ProgramFolder();
    reading = std::make_unique<ReadPage>(*this);
    enciphering = std::make_unique<EncryptPage>(*this);
    joining = std::make_unique<RecordLogPage>(*this);
    notes = std::make_unique<NotePage>(*this);

    logLook.add({RichEdit1, RichEdit3});
    for (const QPushButton *button : {Button4, recordFont})
        logLook.chooseFont(button, FontDialog1);
    for (const QPushButton *button : {Button5, recordBackground})
        logLook.chooseBackground(button, ColorDialog1);

    connect(Button69, &QPushButton::clicked, this, [this] { // "背景色" of the window
        if (ColorDialog2.execute(this))
            setColour(this, QPalette::Window, ColorDialog2.color);
    });
    connect(Button70, &QPushButton::clicked, this, [this] { // "説明文色"
        if (!ColorDialog2.execute(this))
            return;
        for (QLabel *label : {Label1, Label2, Label3, Label4, Label5, Label6, Label7, Label8, Label9, Label10,
                              Label11, Label12, Label13, Label14})
            setColour(label, QPalette::WindowText, ColorDialog2.color);
    });
}
