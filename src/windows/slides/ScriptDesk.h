#pragma once

#include "slides/ScriptSlides.h"

#include <QObject>

class EditorDisplay;
class FormatPage;

/// "編集": a script is written page by page. The window and the display show the page in hand; whatever is
/// typed there is in the script at once.
class ScriptDesk : public QObject
{
    Q_OBJECT

public:
    ScriptDesk(EditorDisplay &display, const FormatPage &formats);

    const ScriptText &script() const { return text; }
    /// A text was loaded or begun. If not, the operator is told.
    bool hasScript() const;
    void open(const QStringList &lines);

    using Change = std::function<void(ScriptText &)>;
    /// Carries it out and shows what has become of the script.
    void change(const Change &change);
    void goTo(int page);
    /// Somebody else has used the controls or the display meanwhile.
    void showAgain();

    /// Asked before anything changes: true when pages were flowing by themselves, and it only ended that.
    std::function<bool()> endsFlow = [] { return false; };

signals:
    void pageShown();

private:
    void followButtons();
    void takeTyped();
    bool endSeparator();
    bool takeTypedTime();
    void copy();
    void paste();
    void undo();
    void redo();
    SlidePage slide() const;
    void showPage();
    void showSlide();
    void showContents();

    EditorDisplay &display;
    const FormatPage &formats;
    ScriptText text;
    QList<SlidePage> copied;
    bool isLoaded = false;
    bool isShowing = false;
    bool contentsAreOld = false;
    bool hasTypedSeparator = false; ///< the page in hand began with it
};
