#include "correction/Teisei.h"

#include "controls/WindowPlace.h"
#include "correction/WordCorrections.h"
#include "options/OptionRules.h"

TF_teisei *F_teisei = nullptr;

TF_teisei::TF_teisei()
{
    setupUi(this);
    resize(minimumSizeHint());
    move(onDesk({303, 572})); // below the member monitor: the words to correct and the pages stay in view
    // Enter or Space right after a choice sends the correction.
    for (QRadioButton *choice : findChildren<QRadioButton *>()) {
        choice->setFocusPolicy(Qt::ClickFocus);
        connect(choice, &QRadioButton::clicked, Button1, qOverload<>(&QWidget::setFocus));
    }
    connect(CheckBox1, &QCheckBox::toggled, this, [](bool on) {
        if (on)
            explainOption(
                QStringLiteral("テロップ表示の設定は、\n「お知らせ」ウィンドの「設定」ページで行います。"));
    });
}

TF_teisei::~TF_teisei() = default;

void TF_teisei::begin()
{
    corrections = std::make_unique<WordCorrections>();
}
