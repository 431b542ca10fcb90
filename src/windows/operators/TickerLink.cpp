/*
 * Moves ticker settings as numbered lines, using tables that tie each number to a control of the
 * ticker window. Outgoing lines are built from these tables, framed by a header and an end line,
 * and sent as one datagram each. Incoming lines gather by sender until the end line arrives and
 * are then obeyed in order, which is why a start or stop goes last in a batch. Pre-roll lines go
 * through the same tables, except for sides. Foshirase_qa and orvo2e->team must exist before a
 * TickerLink is constructed.
 */
#include "operators/TickerLink.h"

#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "operators/Oshirase_qa.h"
#include "operators/TickerLines.h"
#include "options/MessageLog.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollTelop.h"
#include "prerolls/Temp_mae_qa.h"
#include "records/InputRecord.h"
#include "team/GroupMail.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

namespace {

/// A text with more colons is a whole pre-roll line that nobody wants to read.
constexpr int mostColons = 8;

// Three lines make five datagrams, each passed through EncryptIfEnabled on its own. Their order
// matters: the receiving side begins a batch at the header and acts on it at the end line.
void send(const QStringList &lines, const std::vector<Recipient> &members, const QString &failureTag)
{
    Transport &transport = orvo2e->team->transport;
    std::vector<QByteArray> datagrams;
    for (const QString &line :
         QStringList(settingsHeader.toString()) + lines + QStringList(settingsEnd.toString()))
        datagrams.push_back(transport.EncryptIfEnabled(Service::Telop, line));
    sendInOrder(transport, Service::Telop, datagrams, members, failureTag);
}

void sendToMembers(const QStringList &lines)
{
    send(lines, recipients(), QStringLiteral("oshirase1"));
}

SettingsLine lineOf(const SettingsEntry &entry)
{
    return {entry.number, entry.setting.write()->text};
}

/// False when the line is none of these settings.
bool take(const std::vector<SettingsEntry> &entries, const SettingsLine &line)
{
    const auto entry = std::find_if(entries.begin(), entries.end(), [&line](const SettingsEntry &entry) {
        return entry.number == line.number;
    });
    // An unknown number changes nothing, and the false lets the caller try its next table.
    if (entry == entries.end())
        return false;
    entry->setting.read(line.value);
    return true;
}

} // namespace

TickerLink::TickerLink()
{
    const TFoshirase_qa &window = *Foshirase_qa;
    // Numbers 500 to 503 stand in both tables. obey asks sides first, so a received 500 goes to
    // the height of the window itself, while PlayTelopLine asks only settings and basics, where
    // 500 goes to Edit5.
    sides = {{500, height(Foshirase_qa)},
             {501, width(Foshirase_qa)},
             {502, top(Foshirase_qa)},
             {503, left(Foshirase_qa)}};
    // The four place entries have to stay in front, because sendPlace picks them with first(4).
    settings = {
        {500, number(window.Edit5), {u"ウィンドウの高さ"}},
        {501, number(window.Edit6), {u"ウィンドの幅"}},
        {502, number(window.Edit7), {u"ウィンドの縦位置"}},
        {503, number(window.Edit8), {u"ウィンドの横位置"}},
        {504, text(window.Edit1), {u"表示文字列"}},
        {505, tick(window.CheckBox5), {u"終了時消す", u"終了時消さない"}},
        {518, tick(window.CheckBox4), {u"メインウィンドの上に表示", u"メインウィンドの上ではない"}},
        {519, tick(window.CheckBox9), {u"表示後元位置に戻る", u"表示後そ元位置に戻らない"}},
        {520, tick(window.CheckBox8), {u"表示後設定画面に戻る", u"表示後設定画面に戻らない"}},
        {521, tick(window.CheckBox11), {u"左端で止める", u"左端で止めない"}},
        {522, tick(window.CheckBox3), {u"表示高さの自動設定する", u"表示高さの自動設定しない"}},
        {523, tick(window.CheckBox10), {u"戻った時に高さを初期値にする", u"戻った時に高さを初期値にしない"}},
        {524, tick(window.CheckBox14), {u"メインウィンドの下に表示", u"メインウィンドの下ではない"}},
    };
    const StyledBoxes look{.boxes = {window.Image2},
                           .font = &Foshirase_qa->FontDialog1,
                           .textColour = &Foshirase_qa->ColorDialog2,
                           .background = &Foshirase_qa->ColorDialog1};
    basics = {
        {506, tick(window.CheckBox1), {u"loopする", u"loopしない"}},
        {507, tick(window.CheckBox2), {u"前面表示する", u"前面表示しない"}},
        {508, number(window.Edit4), {u"ループ"}},
        {509, number(window.Edit2), {u"スクロール間隔"}},
        {510, number(window.Edit3), {u"スクロール移動量"}},
        {511, fontName(look), {u"表示のフォントの種類"}},
        {512, textColour(look), {u"表示のフォントの色"}},
        {513, fontSize(look), {u"表示のフォントサイズ"}},
        {514, background(look), {u"背景色"}},
        {515, bold(look), {u"表示部のフォントスタイル：ｂｏｌｄ"}},
        {516, italic(look), {u"表示部のフォントスタイル：Ｉｔａｌｉｃ"}},
        {517, underlined(look), {u"表示部のフォントスタイル：ＵｎｄｅｒＬｉｎｅ"}},
    };

    connect(window.Button5, &QPushButton::clicked, this, &TickerLink::SendTelop);
    connect(window.Button6, &QPushButton::clicked, this, &TickerLink::SendTelopStop);
    connect(window.Button7, &QPushButton::clicked, this, &TickerLink::AppendTelopPreRollLine);
    connect(window.CheckBox6, &QCheckBox::toggled, this, &TickerLink::sendPlaceWhileEdited);
    // textChanged also fires when code sets a box, so a place that changes without typing is sent
    // too while CheckBox6 is ticked.
    for (const QLineEdit *box : {window.Edit5, window.Edit6, window.Edit7, window.Edit8})
        connect(box, &QLineEdit::textChanged, this, &TickerLink::sendPlace);
    orvo2e->team->transport.handle(Service::Telop,
                                   [this](const ReceivedText &received) { receive(received); });
}

