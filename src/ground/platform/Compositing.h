#pragma once

/// Whether the desktop mixes its windows, so that one can let through what lies behind it. On a plain one it
/// would be black there.
bool desktopMixesWindows();
