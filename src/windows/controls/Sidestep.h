#pragma once

#include <QTimer>

class QWidget;

/// Lets a window that stays in front keep off the controls of the one in which somebody works: it goes to the
/// place at the edge of its screen where it hides least.
class Sidestep : public QObject
{
    Q_OBJECT

public:
    explicit Sidestep(QWidget &window);

    /// Looks whether it is in the way, as it does when it comes up and when the other window changes.
    void lookSoon();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void look();

    QWidget &window;
    QTimer soon;
};
