/*
 * Keeps a script in step with three views: the frame where one page is typed, the contents list
 * and the slide display. Commands go through change(), which alters the text and then renews list
 * and page. Typing takes the other way: takeTyped() reads the frame back into the text and renews
 * only what it must, so that the cursor stays. isShowing keeps the two ways apart. Most commands
 * ask endsFlow() first and do nothing more if it says yes.
 */
#include "slides/ScriptDesk.h"

#include "controls/Appearance.h"
#include "controls/TimedFlow.h"
#include "options/MessageLog.h"
#include "prerolls/RollTimes.h"
#include "slides/EditorDisplay.h"
#include "slides/FormatPage.h"
#include "slides/ScriptKeys.h"
#include "slides/Slide_editer.h"

#include <QApplication>
#include <QScopedValueRollback>

namespace {

Roll &frame()
{
    return *F_slide_editer->RichEdit4;
}

ContentsList &contents()
{
    return *F_slide_editer->RichEdit8;
}

bool undoes(int key, Qt::KeyboardModifiers modifiers)
{
    return key == Qt::Key_Z && modifiers == Qt::ControlModifier;
}

bool redoes(int key, Qt::KeyboardModifiers modifiers)
{
    // The modifiers are compared as a whole, so Ctrl+Shift+Z isn't taken for Ctrl+Z.
    return (key == Qt::Key_Y && modifiers == Qt::ControlModifier) ||
           (key == Qt::Key_Z && modifiers == (Qt::ControlModifier | Qt::ShiftModifier));
}

} // namespace

ScriptDesk::ScriptDesk(EditorDisplay &display, const FormatPage &formats) : display(display), formats(formats)
{
    contents().onlyF1 = true;
    for (QWidget *box : {static_cast<QWidget *>(&contents()), static_cast<QWidget *>(&frame())})
        setColour(box, QPalette::WindowText, Qt::black); // only the caption of its group changes
    // If the page may not be changed, the mark goes back to the page that is still in the frame.
    connect(&contents(), &ContentsList::marked, this, [this](int page) {
        if (hasScript() && !endsFlow())
            goTo(page);
        else
            contents().mark(text.pages().current());
    });
    contents().addKeys([this](int key, Qt::KeyboardModifiers modifiers) {
        if (undoes(key, modifiers))
            undo();
        else if (redoes(key, modifiers))
            redo();
        else
            return false;
        return true;
    });

    addScriptKeys(frame());
    frame().addKeys([this](int key, Qt::KeyboardModifiers modifiers) {
        // What was typed on this page is undone as in any text, then what was done before.
        if (undoes(key, modifiers))
            frame().document()->isUndoAvailable() ? frame().undo() : undo();
        else if (redoes(key, modifiers))
            frame().document()->isRedoAvailable() ? frame().redo() : redo();
        else
            return (key == Qt::Key_Return || key == Qt::Key_Enter) && endSeparator();
        return true;
    });
    // showPage() fills the frame too, and that would otherwise be taken for typing and read back.
    connect(&frame(), &QPlainTextEdit::textChanged, this, [this] {
        if (!isShowing)
            takeTyped();
    });
    connect(qApp, &QApplication::focusChanged, this, [this](const QWidget *, const QWidget *now) {
        // Only the ending matters here, so the answer isn't used: whoever enters the frame is
        // about to type.
        if (now == &frame())
            endsFlow();
        for (const auto &[group, box] :
             {std::pair<QWidget *, QWidget *>{F_slide_editer->GroupBox53, &contents()},
              {F_slide_editer->GroupBox56, &frame()}})
            setColour(group, QPalette::WindowText,
                      now == box ? Qt::red : F_slide_editer->palette().color(QPalette::WindowText));
    });
    connect(F_slide_editer->Edit19, &QLineEdit::textChanged, this,
            [this](const QString &separator) { text.setSeparator(separator); });
    followButtons();
}

