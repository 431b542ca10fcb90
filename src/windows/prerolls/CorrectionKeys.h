#pragma once

#include <QObject>

class Roll;

/// The F6 keys of a roll correct what the audience has read: first the wrong words are picked, then the right
/// ones, and all displays change.
class CorrectionKeys : public QObject
{
    Q_OBJECT

public:
    explicit CorrectionKeys(int roll);

private:
    bool isOn() const;
    bool press(int key, Qt::KeyboardModifiers modifiers);
    void pick();
    void correct();
    void recolour();

    const int number;
    Roll &roll;
    /// The wrong words were a part of a line, so the right ones have to be one too.
    bool pickedPart = false;
};
