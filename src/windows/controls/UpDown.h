#pragma once

#include <QBasicTimer>
#include <QWidget>

class QLineEdit;

/// Two arrows beside an edit box that holds a whole number. Whichever of the two changes, the other
/// follows; while the box holds no number, the position stays where it was.
class UpDown : public QWidget
{
    Q_OBJECT
    Q_PROPERTY(QString buddy READ buddyName WRITE setBuddyName)
    Q_PROPERTY(int minimum READ minimum WRITE setMinimum)
    Q_PROPERTY(int maximum READ maximum WRITE setMaximum)
    Q_PROPERTY(int increment READ increment WRITE setIncrement)
    Q_PROPERTY(int position READ position WRITE setPosition NOTIFY positionChanged)

public:
    explicit UpDown(QWidget *parent = nullptr);

    /// The name of the edit box, which stands before the arrows in the same parent.
    QString buddyName() const;
    void setBuddyName(const QString &name);
    void setBuddy(QLineEdit *edit);

    int minimum() const { return lowest; }
    void setMinimum(int value) { lowest = value; }
    int maximum() const { return highest; }
    void setMaximum(int value) { highest = value; }
    /// Negative where the upper arrow counts down.
    int increment() const { return step; }
    void setIncrement(int value) { step = value; }

    int position() const { return current; }
    /// Takes the nearest value in the range and writes it into the edit box.
    void setPosition(int value);

    QSize sizeHint() const override;

signals:
    void positionChanged(int position);
    /// By its user, with an arrow or a key.
    void stepped();

protected:
    void paintEvent(QPaintEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void timerEvent(QTimerEvent *event) override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    int nearest(int value) const;
    void follow(const QString &text);
    void move(int value);
    void makeStep(int way);

    QLineEdit *edit = nullptr;
    int lowest = 0;
    int highest = 100;
    int step = 1;
    int current = 0;
    /// 1 or -1 while an arrow is held down.
    int held = 0;
    QBasicTimer repeat;
};
