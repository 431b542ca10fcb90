#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "ui_Fkey_memo_qa.h"

/// The function-key memo: texts that the function keys insert.
class TFfkey_memo_qa : public QWidget, public Ui::Fkey_memo_qa
{
    Q_OBJECT

public:
    TFfkey_memo_qa();

    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 8)};
};

extern TFfkey_memo_qa *Ffkey_memo_qa;
