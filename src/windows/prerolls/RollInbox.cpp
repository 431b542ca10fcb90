/*
 * Passes lines from the inbox to the end of the roll when the inbox changes, and holds them back
 * while the roll is converting, until conversionEnded fetches them.
 */
#include "prerolls/RollInbox.h"

#include "controls/Roll.h"

#include <QCheckBox>

RollInbox::RollInbox(QPlainTextEdit &inbox, Roll &roll, const QCheckBox &isOn)
    : inbox(inbox), roll(roll), isOn(isOn)
{
    connect(&inbox, &QPlainTextEdit::textChanged, this, [this] { pass(false); });
    connect(&roll, &Roll::conversionEnded, this, [this] { pass(true); });
}

/// What had to wait for the operator comes in whole lines.
void RollInbox::pass(bool whole)
{
    if (!isOn.isChecked() || roll.isConverting() || inbox.document()->isEmpty())
        return;
    const QStringList arrived = inbox.toPlainText().split(u'\n');
    // This emits textChanged and enters pass() again, which returns at once because the inbox is
    // empty.
    inbox.clear();
    QStringList lines;
    for (const QString &line : arrived)
        lines += split && !whole ? split(line) : QStringList(line);
    roll.addLines(lines);
    if (showsNewest && !roll.hasFocus())
        roll.scrollLines(roll.blockCount());
}