void ScriptDesk::followButtons()
{
    const TF_slide_editer &window = *F_slide_editer;
    connect(window.Button87, &QPushButton::clicked, this, [this] { // "次に頁挿入"
        if (!isLoaded || endsFlow())
            return;
        change(&ScriptText::insertPage);
        frame().setFocus();
    });
    const std::pair<const QPushButton *, Change> changes[] = {
        {window.Button74, &ScriptText::removePage}, // "ページ消去"
        {window.Button100, &ScriptText::joinPage},  // "ページ結合"
    };
    // The local "change" hides the method of that name, hence the "this->" below.
    for (const auto &[button, change] : changes) {
        connect(button, &QPushButton::clicked, this, [this, change = change] {
            if (!isLoaded || endsFlow())
                return;
            this->change(change);
        });
    }
    connect(window.Button75, &QPushButton::clicked, this, &ScriptDesk::copy);
    connect(window.Button76, &QPushButton::clicked, this, &ScriptDesk::paste);
    connect(window.Button58, &QPushButton::clicked, this, [this] { // "ｺﾋﾟｰ初期化"
        if (!F_slide_editer->CheckBox12->isChecked())
            AddMessageLog(QStringLiteral("「連続コピー」のチェックが入っていない時は初期化は不要です。"));
        copied.clear();
    });
    connect(window.Button4, &QPushButton::clicked, this, [this] { // "ﾛｰﾙ初期化"
        if (endsFlow())
            return;
        // Set before change(), because showContents() does nothing as long as no script is loaded.
        isLoaded = true;
        change([](ScriptText &text) { text.setText({}); });
        frame().setFocus();
    });
    connect(window.Button11, &QPushButton::clicked, this, [this] { // "目次更新"
        if (hasScript() && !endsFlow())
            showContents();
    });
    connect(window.CheckBox13, &QCheckBox::toggled, this,
            &ScriptDesk::showContents); // "^[ ]ルビ指定を除いて目次にする。"
}

bool ScriptDesk::hasScript() const
{
    if (!isLoaded)
        AddMessageLog(QStringLiteral("前ロールが読み込まれていません。"));
    return isLoaded;
}

void ScriptDesk::open(const QStringList &lines)
{
    isLoaded = true;
    change([&lines](ScriptText &text) { text.setText(lines); });
    contents().setFocus();
}

void ScriptDesk::change(const Change &change)
{
    change(text);
    showContents();
    showPage();
}

void ScriptDesk::goTo(int page)
{
    text.goTo(page);
    // Typing leaves the list behind the text. It is renewed on leaving the page; otherwise moving
    // the mark is enough.
    if (contentsAreOld)
        showContents();
    else
        contents().mark(text.pages().current());
    showPage();
}

void ScriptDesk::showAgain()
{
    if (!isLoaded)
        return;
    showPage();
    contents().setFocus();
}

/// "連続コピー" adds to what was copied before.
void ScriptDesk::copy()
{
    // Without pages there is none in hand to copy.
    if (!isLoaded || endsFlow() || text.pages().isEmpty())
        return;
    if (!F_slide_editer->CheckBox12->isChecked())
        copied.clear();
    copied.append(text.pages().page());
}

void ScriptDesk::paste()
{
    if (!isLoaded || endsFlow())
        return;
    if (copied.isEmpty())
        return AddMessageLog(QStringLiteral("ページをコピーしてから貼り付けてください。"));
    change([this](ScriptText &text) { text.paste(copied); });
}

void ScriptDesk::undo()
{
    if (endsFlow())
        return;
    // What was typed on this page and taken back in its frame can come again too.
    if (const QTextDocument &typed = *frame().document(); typed.isRedoAvailable()) {
        // Typing that was undone in the frame is known only to the frame's own redo steps. All of
        // them are played again, the result is given to the text and undone there, so that redo()
        // can find it later. The undo after this block then goes back one step more. The guard
        // keeps takeTyped() out meanwhile.
        const QScopedValueRollback guard(isShowing, true);
        while (typed.isRedoAvailable())
            frame().redo();
        text.setLines(frame().lines());
        text.undo();
    }
    change(&ScriptText::undo);
}

