#pragma once

#include "prerolls/ManuscriptRoll.h"

/// "前ロール連動スクロール": one roll stands on the same line on all PCs that have loaded the same text.
class ManuscriptLink : public QObject
{
    Q_OBJECT

public:
    explicit ManuscriptLink(ManuscriptRolls &rolls);

private:
    void follow(const ManuscriptRoll &roll, int line);
    void receive(const QByteArray &number);
    ManuscriptRoll *linkedRoll() const;

    ManuscriptRolls &rolls;
    /// The line on which all stand: what came from another PC does not go back.
    int lastLine = 0;
};
