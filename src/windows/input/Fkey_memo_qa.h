#pragma once

#include "controls/Dialogs.h"
#include "platform/Fonts.h"
#include "typing/FkeyTexts.h"
#include "ui_Fkey_memo_qa.h"

/// The function-key memo: texts that the function keys insert.
class TFfkey_memo_qa : public QWidget, public Ui::Fkey_memo_qa
{
    Q_OBJECT

public:
    TFfkey_memo_qa();

    /// The text of F1 to F8 or F11 as it stands now; the other keys have none.
    std::optional<FkeyText> textOf(int key) const;

    /// All texts get the font and colour of the first.
    void LayoutFkeyMemo();

    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 8)};

protected:
    bool event(QEvent *event) override;

private:
    struct Row
    {
        QLineEdit *text;
        QCheckBox *emptiesBox;
    };

    void save();
    void load();
    bool take(const QStringList &lines);
    void markFileName(const QString &path, const QColor &colour);

    /// In the order of FkeyTexts.
    std::array<Row, 9> rows;
};

extern TFfkey_memo_qa *Ffkey_memo_qa;
