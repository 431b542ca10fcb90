#pragma once

#include "controls/ActsOnce.h"
#include "controls/CleanTyping.h"
#include "controls/ConversionInView.h"
#include "controls/EmptyPaste.h"
#include "controls/KeysComeBack.h"
#include "controls/RestAfterClick.h"
#include "controls/TypingOver.h"
#include "controls/WheelScrolls.h"

/// How boxes, buttons, keys and the mouse behave in all windows. Each manner watches the whole program, from
/// before the first window on; here it learns of the controls that are special to it.
class ControlManners
{
public:
    /// When all windows have begun.
    void begin();

private:
    void nameSpecialBoxes();
    void nameTypingPlaces();
    void nameStepButtons();

    EmptyPaste emptyPaste;
    CleanTyping cleanTyping;
    TypingOver typingOver;
    ConversionInView conversionInView;
    WheelScrolls wheelScrolls;
    KeysComeBack keysComeBack;
    RestAfterClick restAfterClick;
    ActsOnce actsOnce;
};
