#pragma once

#include <QStringList>

#include <vector>

/// A log or record that is kept when the program ends.
struct ExitFile
{
    QString name;
    QStringList lines;
};

/// What the options ask for, in the order of writing, and prepared slides that were never saved. Logs that
/// hold nothing are left out; an empty record tells that nothing came.
std::vector<ExitFile> exitFiles();
