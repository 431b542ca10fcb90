#pragma once

#include "prerolls/RollTimes.h"

#include <QLineEdit>
#include <QObject>
#include <QPushButton>

/// The buttons with which an operator corrects the time of a page, the same in both slide windows.
class PageTimeBoxes : public QObject
{
    Q_OBJECT

public:
    template<class Window>
    explicit PageTimeBoxes(Window &w)
        : time(w.Edit31), step(w.Edit44), smallStep(w.Edit45), seconds(w.Edit46), memory(w.Edit47)
    {
        using namespace std::chrono_literals;
        follow(w.Button46, w.Button47, step, 1h);
        follow(w.Button40, w.Button41, step, 1min);
        follow(w.Button42, w.Button43, step, 1s);
        follow(w.Button44, w.Button45, smallStep, 1ms);
        follow(w.Button48, w.Button49, seconds, 1s);
        connect(w.Button50, &QPushButton::clicked, this, [this] { memory->setText(time->text()); }); // "Ｍ"
        connect(w.Button51, &QPushButton::clicked, this, [this] { emit chosen(memory->text()); }); // "ＭＲ"
    }

signals:
    /// By the operator.
    void chosen(const QString &time);

private:
    void follow(const QPushButton *later, const QPushButton *earlier, const QLineEdit *amount,
                milliseconds unit);
    void move(double distance);

    QLineEdit *time, *step, *smallStep, *seconds, *memory;
};
