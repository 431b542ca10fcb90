/*
 * Sends, receives and applies corrections of single words in the captions held on this PC. The
 * button leads through checkWords() and the size check to the group; a received message is first
 * shown in the window and then applied. Both ways end in apply(), which changes the captions and
 * can add a rule and start a ticker. The window's fields hold the correction being sent, and a
 * received one replaces them.
 */
#include "correction/WordCorrections.h"

#include "controls/Messages.h"
#include "correction/Teisei.h"
#include "main/Unit1.h"
#include "operators/Oshirase_qa.h"
#include "operators/TickerLink.h"
#include "options/MessageLog.h"
#include "prerolls/Temp_mae_qa.h"
#include "stage/StageOptions.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Times.h"

namespace {

/// "表示・送受信する。" of "訂正送信"
bool takesPart()
{
    return orvo2e->CheckBox66->isChecked();
}

/// "平行表示方式（通訳入力）": each writer has lines of their own, which one word can't run through.
bool canCorrectEveryOne()
{
    return !writesInParallel();
}

/// In the order of WordCorrection::occurrence.
std::array<QRadioButton *, 6> occurrenceButtons()
{
    return {F_teisei->RadioButton1, F_teisei->RadioButton2, F_teisei->RadioButton3,
            F_teisei->RadioButton4, F_teisei->RadioButton5, F_teisei->RadioButton6};
}

/// In the order of WordCorrection::colour.
std::array<QRadioButton *, 9> colourButtons()
{
    return {F_teisei->RadioButton15, F_teisei->RadioButton7,  F_teisei->RadioButton8,
            F_teisei->RadioButton9,  F_teisei->RadioButton10, F_teisei->RadioButton11,
            F_teisei->RadioButton12, F_teisei->RadioButton13, F_teisei->RadioButton14};
}

// The position in the array is the value sent, so the order of the buttons must not change. With
// none checked the result is 1, which for the occurrences is not "全部": that one is 0.
template<std::size_t count>
int chosen(const std::array<QRadioButton *, count> &buttons)
{
    const auto button = std::find_if(buttons.begin(), buttons.end(),
                                     [](const QRadioButton *each) { return each->isChecked(); });
    return button == buttons.end() ? 1 : static_cast<int>(button - buttons.begin());
}

CorrectionMessage messageInWindow()
{
    return {.correction = {.target = F_teisei->Edit1->text(),
                           .replacement = F_teisei->Edit2->text(),
                           .occurrence = chosen(occurrenceButtons()),
                           .colour = WordCorrections::chosenColour()},
            .announced = F_teisei->CheckBox1->isChecked()};
}

void showInWindow(const CorrectionMessage &message)
{
    // Checking the box would otherwise open the explanation that TF_teisei connects to it, though
    // nobody here has clicked.
    const QSignalBlocker noExplanation(F_teisei->CheckBox1);
    F_teisei->Edit1->setText(message.correction.target);
    F_teisei->Edit2->setText(message.correction.replacement);
    F_teisei->CheckBox1->setChecked(message.announced);
    // The message must hold an occurrence from 0 to 5 and a colour from 0 to 8: at() throws for
    // anything else.
    occurrenceButtons().at(message.correction.occurrence)->setChecked(true);
    colourButtons().at(message.correction.colour)->setChecked(true);
}

void announce(const WordCorrection &correction)
{
    if (orvo2e->CheckBox16->isChecked()) // "お知らせ（テロップ)を受信しない。"
        return;
    // Both words go into one arg() call. In two calls a "%2" within the first word would be taken
    // for the place of the second.
    Foshirase_qa->Edit1->setText(
        QStringLiteral("訂正：「%1」→「%2」").arg(correction.target, correction.replacement));
    Foshirase_qa->StartTelop(false);
}

} // namespace

WordCorrections::WordCorrections()
{
    orvo2e->team->transport.handleBothSides(
        Service::Correction, [this](const ReceivedText &received) { receive(received); }, takesPart);
    connect(F_teisei->Button1, &QPushButton::clicked, this, &WordCorrections::SendCorrection);
    connect(F_teisei->Button2, &QPushButton::clicked, this, [] { // "ﾃﾛｯﾌﾟ停止"
        Foshirase_qa->StopTelop();
        Foshirase_qa->link->SendTelopStop();
    });
}

int WordCorrections::chosenColour()
{
    return chosen(colourButtons());
}

