#pragma once

#include "links/PlugIn.h"

/// Serves the page for browsers in place of this program's own server. It gets each page as soon as there is
/// a new one, and asks for what else it needs.
class PagePlugIn : public QObject
{
    Q_OBJECT

public:
    PagePlugIn();

private:
    void serve(bool on);
    void hear(const QString &word);
    void tell(const char *operation, const QString &text);

    PlugIn plugIn{PlugIn::Page};
};
