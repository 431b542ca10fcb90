#pragma once

/// The group ("入力班") that this PC belongs to, as the member page shows it: 1 for Ａ班 to 26 for Ｚ班.
int GroupNumber();

/// Numbers beyond the last group stand for the first; 0 and less choose nothing.
void chooseGroup(int number);
