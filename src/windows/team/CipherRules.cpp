/*
 * Keeps the transport's password in step with the field Edit1, and the titles in step with the
 * tick for enciphering. Both hang on the signals of their widgets, so setting a widget from code
 * has the same effect as the operator's hand.
 */
#include "team/CipherRules.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "platform/Installation.h"
#include "team/MemberSlots.h"
#include "team/Team.h"

CipherRules::CipherRules(Team &team) : team(team)
{
    connect(orvo2e->Edit1, &QLineEdit::textChanged, this, &CipherRules::ComputeCipherKeyOffset);
    connect(orvo2e->CheckBox42, &QCheckBox::toggled, this, &CipherRules::change);
    // After the connections, so that the change of text carries the password to the transport.
    orvo2e->Edit1->setText(defaultPassword());
}

void CipherRules::ComputeCipherKeyOffset()
{
    // fallbackPassword() must not be empty: setting an empty text again sends no signal, and the
    // transport would keep the former password.
    if (orvo2e->Edit1->text().isEmpty())
        orvo2e->Edit1->setText(fallbackPassword()); // comes back here
    else
        team.transport.setPassword(orvo2e->Edit1->text());
}

void CipherRules::change(bool on)
{
    // Slot 0 stands for no partner, and the title then gets an empty name.
    const int partner = team.partner.PartnerSlot();
    team.titles.setPartner(partner != 0 ? members()[partner].name : QString());
    team.titles.setEnciphered(on);
    if (!on || !optionsSpeak())
        return;
    AddMessageLog(QStringLiteral(
        "「通信を暗号化する」のチェックを入れると入力や前ロールなどをパスワードで暗号化して送信します。\n"
        "暗号化中は、メインウィンドとサブ入力ウィンドのキャプション部に「【暗号化通信中】」と表示します。\n\n"
        "＜使い方＞\n"
        "インターネットや学校・会社などの不特定多数が共用するネットワークでＶａｒｎｅｌを使う場合、\n"
        "万が一、通信をモニター（覗き見）されると入力した内容がそのまま見えてしまいます。\n"
        "このような場合、チェックを入れると暗号化されて内容が分からなくなります。\n\n"
        "ＨＵＢなどで情報保障専用のＬＡＮを組んで入力する場合は必要ありません。\n\n"
        "＜注意＞\n"
        "全てのＶａｒｎｅｌで同じパスワードを入力し、チェックを入れてください。\n"
        "暗号化した文を「チェックを入れない」Ｖａｒｎｅｌが受信すると英数字の羅列になります。\n"
        "暗号化しない文を「チェックを入れた」Ｖａｒｎｅｌが受信すると「空行を表示」します。\n"
        "パスワードが合っていない暗号文を「チェックを入れた」Ｖａｒｎｅｌが受信すると\n"
        "意味の無い文字の羅列が表示されます。\n"));
    if (orvo2e->Edit1->text() == defaultPassword())
        AddMessageLog(QStringLiteral("【注意】パスワードが初期値のままです。\n"
                                     "Ｖａｒｎｅｌを持っている人は誰でも読むことができます。"));
}
