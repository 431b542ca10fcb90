/*
 * Passes texts to the log window. While F_msg_box is null, AddMessageLog falls back to qWarning
 * and addTroubleLine drops its line.
 */
#include "options/MessageLog.h"

#include "main/Unit1.h"
#include "options/Msg_box.h"

void AddMessageLog(const QString &text)
{
    if (F_msg_box)
        F_msg_box->add(text);
    else // only before the windows exist
        qWarning("%s", qUtf8Printable(text));
}

void addTroubleLine(const QString &line)
{
    if (F_msg_box)
        F_msg_box->RichEdit1->appendPlainText(line);
}

bool showsNotices()
{
    return orvo2e->CheckBox_qb_23->isChecked();
}
