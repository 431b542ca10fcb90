/*
 * Composes window titles from stored parts: each setter changes its own part and show() rewrites
 * both titles whole, so channel, cipher mark and partner do not overwrite one another. begin()
 * belongs before the setters, because it takes the main window's present title as the fixed start
 * and would otherwise take in a composed one.
 */
#include "team/WindowTitles.h"

#include "correction/Kakunin.h"
#include "correction/Shusei_moni.h"
#include "input/Fkey_memo_qa.h"
#include "input/Sub_input_qa.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Oshirase_qa.h"
#include "operators/Renraku_qa.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/Temp_moni_qa.h"
#include "slides/Slide_mae.h"
#include "team/Wa_stop_moni.h"

void WindowTitles::begin()
{
    main = {orvo2e->windowTitle(), {}};
    subInput = {QStringLiteral("サブ入力ウィンド(ctrl+i)"), {}};
}

void WindowTitles::setChannel(int number)
{
    // With 3 the main window begins with "3：", the sub input window with "3 : ", and the contact
    // window reads "3 : 連絡(ctrl+r)".
    const QString channel = QString::number(number);
    main.channel = channel + QStringLiteral("：");
    subInput.channel = channel + QStringLiteral(" : ");
    show();
    const std::pair<QWidget *, QString> others[] = {
        {Fmoni8_qa, QStringLiteral(" : ８人モニター(ctrl+8)")},
        {Ftemp_moni_qa, QStringLiteral(" : テンプレート前ロールモニタ")},
        {Ffkey_memo_qa, QStringLiteral(" : Ｆキー・メモ(ctrl+f)")},
        {Frenraku_qa, QStringLiteral(" : 連絡(ctrl+r)")},
        {Fwa_stop_moni, QStringLiteral(" : ワ停止モニター")},
        {Ftemp_mae_qa, QStringLiteral(" : テンプレート・前ロール(ctrl+n)")},
        {Foshirase_qa, QStringLiteral(" : お知らせ(ctrl+o)")},
        {F_slide_mae, QStringLiteral(" : スライド前ロール送信(ctrl+L)")},
        {Fip_list, QStringLiteral(" :インターネット")},
        {Fkakunin, QStringLiteral(" :確認修正パレット(ctrl+p)")},
        {Fshusei_moni, QStringLiteral(" :確認修正モニター")},
    };
    // These titles show neither cipher mark nor partner, so they are written directly and show()
    // leaves them alone.
    for (const auto &[window, name] : others)
        window->setWindowTitle(channel + name);
}

void WindowTitles::setEnciphered(bool on)
{
    cipherMark = on ? QStringLiteral("【暗号化通信中】") : QString();
    // Switching on keeps the channel that is already shown; only switching off drops it.
    if (!on) {
        main.channel.clear();
        subInput.channel.clear();
    }
    show();
}

void WindowTitles::setPartner(const QString &name)
{
    partner = name.isEmpty() ? QString() : QStringLiteral("＜%1＞").arg(name);
    show();
}

void WindowTitles::show()
{
    orvo2e->setWindowTitle(main.channel + main.start + cipherMark + partner);
    Fsub_input_qa->setWindowTitle(subInput.channel + subInput.start + cipherMark + partner);
}
