/*
 * Opens and closes the window for the second monitor and sets its place, frame and scaling from
 * the boxes and options of the main window. CheckBox_qb_38 decides whether the window is shown:
 * the button just checks it, and its toggled signal leads through choose to show or hide. Both of
 * these also switch the size of the picture and the word processor screen. The window takes its
 * place from the boxes once at the start, before the signals are connected.
 */
#include "stage/SecondMonitor.h"

#include "controls/NumberBoxes.h"
#include "controls/WindowFlags.h"
#include "controls/WindowPlace.h"
#include "main/InputPanel.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/Stage.h"
#include "stage/Sub_disp.h"

#include <QSignalBlocker>

namespace {

void explainWindow()
{
    AddMessageLog(
        QStringLiteral("「２ｎｄモニター用表示」は、メインウィンドと同じ大きさで表示します。\n"
                       "「２ｎｄモニタウィンド」がメインウィンドより小さいと表示がはみ出し、大きいと表示\n"
                       "に余白ができます。「拡大縮小」のチェックを入れると「２ｎｄモニタウィンド」の大き\n"
                       "さに合わせて表示します。\n"
                       "\n"
                       "＜ヒント＞\n"
                       "１）基本的には、メインウィンドの表示部を２ｎｄモニター用ウィンドに表示しているの\n"
                       "ですが、「何行表示するか？」は、「表示１」ページの「行数マニュアル調整」の「表示\n"
                       "行数」で指定することができます。\n"
                       "\n"
                       "メインウィンドを大きいままにして、２ｎｄモニタ表示ウィンドを小さくして表示するの\n"
                       "には、次のようにします。\n"
                       "　ａ）メインウィンドは、６４０×４８０の起動時のままにしておき \n"
                       "　ｂ）「２ｎｄモニター用表示ウィンド」の大きさを３行表示に調整し \n"
                       "　ｃ）「表示１」ページの「表示行数」を「３」にすると \n"
                       "それぞれのウィンドの大きさは違いますが、３行表示ができます。 \n"
                       "\n"
                       "２）「２ｎｄモニター用表示ウィンド」は、メインウィンドと同じ大きさの表示を持って\n"
                       "います。「２ｎｄモニター用表示ウィンド」の大きさを変えると開いたウィンドの大きさ\n"
                       "の窓から、メインウィンドの大きさの表示を覗いている感じになります。つまり、「２ｎｄ\n"
                       "モニター用表示ウィンド」の大きさを変えても、表示は変わらないのです。小さいウィンド\n"
                       "にすると、メインウィンドの左上の一部が表示されるだけです。このことを理解するのに、\n"
                       "「２ｎｄモニター用表示ウィンド」をマウスで大きく広げてみるとよいと思います。\n"
                       "ただし、「拡大縮小」のチェックを入れると、メインウィンドの全体を「２ｎｄモニター\n"
                       "用表示ウィンド」の大きさに拡大縮小コピーのように表示します。"));
}

} // namespace

