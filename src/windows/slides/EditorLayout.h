#pragma once

#include "controls/TextLook.h"
#include "controls/WindowFile.h"
#include "settings/SettingsTable.h"

/// How the slide editor looks and how its panes share the window. Files keep it, and one of them is read
/// whenever the editor opens.
class EditorLayout : public QObject
{
    Q_OBJECT

public:
    EditorLayout();

    void loadAtStart();

private:
    void followLook();
    void arrange(int scriptWidth, int monitorWidth) const;
    bool take(const QStringList &lines) const;
    QStringList lines() const;

    WindowFile file;
    TextLook look;
    std::vector<SettingsEntry> entries;
};
