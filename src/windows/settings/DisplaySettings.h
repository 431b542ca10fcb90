#pragma once

#include "settings/SettingsTable.h"

#include <QObject>
#include <QStringList>

#include <unordered_map>

/// All settings of the program as one text, and back. The same text stands in files and comes from
/// other PCs.
class DisplaySettings : public QObject
{
    Q_OBJECT

public:
    DisplaySettings();

    QStringList WriteDisplaySettings() const;
    /// Carries the lines out one after the other, without a question to anybody. A line that can't be read
    /// ends it there, which the message log tells; false then.
    bool ApplyDisplaySettings(const QStringList &lines);

    /// What a display needs to come back from slides without a flash: its place and its look.
    QStringList WriteReducedDisplaySettings() const;

private:
    void applyReceived(const QStringList &lines);
    bool apply(const QStringList &lines, const std::function<bool(int)> &isWanted);

    /// The settings as they are written; then what is only read: entries of files, and commands.
    std::vector<SettingsEntry> entries;
    std::unordered_map<int, const Setting *> byNumber;
};
