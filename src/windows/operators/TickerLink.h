#pragma once

#include "network/LineBatches.h"
#include "settings/SettingsTable.h"

#include <QObject>

struct SettingsLine;
struct ReceivedText;

/// A ticker with its settings travels: to the tickers of the other PCs, and into a pre-roll and back.
class TickerLink : public QObject
{
    Q_OBJECT

public:
    TickerLink();

    /// The text of the window, with its settings, runs at all members.
    void SendTelop();
    /// No ticker of the members goes on, and none keeps its text.
    void SendTelopStop();

    /// The text of the window, with its settings, becomes the last line of roll 1.
    void AppendTelopPreRollLine();
    /// Such a line goes back into the window.
    void PlayTelopLine(const QString &line);

private:
    void sendPlace();
    void sendPlaceWhileEdited(bool on);
    QStringList settingsLines() const;
    void receive(const ReceivedText &received);
    void obey(const SettingsLine &line);

    /// Where the window stands, which is what the first four of the settings say to other PCs.
    std::vector<SettingsEntry> sides;
    std::vector<SettingsEntry> settings;
    /// "この枠内の基本設定も送信する"
    std::vector<SettingsEntry> basics;
    LineBatches batches;
};
