#pragma once

#include <QString>

#include <optional>

class InputBox;
class QWidget;

/// Takes the newest caption off all displays and returns it. That there is none is told where the key was
/// pressed.
std::optional<QString> undoOrTell(QWidget &box);

/// The undo key of every input box: takes the newest caption off all displays and gives it back to the box,
/// behind or in front of what stands there. Returns it.
std::optional<QString> takeBack(InputBox &box, bool appendAtEnd);
