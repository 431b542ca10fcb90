/*
 * Moves an operator through the lines of a page and adds or removes lines, by buttons, by a line
 * number and by keys caught in two text boxes. Each edit works on a copy of the panel's page,
 * gives it back with panel.change() and then calls show(), which also writes the line number.
 * Lines count from 0 in the code and from 1 in the number box.
 */
#include "slides/LineEditing.h"

#include "controls/NumberBoxes.h"
#include "slides/FormatPanel.h"
#include "slides/Slide_mae_qb.h"

#include <QKeyEvent>
#include <QRegularExpression>

namespace {

/// The line takes the place of a removed first one. What it had from that one, it says itself now.
QString asFirst(const QString &line, const QString &removed)
{
    using enum LineField;
    // Matches an empty field, "c", and "r" or "o" with a number, such as "r10". These lean on the
    // line before, so they get the removed line's value; a value of its own, such as "120", stays.
    static const QRegularExpression goesOn(QStringLiteral("^(c|[ro][-0-9.]+)?$"));
    const SlideFields<LineField> before(removed);
    SlideFields<LineField> fields(line);
    for (const LineField field : {LineX, LineY, FontSize, FontColor, FontName}) {
        if (goesOn.match(fields[field]).hasMatch())
            fields.set(field, before[field]);
    }
    // The width follows the colour: only a line that took over its outline colour takes the
    // outline width too.
    if (fields[OutlineColor] == u"c")
        fields.set({{OutlineColor, before[OutlineColor]}, {OutlineWidth, before[OutlineWidth]}});
    return fields.line();
}

} // namespace

LineEditing::LineEditing(FormatPanel &panel) : panel(panel)
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    // show() sets this box as well. The comparison with the panel's line ends the circle, since
    // the number then already fits.
    connect(window.Edit1, &QLineEdit::textChanged, this, [this, &window] { // "編集行"
        const std::optional<int> number = numberIn(window.Edit1);
        if (number && *number != this->panel.line() + 1)
            show(this->panel.page(), *number - 1);
    });
    followButtons();
    for (QWidget *box : {window.Edit5, window.Edit8})
        box->installEventFilter(this);
}

void LineEditing::show(const SlidePage &page, int line)
{
    panel.show(page, line);
    // The number is read back from the panel, not from the argument, so the box names the line
    // that is really shown.
    F_slide_mae_qb->Edit1->setText(QString::number(page.lines.isEmpty() ? 0 : panel.line() + 1));
}

void LineEditing::followButtons()
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    connect(window.Button8, &QPushButton::clicked, this, &LineEditing::insertBefore); // "前に空行挿入"
    connect(window.Button9, &QPushButton::clicked, this, &LineEditing::append); // "新しい行を最後に追加"
    connect(window.Button15, &QPushButton::clicked, this, &LineEditing::remove); // "この行削除"
}

bool LineEditing::eventFilter(QObject *watched, QEvent *event)
{
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    // Returning false leaves the event to the box, so ordinary typing goes on as usual.
    if (event->type() != QEvent::KeyPress)
        return false;
    const int key = static_cast<QKeyEvent *>(event)->key();
    if (watched == window.Edit5)
        return press(key);
    if (watched != window.Edit8 || (key != Qt::Key_Return && key != Qt::Key_Enter))
        return false;
    window.PageControl2->setCurrentWidget(window.TabSheet4); // "行指定"
    if (window.CheckBox2->isChecked())                       // "表示文にコピー"
        panel.change(LineField::LineText, window.Edit8->text());
    window.Edit5->selectAll(); // a new line holds a blank
    window.Edit5->setFocus();
    return true;
}

bool LineEditing::press(int key)
{
    switch (key) {
    case Qt::Key_Return:
    case Qt::Key_Enter:
        insert(panel.line() + 1, QStringLiteral("Enterで保存し新行追加した。"));
        return true;
    case Qt::Key_Up:
    case Qt::Key_Down:
        show(panel.page(), panel.line() + (key == Qt::Key_Down ? 1 : -1));
        return true;
    case Qt::Key_PageUp:
    case Qt::Key_PageDown:
        F_slide_mae_qb->turnPages(key == Qt::Key_PageDown ? 1 : -1);
        return true;
    default:
        return false;
    }
}

void LineEditing::insert(int line, const QString &prompt)
{
    SlidePage page = panel.page();
    line = std::min(line, int(page.lines.size()));
    const TF_slide_mae_qb &window = *F_slide_mae_qb;
    const QLineEdit *look = line == 0 ? window.Edit23 : window.Edit25; // "１行目規定値", "追加行規定値"
    page.lines.insert(line, look->text());
    write(page, line, prompt);
}

/// A new first line looks like the old one and takes its place. That one goes on below it, as any added line;
/// a picture stays where it is.
void LineEditing::insertBefore()
{
    using enum LineField;
    const QString prompt = QStringLiteral("行を挿入しました");
    SlidePage page = panel.page();
    SlideFields<LineField> first(page.lines.value(0));
    // The exchange of looks is only for a first line that has no picture. Other cases get an
    // ordinary line with the default look.
    if (page.lines.isEmpty() || panel.line() > 0 || !first[PictureWidth].isEmpty())
        return insert(panel.line(), prompt);
    const SlideFields<LineField> added(F_slide_mae_qb->Edit25->text());
    SlideFields<LineField> second = first;
    // Only the position comes from the defaults for added lines; text, font and colours of the old
    // first line go down with it.
    for (const LineField field : {LineX, LineY})
        second.set(field, added[field]);
    first.set(LineText, {});
    page.lines.first() = second.line();
    page.lines.prepend(first.line());
    write(page, 0, prompt);
}

void LineEditing::write(const SlidePage &page, int line, const QString &prompt)
{
    panel.change(page, line);
    show(page, line);
    // setText() doesn't emit textEdited, the signal by which PagePanel stores typing, so the
    // prompt never becomes the line's text. Being selected, it gives way to the first key.
    F_slide_mae_qb->Edit5->setText(prompt);
    F_slide_mae_qb->Edit5->selectAll();
    F_slide_mae_qb->Edit5->setFocus();
}

/// An empty last line is taken over.
void LineEditing::append()
{
    SlidePage page = panel.page();
    // The text is the first field of a line, so a leading comma means that it is empty. The line
    // is replaced by a default one, and its own formats go.
    const bool takesOver = !page.lines.isEmpty() && page.lines.last().startsWith(u',');
    if (takesOver)
        page.lines.removeLast();
    // insert() starts from the panel's page, so the panel needs the shortened one first; otherwise
    // the removed line would still be there.
    panel.show(page);
    insert(int(page.lines.size()),
           takesOver ? QStringLiteral("最後の空行に書込ます") : QStringLiteral("最後に行を追加しました。"));
}

void LineEditing::remove()
{
    SlidePage page = panel.page();
    if (page.lines.isEmpty())
        return;
    const QString removed = page.lines.takeAt(panel.line());
    // Only a removed first line leaves a successor that has to state what it inherited.
    if (panel.line() == 0 && !page.lines.isEmpty())
        page.lines.first() = asFirst(page.lines.first(), removed);
    panel.change(page, panel.line());
    show(page, panel.line());
}
