#pragma once

#include <QString>

// The template pre-roll steers the partner's PC, which shows the captions: its background, what covers its
// desktop, and its speed.

/// Connects the buttons and options on the pages "設送1" and "設送2".
void followDisplayCommands();

// A line of a roll names what to show. Without a partner the operator is told.

/// A picture behind the captions.
void sendBackground(const QString &picture);
/// A picture that covers the desktop.
void sendPictureCover(const QString &picture);
/// A web address or a local page that covers the desktop.
void sendPageCover(const QString &address);
