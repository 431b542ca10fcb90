#pragma once

#include <QObject>

class ManuscriptRoll;

/// A practice run: the lines of a model text come one by one, each for the time that it takes to type it, and
/// the operator types them in the main window. The model is manuscript roll A.
class Practice : public QObject
{
    Q_OBJECT

public:
    Practice();

    /// Makes the main window ready for somebody who practises alone.
    void open();
    /// The operator types for the others again.
    void close();

private:
    void start();
    void finish();
    void stop();
    void showNextLine();
    void countDown();
    void load(const QStringList &problem);
    void loadFile();

    ManuscriptRoll &roll;
    int SecondsLeft = 0;
    bool EmptyModelLine = false;
};
