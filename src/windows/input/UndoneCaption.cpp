#include "input/UndoneCaption.h"

#include "app/Unit1.h"

namespace {

QString withCaption(const QString &input, const QString &caption, bool appendAtEnd)
{
    QStringList lines = input.split(u'\n');
    QString *neighbour = &lines.first();
    if (orvo2e->CheckBox35->isChecked()) { // "入力部内で改行する。"
        // "「空行のみ改行」を指定した時": then only an empty caption was a line of its own.
        const bool wasLine = !orvo2e->CheckBox36->isChecked() || caption.isEmpty();
        if (wasLine && !input.isEmpty())
            return appendAtEnd ? input + u'\n' + caption : caption + u'\n' + input;
        neighbour = appendAtEnd ? &lines.last() : &lines.first();
    }
    *neighbour = appendAtEnd ? *neighbour + caption : caption + *neighbour;
    return lines.join(u'\n');
}

} // namespace

void restoreTo(InputBox &box, const QString &caption, bool appendAtEnd)
{
    const QString text = withCaption(box.toPlainText(), caption, appendAtEnd);
    QTextCursor cursor = box.textCursor();
    cursor.select(QTextCursor::Document);
    cursor.insertText(text);
    box.setTextCursor(cursor);
}
