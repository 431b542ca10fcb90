#pragma once

// Options that several parts of the captions for the audience's phones ask for.

/// "送信開始"
bool servesPhones();
/// "httpｻｰﾊﾞｰで送信(文字バケする時)": a plug-in serves the page.
bool servesByPlugIn();
/// "画像にして送信(スライド前ロールなど)"
bool sendsPhonesPictures();
/// "Script使用"
bool phonesUseScript();
/// "待たせる"
bool letsPhonesWait();
/// "接続チェックする。(半角英数字)"
bool checksPhonePassword();
