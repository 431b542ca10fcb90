#pragma once

#include "slides/FormatFile.h"

#include <QObject>

#include <vector>

class QRadioButton;

/// "１）★簡単設定": the buttons that change the formats of a script with one click.
class PresetButtons : public QObject
{
    Q_OBJECT

public:
    using Change = std::function<void(ScriptFormats &)>;

    PresetButtons();

    QList<FormatFile::Choice> choices() const;
    /// Only these are marked as chosen; the formats don't change by that.
    void show(const QList<FormatFile::Choice> &choices) const;

signals:
    /// By the operator.
    void chosen(const PresetButtons::Change &change);

private:
    /// Its place in the group is its number in files.
    struct Preset
    {
        QRadioButton *button;
        QString comment;
        Change change;
    };
    struct Group
    {
        int number;
        QString comment;
        std::vector<Preset> presets;
    };

    static std::vector<Group> allGroups();
    static void uncheck(const Group &group);
    void followPlaces();

    const std::vector<Group> groups;
};
