#pragma once

#include <QObject>

class QLineEdit;

/// Lays out the place where the operator types, below the display: the partner's line above the own
/// input box, the own box alone, or nothing on a PC that only displays.
class InputPanel : public QObject
{
    Q_OBJECT

public:
    enum Persons { DisplayOnly, OnePerson, TwoPersons };

    InputPanel();

    Persons InputPersonsMode = TwoPersons;
    /// Added to the height of the panel and of its buttons.
    int InputPanelPadding = 3;
    /// The height of the buttons when the program started.
    int InputButtonHeight = 0;

    void SetDisplayOnlyMode();
    void SetOnePersonMode();
    void SetTwoPersonsMode();

    void LayoutInputPanel();

    /// Puts the keys where the operator types now.
    void focusInput();

signals:
    /// The display above has got another height.
    void displayResized();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void setPersons(Persons persons);
    void followRows(QLineEdit *box);
    void placeControls();
    void tellOfMoreRows();

    bool knowsOfMoreRows = false;
};
