/*
 * Records karaoke moves and captions as timed lines in the roll of Fkaraoke and plays such a roll
 * back. Playing is a chain: play carries out one line, reads the next and has the timer wait for
 * it, and playDueLine goes on from there. KaraokeRollLine is the shared place in the roll; it
 * survives stop, so start resumes there, while rewind sets it to 0. Unreadable lines end the flow
 * with a reason.
 */
#include "prerolls/KaraokeFlow.h"

#include "controls/Clearing.h"
#include "controls/WindowFile.h"
#include "input/Input.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "options/MessageLog.h"
#include "prerolls/Karaoke.h"
#include "prerolls/KaraokeEntry.h"
#include "prerolls/KaraokeRemote.h"
#include "team/TeamOptions.h"
#include "text/Times.h"

#include <QTextBlock>

#include <algorithm>

using namespace std::chrono_literals;

namespace {

/// Colours that are late catch up at once, but no caption runs into the one before.
constexpr milliseconds captionPause = 30ms;

WindowFile rollFile()
{
    return {Fkaraoke, Fkaraoke->Label6, QStringLiteral("カラオケ前ロール.txt")};
}

void warnOfLongRoll(qsizetype characters)
{
    if (characters < 20000)
        return;
    AddMessageLog(
        QStringLiteral(
            "読み込んだ前ロールは%1Ｋバイトです。\n\n"
            "正常なパソコンなら１０００Ｋバイト以上の前ロールを読み込んでも問題ありません。\n"
            "もし、自分のパソコンに自信が持てない時は、念のため２０Ｋバイトくらいにしてください。 \n\n"
            "パソコンを長時間使用したり、他のソフトを使ったりすると、リソースやメモリーが不足して\n"
            "文字化けしたり、前ロールの一部が欠落するなど、動作がおかしくなる場合があります。\n"
            "あなたのパソコンで問題が無いか、事前に、本番と同じ操作・時間でチェックする事をお勧めします。\n"
            "もし不具合が出た場合は、Ｖａｒｎｅｌ以外のソフトを使わない、Ｗｉｎｄｏｓを定期的に再起動するなど"
            "し"
            "てください。\n"
            "メモリーを解放するソフトを使うのも良いと思います。")
            .arg(characters / 1024));
}

} // namespace

KaraokeFlow::KaraokeFlow(KaraokeRemote &remote) : remote(remote), flow(*Fkaraoke, Fkaraoke->TrackBar3)
{
    connect(Fkaraoke->Button4, &QPushButton::clicked, this, &KaraokeFlow::load);
    connect(Fkaraoke->Button2, &QPushButton::clicked, this, &KaraokeFlow::save);
    connect(Fkaraoke->Button32, &QPushButton::clicked, this, &KaraokeFlow::start);
    connect(Fkaraoke->Button33, &QPushButton::clicked, this, &KaraokeFlow::stop);
    connect(Fkaraoke->Button1, &QPushButton::clicked, this, &KaraokeFlow::rewind);
    connect(&flow, &TimedFlow::nextIsDue, this, &KaraokeFlow::playDueLine);
    connect(&remote, &KaraokeRemote::moved, this, &KaraokeFlow::record);
    connect(&orvo2e->input->captions, &CaptionSender::captionSent, this, [](const QString &caption) {
        // Own captions that come back are recorded on arrival; recording them here too would give
        // them twice.
        if (!hearsOwnSending())
            Fkaraoke->record(recordLine(QStringLiteral("自分"), caption));
    });
    connect(Fkaraoke->CheckBox1, &QCheckBox::toggled, this, [](bool on) { // "記録する"
        if (on)
            askToClear(*Fkaraoke->RichEdit1, QStringLiteral("記録を消去しますか？"));
    });
}

void KaraokeFlow::load()
{
    const std::optional<QStringList> lines = rollFile().openRoll();
    // Without lines from the dialog the present roll stays.
    if (!lines)
        return;
    const QString text = lines->join(u'\n');
    Fkaraoke->RichEdit1->setPlainText(text);
    warnOfLongRoll(text.size());
}

void KaraokeFlow::save()
{
    rollFile().save([] { return Fkaraoke->RichEdit1->toPlainText().split(u'\n'); });
}

/// The captions of the others are recorded where they come in.
void KaraokeFlow::record(const QString &move)
{
    // The remote reports either one of two words or a slider position. A position is written as
    // the time, two commas and the number, so that it can be told from a caption when played.
    const bool isPlace = move != nextLineWord && move != previousLineWord;
    Fkaraoke->record(isPlace ? recordTime(QTime::currentTime()) + QStringLiteral(",,") + move
                             : recordLine(QStringLiteral("自分"), move));
}

