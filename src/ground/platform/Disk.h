#pragma once

#include <QFile>

// The system keeps for some seconds what was written, and says late that the disk is full.

/// Waits until the file is on the disk. False when there was no room, or the disk has failed.
bool reachesDisk(QFileDevice &file);

/// The same for the names of the folder: a new file that has none on the disk is lost with the power.
void keepNames(const QString &folder);
