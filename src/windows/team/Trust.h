#pragma once

#include <QSet>
#include <QString>

class Team;

/// What changes this PC or covers its captions is not taken from just anybody: settings, remote commands,
/// pairings, slides, tickers and drawings.
class Trust
{
public:
    explicit Trust(Team &team) : team(team) {}

    /// Whether the sender is this PC, the partner, a member or a ticked PC of the internet window's list. The
    /// operator learns once of everybody else who tried.
    bool admits(const QString &sender, const QString &what);
    /// The same for what covers the captions. There a member without "仲間" is still a member: it only gets
    /// nothing from this PC.
    bool admitsToDisplay(const QString &sender, const QString &what);

private:
    Team &team;
    QSet<QString> refusedSenders;
};
