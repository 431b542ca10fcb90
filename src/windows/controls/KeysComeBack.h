#pragma once

#include <QObject>

/// After a button, an option or a slider was used with the mouse, the keys are back where one types in that
/// window. A button that gives them to somebody else has its way, and whoever came to it with the Tab key
/// stays there.
class KeysComeBack : public QObject
{
public:
    KeysComeBack();

    /// To the first box that can be seen; of several that are named at once, to the one that had them last.
    /// Windows without any keep the keys where the click put them.
    void to(const QList<QWidget *> &boxes) { homes += boxes; }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void takeFrom(const QWidget &control) const;

    QList<QList<QWidget *>> homes; ///< of all windows
};