/// Those that the operator sends, without header and end.
QStringList TickerLink::settingsLines() const
{
    QStringList lines;
    const auto add = [&lines](const std::vector<SettingsEntry> &entries) {
        for (const SettingsEntry &entry : entries) {
            const Setting::Value value = *entry.setting.write();
            // The value picks its own wording. An entry with a single one, such as 508, falls back
            // to comments[0] when the picked wording is null.
            const char16_t *comment = entry.comments.at(value.comment);
            lines.append(tickerLineText({entry.number, value.text},
                                        QString::fromUtf16(comment ? comment : entry.comments[0])));
        }
    };
    add(settings);
    if (Foshirase_qa->CheckBox7->isChecked())
        add(basics);
    return lines;
}

void TickerLink::SendTelop()
{
    const QString text = Foshirase_qa->Edit1->text();
    recordOwn(QStringLiteral("（テロップ）") + text);
    QStringList lines = settingsLines();
    // Eight colons still pass, nine do not. In that case only the line with the text is dropped;
    // the other settings and the start still go out.
    if (text.count(u':') > mostColons && !sendsTickerSettings()) {
        lines.removeIf(
            [](const QString &line) { return settingsLineFrom(line)->number == tickerTextNumber; });
        AddMessageLog(QStringLiteral("テロップ文の半角カンマの数が多すぎます。\n"
                                     "設定付きのテロップは、「テンプレー前ロール」の「テロップ」ページの\n"
                                     "「カンマで区切った設定も送信する。」のチェックを入れてください。\n"
                                     "\n"
                                     "テロップは空白を送信します。\n"
                                     "自分にテロップを表示している時は、全てのテロップ文を表示します。"));
    } else if (byteLength(text) > longestTickerValue) {
        AddMessageLog(QStringLiteral("テロップ文が長いので、相手には先頭の%1文字だけが表示されます。")
                          .arg(leftBytes(text, longestTickerValue).size()));
    }
    // The start goes last, because receivers obey line by line and StartTelop has to find the new
    // text and settings in place.
    sendToMembers(lines << tickerLineText({tickerStartNumber, trueFalse.on}, QStringLiteral("表示")));
}

void TickerLink::SendTelopStop()
{
    recordOwn(QStringLiteral("（テロップ停止）"));
    // Cleared before settingsLines() is called, so that the batch carries an empty text along with
    // the stop. The other way round, the members would be sent the old text again.
    Foshirase_qa->Edit1->clear();
    sendToMembers(
        settingsLines() << tickerLineText({tickerStopNumber, trueFalse.on}, QStringLiteral("停止")));
}

/// "ﾊﾟｰﾄﾅに連続送信"
void TickerLink::sendPlaceWhileEdited(bool on)
{
    if (!on)
        return;
    const TFoshirase_qa &window = *Foshirase_qa;
    // Without a partner the tick is taken back. setChecked(false) fires toggled and enters this
    // method again with on false, which returns at once.
    if (!orvo2e->team->partner.PartnerDesignated()) {
        window.CheckBox6->setChecked(false);
        AddMessageLog(QStringLiteral("パートナーが指名されていません。"));
        return;
    }
    // The same three options that sendPlace switches off at the partner as 518, 524 and 522, so
    // that both windows are placed by the numbers in the boxes.
    for (QCheckBox *otherPlace : {window.CheckBox4, window.CheckBox14, window.CheckBox3})
        otherPlace->setChecked(false);
}

