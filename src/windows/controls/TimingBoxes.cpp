/*
 * Keeps a delay slider and its number box in step and turns slider and arrow positions into a
 * delay and a stretch factor. The slider holds the delay: typed text goes to it through
 * takeDelay(), and showDelay() writes it back once the box is no longer being edited.
 */
#include "controls/TimingBoxes.h"

#include "controls/UpDown.h"

#include <QCheckBox>
#include <QLineEdit>
#include <QSlider>

/// Where the slider stands without a delay; each step of it is a tenth of a second.
static constexpr int noDelay = 900;

TimingBoxes::TimingBoxes(QSlider *delaySlider, QLineEdit *delayBox, UpDown *stretchArrows,
                         QLineEdit *stretchBox, QCheckBox *byTheClock)
    : delaySlider(delaySlider), delayBox(delayBox), stretchArrows(stretchArrows)
{
    // textChanged also comes from setText(), so a moved slider unticks the option as well, by way
    // of showDelay().
    for (const QLineEdit *box : {delayBox, stretchBox})
        connect(box, &QLineEdit::textChanged, byTheClock, [byTheClock] { byTheClock->setChecked(false); });
    connect(delayBox, &QLineEdit::textChanged, this, &TimingBoxes::takeDelay);
    connect(delayBox, &QLineEdit::editingFinished, this, &TimingBoxes::showDelay);
    connect(delaySlider, &QSlider::valueChanged, this, [this] {
        if (!this->delayBox->hasFocus()) // else somebody is still typing the number
            showDelay();
    });
}

milliseconds TimingBoxes::delay() const
{
    return (delaySlider->value() - noDelay) * milliseconds(100);
}

double TimingBoxes::stretch() const
{
    // Position 0 gives 1.0, and 360 gives 3960 / 3600 = 1.1.
    return (stretchArrows->position() + 3600) / 3600.0;
}

void TimingBoxes::takeDelay(const QString &seconds)
{
    bool isNumber = false;
    const double number = seconds.toDouble(&isNumber);
    // The limit also turns away "nan" and keeps the product within an int. Digits past the tenth
    // are cut off: 2.57 becomes 2570, then 25, and the slider goes to 925.
    if (isNumber && std::abs(number) < 1000)
        delaySlider->setValue(noDelay + qRound(number * 1000) / 100);
}

void TimingBoxes::showDelay()
{
    delayBox->setText(QString::number((delaySlider->value() - noDelay) / 10.0));
}
