#pragma once

#include "platform/Timer.h"

#include <QHash>

/// "エコーバックで表示落ちを監視": with "表示落ち防止(全員)" a display sends back what it shows. A caption
/// after which nothing comes back in time was probably lost, and the operator is told.
class EchoWatch : public QObject
{
    Q_OBJECT

public:
    EchoWatch();

    /// A display has told what it shows now.
    void echoCame();

private:
    void expectOwn(const QString &caption);
    void followMember(int slot, const QString &typed);
    void warn();

    /// What is said when no echo comes.
    QString warning;
    QHash<int, QString> lastTyped; ///< by member slot
    Timer wait;
    /// Just after an echo the lines of others are on the display. Before the first echo nobody knows whether
    /// a display sends any.
    bool sawEcho = true;
    Timer echoSeen;
};
