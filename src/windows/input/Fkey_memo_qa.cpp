#include "input/Fkey_memo_qa.h"

#include "controls/Appearance.h"
#include "controls/Messages.h"
#include "main/Unit1.h"
#include "text/TextFile.h"

#include <QFileInfo>

TFfkey_memo_qa *Ffkey_memo_qa = nullptr;

namespace {

const QString memoName = QStringLiteral("Fキーメモ.txt");
const FileKind memoFiles{QStringLiteral("Fキーメモ"), QStringLiteral("*.txt")};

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

bool TFfkey_memo_qa::event(QEvent *event)
{
    // A click says itself where the focus goes.
    if (event->type() == QEvent::WindowActivate && orvo2e->StartupReady && !QGuiApplication::mouseButtons())
        (Edit45->isHidden() ? Edit56 : Edit45)->setFocus();
    return QWidget::event(event);
}

void TFfkey_memo_qa::save()
{
    const QString path = fileToSave(this, memoName, memoFiles);
    if (path.isEmpty())
        return;
    FkeyTexts texts;
    std::transform(rows.begin(), rows.end(), texts.begin(), [](const Row &row) {
        return FkeyText{row.text->text(), row.emptiesBox->isChecked()};
    });
    if (saveOrTell(path, memoFileLines(texts)))
        showFileName(path, Qt::red);
}

void TFfkey_memo_qa::load()
{
    const QString path = fileToOpen(this, memoName, memoFiles);
    if (path.isEmpty())
        return;
    const std::optional<QStringList> lines = loadLines(path);
    if (!lines) {
        showMessage(QStringLiteral("Ｆキーメモを読み込めませんでした。\n") + path);
        return;
    }
    const std::optional<FkeyTexts> texts = textsFromMemoFile(*lines);
    if (!texts) {
        showMessage(QStringLiteral(
            "読み込んだファイルの行数が18行ではありません。\nＦキーメモのファィルは18行固定です。"));
        return;
    }
    for (std::size_t i = 0; i < rows.size(); ++i) {
        rows[i].text->setText((*texts)[i].text);
        rows[i].emptiesBox->setChecked((*texts)[i].emptiesBox);
    }
    showFileName(path, Qt::blue);
}

void TFfkey_memo_qa::showFileName(const QString &path, const QColor &colour)
{
    Label164->setText(QFileInfo(path).fileName());
    Label164->setToolTip(path);
    setColour(Label164, QPalette::WindowText, colour);
}
