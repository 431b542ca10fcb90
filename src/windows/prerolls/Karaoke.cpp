/*
 * Sets up two karaoke remotes that share one class and differ in the controls, service and texts
 * they are given. One works on lines, the other on characters, whose slider is a percentage of the
 * highest column in UpDown6. KaraokeFlow plays a recorded roll through the line remote. The roll
 * in RichEdit1 serves both for recording and for playing.
 */
#include "prerolls/Karaoke.h"

#include "controls/Panes.h"
#include "main/Unit1.h"
#include "prerolls/KaraokeFlow.h"
#include "prerolls/KaraokeRemote.h"
#include "prerolls/KaraokeRules.h"
#include "stage/Stage.h"

#include <cmath>

TFkaraoke *Fkaraoke = nullptr;

namespace {

void saveHelp()
{
    saveOrTell(fileToSave(Fkaraoke, QStringLiteral("説明ページ.txt")),
               Fkaraoke->Memo1->toPlainText().split(u'\n'));
}

/// How far a slider moves for so many columns.
int columnsToSlider(const UpDown *columns)
{
    const int lastColumn = Fkaraoke->UpDown6->position(); // "最大"
    // With 40 columns a step of 1 gives 100 / 40 = 2. With 200 the division gives 0, and max lifts
    // it to 1 so that the key still moves the slider. Without a highest column the result is 0,
    // which also avoids dividing by zero.
    return lastColumn > 0 ? std::max(1, columns->position() * 100 / lastColumn) : 0;
}

} // namespace

TFkaraoke::TFkaraoke()
{
    setupUi(this);
    setPaneSize(Panel2, 190);
    setPaneSize(Panel4, 125);
}

// Defined here, where KaraokeRemote and KaraokeFlow are complete types, as unique_ptr needs for
// deleting them.
TFkaraoke::~TFkaraoke() = default;

void TFkaraoke::begin()
{
    lineKaraoke = std::make_unique<KaraokeRemote>(KaraokePage{
        .page = TabSheet1,
        .position = TrackBar1,
        .showsHere = CheckBox58,
        .sends = CheckBox59,
        .receives = CheckBox60,
        .keyStep = [this](bool fast) { return (fast ? UpDown2 : UpDown1)->position(); },
        .lead = 0,
        .service = Service::Karaoke,
        .failureTag = QStringLiteral("karaoke1"),
        .noPartnerNotice = QStringLiteral("パートナーが指名されていません。\n"
                                          "色変わり表示は、パートナーに送信します。\n"
                                          "送信する場合は、パートナーを指名した後に\n"
                                          "「送信する」のチェックを入れてください。"),
    });
    // Before the remote follows the slider: it may go on to the next line at once.
    connect(TrackBar2, &QSlider::valueChanged, this, [this](int position) {
        // The way back from percent to columns: position 50 of 40 columns shows 20.
        Edit6->setText(QString::number(std::nearbyint(position * UpDown6->position() / 100.0)));
    });
    // textEdited comes from typing and not from setText, so the line above does not set off this
    // redraw.
    connect(Edit6, &QLineEdit::textEdited, this, [] { orvo2e->stage->RedrawDisplay(); });
    characterKaraoke = std::make_unique<KaraokeRemote>(KaraokePage{
        .page = TabSheet4,
        .position = TrackBar2,
        .showsHere = CheckBox2,
        .sends = CheckBox3,
        .receives = CheckBox4,
        .keyStep = [this](bool fast) { return columnsToSlider(fast ? UpDown5 : UpDown4); },
        .lead = 1,
        .service = Service::CharKaraoke,
        .failureTag = QStringLiteral("karaoke2"),
        .noPartnerNotice = QStringLiteral("「カラオケリモコン」は、パートナーに送信します。\n"
                                          "パートナーが指名されていません。\n"),
    });
    // Takes a reference to the line remote, which therefore has to exist by now.
    flow = std::make_unique<KaraokeFlow>(*lineKaraoke);
    followKaraokeRules(*lineKaraoke, *characterKaraoke);
    connect(Button7, &QPushButton::clicked, this, saveHelp);
}

void TFkaraoke::record(const QString &line)
{
    if (CheckBox1->isChecked()) // "記録する"
        RichEdit1->appendPlainText(line);
}

void TFkaraoke::setVisible(bool visible)
{
    // At first below the captions that it colours.
    if (visible && !testAttribute(Qt::WA_Moved))
        move(orvo2e->x() + orvo2e->Panel6->width() / 4, orvo2e->y() + orvo2e->Panel6->height());
    QWidget::setVisible(visible);
}
