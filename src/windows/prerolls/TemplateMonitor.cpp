#include "prerolls/TemplateMonitor.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "prerolls/Temp_moni_qa.h"
#include "team/Team.h"

namespace {

/// Room for several senders at once; one that never begins anew can't fill the memory.
constexpr int mostLines = 100;

QPlainTextEdit *boxOf(MonitorPart part)
{
    return part == MonitorPart::Upper ? Ftemp_moni_qa->RichEdit2 : Ftemp_moni_qa->RichEdit1;
}

/// The lines are kept beside their box, which can't tell an empty one from none.
void receive(QStringList &lines, const ReceivedText &received)
{
    const QString text = received.text();
    if (text == monitorPartBegins)
        return lines.clear();
    const QString line = text == emptyLine ? QString() : text;
    lines += line;
    if (lines.size() > mostLines)
        lines.removeFirst();
    // "テンプレート前ロールモニタ通信チェック"
    if (Fip_list->CheckBox88->isChecked() && !line.isEmpty())
        Fip_list->RichEdit1->appendPlainText(received.sender + u':' + line);
}

} // namespace

void receiveMonitorLines()
{
    for (const MonitorPart part : {MonitorPart::Upper, MonitorPart::Lower}) {
        orvo2e->team->transport.handle(serviceOf(part),
                                       [part, lines = QStringList()](const ReceivedText &received) mutable {
                                           receive(lines, received);
                                           showInMonitor(part, lines);
                                       });
    }
}

void showInMonitor(MonitorPart part, const QStringList &lines)
{
    boxOf(part)->setPlainText(lines.join(u'\n'));
}
