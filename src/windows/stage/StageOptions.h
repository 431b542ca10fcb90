#pragma once

#include "display/CaptionWriter.h"
#include "display/DisplayFrame.h"
#include "display/DisplayOptions.h"
#include "display/SmoothScroll.h"

// What the options of the main window say about the captions, in the terms of the machines.

WritingRules writingRules();
DisplayOptions displayOptions();
ScrollMode scrollMode();

/// The marks of the karaoke window on a display whose first row is the given row of the text. A karaoke
/// line that has scrolled out moves to the first row.
KaraokeMarks karaokeMarks(int &KaraokeLine, int firstRow);

/// "ラップアラウンド": after the last row writing goes on at the top.
bool writesAround();
/// "縦書き表示・横スクロール"
bool writesVertically();
/// "停止(手動ｽｸﾛｰﾙ)": the reader scrolls, not the captions.
bool scrollsByHand();
/// "平行表示方式（通訳入力）": each writer has a line of their own.
bool writesInParallel();
/// "固定桁数で表示する"
bool hasFixedColumns();
/// "2ndモニターＷに表示する"
bool usesSecondMonitor();
/// "ＰＣメモリールでノートを取る"
bool takesNotes();
/// "入力を枠に振り分け表示": captions fill the frames of a table, and don't bring their own display back.
bool fillsFrames();

/// "空行のみ改行"
bool breaksOnlyAtEmptyLine();
/// "入力位置を■◆で表示。"
bool marksWritingPlace();
/// "桁数自動計算（枠なし画面で計算）"
bool fitsColumnsByItself();
/// "行数・行間を自動調整"
bool fitsLinesByItself();
/// "桁指定時も禁則処理する。"
bool hasKinsokuInColumns();
/// "文字色・行内画を表示する。"
bool showsCodes();
/// "ルビを送受信する。"
bool exchangesRuby();
/// "読みを( )で囲って表示"
bool showsReadingsInBrackets();
/// "入力過程表示"
bool showsInputProgress();
/// "「送」ボタン修正を使う"
bool correctsOnScreen();
/// "メインウィンドの「枠なし」画面に表示する。"
bool showsPadBehindCaptions();
/// "表示用"
bool isSetUpAsDisplay();
