/*
 * Puts the lines of a roll on the notice ticker, on other PCs through the link and in the own
 * window, as two options choose. showTelop() sets the ticker's options first, then stops, fills
 * and starts it for each chosen target. The state lives in the controls of the two windows, so
 * both must exist before a call.
 */
#include "prerolls/RollTelop.h"

#include "operators/Oshirase_qa.h"
#include "operators/TickerLink.h"
#include "options/MessageLog.h"
#include "prerolls/RollOptions.h"
#include "prerolls/Temp_mae_qa.h"

#include <array>

namespace {

bool sends()
{
    return Ftemp_mae_qa->CheckBox4->isChecked(); // "LAN流す"
}

bool showsHere()
{
    return Ftemp_mae_qa->CheckBox5->isChecked(); // "自分に表示"
}

/// "表示を左端で止める。": the text stays, else it is gone when it has passed.
void ApplyTelopStopOption()
{
    // CheckBox11 and CheckBox5 end up opposite. CheckBox9 is unticked only for text that stays and
    // keeps its state otherwise.
    const TFoshirase_qa &ticker = *Foshirase_qa;
    const bool stays = tickerStopsAtLeft();
    ticker.CheckBox11->setChecked(stays);
    ticker.CheckBox5->setChecked(!stays);
    ticker.CheckBox8->setChecked(false);
    if (stays)
        ticker.CheckBox9->setChecked(false);
}

/// "カンマで区切った設定も送信する。": settings stand behind the text.
void fillTicker(const QString &line)
{
    if (sendsTickerSettings())
        Foshirase_qa->link->PlayTelopLine(line);
    else
        Foshirase_qa->Edit1->setText(line);
}

} // namespace

bool isTelopRoll(int roll)
{
    const std::array options{Ftemp_mae_qa->CheckBox6, Ftemp_mae_qa->CheckBox7, Ftemp_mae_qa->CheckBox8};
    // Roll 1 is CheckBox6 and roll 3 is CheckBox8; at() throws for numbers outside 1 to 3.
    return options.at(roll - 1)->isChecked();
}

bool checkTelopOptions(int roll)
{
    const bool areSet = isTelopRoll(roll) && sendsTickerSettings();
    // The digit in the message is full-width: for roll 2 it is the full-width zero plus 2.
    if (!areSet)
        AddMessageLog(
            QStringLiteral("設定付きのテロップ文を流すには、「テンプレート・前ロール」の「ﾃﾛｯﾌﾟ」ページで、"
                           "「送信する前ロール」の「%1」と「カンマで区切った設定も送信する。」に"
                           "チェックを入れてください。")
                .arg(QChar(u'０' + roll)));
    return areSet;
}

void showTelop(const QString &line)
{
    ApplyTelopStopOption();
    if (sends()) {
        Foshirase_qa->link->SendTelopStop();
        fillTicker(line);
        Foshirase_qa->link->SendTelop();
    }
    if (showsHere()) {
        Foshirase_qa->StopTelop();
        fillTicker(line);
        Foshirase_qa->StartTelop(false);
    }
}

void clearTelop()
{
    Foshirase_qa->CheckBox8->setChecked(false); // "設定画面を表示する(*2)"
    Foshirase_qa->CheckBox5->setChecked(true);  // "テロップウィンドを消す(*2)"
    if (sends())
        Foshirase_qa->link->SendTelopStop();
    if (showsHere())
        Foshirase_qa->StopTelop();
}
