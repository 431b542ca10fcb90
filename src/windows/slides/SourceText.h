#pragma once

#include "controls/RollSearch.h"

/// "操作の流れ": a text to read and to try things with. It explains the scripts and is one itself.
class SourceText : public QObject
{
    Q_OBJECT

public:
    SourceText();

private:
    static void load();
    static void save();

    RollSearch search;
};
