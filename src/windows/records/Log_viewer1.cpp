/*
 * Sets up the viewer window and hands its tabs to page objects. The constructor prepares only the
 * widgets; begin() then creates the pages, which connect themselves to those widgets, and wires
 * the buttons for font, background and page colours. Choosing a page colour ends in
 * setPageColour(), which spreads it over every tab.
 */
#include "records/Log_viewer1.h"

#include "controls/Appearance.h"
#include "controls/Panes.h"
#include "controls/WindowPlace.h"
#include "platform/Installation.h"
#include "platform/ProgramFolder.h"
#include "records/EncryptPage.h"
#include "records/NotePage.h"
#include "records/ReadPage.h"
#include "records/RecordLogPage.h"

#include <QScrollBar>

TFlog_viewer1 *Flog_viewer1 = nullptr;

TFlog_viewer1::TFlog_viewer1()
{
    setupUi(this);
    move(deskScreen().topLeft());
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
    // ReadPage reads Flog_viewer2 and NotePage reads orvo2e in their constructors, so both windows
    // must exist by now.
    reading = std::make_unique<ReadPage>(*this);
    enciphering = std::make_unique<EncryptPage>(*this);
    joining = std::make_unique<RecordLogPage>(*this);
    notes = std::make_unique<NotePage>(*this);

    logLook.add({RichEdit1, RichEdit3});
    for (const QPushButton *button : {Button4, recordFont})
        logLook.chooseFont(button, FontDialog1);
    for (const QPushButton *button : {Button5, recordBackground})
        logLook.chooseBackground(button, ColorDialog1);

    // "背景色" and "説明文色" of all pages
    const auto choosesPageColour = [this](const QPushButton *button, QPalette::ColorRole role) {
        connect(button, &QPushButton::clicked, this, [this, role] {
            // The dialog opens with the colour of the page in front, but the choice goes to all
            // pages.
            ColorDialog2.color = pages->currentWidget()->palette().color(role);
            if (ColorDialog2.execute(this))
                setPageColour(role, ColorDialog2.color);
        });
    };
    choosesPageColour(Button69, QPalette::Window);
    choosesPageColour(Button70, QPalette::WindowText);
}

void TFlog_viewer1::setPageColour(QPalette::ColorRole role, const QColor &colour)
{
    QWidgetList arrows{UpDown1}; // they have a ground of their own
    for (QScrollBar *bar : findChildren<QScrollBar *>())
        arrows += bar;
    // Fixing their present colour on the arrows themselves keeps them from inheriting the new one
    // of the pages.
    for (QWidget *unchanged : arrows)
        setColour(unchanged, role, unchanged->palette().color(role));
    for (int i = 0; i < pages->count(); ++i) {
        pages->widget(i)->setBackgroundRole(QPalette::Window);
        // Without this a page would not fill itself with its Window colour.
        pages->widget(i)->setAutoFillBackground(true);
        setColour(pages->widget(i), role, colour);
    }
    if (role == QPalette::WindowText) {
        for (QLabel *label : pages->findChildren<QLabel *>()) // some have a colour of their own
            setColour(label, role, colour);
    }
}