bool WordCorrections::SendCorrection()
{
    if (!checkWords())
        return false;
    // Read only after checkWords(), which may have replaced commas in the fields.
    const CorrectionMessage message = messageInWindow();
    const QString text = correctionText(message);
    Transport &transport = orvo2e->team->transport;
    // Measured as it will be sent, since enciphering can change the size. A text of exactly the
    // limit is refused too.
    if (transport.EncryptIfEnabled(Service::Correction, text).size() >= ruleOf(Service::Correction).limit) {
        AddMessageLog(QStringLiteral("元文と訂正文が長すぎるので、訂正できません。"));
        return false;
    }
    // If this PC hears its own sending, receive() applies the correction, and doing it here as
    // well would apply it twice. A word that is missing here is only logged: the message still
    // goes out, and the result is true.
    if (!hearsOwnSending() && !apply(message))
        AddMessageLog(QStringLiteral("「%1」は表示されていないので、訂正できませんでした。")
                          .arg(message.correction.target));
    sendToGroup(transport, Service::Correction, text,
                {.members = "teisei1", .limited = "BC_teisei", .network = "teisei2"});
    return true;
}

/// Tells the operator what can't be sent as it stands.
bool WordCorrections::checkWords()
{
    if (F_teisei->Edit1->text().isEmpty() || F_teisei->Edit2->text().isEmpty()) {
        AddMessageLog(QStringLiteral("元文か訂正文が空白です。"));
        return false;
    }
    // Moves the choice to the next button but sends nothing, so the operator has to confirm the
    // new choice with another click.
    if (!canCorrectEveryOne() && F_teisei->RadioButton1->isChecked()) {
        AddMessageLog(QStringLiteral("平行表示の時は、「全部」を指定できません。"));
        F_teisei->RadioButton2->setChecked(true);
        return false;
    }
    // "a,b" becomes "a★半角カンマ★b", and the sending goes on. A plain comma would also split the rule
    // that apply() writes, where commas separate the fields.
    if (F_teisei->Edit1->text().contains(u',')) {
        F_teisei->Edit1->setText(F_teisei->Edit1->text().replace(u',', QStringLiteral("★半角カンマ★")));
        F_teisei->show();
        showMessage(QStringLiteral("半角カンマを訂正送信の「元文」枠に指定した。"));
    }
    if (F_teisei->Edit2->text().contains(u',')) {
        F_teisei->Edit2->setText(F_teisei->Edit2->text().replace(u',', u'，'));
        AddMessageLog(QStringLiteral("訂正送信の「訂正」枠に半角カンマがあったので、全角に置き換えた。"));
    }
    // Asked last, so the fields may already have been changed when this refuses.
    if (takesPart())
        return true;
    AddMessageLog(
        QStringLiteral("「訂正」ページの「訂正送信」の「表示・送受信する。」チェックが入っていません"));
    return false;
}

void WordCorrections::receive(const ReceivedText &received)
{
    std::optional<CorrectionMessage> message = correctionFrom(received.text());
    if (!message)
        return;
    // Other groups correct words too, but a ticker covers the captions.
    message->announced = message->announced &&
                         orvo2e->team->trust.admitsToDisplay(received.sender, QStringLiteral("テロップ"));
    orvo2e->team->displayLines.showWaiting(); // the word may stand in one of them
    // Replaces whatever the operator has entered in the window and not yet sent.
    showInWindow(*message);
    apply(*message);
}

// Returns whether the word was found as often as needed. The message stays as it is; only the copy
// loses its colour.
bool WordCorrections::apply(const CorrectionMessage &message)
{
    WordCorrection correction = message.correction;
    if (!orvo2e->CheckBox_qb_32
             ->isChecked()) // "文字色・行内画を表示する。": the audience would read the code
        correction.colour = WordCorrection::noColour;
    const bool everyOne = correction.occurrence == WordCorrection::everyOne;
    // Leaves before the rule is written, so a refused correction has no effect at all.
    if (everyOne && !canCorrectEveryOne())
        return false;
    // Comes before the search, so the rule is added even if the word stands in no caption. For A
    // and B the line begins "A,B,1,【訂正送信】" and ends with the date.
    if (Ftemp_mae_qa->CheckBox36->isChecked()) // "訂正送信をﾛｰﾙ2へ追記": it becomes a rule for what is typed
        Ftemp_mae_qa->RichEdit2->appendPlainText(
            QStringLiteral("%1,%2,1,【訂正送信】%3")
                .arg(correction.target, correction.replacement, recordDate(QDateTime::currentDateTime())));
    // Shared by all captions, so the count runs on from one to the next and the third occurrence
    // may stand in a later caption than the first.
    int found = 0;
    orvo2e->team->heldCaptions.ChangeWords([&correction, &found](const QString &text, qsizetype from) {
        return withCorrection(text, from, correction, found);
    });
    // The third occurrence needs found to reach 3. "全部" is 0, and max() raises that to 1, so that
    // no match at all does not pass for a correction.
    const bool corrected = found >= std::max(1, correction.occurrence);
    if (message.announced && corrected)
        announce(correction);
    return corrected;
}
