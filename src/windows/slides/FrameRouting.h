#pragma once

#include "slides/FramePage.h"

#include <QObject>

#include <set>

class FrameBoxes;

/// "入力を枠に振り分け表示": each caption fills the frame that its operator has chosen, on all displays where
/// this is on. The captions themselves go on unseen.
class FrameRouting : public QObject
{
    Q_OBJECT

public:
    explicit FrameRouting(FrameBoxes &frames);

    /// The frame for this operator's captions.
    void choose(int frame);
    /// Shows an own caption. Returns it as the others get it.
    QString fillFrame(const QString &caption);

private:
    void turn(bool on);
    void clear();
    void fill(const QString &caption);
    void takeBack();
    void show() const;

    FrameBoxes &frames;
    QString CurrentFrameKey;
    std::array<QString, frameCount> texts;
    /// Since captions were last shown: another display may still show a text there, if it has missed the last
    /// clearing. Among captions, a clearing would be read as one.
    std::set<int> filled;
    struct Change
    {
        int frame;
        QString before;
    };
    QList<Change> changes;    ///< by the captions that can be taken back
    bool hasCaptions = false; ///< since it was turned on
    bool hasToldDisplays = false;
};
