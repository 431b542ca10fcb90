#pragma once

#include <QObject>

/// The options of the internet window that change something at once, and its buttons for the own place
/// among the members elsewhere.
class InternetRules : public QObject
{
    Q_OBJECT

public:
    InternetRules();

private:
    void switchHomeInput(bool on);
    void leaveHome();
    void setWatchInterval();
};
