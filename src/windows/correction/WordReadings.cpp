/*
 * Takes pairs of a word and its reading from three rows of boxes or from the team's Ruby service.
 * Both ways end in ApplyRubyToDisplay, which changes the held captions. Typed pairs are checked in
 * sendFrom first, and the same takesPart condition is handed to the transport.
 */
#include "correction/WordReadings.h"

#include "input/Sub_input_qa.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "stage/StageOptions.h"
#include "team/Team.h"
#include "team/TeamOptions.h"

namespace {

/// "ルビを送受信する。"
bool takesPart()
{
    return exchangesRuby() || showsReadingsInBrackets();
}

} // namespace

WordReadings::WordReadings()
{
    orvo2e->team->transport.handleBothSides(
        Service::Ruby,
        [this](const ReceivedText &received) {
            // Text from which no reading can be made is dropped without a message.
            const std::optional<WordReading> reading = readingFrom(received.text());
            if (!reading)
                return;
            orvo2e->team->displayLines.showWaiting(); // the word may stand in one of them
            ApplyRubyToDisplay(*reading);
        },
        takesPart);
    const TFsub_input_qa &page = *Fsub_input_qa;
    const std::tuple<QPushButton *, QLineEdit *, QLineEdit *> rows[] = {
        {page.Button1, page.Edit1, page.Edit2},
        {page.Button2, page.Edit3, page.Edit4},
        {page.Button3, page.Edit5, page.Edit6},
    };
    // Each lambda copies the two pointers of its row, because the array is gone by the time a
    // button is clicked.
    for (const auto &[button, word, reading] : rows)
        connect(button, &QPushButton::clicked, this,
                [this, word = word, reading = reading] { sendFrom(word, reading); });
}

void WordReadings::sendFrom(const QLineEdit *word, const QLineEdit *reading)
{
    const WordReading both{word->text(), reading->text()};
    if (both.word.isEmpty() || both.reading.isEmpty()) {
        AddMessageLog(QStringLiteral("本文かルビが空白です。"));
    } else if (both.word.contains(u',') || both.reading.contains(u',')) {
        // Only the half-width comma is refused; a full-width one passes.
        AddMessageLog(QStringLiteral("本文とルビに、半角カンマは使えません。"));
    } else if (!takesPart()) {
        AddMessageLog(QStringLiteral("「受験番号」ページの「ルビ送信」のチェックが入っていません"));
    } else {
        // If the own message comes back, the handler in the constructor applies it; doing it here
        // as well would apply the pair twice.
        if (!hearsOwnSending())
            ApplyRubyToDisplay(both);
        SendRuby(both);
    }
}

void WordReadings::SendRuby(const WordReading &reading)
{
    sendToGroup(orvo2e->team->transport, Service::Ruby, readingText(reading),
                {.members = "sub_input1", .limited = "BC_sub_input", .network = "sub_input2"});
}

void WordReadings::ApplyRubyToDisplay(const WordReading &reading)
{
    // Brackets win when both options of takesPart are on.
    orvo2e->team->heldCaptions.ChangeWords([&reading](const QString &text, qsizetype from) {
        return showsReadingsInBrackets()
                   ? withBrackets(text, from, reading, orvo2e->Edit22->text(), orvo2e->Edit23->text())
                   : withRuby(text, from, reading);
    });
}
