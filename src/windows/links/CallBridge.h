#pragma once

#include "links/PlugIn.h"

/// Lets operators work together over a voice call: captions, what is being typed, and edit words go there and
/// come from there.
class CallBridge : public QObject
{
    Q_OBJECT

public:
    CallBridge();

private:
    void start();
    void hear(int callback, const QString &text);
    void tell(const char *function, const QString &text);

    PlugIn plugIn{PlugIn::CallBridge};
    bool isObeying = false; ///< whoever gave the word knows it
};
