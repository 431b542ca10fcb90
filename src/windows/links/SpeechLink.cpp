/*
 * Takes sentences from a local socket and hands them on at a pace that the displays can follow.
 * accept() registers each sender, and takeNext() collects at most one complete message from each
 * per round; the timer then calls it again until nothing is left. Each sentence goes through
 * take(), which corrects it, shares it if wanted and places it. The link also starts the
 * recogniser and, at the end of the program, asks it to close.
 */
#include "links/SpeechLink.h"

#include "links/Dll_main.h"
#include "links/OutsidePrograms.h"
#include "links/RecognisedSpeech.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QLocalSocket>
#include <QStandardPaths>

namespace {

const QString recogniser = QStringLiteral("Varnel_s2t_Chrome");

constexpr char messageStart[] = "DdeServerConv1\nDdeServerItem1\n";
// Serves both as read buffer size and as peek length, so that a full buffer without a zero byte
// can be recognised in takeNext().
constexpr qint64 longestMessage = 65536;

/// The recogniser gets it as its argument.
QString ownName()
{
    return QFileInfo(QCoreApplication::applicationFilePath()).completeBaseName();
}

QString socketOf(const QString &program)
{
    return QStandardPaths::writableLocation(QStandardPaths::RuntimeLocation) + u'/' + program +
           QStringLiteral(".socket");
}

/// Empty for what is no sentence.
QString sentenceFrom(const QByteArray &message)
{
    if (!message.startsWith(messageStart))
        return {};
    // The two header lines take 30 bytes, so the sentence begins at byte 30. Of what follows, only
    // the first line counts: "abc\r\nxyz" gives "abc".
    const QString text = fromCp932(message.sliced(qstrlen(messageStart)));
    return text.section(u'\n', 0, 0).remove(u'\r');
}

} // namespace

SpeechLink::SpeechLink()
{
    server.setSocketOptions(QLocalServer::UserAccessOption);
    connect(&server, &QLocalServer::newConnection, this, &SpeechLink::accept);
    pause.setSingleShot(true);
    pause.setInterval(20);
    connect(&pause, &QTimer::timeout, this, &SpeechLink::takeNext);

    connect(F_DLL_main->Button12, &QPushButton::clicked, this, &SpeechLink::startRecogniser);
    connect(F_DLL_main->Button13, &QPushButton::clicked, this, [] { take(F_DLL_main->Edit7->text()); });
    connect(F_DLL_main->CheckBox3, &QCheckBox::toggled, this, [](bool on) {
        if (on)
            reviewSpeechInRoll1();
    });
    connect(orvo2e, &Torvo2e::endBegins, this, &SpeechLink::closeRecogniser);
}

bool SpeechLink::listen()
{
    if (server.isListening())
        return true;
    const QString socket = socketOf(ownName());
    QLocalSocket otherCopy;
    otherCopy.connectToServer(socket);
    // An answer means that a living copy owns the socket. Removing it without asking would cut
    // that copy off from new senders.
    if (otherCopy.waitForConnected(500))
        return false;
    QLocalServer::removeServer(socket); // a crash leaves it behind
    return server.listen(socket);
}

/// "Varnel_s2t_Chromeを起動"
void SpeechLink::startRecogniser()
{
    if (!listen()) {
        // An empty error string means that no attempt of the server has failed: listen() gave up
        // because another copy answered.
        const QString failure = server.errorString();
        AddMessageLog(failure.isEmpty() ? QStringLiteral("音声認識文は、先に起動したVarnelに入ります。")
                                        : QStringLiteral("音声認識文を受け取れません。\n") + failure);
        return;
    }
    if (startOutsideProgram(recogniser + QStringLiteral(".exe"), {ownName()}))
        BrowserSpeechHelperStarted = true;
}

void SpeechLink::closeRecogniser()
{
    // A recogniser that this copy did not start is left running.
    if (!BrowserSpeechHelperStarted)
        return;
    QLocalSocket socket;
    socket.connectToServer(socketOf(recogniser));
    if (!socket.waitForConnected(250))
        return;
    socket.write(messageStart + QByteArray("$close$") + '\0');
    // No event loop can be relied on to send the rest at the end of the program, so the write is
    // waited for, but only briefly.
    socket.waitForBytesWritten(250);
}

void SpeechLink::accept()
{
    while (QLocalSocket *speaker = server.nextPendingConnection()) {
        speaker->setReadBufferSize(longestMessage);
        connect(speaker, &QLocalSocket::readyRead, this, &SpeechLink::takeNext);
        const auto leave = [this] {
            F_DLL_main->Label17->setText(QStringLiteral("Link Close"));
            // A sender may write and leave at once; what it sent is still in the buffer and is
            // read here.
            takeNext();
        };
        // Later: at the end of the program the link goes first.
        connect(speaker, &QLocalSocket::disconnected, this, leave, Qt::QueuedConnection);
        F_DLL_main->Label17->setText(QStringLiteral("Link Open"));
    }
    // Data may have arrived before readyRead was connected, and no signal would come for it.
    takeNext();
}

/// One message of each who has sent any.
void SpeechLink::takeNext()
{
    if (pause.isActive())
        return;
    QByteArrayList messages;
    // Sockets from nextPendingConnection() are children of the server, so this finds every sender
    // without a list of its own.
    for (QLocalSocket *speaker : server.findChildren<QLocalSocket *>()) {
        // Peeking leaves an unfinished message in the buffer until its zero byte arrives. With
        // "abc" as the sentence the zero is at 33: 34 bytes are read and the last is dropped.
        const QByteArray heard = speaker->peek(longestMessage);
        if (const qsizetype end = heard.indexOf('\0'); end >= 0)
            messages += speaker->read(end + 1).chopped(1);
        else if (heard.size() == longestMessage || speaker->state() == QLocalSocket::UnconnectedState)
            speaker->deleteLater();
    }
    // Starts before the sentences are handed on, so that a call arriving meanwhile returns at
    // once. Three messages sent together by one sender go out about 20 ms apart.
    if (!messages.isEmpty())
        pause.start();
    for (const QByteArray &message : messages)
        take(sentenceFrom(message));
}

void SpeechLink::take(const QString &sentence)
{
    // Covers messages without the right header as well as an empty test box.
    if (sentence.isEmpty())
        return;
    const QString text = correctedSpeech(sentence);
    if (F_DLL_main->CheckBox6->isChecked() && sharesInput()) // "他のVarnelの確認修正パレットへも送信"
        orvo2e->team->SendToPartnerPalettes(text);
    placeSpeech(text);
}