void ScriptDesk::redo()
{
    if (!endsFlow())
        change(&ScriptText::redo);
}

void ScriptDesk::takeTyped()
{
    // Counted before the lines go in: a different number afterwards shows that typing has made a
    // page.
    const qsizetype pages = text.pages().pages().size();
    text.setLines(frame().lines());
    // Typing into an empty frame is enough to begin a script.
    isLoaded = true;
    contentsAreOld = true;
    // Whoever has typed the whole time may go on with a click.
    if (hasTypedSeparator && frame().textCursor().position() == 1 + noPageTime.size() && takeTypedTime()) {
        // takeTypedTime() ends in showPage(), which clears this flag, so it has to be set again.
        hasTypedSeparator = true; // Enter ends its line all the same
        return;
    }
    // No new page: only the slide is drawn again. The frame is left alone, and the list waits for
    // goTo().
    if (pages > 0 && text.pages().pages().size() == pages)
        return display.showAgain(slide());
    if (text.pages().pages().size() == 1) { // the first has come into being
        showContents();
        // The frame already holds what was typed, so showSlide() is enough, and the cursor isn't
        // moved as it could be by showPage().
        return showSlide();
    }
    // A separator was typed: what stands behind it is on a page of its own now, and so is what follows.
    text.goTo(text.pages().current() + 1);
    showContents();
    showPage();
    // Comes last, because showPage() clears it.
    hasTypedSeparator = true;
}

/// Enter ends the line of a separator that was typed, and adds none.
bool ScriptDesk::endSeparator()
{
    // The first Enter uses the flag up, whatever the result. It is swallowed if the cursor is
    // still at the start or a valid time stands before it; after other text it breaks the line as
    // usual.
    return std::exchange(hasTypedSeparator, false) && (frame().textCursor().atStart() || takeTypedTime());
}

/// ",00:01:00:000" behind a separator that was typed belongs to its line.
bool ScriptDesk::takeTypedTime()
{
    QTextCursor typed = frame().textCursor();
    // Selects what stands between the start of the page and the cursor.
    typed.movePosition(QTextCursor::Start, QTextCursor::KeepAnchor);
    const QString rest = typed.selectedText();
    // The comma is needed, and what follows must be a time. Otherwise the text stays where it is,
    // as part of the page.
    if (!rest.startsWith(u',') || !ParseScheduleTime(rest.sliced(1)))
        return false;
    // This runs takeTyped() once more, now with the cursor at 0, so it can't come back here. It
    // gives the text the lines without the time, before setTime() works on them.
    typed.removeSelectedText();
    change([&rest](ScriptText &text) { text.setTime(text.pages().current(), rest.sliced(1)); });
    return true;
}

void ScriptDesk::showPage()
{
    // Belongs to the page just typed, so showing a page ends it.
    hasTypedSeparator = false;
    {
        // The block ends the guard before the slide is shown, so that typing counts again from
        // there on.
        const QScopedValueRollback guard(isShowing, true);
        frame().setLines(text.pages().page().lines);
    }
    showSlide();
}

void ScriptDesk::showSlide()
{
    F_slide_editer->Label2->setText(QString::number(text.pages().current() + 1));
    display.show(slide());
    emit pageShown();
}

void ScriptDesk::showContents()
{
    if (!isLoaded)
        return;
    // List and text agree again from here on, so goTo() can do with moving the mark.
    contentsAreOld = false;
    // "^[ ]ルビ指定を除いて目次にする。"
    contents().list(text.contents(!F_slide_editer->CheckBox13->isChecked()), text.pages().current());
}

SlidePage ScriptDesk::slide() const
{
    // The formats are asked anew each time, so a changed format shows with the next drawing.
    return slideFromPage(text.pages().page(), formats.formats());
}
