/*
 * Keeps nine rows of a text and a tick box, hands them out by function-key number, and writes them
 * to or reads them from a text file. Saving gathers the rows in their order; loading passes the
 * file's lines to take, which fills the rows by the same order or refuses the file. The file label
 * turns red after a save and blue after a load. The global pointer must be set before either runs,
 * because the file description is built from it.
 */
#include "input/Fkey_memo_qa.h"

#include "controls/Appearance.h"
#include "controls/Messages.h"
#include "controls/WindowFile.h"
#include "main/Unit1.h"

TFfkey_memo_qa *Ffkey_memo_qa = nullptr;

namespace {

WindowFile memoFile()
{
    return {Ffkey_memo_qa,
            Ffkey_memo_qa->Label164,
            QStringLiteral("Fキーメモ.txt"),
            {QStringLiteral("Fキーメモ"), QStringLiteral("*.txt")}};
}

} // namespace

TFfkey_memo_qa::TFfkey_memo_qa()
{
    setupUi(this);
    rows = {{
        {Edit45, CheckBox1},
        {Edit56, CheckBox2},
        {Edit57, CheckBox3},
        {Edit58, CheckBox4},
        {Edit59, CheckBox5},
        {Edit60, CheckBox6},
        {Edit61, CheckBox7},
        {Edit62, CheckBox8},
        {Edit65, CheckBox9},
    }};
    setFont(fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9));
    connect(Button1, &QPushButton::clicked, this, &TFfkey_memo_qa::save);
    connect(Button2, &QPushButton::clicked, this, &TFfkey_memo_qa::load);
    connect(Button3, &QPushButton::clicked, this, [this] {
        if (FontDialog1.execute(this))
            Edit45->setFont(FontDialog1.font);
        LayoutFkeyMemo();
    });
}

// Keys 1 to 8 are rows 0 to 7 and key 11 is the last row, so 3 gives Edit57, 11 gives Edit65, and
// 9, 10 or 12 give nothing.
std::optional<FkeyText> TFfkey_memo_qa::textOf(int key) const
{
    const bool isLast = key == 11;
    if (!isLast && (key < 1 || key > 8))
        return std::nullopt;
    const Row &row = isLast ? rows.back() : rows.at(key - 1);
    return FkeyText{row.text->text(), row.emptiesBox->isChecked()};
}

void TFfkey_memo_qa::LayoutFkeyMemo()
{
    for (const Row &row : rows) {
        row.text->setFont(Edit45->font());
        row.text->setPalette(Edit45->palette());
    }
}

// The second text gets the focus while the first is hidden, which happens when F1 inserts readings
// instead of its memo text.
bool TFfkey_memo_qa::event(QEvent *event)
{
    // A click says itself where the focus goes.
    if (event->type() == QEvent::WindowActivate && orvo2e->StartupReady && !QGuiApplication::mouseButtons())
        (Edit45->isHidden() ? Edit56 : Edit45)->setFocus();
    return QWidget::event(event);
}

void TFfkey_memo_qa::save()
{
    const auto lines = [this] {
        FkeyTexts texts;
        std::transform(rows.begin(), rows.end(), texts.begin(), [](const Row &row) {
            return FkeyText{row.text->text(), row.emptiesBox->isChecked()};
        });
        return memoFileLines(texts);
    };
    WindowFile file = memoFile();
    if (file.save(lines))
        markFileName(file.path(), Qt::red);
}

void TFfkey_memo_qa::load()
{
    WindowFile file = memoFile();
    if (file.open([this](const QStringList &lines) { return take(lines); }))
        markFileName(file.path(), Qt::blue);
}

// The lines are converted as a whole before a row is touched, so a refused file leaves the memo as
// it was. The 18 lines are two for each of the nine rows.
bool TFfkey_memo_qa::take(const QStringList &lines)
{
    const std::optional<FkeyTexts> texts = textsFromMemoFile(lines);
    if (!texts) {
        showMessage(QStringLiteral(
            "読み込んだファイルの行数が18行ではありません。\nＦキーメモのファィルは18行固定です。"));
        return false;
    }
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i].text->setText((*texts)[i].text);
        rows[i].emptiesBox->setChecked((*texts)[i].emptiesBox);
    }
    return true;
}

void TFfkey_memo_qa::markFileName(const QString &path, const QColor &colour)
{
    Label164->setToolTip(path);
    setColour(Label164, QPalette::WindowText, colour);
}
