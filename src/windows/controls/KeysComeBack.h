#pragma once

#include <QObject>

/// After a button, an option or a slider was used with the mouse, the keys are back where one types in that
/// window: in the box that had them last, else in the first that can be seen. A button that gives them to
/// somebody else has its way, and whoever came to it with the Tab key stays there.
class KeysComeBack : public QObject
{
public:
    KeysComeBack();

    /// Where one types. Windows without such a box keep the keys where the click put them.
    void to(const QList<QWidget *> &boxes) { homes += boxes; }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void takeFrom(const QWidget &control) const;

    /// Of all windows; the one that had the keys last comes first.
    QList<QWidget *> homes;
};
