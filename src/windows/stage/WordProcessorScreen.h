#pragma once

#include "stage/EditableText.h"

/// The word-processor screen ("ワ"): the captions as text that can be corrected. Where the options allow
/// it, the captions of the others wait meanwhile, and "送" sends what stands on the screen to all displays.
class WordProcessorScreen : public QObject
{
    Q_OBJECT

public:
    explicit WordProcessorScreen(Stage &stage);

    bool WordProcessorScreenOn() const { return text.isOpen(); }
    /// The button "ワ": opens the screen; then stops the captions for a correction and lets them go on.
    void ToggleWordProcessorScreen();
    void CloseWordProcessorScreen();
    /// What the others send just now doesn't arrive here. "送" would take it off all displays.
    void noteGap();
    /// The keys go to the text while it is being corrected ("動"), else to the input box.
    void focusTyping();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool corrects() const;
    void open();
    void place();
    void goBack();
    void sendLines();
    bool hasGap() const;
    void holdCaptions(bool hold);
    void showButtons();
    void nameButton();

    Stage &stage;
    EditableText text;
    std::optional<int> rowsAtGap;
};
