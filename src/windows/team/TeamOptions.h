#pragma once

#include <QString>

// Options that several parts of the team's traffic ask for.

/// This PC, as the page "ﾊﾟｰﾄﾅ" has it. The address is none while there is no network.
QString ownIpAddress();
/// Where everybody in its network hears. Hardly a network that begins with 10 is as large as its class.
QString ownBroadcastAddress();
QString ownMemberName();

/// "ブリッジする(イーモバイル使用)": members with a bridge flag are reached through the internet window.
bool bridges();
/// "逆Ｃ方式ブリッジ係り"
bool bridgesReverseC();
/// Whether this PC bridges for the member who sends from the address.
bool bridgesFor(const QString &sender);
/// "リモート接続で通信する。"
bool usesRemoteConnection();
/// "インターネットのみで通信する。"
bool worksAtHome();
/// "このﾊﾞｿｺﾝは表示機"
bool isDisplayMachine();
/// "不整通信ﾁｪｯｸ": odd datagrams are told in the message window.
bool reportsOddTraffic();
/// "表示落ち防止(全員)": lines go out several times, with a digit in front.
bool preventsDrops();
/// "ﾒﾝﾊﾞｰ固定" with somebody in the list. With nobody there, this PC rests.
bool hasFixedMembers();
/// "入力をＬＡＮに流す。"
bool sharesInput();
/// "（同じチャンネルの）他の入力班の全員に送信する。"
bool sendsToAllGroups();
/// What this PC sends to all groups comes back to it, and is shown then: not while
/// "←「全員に送信｣時に自分に表示されない時" is on.
bool hearsOwnSending();
/// "クラス標準のサブネットマスクではない時"
bool hasOddSubnetMask();

/// "ﾒﾝﾊﾞｰ固定": the list stays as it is.
bool isMemberListFixed();
/// "通信を暗号化する。→パスワード"
bool enciphersTraffic();
/// "通信ｏｎ（送信する）"
bool sharesTyping();
/// "確定時のみ8人送信"
bool sendsDisplaysOnlyCommits();
/// "入力班内のみ連絡"
bool contactsGroupOnly();
/// "テロップを受信しない"
bool refusesTickers();
/// "接続先VPN 192.168.123.＊"
bool usesOtherVpn();
/// "ﾊﾟﾝﾁ記録"
bool recordsPunches();
