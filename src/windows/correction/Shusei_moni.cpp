/*
 * Shows the boxes of another PC's palette, one line of text for each, and reports every readable
 * palette message to the CorrectorWatch. Messages are also taken while the window is hidden if
 * this PC types for a palette, because the watch needs them.
 */
#include "correction/Shusei_moni.h"

#include "controls/WindowPlace.h"
#include "correction/CorrectorWatch.h"
#include "correction/Kakunin.h"
#include "correction/PaletteMessage.h"
#include "correction/PaletteOptions.h"
#include "main/Unit1.h"
#include "team/Team.h"

TFshusei_moni *Fshusei_moni = nullptr;

TFshusei_moni::TFshusei_moni()
{
    setupUi(this);
    resize(410, 360);
    move(onDesk({10, 10}));
    look.add({RichEdit1});
}

TFshusei_moni::~TFshusei_moni() = default;

// Needs Fkakunin to exist, whose font and colour dialogs are shared here.
void TFshusei_moni::begin()
{
    watch = std::make_unique<CorrectorWatch>();
    look.chooseFont(Button1, Fkakunin->FontDialog1);
    look.chooseBackground(Button2, Fkakunin->ColorDialog1);
    orvo2e->team->transport.handle(
        Service::PaletteMonitor,
        [this](const ReceivedText &received) {
            if (const std::optional<PaletteLine> line = paletteLineFrom(received.text())) {
                if (isVisible())
                    showLine(*line);
                watch->hearPalette(received.sender);
            }
        },
        [this] { return isVisible() || typesForPalette(); });
}

/// One line of the text is one box of the palette.
void TFshusei_moni::showLine(const PaletteLine &line)
{
    // Box 3 is block 2. Selecting to the end of the block makes insertText() replace the old text.
    QTextCursor cursor(RichEdit1->document()->findBlockByNumber(line.box - 1));
    cursor.movePosition(QTextCursor::EndOfBlock, QTextCursor::KeepAnchor);
    // A line break would start a new block and shift all boxes below it.
    cursor.insertText(QString(line.text).replace(u'\n', u' ').remove(u'\r'));
}
