#pragma once

#include <QStringList>

/// Sends settings to the partner's PC, which applies them as one batch: "605:true:ビットマップ表示ｏｎ".
void sendSettings(const QStringList &lines);

/// The partner named a file that this PC doesn't have.
void replyMissingFile();
