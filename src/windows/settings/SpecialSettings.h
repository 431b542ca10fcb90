#pragma once

#include "prerolls/AutoCorrection.h"
#include "settings/SettingKinds.h"

class Canvas;
class QLabel;
class QLineEdit;

// Settings that are no single control, or that bring more than their control does.

Setting scrollStep();
Setting personsMode();
Setting wordProcessorScreen();
Setting inputMarks();
/// A line that is being typed stays: only an empty box takes the text.
Setting inputText();
Setting sendButton();
Setting conversionText();
Setting conversionBackground();
Setting speakerColour();
Setting readingScript();
Setting userLevel();

Setting pageColour();
Setting pageTextColour();
Setting explanationColour();
/// Between the boxes of a window that can be typed in.
Setting splitterColour(const QList<QWidget *> &splitters);

/// The label holds the name of a file in the program folder, the canvas shows it.
Setting codePicture(QLabel *name, Canvas *picture);
/// The buttons that write in the colour show it too.
Setting codeColour(QLabel *label, QWidget *button = nullptr);
Setting coverPicture();
/// A colon would end the value, so "*" stands for "http://".
Setting coverAddress();

/// A side of the second monitor's window, as its box in the main window has it: measured over all screens.
Setting secondMonitor(int (QRect::*get)() const, void (QRect::*set)(int), QLineEdit *box);
Setting secondMonitorShown();
Setting karaokeShown();
Setting subInputShown();
Setting padShown();
Setting slidesShown();
Setting slideRollColour(ColorDialog &dialog);

// Texts that belong to an option come with it, from the program folder.

Setting correctionTarget(AutoCorrection::Target target);
Setting correctionBackSide();
Setting wordList();

/// Never goes on by itself on another PC or another day.
Setting scheduledContact();
Setting mainTitle();
Setting unused();

// Only files hold these, behind all others.

Setting channel();
Setting inputGroup();
Setting ownName();
