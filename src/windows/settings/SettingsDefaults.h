#pragma once

#include <QCheckBox>
#include <QStringList>

/// "初期値に戻す"
class SettingsDefaults : public QObject
{
    Q_OBJECT

public:
    SettingsDefaults();

    /// The settings of this moment are the ones that come back.
    void remember();

private:
    void restore();

    QStringList lines;
    /// Some options stand in no settings file.
    QList<QCheckBox *> ticked;
};
