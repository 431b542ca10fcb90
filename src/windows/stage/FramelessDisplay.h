#pragma once

#include <QTimer>

class QRadioButton;
class Stage;

/// A PC that only displays: its keys, and the captions over the whole window, without frame, pages or
/// anything else ("枠なし").
class FramelessDisplay : public QObject
{
    Q_OBJECT

public:
    explicit FramelessDisplay(Stage &stage);

    bool isOn() const;
    void ToggleFramelessDisplay();

protected:
    /// Takes the keys that no box of the window has used.
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool press(int key);
    void explainFrameKey();
    void switchOn();
    void switchOff();

    Stage &stage;
    /// The message log may lie over the captions. What it says about the way back is read by then.
    QTimer explanationRead;
    bool AutoFitBeforeFrameless = false;
    QRadioButton *typists = nullptr; ///< what was chosen before the main window only displayed
};
