#pragma once

class InputBox;
class QString;

/// Gives an undone caption back to an input box, behind or in front of what stands there.
void restoreTo(InputBox &box, const QString &caption, bool appendAtEnd);
