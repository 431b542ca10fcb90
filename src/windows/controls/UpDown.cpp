/*
 * Draws two arrows that step a number, alone or together with an edit box. With a box, a new value
 * is normally written there first, and its textChanged brings it back through follow() to move(),
 * which stores the position and tells of it. Mouse, repeat timer and the box's arrow keys all end
 * in makeStep().
 */
#include "controls/UpDown.h"

#include <QKeyEvent>
#include <QLineEdit>
#include <QMouseEvent>
#include <QPainter>
#include <QStyleOption>

#include <algorithm>
#include <cmath>

UpDown::UpDown(QWidget *parent) : QWidget(parent)
{
    setSizePolicy(QSizePolicy::Fixed, QSizePolicy::Fixed);
}

QString UpDown::buddyName() const
{
    return edit ? edit->objectName() : QString();
}

void UpDown::setBuddyName(const QString &name)
{
    setBuddy(parentWidget()->findChild<QLineEdit *>(name, Qt::FindDirectChildrenOnly));
}

void UpDown::setBuddy(QLineEdit *buddy)
{
    // The former box must let go of both the filter and the signal, or its keys and text would
    // still move these arrows.
    if (edit) {
        edit->removeEventFilter(this);
        edit->disconnect(this);
    }
    edit = buddy;
    if (!edit)
        return;
    edit->installEventFilter(this);
    connect(edit, &QLineEdit::textChanged, this, &UpDown::follow);
    follow(edit->text());
}

void UpDown::setPosition(int value)
{
    value = nearest(value);
    // A box that already shows the value would send no textChanged, so the position is then moved
    // directly.
    if (edit && edit->text() != QString::number(value))
        edit->setText(QString::number(value)); // and follow() moves the position
    else
        move(value);
}

void UpDown::follow(const QString &text)
{
    bool isNumber = false;
    // With a highest value of 100, a typed 150 stays in the box while the position becomes 100;
    // the next step down writes 99.
    const int value = text.toInt(&isNumber);
    // The box keeps what its user typed, even where it lies outside the range.
    if (isNumber)
        move(nearest(value));
}

int UpDown::nearest(int value) const
{
    return std::max(lowest, std::min(value, highest));
}

void UpDown::move(int value)
{
    // An unchanged value ends here, so positionChanged comes only with a real change.
    if (value == current)
        return;
    current = value;
    emit positionChanged(current);
}

void UpDown::makeStep(int way)
{
    const double shown = edit ? edit->text().toDouble() : 0;
    // A fraction is stepped in the box itself, since the position can't hold it: 2.5 becomes 3.5
    // with a step of 1, and follow() leaves the position alone. Without a box, shown is 0, so this
    // branch never meets a null edit.
    if (std::isfinite(shown) && shown != std::trunc(shown))
        edit->setText(QString::number(std::clamp<double>(shown + way * step, lowest, highest)));
    else
        setPosition(current + way * step);
    emit stepped();
}

QSize UpDown::sizeHint() const
{
    return {15, edit ? edit->sizeHint().height() : 22};
}

void UpDown::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    QStyleOption half;
    half.initFrom(this);
    for (const int way : {1, -1}) {
        // The lower half takes the odd pixel: a height of 23 gives 11 and 12.
        half.rect = way > 0 ? QRect(0, 0, width(), height() / 2)
                            : QRect(0, height() / 2, width(), height() - height() / 2);
        painter.setPen(palette().mid().color());
        painter.setBrush(held == way ? palette().mid() : palette().button());
        painter.drawRect(half.rect.adjusted(0, 0, -1, -1));
        half.rect.adjust(3, 1, -3, -1);
        style()->drawPrimitive(way > 0 ? QStyle::PE_IndicatorArrowUp : QStyle::PE_IndicatorArrowDown, &half,
                               &painter, this);
    }
}

void UpDown::mousePressEvent(QMouseEvent *event)
{
    if (event->button() != Qt::LeftButton)
        return;
    held = event->position().y() < height() / 2.0 ? 1 : -1;
    makeStep(held);
    // The first repeat waits 400 ms, so that a short click makes one step; timerEvent() then goes
    // on every 60 ms until the button is released.
    repeat.start(400, this);
    update();
}

void UpDown::mouseReleaseEvent(QMouseEvent *)
{
    held = 0;
    repeat.stop();
    update();
}

void UpDown::timerEvent(QTimerEvent *)
{
    makeStep(held);
    repeat.start(60, this);
}

bool UpDown::eventFilter(QObject *, QEvent *event)
{
    if (event->type() != QEvent::KeyPress)
        return false;
    const int key = static_cast<QKeyEvent *>(event)->key();
    if (key != Qt::Key_Up && key != Qt::Key_Down)
        return false;
    makeStep(key == Qt::Key_Up ? 1 : -1);
    // The box doesn't get to see a key that has made a step.
    return true;
}
