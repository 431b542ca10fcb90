/*
 * Holds the lines of one roll and shows the current one in the box, with the others in the views
 * around it. Changes of line pass through goTo(), which keeps the number within the text,
 * refreshes the views and then emits lineChanged.
 */
#include "prerolls/ManuscriptRoll.h"

#include "controls/InputBox.h"
#include "controls/LineView.h"

#include <QLabel>
#include <QLineEdit>

ManuscriptRoll::ManuscriptRoll(const Controls &controls) : controls(controls)
{
}

void ManuscriptRoll::setLines(const QStringList &newLines)
{
    text = newLines;
    forgetFound();
    const QString numbered = numberedLines().join(u'\n');
    controls.before->setPlainText(numbered);
    controls.after->setPlainText(numbered + u'\n'); // nothing follows on the last line
    current = 0;
    goTo(1);
}

QStringList ManuscriptRoll::numberedLines() const
{
    QStringList numbered;
    numbered.reserve(text.size());
    for (const QString &line : text)
        numbered.append(QStringLiteral("%1: %2").arg(numbered.size() + 1).arg(line));
    return numbered;
}

void ManuscriptRoll::goTo(int line)
{
    // The lower limit comes first, so an empty roll ends at 0 and value(-1) gives an empty box.
    const int before = std::exchange(current, std::min(std::max(line, 1), lineCount()));
    controls.box->setText(text.value(current - 1));
    controls.box->setCaret(0);
    refresh();
    if (current != before)
        emit lineChanged(current);
}

void ManuscriptRoll::finishLine()
{
    if (isAtEnd())
        controls.box->setText({});
    else
        goTo(current + 1);
}

void ManuscriptRoll::refresh()
{
    controls.number->setText(QString::number(current));
    controls.before->showUpTo(current);
    controls.after->showFrom(current);
}

void ManuscriptRoll::find(const QString &words, QTextDocument::FindFlags how)
{
    const QTextDocument all(text.join(u'\n'));
    const bool upwards = how.testFlag(QTextDocument::FindBackward);
    const QTextCursor place = all.find(words, upwards ? found.begin : found.end, how);
    if (place.isNull())
        return;
    found = {place.selectionStart(), place.selectionEnd()};
    goTo(place.blockNumber() + 1);
}
