#pragma once

// Options that say what is kept of a day.

/// "Varnel終了時に自動保存する。"
bool savesLogAtExit();
/// "記録を説明ページに保存"
bool keepsInputRecord();
/// "入力開始時刻を説明ページに記録": lines carry the time of their first key.
bool recordsStartTimes();
/// "一分間の文字数表示"
bool showsCaptionPace();
/// "【黄】表出結果暗号化保存"
bool enciphersExamResults();
/// "2重表示ﾁｪｯｸ"
bool recordsReceivedLines();
