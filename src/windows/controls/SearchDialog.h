/*
 * A dialog that only collects what to search for and reports presses of its buttons. Its signals
 * carry no data: the receiver reads the current entries through the getters.
 */
#pragma once

#include <QCheckBox>
#include <QDialog>
#include <QLineEdit>
#include <QRadioButton>
#include <QTextDocument>

/// Stays open beside the text that is searched, and keeps what was asked last.
class SearchDialog : public QDialog
{
    Q_OBJECT

public:
    enum class Kind { Find, Replace };

    SearchDialog(Kind kind, QWidget *parent);

    QString words() const { return wordsBox->text(); }
    // Stays empty in a dialog of kind Find, which doesn't show the box.
    QString replacement() const { return replacementBox->text(); }
    QTextDocument::FindFlags options() const;

signals:
    void findNext();
    void replaceNext();
    void replaceAll();

protected:
    void showEvent(QShowEvent *event) override;

private:
    QLineEdit *const wordsBox;
    QLineEdit *const replacementBox;
    QCheckBox *const wholeWords;
    QCheckBox *const matchCase;
    QRadioButton *const upwards;
};
