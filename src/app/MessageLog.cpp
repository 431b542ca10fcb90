/*
 * Appends reports to the message window, those from AddMessageLog under a rule and the time;
 * without a window they are dropped.
 */
#include "app/MessageLog.h"

#include "app/Msg_box.h"

#include <QTime>

void AddMessageLog(const QString &text)
{
    addTroubleLine(QStringLiteral("-------------------\n%1\n")
                        .arg(QTime::currentTime().toString(QStringLiteral("H:mm:ss"))) +
                    text);
}

void addTroubleLine(const QString &lines)
{
    if (F_msg_box)
        F_msg_box->RichEdit1->appendPlainText(lines);
}
