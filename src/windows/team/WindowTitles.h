#pragma once

#include <QString>

/// The titles of the main window and of the sub input window tell the channel, whether texts travel
/// enciphered, and who the partner is.
class WindowTitles
{
public:
    /// What both windows are called from the end of the start-up on.
    void begin();

    /// Also puts the number before the names of the other windows that take part.
    void setChannel(int number);
    /// Without the cipher the titles are as at the start; the channel comes back with its next change.
    void setEnciphered(bool on);
    /// An empty name: there is no partner.
    void setPartner(const QString &name);

private:
    void show();

    struct Title
    {
        QString start;
        QString channel;
    };

    Title main;
    Title subInput;
    QString cipherMark;
    QString partner;
};