void KaraokeFlow::start()
{
    Fkaraoke->CheckBox1->setChecked(false); // "記録する": a song that plays is not recorded again
    // Ends a flow that is still running before the roll is read; the place in the roll is kept.
    stop();
    const std::optional<TimedEntry> first = readLine(KaraokeRollLine);
    if (!first)
        return AddMessageLog(QStringLiteral("カラオケ前ロールでは無いように思います。"));
    flow.begin(first->due);
    // The first line is carried out at once. The clock serves as the limit for the line after it:
    // one that is due before now ends the flow if it follows the clock.
    play(*first, timeOfDay());
}

void KaraokeFlow::stop()
{
    flow.stop();
    Fkaraoke->Edit38->setText(QStringLiteral("0"));
}

void KaraokeFlow::rewind()
{
    stop();
    KaraokeRollLine = 0;
    Fkaraoke->Edit39->setText(noPageTime);
    Fkaraoke->Edit40->setText(noPageTime);
}

std::optional<KaraokeFlow::TimedEntry> KaraokeFlow::readLine(int number)
{
    // A number outside the roll gives an invalid block with empty text, which then goes the same
    // way as any other line.
    const QString line = Fkaraoke->RichEdit1->document()->findBlockByNumber(number).text();
    const std::optional<KaraokeEntry> entry = karaokeEntryFrom(line);
    const std::optional<milliseconds> due = entry ? ParseScheduleTime(entry->time) : std::nullopt;
    if (due)
        return TimedEntry{*entry, *due};
    // More than two commas get a message of their own, since a line has at most three fields.
    if (!entry)
        flow.endWith(line.count(u',') > 2 ? QStringLiteral("カンマが多すぎる!")
                                          : QStringLiteral("カラオケ前ロールでは無い様に思います。"));
    else if (entry->time.isEmpty())
        flow.endWith(QStringLiteral("★次のページに時間指定がない。"));
    else
        flow.endWith(wrongTime + entry->time);
    return std::nullopt;
}

void KaraokeFlow::playDueLine()
{
    // The limit is the time at which this line was due, not the present time. A flow that runs
    // late can so catch up, as long as the times in the roll do not go backwards.
    if (const std::optional<TimedEntry> line = readLine(KaraokeRollLine))
        play(*line, line->due);
}

void KaraokeFlow::play(const TimedEntry &line, milliseconds earliest)
{
    // Carried out before the next line is looked at, so a mistake further down does not hold this
    // one back.
    if (!carryOut(line))
        return flow.endWith(QStringLiteral("カラオケの位置が数字ではない。 :  ") + line.value);
    Fkaraoke->Edit39->setText(line.time);
    if (KaraokeRollLine >= Fkaraoke->RichEdit1->blockCount() - 1)
        return flow.endWith(QStringLiteral("前ロールが終わった"));
    const std::optional<TimedEntry> next = readLine(KaraokeRollLine + 1);
    // readLine has already ended the flow with its reason. The place still names the line just
    // played, so start would repeat that one.
    if (!next)
        return;
    Fkaraoke->Edit40->setText(next->time);
    if (flow.followsClock() && next->due < earliest)
        return flow.endWith(QStringLiteral("現在時刻より前の時刻が指定されています。今：%1 指示：%2")
                                .arg(recordTime(QTime::currentTime()), line.time));
    // Moves on after the next line has passed its checks. playDueLine reads that line afresh, so a
    // change made to it while waiting still counts.
    ++KaraokeRollLine;
    flow.await(next->due, next->isCaption() ? captionPause : 1ms);
}

bool KaraokeFlow::carryOut(const KaraokeEntry &entry)
{
    if (entry.isCaption()) {
        // The word for an empty line stands in the roll in its place; the caption itself goes out
        // empty.
        orvo2e->input->SendCaption(entry.value == emptyLine ? QString() : entry.value);
    } else if (entry.value == nextLineWord) {
        remote.nextLine();
    } else if (entry.value == previousLineWord) {
        remote.previousLine();
    } else {
        bool isNumber = false;
        const int position = entry.value.toInt(&isNumber);
        // "12" moves the remote, while "12a" leaves it alone and gives false, on which play ends
        // the flow.
        if (isNumber)
            remote.goTo(position);
        return isNumber;
    }
    return true;
}
