#include "internet/EchoBack.h"

#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "operators/EchoWatch.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "prerolls/Temp_moni_qa.h"
#include "stage/Stage.h"
#include "team/GroupMail.h"
#include "team/MemberSlots.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {
constexpr int longestPage = 1450;
}

EchoBack::EchoBack()
{
    connect(orvo2e->stage.get(), &Stage::textChanged, this, [this] {
        if (orvo2e->StartupReady && Fip_list->CheckBox16->isChecked())
            sendDisplay();
    });
    connect(&repeatDue, &Timer::timeout, this, [this] {
        repeatDue.stop();
        SendEchoBack(LastEchoPage);
    });
    orvo2e->team->transport.handle(Service::EchoBack,
                                   [this](const ReceivedText &received) { receive(received); });
}

void EchoBack::sendDisplay()
{
    const SmoothScroll &scroll = orvo2e->stage->captions.scroll;
    QString page;
    for (int i = 0; i <= scroll.DisplayLineCount(); ++i)
        page +=
            orvo2e->stage->text().visibleRow(scroll.ScrollTarget() - scroll.DisplayLineCount() + i) + u'\n';
    if (!preventsDrops())
        return SendEchoBack(page);
    digit = (digit + 1) % 10;
    LastEchoPage = QString::number(digit) + page;
    SendEchoBack(LastEchoPage);
    repeatDue.setInterval(100);
}

void EchoBack::SendEchoBack(const QString &page)
{
    if (const int bytes = byteLength(page); bytes > longestPage)
        AddMessageLog(
            QStringLiteral("【警告】表示画面の文字数が多過ぎてエコーバックで送信できません。約700文字以下:%1")
                .arg(bytes));
    else
        sendToMembers(orvo2e->team->transport, Service::EchoBack,
                      page.isEmpty() ? emptyLine.toString() : page, QStringLiteral("echo"));
}

void EchoBack::receive(const ReceivedText &received)
{
    const int slot = members().enabledSlotOf(received.sender);
    if (slot == 0)
        return;
    QString page = received.text();
    if (preventsDrops()) {
        if (!isNew(slot, received.bytes))
            return;
        if (!page.isEmpty() && page[0] >= u'0' && page[0] <= u'9')
            page.remove(0, 1);
        Frenraku_qa->echoWatch->echoCame();
    }
    Ftemp_moni_qa->RichEdit3->setPlainText(page == emptyLine ? QString() : page);
}

bool EchoBack::isNew(int slot, const QByteArray &page)
{
    Received &last = lastOf.at(slot);
    if (page == last.page)
        return false;
    if (!page.isEmpty() && page[0] >= '0' && page[0] <= '9') {
        const int digit = page[0] - '0';
        if (!last.page.isEmpty() && digit != (last.digit + 1) % 10)
            ++lostPages;
        last.digit = digit;
    }
    last.page = page;
    return true;
}
