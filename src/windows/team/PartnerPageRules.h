#pragma once

#include <QObject>

class Team;

/// Options of the page "ﾊﾟｰﾄﾅ" that explain themselves when they are ticked, or change one another.
class PartnerPageRules : public QObject
{
    Q_OBJECT

public:
    explicit PartnerPageRules(Team &team);

private:
    void changeSubnetMask(bool odd);
    void changeRemoteSites(bool search);

    Team &team;
};
