#pragma once

#include <QString>

class InputBox;

// Options that several parts of the caption input ask for.

/// "空行のみ改行": a caption goes on in the line of the one before; only an empty one begins a new line. With
/// fixed columns each counts as a line of its own, though it goes on there too.
bool captionsRunOn();
/// "「。」で自動改行", which needs captions that run on. A frame of a table shows one caption: all of the
/// text.
bool sendsSentences();
/// "カーソルより前の文を送る。"
bool sendsOnlyBeforeCaret();
/// Exams are written and skills are measured in the main input box alone.
bool isMainBox(const InputBox *box);
/// "確定で自動的に表示する。", which speech recognition has an option of its own for.
bool sendsCommits(const InputBox *box);
/// "入力技能判定パレット"
bool countsInput(const InputBox *box);
/// What a caption adds to the display, in bytes: the line that it begins counts 2.
int countedBytes(const QString &caption);

/// "下の文字で入力読みを囲う" or "ルビにする（`r`sで囲う）": F1 inserts the reading of the newest word.
bool insertsReadings();

/// Lines that begin with a certain mark are for the team alone: everybody has read them in the member monitor
/// while they were typed.
bool isForTeamOnly(const QString &line);

/// Colour code and speaker's name, with which a new line begins.
QString speakerPrefix();
/// Nobody has typed in the box yet, though the speaker's name may stand there.
bool isUntouched(const InputBox *box);
/// Puts the speaker prefix into an emptied box. beganLine: the next caption begins a display line.
void startWithSpeaker(InputBox *box, bool beganLine);

/// "確定で自動表示(ドラゴンスピーチ)"
bool takesDictation();
/// "全角「？」も"
bool questionMarksEndSentences();
/// "自動的にEnterし、表示"
bool entersByItself();
/// "入力部内で改行する。"
bool breaksLinesInBox();
/// "全角「。」「、」「？」で表示する。"
bool sendsAtWidePunctuation();
/// "半角「.」「,」「?」で表示する"
bool sendsAtNarrowPunctuation();
/// "確定で自動的に表示する。"
bool sendsAtCommit();
/// "「。」で自動改行"
bool breaksAtFullStop();
/// "Ｆ７キーを訂正キーにする。"
bool f7Corrects();
/// "くくる。"
bool f8Brackets();
/// "Ｄｅｌキー/Clsキーにする。"
bool f11Deletes();
/// "下の文字で入力読みを囲う"
bool enclosesTypedReadings();
/// "ひらがな"
bool writesReadingsInHiragana();
/// "２人入力"
bool typesInPair();
