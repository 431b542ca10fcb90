/*
 * Sends the line being typed to the partner and to the team's member monitors, which are
 * independent of each other. The text is cut to its last part first, and an empty box is replaced
 * by a word that tells how it was emptied.
 */
#include "input/TypingLine.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

/// The member monitor takes 1023 bytes, the sender's address and what the cipher adds included.
constexpr int longestTypingLine = 700;

/// The end of the text: that is where the operator types.
QString endOf(const QString &text)
{
    // No character takes less than one byte, so at most 700 can fit; the loop then drops more from
    // the front. Of 500 characters with two bytes each, the last 350 remain.
    qsizetype start = std::max<qsizetype>(text.size() - longestTypingLine, 0);
    while (byteLength(QStringView(text).mid(start)) > longestTypingLine)
        ++start;
    return text.mid(start);
}

QString forMembers(int key)
{
    if (key == Qt::Key_Backspace)
        return erasedWithBackspace.toString();
    if (key == Qt::Key_Escape)
        return erasedWithEscape.toString();
    // A change of text comes with key 0 and ends here.
    return emptyLine.toString();
}

} // namespace

void sendTypingLine(const InputBox *box, int key, TypingReach reach)
{
    const QString typed = box->textWithConversion();
    const bool isEmpty = typed.isEmpty() || typed.startsWith(u'\n');
    // The cut comes first, so every line break adds one byte to the 700.
    const QString text = endOf(typed).replace(QStringLiteral("\n"), QStringLiteral("\r\n"));

    MonitorLines &lines = orvo2e->team->monitorLines;
    // "間隔をおく", for the members and for the partner
    const int pause = Fip_list->CheckBox76->isChecked() ? 10 : 0;
    // CheckBox76 sets the pause for both, CheckBox86 for the partner alone.
    const int pauseForPartner = pause > 0 || Fip_list->CheckBox86->isChecked() ? 10 : 0;

    if (orvo2e->team->partner.PartnerDesignated()) {
        const bool cleared = key == Qt::Key_Backspace || key == Qt::Key_Escape;
        const QString word = (cleared ? monitorCleared : monitorEmpty).toString();
        lines.SendToPartner(isEmpty ? word : text);
        if (isEmpty && Fip_list->CheckBox85->isChecked()) // "⑫追加・ﾓﾆﾀ空白"
            lines.SendToPartner(word, pauseForPartner);
    }

    // The partner has been served by now, even when the team doesn't share its typing.
    if (!sharesTyping())
        return;
    const QString line = isEmpty ? forMembers(key) : text;
    const bool repeats = isEmpty && Fip_list->CheckBox73->isChecked(); // "⑪追加・8人空白"
    if (repeats)
        lines.SendMonitorLine(line);
    if (reach == TypingReach::NotDisplays && sendsDisplaysOnlyCommits())
        lines.SendMonitorLineExceptDisplays(line, repeats ? pause : 0);
    else
        lines.SendMonitorLine(line, repeats ? pause : 0);
}
