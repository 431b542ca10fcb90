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
    /// An audience reads captions and nothing else. Where somebody works in another window, as in the slide
    /// editor, the display is only theirs to look at.
    bool facesAudience() const;
    void ToggleFramelessDisplay();

protected:
    /// Takes the keys that no box of the window has used.
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool press(int key);
    void explainFrameKey();
    void switchOn();
    void switchOff();
    void leaveOnlyCaptions();

    Stage &stage;
    /// Before, the message log may lie over them: what it says about the way back has to be read.
    QTimer untilOnlyCaptions;
    bool AutoFitBeforeFrameless = false;
    QRadioButton *typists = nullptr; ///< what was chosen before the main window only displayed
};
