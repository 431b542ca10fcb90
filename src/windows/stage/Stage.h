#pragma once

#include "display/CaptionWriter.h"
#include "network/CaptionMessages.h"
#include "stage/FramelessDisplay.h"
#include "stage/InputProgress.h"
#include "stage/LineFit.h"
#include "stage/Screen.h"
#include "stage/ScrollingCaptions.h"
#include "stage/WordProcessorScreen.h"

#include <memory>

/// Brings captions to the display and takes them back. Everyone who has a caption to show, from here or
/// from another PC, calls this; whoever passes captions on listens to its signals. The display's font and
/// colours are those of RichEdit2.
class Stage : public QObject
{
    Q_OBJECT

    CaptionWriter captionWriter;

public:
    Stage();
    ~Stage() override;

    const DisplayBuffer &text() const { return captionWriter.buffer(); }
    /// In parallel: the next caption goes on in the writer's line.
    bool hasLine(int writer) const { return captionWriter.hasLine(writer); }

    // Captions of the others, and the own ones. Writers are those of Caption.

    void ShowCaptionLine(const Caption &caption);
    /// For a caption that had to wait: it was passed on when it came.
    void ShowHeldCaption(const Caption &caption);
    void ShowOwnCaption(const QString &text);

    /// The own undo key: the newest caption leaves the display and is given back. Nothing when there is none.
    std::optional<QString> UndoOwnLine();
    void UndoMemberLine(int writer);
    void DeleteLastDisplayChar(int writer);
    void ClearDisplay();

    /// What somebody is typing stands in the place of the coming caption.
    void ShowTyping(int writer, const QString &typed);
    void EndTyping(int writer);

    // Text that is no caption. No undo reaches behind it.

    /// Adds whole lines, which scroll in like captions.
    void AddLines(const QStringList &lines);
    /// Shows corrected lines at once, and nothing above them. What was written behind the place belongs
    /// behind them: it came while they were on their way.
    void ShowCorrectedLines(const QStringList &lines, TextPlace since);
    /// Puts a new text into the place of the whole one.
    void ReplaceText(const QStringList &lines);
    /// The operator has corrected the lines from the first to the last; the new ones are parted by "\n".
    void CorrectLines(int first, int last, const QString &lines);
    /// Changes words in the text that the audience sees.
    void ChangeWords(const ParagraphChange &change);
    /// The first lines leave the text; others stand there for them. Nobody sees it, unless they are on the
    /// display, and captions can be taken back as before.
    void replaceBeginning(int lines, const QStringList &replacement);
    /// Lets all displays of the group show what this one shows.
    void SendCorrection();

    // The picture. One is drawn for all canvases, soon after it was asked for.

    void RedrawDisplay() { screen.redraw(); }
    /// Back to the newest line and the usual speed.
    void ResetDisplayView();
    /// A window that had taken over the display closes: the captions stand in their frame again.
    void RestoreMainDisplay();
    /// The lines get the room that another size needs.
    void setFont(const QFont &font);
    void setColours(const QColor &textColour, const QColor &background);
    /// Empties the pictures of the codes `a to `h.
    void ClearInlinePictures();

    Screen screen;
    ScrollingCaptions captions{screen, captionWriter};
    LineFit lineFit{screen, captions};
    FramelessDisplay frameless{*this};
    WordProcessorScreen wordProcessor{*this};
    InputProgress progress{*this};

signals:
    /// Someone else's caption is about to be shown: the place to pass it on.
    void captionReceived(const Caption &caption);
    /// The text of the display is another one now.
    void textChanged();
    void backgroundChanged();
    /// "undo", "del" or "cls" was carried out here; the own undo tells of itself below.
    void edited(EditWord word);
    /// Whoever took it back.
    void captionTakenBack();
    /// Another PC took back a caption of so many bytes.
    void memberCaptionUndone(int bytes);
    /// The other PCs of the group are to show these lines and nothing else.
    void linesCorrected(const QStringList &lines);
    /// The other PCs of the group are to undo their newest caption too.
    void undoForMembers();
    /// The same for all groups of the channel, this PC included.
    void undoForEveryone();

private:
    void addCaption(const Caption &caption);
    /// How many bytes left the display.
    int undoCaption(int writer);
    int topRow() const;
    void changeLineOf(int writer, const std::function<void()> &change);
    void textGrew();
    void textShrank();
    void textChangedFrom(int rowsBefore);

    /// The parts that only listen, and that nobody calls.
    struct Listeners;
    const std::unique_ptr<Listeners> listeners;
    bool OwnLineLast = false;
};
