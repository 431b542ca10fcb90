#pragma once

#include "prerolls/RollTimes.h"

#include <QObject>

class QCheckBox;
class QLineEdit;
class QSlider;
class UpDown;

/// The controls with which an operator shifts and stretches the times of a roll. They hold what was chosen.
class TimingBoxes : public QObject
{
    Q_OBJECT

public:
    /// Lines that are due at a time of the clock are not stretched: a change unticks that option.
    TimingBoxes(QSlider *delaySlider, QLineEdit *delayBox, UpDown *stretchArrows, QLineEdit *stretchBox,
                QCheckBox *byTheClock);

    milliseconds delay() const;
    /// 1.1 makes 66 minutes of an hour.
    double stretch() const;

private:
    void takeDelay(const QString &seconds);
    void showDelay();

    QSlider *const delaySlider;
    QLineEdit *const delayBox;
    const UpDown *const stretchArrows;
};