void TickerLink::sendPlace()
{
    const PartnerLink &partner = orvo2e->team->partner;
    // Asked again at each change, since the partner may have gone or been disabled after the tick.
    // PartnerDesignated() has to come before PartnerSlot() is used as an index.
    if (!Foshirase_qa->CheckBox6->isChecked() || !partner.PartnerDesignated() ||
        !members()[partner.PartnerSlot()].enabled)
        return;
    // These stand ahead of the numbers, so the partner's other ways of placing are off before
    // height, width and position arrive.
    QStringList lines{QStringLiteral("518:false:メインウィンドの上ではない"),
                      QStringLiteral("522:false:表示高さの自動設定しない"),
                      QStringLiteral("524:false:メインウィンドの下ではない")};
    // The other settings, the text among them, are left out, so the partner's ticker keeps its
    // own.
    lines += settingsLines().first(4);
    lines += tickerLineText({tickerStartNumber, trueFalse.on}, QStringLiteral("表示"));
    send(lines, {partner.recipient()}, QStringLiteral("oshirase2"));
}

void TickerLink::AppendTelopPreRollLine()
{
    const QString text = Foshirase_qa->Edit1->text();
    std::vector<SettingsLine> lines;
    // preRollLineText gets the text as an argument of its own, so its entry is skipped here and
    // does not go in twice.
    for (const SettingsEntry &entry : settings) {
        if (entry.number != tickerTextNumber)
            lines.push_back(lineOf(entry));
    }
    if (Foshirase_qa->CheckBox7->isChecked())
        std::transform(basics.begin(), basics.end(), std::back_inserter(lines), lineOf);
    Ftemp_mae_qa->RichEdit1->appendPlainText(preRollLineText(text, lines));
    checkTelopOptions(1);
    if (!fitsPreRollLine(text))
        AddMessageLog(
            QStringLiteral(
                "前ロールから送信すると、テロップ文は半角の「,」か「:」、または%1バイトで切れます。\n"
                "「、」「：」など全角の文字を使ってください。")
                .arg(longestTickerValue));
}

void TickerLink::PlayTelopLine(const QString &line)
{
    // basics is tried only when settings has no such number, and a number in neither table is
    // skipped.
    for (const SettingsLine &setting : preRollLineFrom(line))
        take(settings, setting) || take(basics, setting);
    if (!tickerStopsAtLeft())
        return;
    const TFoshirase_qa &window = *Foshirase_qa;
    window.CheckBox11->setChecked(true);
    for (QCheckBox *end :
         {window.CheckBox9, window.CheckBox5, window.CheckBox8}) // the line may have ticked them
        end->setChecked(false);
}

void TickerLink::receive(const ReceivedText &received)
{
    // "テロップを受信しない". A strip can cover the whole display, and the settings change this PC.
    if (refusesTickers() || !orvo2e->team->trust.admitsToDisplay(received.sender, QStringLiteral("テロップ")))
        return;
    const QString text = received.text();
    if (text == settingsHeader) // what stands before it has lost its end, and with it its moment
        batches.take(received.sender);
    if (text != settingsEnd)
        return batches.add(received.sender, text);
    recordFrom(received.sender, QStringLiteral("（テロップ操作受信）"));
    const QStringList batch = batches.take(received.sender);
    // value(0) gives an empty string for an empty batch instead of failing. An end line whose
    // header got lost is therefore recorded, but none of its lines is obeyed.
    if (batch.value(0) != settingsHeader)
        return;
    for (const QString &line : batch) {
        if (const std::optional<SettingsLine> setting = tickerLineFrom(line))
            obey(*setting);
    }
}

/// A line of another PC.
void TickerLink::obey(const SettingsLine &line)
{
    const QString here = QStringLiteral("受信（上参照）");
    // Start, stop and the text get through even with CheckBox13 ticked; it holds back only the
    // other settings.
    if (line.number == tickerStartNumber && line.value == trueFalse.on) {
        recordFrom(here, QStringLiteral("（テロップ表示）") + Foshirase_qa->Edit1->text());
        Foshirase_qa->StartTelop(false);
    } else if (line.number == tickerStopNumber && line.value == trueFalse.on) {
        recordFrom(here, QStringLiteral("（テロップ停止）"));
        Foshirase_qa->StopTelop();
    } else if (line.number == tickerTextNumber ||
               !Foshirase_qa->CheckBox13->isChecked()) { // "設定を受信しない"
        take(sides, line) || take(settings, line) || take(basics, line);
    }
}
