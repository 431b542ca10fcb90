#pragma once

#include "controls/Dialogs.h"

#include <QObject>
#include <QPalette>

class QPushButton;

/// The font and the colours that a group of boxes shares. Buttons let the operator choose them in dialogs,
/// which keep what was chosen last.
class TextLook : public QObject
{
    Q_OBJECT

public:
    /// These boxes share it from now on.
    void add(const QList<QWidget *> &more) { boxes += more; }

    QFont font() const;
    QColor textColour() const;
    QColor background() const;

    void setFont(const QFont &font);
    void setTextColour(const QColor &colour);
    void setBackground(const QColor &colour);

    /// The button opens the dialog from now on, and the boxes take what is chosen there.
    void chooseFont(const QPushButton *button, FontDialog &dialog);
    void chooseTextColour(const QPushButton *button, ColorDialog &dialog);
    void chooseBackground(const QPushButton *button, ColorDialog &dialog);

signals:
    /// By the operator, in a dialog.
    void fontChosen();
    void colourChosen();

private:
    void chooseColour(const QPushButton *button, ColorDialog &dialog, QPalette::ColorRole role);
    void setColours(QPalette::ColorRole role, const QColor &colour);

    QList<QWidget *> boxes;
};
