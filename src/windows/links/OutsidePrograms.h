#pragma once

#include <QStringList>

// Programs that users copy into the program folder. They are called by the names that they have in the texts
// for the operators: "X.exe" can lie there as "X", "X.bat" as "X.sh".

/// The whole path; empty when it isn't there.
QString outsideProgram(const QString &name);

/// Starts it in the program folder. False when that fails, which the message log tells.
bool startOutsideProgram(const QString &name, const QStringList &arguments = {});

/// Opens a page in the user's browser, or tells its address.
void OpenUrlInBrowser(const QString &address);
