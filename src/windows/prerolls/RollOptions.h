#pragma once

// Options of the template and manuscript pre-rolls that several parts ask for.

/// "ｶｰｿﾙより前を送る。"
bool rollSendsOnlyBeforeCaret();
/// "「`@」行まで表示"
bool sendsBlocks();
/// "Ctrl+abefkｼｮｰﾄｶｯﾄｷｰ"
bool rollsHaveCaretKeys();
/// "表示を左端で止める。"
bool tickerStopsAtLeft();
/// "カンマで区切った設定も送信する。"
bool sendsTickerSettings();
/// "ﾛｰﾙ1確認修正"
bool reviewsRoll1();
/// "F1した行頭に■追加"
bool marksSentLines();
/// "F5:選択部をﾙﾋﾞ送信へ"
bool f5ChoosesForRuby();
/// "ロール3に表示を残す(F6訂正送信)"
bool keepsCaptionsInRoll3();
/// "ロール1F6でロール3「単語・読み」リスト"
bool roll3HoldsWordList();
/// "F4キーで読み原稿訂正送信"
bool f4CorrectsManuscript();
/// "ロール1読み原稿訂正履歴を残す"
bool keepsManuscriptCorrections();
/// "確認修正パレットへ1行づつ流す"
bool manuscriptGoesToPalette();
/// "Chrom音声入力の代わりに流す"
bool manuscriptActsAsSpeech();
/// "SofTalkでBを同期して読み上げ"
bool readsManuscriptBAloud();
