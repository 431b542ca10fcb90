#pragma once

#include <QObject>

/// The options of the caption input depend on one another: one that is ticked may need another or rule it
/// out. Once the program has started, the operator is told what was changed.
class InputRules : public QObject
{
    Q_OBJECT

public:
    InputRules();

private:
    void automaticEnters();
    void sentences();
    void undoIntoBox();
    void functionKeys();
    void readings();
    void conversionColours();
};
