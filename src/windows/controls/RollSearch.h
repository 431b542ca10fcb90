#pragma once

#include "controls/SearchDialog.h"

#include <functional>

class QPushButton;
class Roll;

/// Finds, replaces and counts lines in rolls.
class RollSearch : public QObject
{
    Q_OBJECT

public:
    struct Controls
    {
        QWidget *window;
        const QPushButton *find, *replace, *jump, *addNumbers, *removeNumbers;
        QLineEdit *line;
        const QCheckBox *marksFailures; ///< "ｴﾗｰ文追加"

        /// The roll that is meant; none when the operator was asked to say more. Both know what is to happen.
        std::function<Roll *(const QString &action)> roll, rollToNumber;
        /// For notices.
        std::function<QString()> name;
        std::function<bool()> confirmsNumbers;
        /// Of the dialogs, in the window.
        std::function<QPoint()> place;
    };
    explicit RollSearch(const Controls &controls);

protected:
    bool eventFilter(QObject *dialog, QEvent *event) override;

private:
    void open(SearchDialog &dialog, int above);
    void find(const SearchDialog &dialog);
    void replace();
    void replaceAll();
    void jump();
    void addNumbers();
    void removeNumbers();

    const Controls controls;
    SearchDialog finding;
    SearchDialog replacing;
    Roll *searched = nullptr;
};
