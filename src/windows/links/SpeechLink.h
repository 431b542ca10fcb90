#pragma once

#include <QLocalServer>
#include <QTimer>

/// Recognised speech comes in through a local socket that has the program's name, from programs of the same
/// user. Each sentence is a message of three lines and a zero byte: DdeServerConv1, DdeServerItem1, sentence.
class SpeechLink : public QObject
{
    Q_OBJECT

public:
    SpeechLink();

    /// False while another copy of the program listens there.
    bool listen();

private:
    void startRecogniser();
    void closeRecogniser();
    void accept();
    void takeNext();
    static void take(const QString &sentence);

    QLocalServer server;
    /// Nobody speaks faster. What comes sooner waits with its sender, so that the operator can go on typing
    /// and every display follows.
    QTimer pause;
    bool BrowserSpeechHelperStarted = false;
};
