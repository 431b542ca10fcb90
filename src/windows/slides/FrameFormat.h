#pragma once

#include <QObject>

/// The buttons of the format window: background, font and colour of a table, and its layout in files.
class FrameFormat : public QObject
{
    Q_OBJECT

public:
    FrameFormat();

    /// From the file that the operator chooses.
    void load();

private:
    void save();
    void chooseBackground();
    void makeBackgroundWhite();
};
