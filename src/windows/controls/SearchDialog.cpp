/*
 * Builds the dialog for finding or replacing and turns its check boxes and radio buttons into
 * search flags. It doesn't search by itself: buttons emit signals, and the receiver then reads
 * words, replacement and options. Closing only hides it, so the entries are still there when it is
 * shown again.
 */
#include "controls/SearchDialog.h"

#include <QFormLayout>
#include <QPushButton>

SearchDialog::SearchDialog(Kind kind, QWidget *parent)
    : QDialog(parent),
      wordsBox(new QLineEdit),
      replacementBox(new QLineEdit),
      wholeWords(new QCheckBox(QStringLiteral("単語単位で探す"))),
      matchCase(new QCheckBox(QStringLiteral("大文字と小文字を区別する"))),
      upwards(new QRadioButton(QStringLiteral("上へ")))
{
    const bool replaces = kind == Kind::Replace;
    setWindowTitle(replaces ? QStringLiteral("置換") : QStringLiteral("検索"));

    auto *texts = new QFormLayout;
    texts->addRow(QStringLiteral("検索する文字列"), wordsBox);
    texts->addRow(QStringLiteral("置換後の文字列"), replacementBox);
    // The box exists in both kinds, so replacement() can be called in either. Only its row is
    // hidden when finding.
    texts->setRowVisible(replacementBox, replaces);

    auto *downwards = new QRadioButton(QStringLiteral("下へ"));
    // Radio buttons with the same parent exclude each other, so options() needs to ask only the
    // other one.
    downwards->setChecked(true);
    matchCase->setChecked(true);
    auto *directions = new QHBoxLayout;
    directions->addWidget(upwards);
    directions->addWidget(downwards);
    directions->addStretch();

    auto *questions = new QVBoxLayout;
    questions->addLayout(texts);
    questions->addWidget(wholeWords);
    questions->addWidget(matchCase);
    questions->addLayout(directions);

    auto *buttons = new QVBoxLayout;
    // The buttons stand below each other in the order of these calls.
    const auto add = [buttons](const QString &caption) {
        auto *button = new QPushButton(caption);
        buttons->addWidget(button);
        return button;
    };
    connect(add(QStringLiteral("次を検索")), &QPushButton::clicked, this, &SearchDialog::findNext);
    if (replaces) {
        connect(add(QStringLiteral("置換")), &QPushButton::clicked, this, &SearchDialog::replaceNext);
        connect(add(QStringLiteral("すべて置換")), &QPushButton::clicked, this, &SearchDialog::replaceAll);
    }
    connect(add(QStringLiteral("閉じる")), &QPushButton::clicked, this, &QDialog::hide);
    buttons->addStretch();

    // The widgets were made without a parent. Installing this layout on the dialog, with the
    // others inside it, makes the dialog their owner.
    auto *all = new QHBoxLayout(this);
    all->addLayout(questions);
    all->addLayout(buttons);
}

QTextDocument::FindFlags SearchDialog::options() const
{
    QTextDocument::FindFlags flags;
    flags.setFlag(QTextDocument::FindWholeWords, wholeWords->isChecked());
    flags.setFlag(QTextDocument::FindCaseSensitively, matchCase->isChecked());
    flags.setFlag(QTextDocument::FindBackward, upwards->isChecked());
    return flags;
}

/// Whoever opens it wants to type.
void SearchDialog::showEvent(QShowEvent *event)
{
    // The words of the last search are selected, so that typing replaces them while Enter or an
    // arrow key keeps them.
    QDialog::showEvent(event);
    wordsBox->setFocus();
    wordsBox->selectAll();
}
