#pragma once

#include "controls/TimedFlow.h"
#include "slides/PageTimeBoxes.h"

class ScriptDesk;

/// "（４）★★★流して時間指定": one key writes the times of the pages while a film runs. Then the pages flow by
/// them.
class ScriptTimes : public QObject
{
    Q_OBJECT

public:
    explicit ScriptTimes(ScriptDesk &desk);

private:
    void followTimeBoxes();
    void followFlow();
    void followWriting();

    /// Nothing behind the last page.
    std::optional<QString> timeOf(int page) const;
    std::optional<QString> timeOfNext() const;
    void showTimes();
    void setTime(const QString &time);

    void start();
    void awaitNext();
    void startWriting();
    /// The next page comes now, and that becomes its time. False when there is none, or no way to tell it.
    bool writeTime();

    // True when it was going on until now. The operator is told.
    bool endFlow(const QString &notice);
    bool endWriting(const QString &notice);
    void showState() const;

    ScriptDesk &desk;
    TimedFlow flow;
    PageTimeBoxes boxes;
    bool isWriting = false;
};
