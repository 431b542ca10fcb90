#pragma once

#include <QObject>

class InputBox;
class Palette;
struct ReceivedText;

/// Shows the other PCs what stands in the boxes: their correction monitors, and their palettes while those
/// are linked. Linked palettes always hold the same.
class PaletteMirror : public QObject
{
    Q_OBJECT

public:
    explicit PaletteMirror(Palette &palette);

    /// For whoever sends lines to this PC: not every line comes into a box.
    static void giveSignOfLife();

private:
    void follow(int number, const InputBox *box);
    /// The key that emptied the box decides what the others see; 0 for any other reason.
    static void SendPaletteMonitor(int number, const InputBox *box, int key);
    void SendPaletteLink(int number, const InputBox *box) const;
    void receiveLink(const ReceivedText &received);

    Palette &palette;
    bool LinkWriting = false;
};
