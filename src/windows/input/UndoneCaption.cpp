/*
 * Brings the newest own caption back from the stage into an input box. takeBack() records the key,
 * undoes the caption, joins it with the text of the box and replaces the whole content.
 */
#include "input/UndoneCaption.h"

#include "controls/Messages.h"
#include "input/Input.h"
#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "records/InputRecord.h"
#include "stage/Stage.h"

namespace {

/// How the record page tells the boxes apart.
QString recordNameOf(const InputBox &box)
{
    if (&box == orvo2e->RichEdit1)
        return QStringLiteral("（Ｕｎｄｏ）");
    if (&box == Fsub_input_qa->RichEdit1)
        return QStringLiteral("（Ｕｎｄｏ：サブ入力Ｗ１）");
    if (&box == Fsub_input_qa->Memo1)
        return QStringLiteral("（Ｕｎｄｏ：サブ入力Ｗ２）");
    return QStringLiteral("（Ｕｎｄｏ：確認修正パレット１）");
}

QString withCaption(const QString &input, const QString &caption, bool appendAtEnd)
{
    QStringList lines = input.split(u'\n');
    // Splitting yields at least one line, even from an empty box. Where boxes don't break lines,
    // the caption joins the first line: "C" appended to "A\nB" gives "AC\nB".
    QString *neighbour = &lines.first();
    if (breaksLinesInBox()) {
        // "「空行のみ改行」を指定した時": then only an empty caption was a line of its own.
        const bool wasLine = !orvo2e->CheckBox36->isChecked() || caption.isEmpty();
        // An empty box needs no line break, so it falls through and receives the caption alone.
        if (wasLine && !input.isEmpty())
            return appendAtEnd ? input + u'\n' + caption : caption + u'\n' + input;
        neighbour = appendAtEnd ? &lines.last() : &lines.first();
    }
    *neighbour = appendAtEnd ? *neighbour + caption : caption + *neighbour;
    return lines.join(u'\n');
}

} // namespace

std::optional<QString> undoOrTell(QWidget &box)
{
    // Set before the attempt, so it holds even if no caption comes back.
    orvo2e->input->captions.needsEnter = true;
    std::optional<QString> caption = orvo2e->stage->UndoOwnLine();
    if (!caption)
        showHint(box, QStringLiteral("戻せる文がありません。訂正や消去より前の文は戻せません。"));
    return caption;
}

std::optional<QString> takeBack(InputBox &box, bool appendAtEnd)
{
    recordOwn(recordNameOf(box));
    std::optional<QString> caption = undoOrTell(box);
    if (!caption)
        return {};
    const QString text = withCaption(box.toPlainText(), *caption, appendAtEnd);
    QTextCursor cursor = box.textCursor();
    cursor.select(QTextCursor::Document);
    // Replacing the selection keeps the box's own undo history, which setPlainText would clear.
    cursor.insertText(text);
    box.setTextCursor(cursor);
    return caption;
}
