#pragma once

#include "links/PlugIn.h"

/// Serves the page for browsers in place of this program's own server. It gets each page as soon as there is
/// a new one, and asks for what else it needs.
class PagePlugIn : public QObject
{
    Q_OBJECT

public:
    PagePlugIn();

    /// False when something is missing, which the operator is told.
    bool StartPagePlugin() { return plugIn.start(); }
    /// "wait_on", "wait_off", "soushin_off" or "close"; nothing while it doesn't run.
    void CallPagePluginShow(const QString &word) { tell("show", word); }
    void SendPageToPagePlugin(const QString &page) { tell("sndmsg", page); }

signals:
    /// Its window was closed.
    void closed();

private:
    void hear(const QString &word);
    void tell(const char *operation, const QString &text);

    PlugIn plugIn{PlugIn::Page};
};