SecondMonitor::SecondMonitor(Stage &stage) : stage(stage)
{
    place();
    connect(orvo2e->CheckBox_qb_38, &QCheckBox::toggled, this, &SecondMonitor::choose);
    connect(orvo2e->CheckBox_qb_39, &QCheckBox::toggled, this, [](bool on) { // "枠なし＆前面"
        changeWindowFlag(*Fsub_disp, Qt::FramelessWindowHint, on);
        changeWindowFlag(*Fsub_disp, Qt::WindowStaysOnTopHint, on);
    });
    connect(orvo2e->CheckBox_qb_40, &QCheckBox::toggled, this, [](bool on) { // "拡大縮小"
        Fsub_disp->Image2->setStretch(on);
        if (on)
            AddMessageLog(QStringLiteral(
                "「拡大縮小」のチェックを入れるとメインウィンドの表示全体を「２ｎｄモニター用表示ウィンド」\n"
                "の大きさに拡大縮小コピーして表示します。"));
        else
            AddMessageLog(
                QStringLiteral("「拡大縮小」のチェックを外すと、メインウィンドの大きさの画面になります。\n"
                               "サブ表示画面がそれより小さければはみ出し、大きければ余白ができます。"));
    });
    for (const QLineEdit *box :
         {orvo2e->Edit_qb_45, orvo2e->Edit_qb_46, orvo2e->Edit_qb_47, orvo2e->Edit_qb_48})
        connect(box, &QLineEdit::returnPressed, this, &SecondMonitor::place);
    connect(orvo2e->Button64, &QPushButton::clicked, this, &SecondMonitor::place); // "大きさ位置を変更"
    connect(orvo2e->Button_qb_71, &QPushButton::clicked, this, [] {                // "位置表示"
        // Only the position goes back into the boxes; those for width and height keep what was
        // typed.
        orvo2e->Edit_qb_47->setText(QString::number(Fsub_disp->place().x()));
        orvo2e->Edit_qb_48->setText(QString::number(Fsub_disp->place().y()));
    });
    connect(orvo2e->Button_qb_68, &QPushButton::clicked, this, [] { // "２ｎｄモニターＷ表示"
        // Checking runs choose before the next line, as the signal is delivered directly. If the
        // box is checked already no signal comes, and raising alone brings the window to the
        // front.
        orvo2e->CheckBox_qb_38->setChecked(true);
        Fsub_disp->raise();
    });
}

void SecondMonitor::choose(bool on)
{
    if (!on) {
        hide();
    } else if (orvo2e->inputPanel->InputPersonsMode != InputPanel::DisplayOnly) {
        show();
    } else {
        AddMessageLog(QStringLiteral(
            "表示専用（「０人」）では「２ｎｄモニター用表示」は使えません。\n"
            "「表示１」ページの「入力人数は？」で「１人」または「２人」のボタンを押してください。"));
        // Without the blocker, unchecking would run choose again and so hide, which checks
        // RadioButton4 and closes the word processor screen.
        const QSignalBlocker nothingWasShown(orvo2e->CheckBox_qb_38);
        orvo2e->CheckBox_qb_38->setChecked(false);
    }
}

void SecondMonitor::show()
{
    explainWindow();
    // Whoever works in the main window needs it.
    orvo2e->RadioButton13->hide();
    orvo2e->Label27->hide();
    // The picture takes its new size before the window appears, so that it doesn't open with the
    // old one.
    stage.screen.setFrameless(true);
    Fsub_disp->show();
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    // The call toggles, so it is made only while the screen is off; one that is open stays open.
    if (!stage.wordProcessor.WordProcessorScreenOn())
        stage.wordProcessor.ToggleWordProcessorScreen();
}

void SecondMonitor::hide()
{
    orvo2e->RadioButton13->show();
    orvo2e->Label27->show();
    Fsub_disp->hide();
    // The picture returns to the size of the panel before the lines are fitted to it and the view
    // goes to the end of the text.
    stage.screen.setFrameless(false);
    orvo2e->RadioButton4->setChecked(true); // "２人入力"
    stage.lineFit.AutoFitDisplay();
    orvo2e->PageControl1->setCurrentWidget(orvo2e->TabSheet1);
    stage.wordProcessor.CloseWordProcessorScreen();
    stage.ResetDisplayView();
}

void SecondMonitor::place()
{
    const auto number = [](const QLineEdit *box, int otherwise) {
        // A box without a number leaves that value as it is: with 1920 in the x box, an empty y
        // box and the window at y = 30, it goes to 1920, 30. Negative positions are allowed, for
        // monitors left of or above the main one.
        return std::clamp(numberIn(box).value_or(otherwise), -farthestPlace, farthestPlace);
    };
    const QRect now = Fsub_disp->place();
    Fsub_disp->setPlace({number(orvo2e->Edit_qb_47, now.x()), number(orvo2e->Edit_qb_48, now.y()),
                         number(orvo2e->Edit_qb_45, now.width()), number(orvo2e->Edit_qb_46, now.height())});
}
