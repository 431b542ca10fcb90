#pragma once

#include "network/Services.h"

#include <QObject>

#include <functional>

class QCheckBox;
class QSlider;
class QWidget;

/// A page of the karaoke window. There are two ways to colour what is sung, with the same controls.
struct KaraokePage
{
    QWidget *page;
    QSlider *position;
    QCheckBox *showsHere;
    QCheckBox *sends;
    QCheckBox *receives;

    /// How far an arrow key moves the slider; further with Shift.
    std::function<int(bool fast)> keyStep;
    /// The colour marks a line that stands so many lines above KaraokeLine.
    int lead;

    Service service;
    QString failureTag;
    QString noPartnerNotice;
};

/// Moves the colour over the lyrics on the display: from line to line, and in the line that is being sung as
/// far as the slider says. The moves go to the partner, or come from there.
class KaraokeRemote : public QObject
{
    Q_OBJECT

public:
    explicit KaraokeRemote(KaraokePage page);

    void nextLine() { goToLine(1); }
    void previousLine() { goToLine(-1); }
    /// Brings the colour to a place in the line, in hundredths.
    void goTo(int position);
    /// The partner's colour comes to where it is here, whatever moves it has missed.
    void bringPartnerAlong();

signals:
    /// The partner was sent a move of this PC: a place in the line, or a word for another line.
    void moved(const QString &move);

protected:
    bool eventFilter(QObject *slider, QEvent *event) override;

private:
    void press(int key, bool fast);
    void followPosition(int position);
    void goToLine(int step);
    void beginLine(int step);
    void moveLine(int step, int last);
    void repaint() const;

    void send(const QString &move);
    void tellPartner(const QString &move) const;
    void receive(const QString &move);
    void chooseSending(bool on);
    void chooseReceiving(bool on);

    const KaraokePage page;
    /// The slider has begun the next line under the mouse, which still holds it at the end of this one.
    bool ignoresMouse = false;
};
