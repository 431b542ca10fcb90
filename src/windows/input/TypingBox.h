#pragma once

#include "input/AutomaticEnter.h"

#include <QObject>
#include <QSet>

class Input;

/// One box in which captions are typed: what its keys, its Enter and its changes do.
class TypingBox : public QObject
{
    Q_OBJECT

public:
    TypingBox(Input &input, InputBox *box);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
    virtual void followText();

private:
    void followConversion();
    void noteStartTime();
    void showProgress();
    void pressKey(int key, Qt::KeyboardModifiers modifiers);
    void releaseKey(int key);
    void finishLine();
    void countReleasedKey(int key);
    void endInputPeriod();

    Input &input;
    InputBox *box;
    AutomaticEnter automaticEnter;
    QSet<int> countedKeys; ///< that are still held down
};
