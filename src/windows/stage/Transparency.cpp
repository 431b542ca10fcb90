#include "stage/Transparency.h"

#include "controls/WindowFlags.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Oshirase_qa.h"
#include "options/OptionRules.h"
#include "platform/Compositing.h"
#include "platform/Timer.h"
#include "stage/Screen.h"
#include "stage/StageOptions.h"
#include "stage/Sub_disp.h"

namespace {

/// The window that the audience sees; the member monitor stands before it.
QWidget *displayWindow()
{
    return usesSecondMonitor() ? static_cast<QWidget *>(Fsub_disp) : orvo2e;
}

} // namespace

Transparency::Transparency(Screen &screen) : screen(screen)
{
    connect(orvo2e->TrackBar1, &QSlider::valueChanged, this, [this](int level) {
        orvo2e->Label229->setText(QString::number(level));
        fade();
    });
    connect(orvo2e->CheckBox_qb_11, &QCheckBox::toggled, this, &Transparency::fade); // "フェードアウト／イン"
    auto *watch = new Timer(this); // a desktop may stop mixing in the middle of a talk
    connect(watch, &Timer::timeout, this, &Transparency::keyBackground);
    connect(orvo2e->CheckBox_qb_10, &QCheckBox::toggled, this, [this, watch](bool on) {
        watch->setInterval(on ? 1000 : 0);
        if (on && !desktopMixesWindows())
            explainOption(QStringLiteral("このパソコンの画面は、ウィンドを透かして表示できません。\n"
                                         "「枠なし」画面は、背景色のまま表示します。"));
        keyBackground();
    });
    connect(&screen, &Screen::framelessChanged, this, &Transparency::keyBackground);
    // "2ndモニターＷに表示する": the audience looks at another window. Back in the main window, its operator
    // has to see what she does.
    connect(orvo2e->CheckBox_qb_38, &QCheckBox::toggled, this, [this](bool on) {
        for (QCheckBox *option : {orvo2e->CheckBox_qb_10, orvo2e->CheckBox_qb_11}) {
            if (!on)
                option->setChecked(false);
        }
        fade();
    });
    // "表示部とﾃﾛｯﾌﾟを前面にする"
    connect(orvo2e->CheckBox_qb_19, &QCheckBox::toggled, this, [](bool on) {
        for (QWidget *window : std::initializer_list<QWidget *>{orvo2e, Foshirase_qa->Image2, Fsub_disp})
            changeWindowFlag(*window, Qt::WindowStaysOnTopHint, on);
    });
}

void Transparency::fade()
{
    const bool fades = orvo2e->CheckBox_qb_11->isChecked();
    for (QWidget *window : std::initializer_list<QWidget *>{orvo2e, Fsub_disp, Fmoni8_qa}) {
        const bool takesPart = window == displayWindow() || window == Fmoni8_qa;
        window->setWindowOpacity(fades && takesPart ? orvo2e->TrackBar1->value() / 255.0 : 1.0);
    }
}

/// "表示部背景色でクロマキーする": only while nothing but captions stands in the window, and never so that
/// they would stand on black.
void Transparency::keyBackground()
{
    const bool keyed = orvo2e->CheckBox_qb_10->isChecked() && screen.FramelessOn && desktopMixesWindows();
    for (QWidget *window : std::initializer_list<QWidget *>{orvo2e, Fsub_disp})
        letThrough(*window, keyed && window == displayWindow());
    screen.setSeeThrough(keyed);
}
